// How pixels get their colours. Materials choose one of these by name.
#pragma once
#include <memory>
#include <unordered_map>
#include "draw_list.hpp"

class TextureStore;

/// A shader on the graphics card. Its properties are those that its text declares.
class Shader {
public:
    Shader(const char* vertexText, const std::string& fragmentText);
    /// Sets every property: the block's value counts, else the material's, else the usual one.
    void use(TextureStore& textures, const DrawList::Batch& look, const float (&view)[4]) const;

private:
    struct Property {
        int id;
        int location;
        int unit;  // for textures, else -1
        bool isColor;
        float usual;
    };
    u32 program_;
    int view_;
    std::vector<Property> properties_;
};

class Shaders {
public:
    /// The default one for a name that nobody knows; that costs one log line.
    const Shader& find(const std::string& name);

private:
    std::unordered_map<std::string, std::unique_ptr<Shader>> used_;
};
