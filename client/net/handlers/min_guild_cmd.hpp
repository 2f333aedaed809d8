// Small guilds.
#pragma once
#include "client/net/dispatch/client_cmd_base.hpp"

// Overrides msgParse, through which the raw payload of a message comes in.
class doClientMinGuildCmd : public ClientCmdBase {
    CLASS(doClientMinGuildCmd, ClientCmdBase);

public:
    void msgParse(const Bytes& payload) override;
};
