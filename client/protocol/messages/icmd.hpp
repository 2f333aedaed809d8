// A message record: what travels between the client and the servers.
#pragma once
#include "engine/core/describe.hpp"

class ICMD : public Object {
    CLASS(ICMD, Object);

public:
    /// Fills `obj`, which is this record in every call, from `data`, starting at `offset` and advancing it.
    virtual void InitValue(const Ref<ICMD>& obj, int& offset, const Bytes& data) = 0;
    /// The complete wire bytes, the command id first when it has one.
    virtual Bytes GetBytes() = 0;
};
