// Quests, and what the server's scripts have to say.
#pragma once
#include "client/net/dispatch/client_cmd_base.hpp"

class doClientQuestCmd : public ClientCmdBase {
    CLASS(doClientQuestCmd, ClientCmdBase);

public:
    void msgParse(const Bytes& payload) override;

private:
    int listedOn_ = 0;  // the last connection on which the quests were listed; a list may come in several parts
};
