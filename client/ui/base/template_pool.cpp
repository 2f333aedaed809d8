/*
 * Finds or builds a named pool around one template and hands it to a callback. An existing pool is
 * handed over before withTemplatePool() returns; otherwise the callback waits for the loader, so
 * callers must cope with both orders. Without a loader or a usable template it isn't called.
 */
#include "template_pool.hpp"
#include "client/content/bundles/resource_loader.hpp"
#include "client/data/config/utility_config.hpp"

static Ref<Pool> createPool(const std::string& poolName, const std::string& templateName,
                            const Ref<SceneObject>& tree) {
    const Ref<Pool> pool = Pool::create(poolName);
    pool->ownsTemplates = true;
    pool->setSurvivesScenes(true);
    const auto one = make<PooledTemplate>();
    // The pool works on a copy, so turning it into a template and renaming it leave the loaded
    // tree as it was.
    one->tree = tree->clone(nullptr);
    one->tree->becomeTemplate();
    // spawnFromTemplatePool() asks for its instance by this name.
    one->tree->name = templateName;
    pool->add(one);
    return pool;
}

void withTemplatePool(const std::string& poolName, const std::string& templateName,
                      const Callback<void(Ref<Pool>)>& use) {
    if (const Ref<Pool> pool = Pool::find(poolName)) return use(pool);
    const auto loader = ResourceLoader::Get();
    if (!loader) return;
    loader->LoadResource(
        lowerCase(UtilityConfig::strUITemplatePath + templateName + ".template"), templateName,
        [=](const Ref<LoadedRes>& res, const Value&) {
            const auto tree = res ? res->obj.as<SceneObject>() : nullptr;
            if (!tree) return;
            const Ref<Pool> pool = Pool::find(poolName);  // made for somebody else meanwhile
            // Two requests may both start loading before a pool exists; the second to finish then
            // shares the first one's pool.
            use(pool ? pool : createPool(poolName, templateName, tree));
        },
        LoadOptions::HightPriority);
}

void spawnFromTemplatePool(const std::string& poolName, const std::string& templateName, const Ref<SceneObject>& parent,
                           const Callback<void(Ref<SceneObject>)>& use) {
    withTemplatePool(poolName, templateName, [=](const Ref<Pool>& pool) {
        // Tested here because the parent may go while the template loads.
        if (parent) use(pool->spawnNamed(templateName, {}, {}, parent));
    });
}
