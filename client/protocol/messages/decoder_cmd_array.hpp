// Lists of records, for scripts that take a message apart by themselves.
// The game itself doesn't use it: scripts and other content do.
#pragma once
#include "client/foundation/singleton.hpp"
#include "client/protocol/messages/icmd.hpp"

class DecoderCmdArray : public SingletonTemplate<DecoderCmdArray> {
    CLASS(DecoderCmdArray, SingletonTemplate<DecoderCmdArray>);

public:
    // Both give nothing for a class that isn't a record's.
    /// `size` records read one behind the other.
    std::optional<List<Ref<ICMD>>> GetArrValue(const Ref<Class>& type, const Bytes& buff, int& offset, int size);
    /// `size` new ones.
    std::optional<List<Ref<ICMD>>> GetArrNormal(const Ref<Class>& type, int size);
};
