// Pools of small parts that dialogs use again and again, each with a copy of one template of the interface.
#pragma once
#include "engine/scene/pool.hpp"

/// Calls `use` with the pool of that name: at once, or when its template has been loaded; never if that is missing.
void withTemplatePool(const std::string& poolName, const std::string& templateName,
                      const Callback<void(Ref<Pool>)>& use);
/// The same for one instance, which stands below `parent`. It never calls when that has gone meanwhile.
void spawnFromTemplatePool(const std::string& poolName, const std::string& templateName, const Ref<SceneObject>& parent,
                           const Callback<void(Ref<SceneObject>)>& use);
