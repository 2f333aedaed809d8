// Hands messages on to the scripts, which own most of the screens. They get records as objects and keep them as long as
// they like, so these never go back to the pool.
#pragma once
#include "client/protocol/messages/cmd_func.hpp"

/// OnMsg(id, record)
void toScripts(u16 id, const Ref<ICMD>& record);
/// OnMsg(id, all its bytes)
void toScripts(u16 id, const Bytes& payload);
/// OnMsg("the record's class", its members as JSON)
void toScriptsAsJson(const Ref<ICMD>& record);

/// Passes a message on when it is one of these records; false for all others.
template<class... M> bool passToScripts(u16 id, const Bytes& payload) {
    const auto passed = [&]<class One>(std::type_identity<One>) {
        if (id != One::__value) return false;
        toScripts(id, CMDFunc::toCMD<One>(payload));
        return true;
    };
    return (passed(std::type_identity<M>()) || ...);
}
template<class... M> bool passToScriptsAsJson(u16 id, const Bytes& payload) {
    const auto passed = [&]<class One>(std::type_identity<One>) {
        if (id != One::__value) return false;
        toScriptsAsJson(CMDFunc::toCMD<One>(payload));
        return true;
    };
    return (passed(std::type_identity<M>()) || ...);
}
