// Guilds.
#pragma once
#include "client/net/dispatch/client_cmd_base.hpp"

// Gives each guild message to the table of answers.
class doClientGuildCmd : public ClientCmdBase {
    CLASS(doClientGuildCmd, ClientCmdBase);

public:
    void msgParse(const Bytes& payload) override;
};
