#include "cmd_func.hpp"
#include <deque>
#include <unordered_map>
#include "client/net/engine/network_engine.hpp"
#include "engine/core/names.hpp"

DESCRIBE(ICMD) { ABSTRACT(InitValue, GetBytes); }
DESCRIBE(CMDFunc) {
    OVERLOAD(GetCmd, const Ref<Class>&);
    OVERLOAD(GetCmd, const std::string&);
    METHODS(Despawn, Send);
    CONSTANTS(cmdPoolCount);
}

namespace {
std::deque<Ref<ICMD>>& idleOf(const Class& type) {
    static auto& idle = *new std::unordered_map<const Class*, std::deque<Ref<ICMD>>>;
    return idle[&type];
}
}  // namespace

Ref<ICMD> CMDFunc::GetCmd(const Ref<Class>& type) {
    HOT_OVERLOAD_STATIC(GetCmd, type);
    if (!type) return nullptr;
    for (auto& idle = idleOf(*type); !idle.empty();) {
        const Ref<ICMD> oldest = std::move(idle.front());
        idle.pop_front();
        if (oldest.sole()) return oldest;
    }
    return type->make().as<ICMD>();
}
Ref<ICMD> CMDFunc::GetCmd(const std::string& type) {
    HOT_OVERLOAD_STATIC(GetCmd, type);
    const Class* known = Names::findClass(type);
    return known && known->isA(ICMD::classInfo()) ? GetCmd(known->ref()) : nullptr;
}

void CMDFunc::Despawn(const Ref<ICMD>& obj) {
    HOT_STATIC(Despawn, obj);
    auto& idle = idleOf(obj->classOf());
    if (idle.size() < cmdPoolCount) idle.push_back(obj);
}

void CMDFunc::Send(const Ref<ICMD>& obj, bool isDespawnNow) {
    HOT_STATIC(Send, obj, isDespawnNow);
    VyNetworkEngine::Instance()->SendCmd(obj, isDespawnNow);
}
