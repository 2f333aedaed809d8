// The base of all records. Their members lie in records/, one header for each command group: every FIELD travels, in
// the order of declaration, as its type says (engine/core/wire.hpp).
#pragma once
#include "client/protocol/messages/icmd.hpp"

class Record : public ICMD {
    CLASS(Record, ICMD);

public:
    using TravelsInMessages = void;  // the core looks for this name
    void InitValue(const Ref<ICMD>& obj, int& offset, const Bytes& data) override;
    Bytes GetBytes() override;
    /// Runs when new values have come: whatever was derived from the old ones is forgotten here.
    virtual void decoded() {}
};

/// First line of a message: the command group is the id's low byte. Records without an id, CLASS(C, Record), travel
/// only inside others.
#define MESSAGE(C, id) \
    CLASS(C, Record);  \
    static constexpr u16 __value = id
