// Shader settings of a single renderer. Properties have numbers, since they are set many times a second.
#pragma once
#include "color.hpp"
#include "texture.hpp"

/// The same number for the same name, as long as the program runs.
int propertyId(const std::string& name);
const std::string& propertyName(int id);
/// The property that replaces a renderer's own texture: "_MainTex".
int mainTexture();

class PropertyBlock : public Object {
    CLASS(PropertyBlock, Object);

public:
    void setNumber(int id, float value) { entry(id).value = {value, 0, 0, 0}; }
    void setColor(int id, Color value) { entry(id).value = value; }  // or any other four numbers
    void setTexture(int id, const Ref<Texture>& texture) { entry(id).texture = texture; }
    // 0 or nothing when it isn't set.
    float number(int id) const { return color(id).r; }
    Color color(int id) const;
    Ref<Texture> texture(int id) const;

    bool has(int id) const { return find(id); }
    bool isEmpty() const { return entries_.empty(); }
    void remove(int id);
    void clear() { entries_.clear(); }
    void copyFrom(const Ref<PropertyBlock>& other) { entries_ = other->entries_; }

private:
    struct Entry {
        int id;
        Color value;
        Ref<Texture> texture;
    };
    const Entry* find(int id) const;
    Entry& entry(int id);

    std::vector<Entry> entries_;
};
