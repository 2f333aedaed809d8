// How every request begins.
#pragma once
#include "client/protocol/messages/cmd_func.hpp"

/// A record from the pool with nothing left of its last use, nor any records inside.
template<class T> Ref<T> newRequest() {
    const auto record = CMDFunc::GetCmd<T>();
    resetMembers(*record);
    return record;
}
