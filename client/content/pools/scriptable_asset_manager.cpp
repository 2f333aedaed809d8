/*
 * Loads a set of assets from one bundle in two steps: first an XML list of names, then each asset
 * named there. Answers are counted down in m_nAssetFileCount, and the last one calls the callback
 * given to Init. GetScriptableObject is complete only after that callback, which also comes when
 * the list fails to load.
 */
#include "scriptable_asset_manager.hpp"
#include "client/content/bundles/resource_loader.hpp"
#include "client/foundation/common_func.hpp"
#include "client/foundation/n5_tools.hpp"
#include "engine/assets/assets.hpp"

DESCRIBE(VyScriptableAssetManager) {}

static constexpr const char* bundle = "resourcesab/scriptableasset/scriptableasset.package";

void VyScriptableAssetManager::Init(const Callback<void()>& done) {
    HOT(Init, done);
    onInitOK = done;
    ResourceLoader::Get()->LoadResource(
        bundle, "allScriptableAssetXml",
        [self = Ref(this)](const Ref<LoadedRes>& res, const Value&) {
            const auto list = res ? res->obj.as<DataAsset>() : nullptr;
            if (list) return self->loadListed(CommonFunc::ToUTF8(list->bytes));
            logError("Load ScriptableAsset failed");
            self->finish();
        },
        LoadOptions::LowPriority);
}

void VyScriptableAssetManager::loadListed(const std::string& list) {
    pugi::xml_document xml;
    if (!list.empty() && !xml.load_string(list.c_str())) logError("the list of settings assets is no XML");
    m_ScriptableFileList.clear();
    for (const pugi::xml_node entry : xml.child("gui").children()) {
        const std::string name = N5Tools::GetXmlNodeToString(entry, "name");
        // Comments and entries without a name are left out, since each listed name must bring one
        // answer to the count.
        if (entry.type() == pugi::node_element && !name.empty()) m_ScriptableFileList.add(name);
    }
    // Set before the first request, so an answer that comes at once already finds the full count.
    m_nAssetFileCount = m_ScriptableFileList.size();
    if (m_nAssetFileCount == 0) return finish();
    for (const std::string& name : m_ScriptableFileList)
        ResourceLoader::Get()->LoadResource(
            bundle, name,
            [self = Ref(this)](const Ref<LoadedRes>& res, const Value& path) {
                // Keeps what follows the last slash, or the whole text without one.
                // "ScriptableAsset/skill.lua.txt" becomes "skill", as both endings are removed
                // wherever they occur.
                std::string key = path.text().substr(path.text().rfind('/') + 1);
                for (const std::string_view ending : {".lua", ".txt"})
                    for (auto at = key.find(ending); at != key.npos; at = key.find(ending))
                        key.erase(at, ending.size());
                // A failed load is stored as null and still counted, otherwise finish() would
                // never be reached.
                self->m_ScriptableObjectDic.set(key, res ? res->obj : nullptr);
                if (--self->m_nAssetFileCount == 0) self->finish();
            },
            LoadOptions::HightPriority, "ScriptableAsset/" + name);
}

void VyScriptableAssetManager::finish() {
    // The callback is taken out before it runs, so it is called once and may itself start Init
    // again.
    if (const auto done = std::exchange(onInitOK, nullptr)) done();
}
Ref<Object> VyScriptableAssetManager::GetScriptableObject(const std::string& name) {
    HOT(GetScriptableObject, name);
    return m_ScriptableObjectDic.get(name);
}
