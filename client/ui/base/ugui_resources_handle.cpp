/*
 * Offers loading hooks whose own bodies load nothing: lookups answer null or false, and
 * AddTexture() stores nothing, so a texture added there isn't found afterwards. Each method hands
 * its arguments to HOT first. ResourceItemBase is the request that two of the loaders take.
 */
#include "ugui_resources_handle.hpp"
#include "engine/render/texture.hpp"

DESCRIBE(VyUGUI::ResourceItemBase) {}
DESCRIBE(VyUGUI::VyUGUIResourcesHandle) {}

namespace VyUGUI {

// Fills all five fields from the arguments as they are, without checking that the type and the
// storage go together.
void ResourceItemBase::construct(const std::string& _resourceName, eRESOURCETYPE _resourceType,
                                 eSTORAGETYPE _storageType, bool _instantLoad, bool _loadAsync) {
    HOT(construct, _resourceName, _resourceType, _storageType, _instantLoad, _loadAsync);
    resourceName = _resourceName;
    resourceType = _resourceType;
    storageType = _storageType;
    instantLoad = _instantLoad;
    loadAsync = _loadAsync;
}

Ref<Texture> VyUGUIResourcesHandle::GetTextureByName(const std::string& name) {
    HOT(GetTextureByName, name);
    return nullptr;
}
bool VyUGUIResourcesHandle::TextureExists(const std::string& name) {
    HOT(TextureExists, name);
    return false;
}
void VyUGUIResourcesHandle::LoadFile(const std::string& fileName, const OnText& finishDelegate) {
    // finishDelegate isn't called from here, so a caller mustn't wait for it unless a patch is in
    // place.
    HOT(LoadFile, fileName, finishDelegate);
}
bool VyUGUIResourcesHandle::loadSingleResource(const Ref<ResourceItemBase>& resourceItem,
                                               const OnLoaded& finishDelegate, const OnProgress& progressDelegate,
                                               const List<Value>& args) {
    HOT(loadSingleResource, resourceItem, finishDelegate, progressDelegate, args);
    // False comes back with neither delegate called; the return value is the only answer.
    return false;
}
Ref<Object> VyUGUIResourcesHandle::getResourceFromLocalFile(const Ref<ResourceItemBase>& resourceItem) {
    HOT(getResourceFromLocalFile, resourceItem);
    return nullptr;
}
void VyUGUIResourcesHandle::AddTexture(const std::string& name, const Ref<Texture>& tex) { HOT(AddTexture, name, tex); }

}  // namespace VyUGUI
