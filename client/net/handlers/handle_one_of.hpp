// Finds the function for a message by its record's class.
#pragma once
#include "client/protocol/messages/cmd_func.hpp"

/// Decodes a message when it is one of these records and calls `act` with it; false for all others. The record goes
/// back to the pool afterwards, which hands it out again only when nobody has kept it.
template<class... M> bool handleOneOf(u16 id, const Bytes& payload, auto&& act) {
    const auto handle = [&](const auto& record) {
        act(record);
        CMDFunc::Despawn(record);
        return true;
    };
    return ((id == M::__value && handle(CMDFunc::toCMD<M>(payload))) || ...);
}
