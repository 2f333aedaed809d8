// The base of the handlers, one for each group of messages.
#pragma once
#include "client/protocol/messages/icmd.hpp"

class ClientCmdBase : public Object {
    CLASS(ClientCmdBase, Object);

public:
    /// The whole message, its id first. Bytes after the message's end mean nothing.
    virtual void msgParse(const Bytes& bytes) = 0;
    static u16 idOf(const Bytes& bytes);  // throws IndexError when there is none
    /// Says once for each id that nobody handles such messages.
    static void unknown(const Bytes& bytes);
};
