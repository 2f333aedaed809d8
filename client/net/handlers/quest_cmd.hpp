// Quests, and what the server's scripts have to say.
#pragma once
#include "client/net/dispatch/client_cmd_base.hpp"

class doClientQuestCmd : public ClientCmdBase {
    CLASS(doClientQuestCmd, ClientCmdBase);

public:
    void msgParse(const Bytes& payload) override;
};
