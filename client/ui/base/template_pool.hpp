// Pools of small parts that dialogs use again and again, each with a copy of one template of the interface.
#pragma once
#include "engine/scene/pool.hpp"

/// Calls with the pool of that name: at once, or when the template for it has come. Without one it never calls.
void withTemplatePool(const std::string& poolName, const std::string& templateName,
                      const Callback<void(Ref<Pool>)>& use);
