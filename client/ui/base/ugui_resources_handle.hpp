// Where scripts may bring in a way of their own to load the interface's content. Nothing here does anything by itself:
// it is there to be patched.
// The game itself doesn't use it: scripts and other content do.
#pragma once
#include "engine/scene/component.hpp"

class Texture;

// clang-format off
ENUM_IN(VyUGUI, eRESOURCETYPE, int,
    RES_ERROR               TEXT("RES_ERROR"),
    RES_GAMEOBJ             TEXT("RES_GAMEOBJ"),
    RES_TEXTURE2D           TEXT("RES_TEXTURE2D"),
    RES_AUDIO = 4           TEXT("RES_AUDIO"),
    RES_TRUETYPE_FONT = 8   TEXT("RES_TRUETYPE_FONT"),
    RES_TEXT_ASSET = 16     TEXT("RES_TEXT_ASSET"))
ENUM_IN(VyUGUI, eSTORAGETYPE, int,
    STORAGE_ERROR           TEXT("STORAGE_ERROR"),
    STORAGE_SCENE           TEXT("STORAGE_SCENE"),
    STORAGE_PERMANENT       TEXT("STORAGE_PERMANENT"))
// clang-format on

namespace VyUGUI {

class ResourceItemBase : public Object {
    CLASS(ResourceItemBase, Object);

public:
    void construct(const std::string& _resourceName, eRESOURCETYPE _resourceType, eSTORAGETYPE _storageType,
                   bool _instantLoad, bool _loadAsync);
    FIELD(std::string, resourceName);
    FIELD(eRESOURCETYPE, resourceType);
    FIELD(eSTORAGETYPE, storageType);
    FIELD(bool, instantLoad);
    FIELD(bool, loadAsync);
};

class VyUGUIResourcesHandle : public Component {
    CLASS(VyUGUIResourcesHandle, Component);

public:
    using OnText = Callback<void(std::string, std::string)>;                 // the file's name and what it holds
    using OnLoaded = Callback<void(Ref<Object>, std::string, List<Value>)>;  // what, its name, `args`
    using OnProgress = Callback<void(float, std::string, List<Value>)>;

    FIELD(bool, m_bIsdeveloper) = true;
    Ref<Texture> GetTextureByName(const std::string& name);
    bool TextureExists(const std::string& name);
    void LoadFile(const std::string& fileName, const OnText& finishDelegate);
    bool loadSingleResource(const Ref<ResourceItemBase>& resourceItem, const OnLoaded& finishDelegate,
                            const OnProgress& progressDelegate, const List<Value>& args);
    Ref<Object> getResourceFromLocalFile(const Ref<ResourceItemBase>& resourceItem);
    void AddTexture(const std::string& name, const Ref<Texture>& tex);
};

}  // namespace VyUGUI
