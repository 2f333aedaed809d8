// Decodes messages that no handler takes, by layouts that come with the content.
#pragma once
#include "client/foundation/singleton.hpp"
#include "client/protocol/messages/icmd.hpp"

class VyXmlCmdBase : public SingletonTemplate<VyXmlCmdBase> {
    CLASS(VyXmlCmdBase, SingletonTemplate<VyXmlCmdBase>);

public:
    bool Parser(const Bytes& bytes);  // false when there is no layout for it
};
