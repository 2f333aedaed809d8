// Where every received message goes first.
#pragma once
#include "client/foundation/singleton.hpp"
#include "client/protocol/messages/icmd.hpp"

class MsgReciveer : public SingletonTemplate<MsgReciveer> {
    CLASS(MsgReciveer, SingletonTemplate<MsgReciveer>);

public:
    /// To the handler of its group, or to the decoder for the scripts.
    void OnReceiveMsg(const Bytes& bytes);
};
