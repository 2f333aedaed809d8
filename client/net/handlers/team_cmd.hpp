// Teams.
#pragma once
#include "client/net/dispatch/client_cmd_base.hpp"

// Receives team messages; parsing keeps no state in the object itself.
class doClientTeamCmd : public ClientCmdBase {
    CLASS(doClientTeamCmd, ClientCmdBase);

public:
    void msgParse(const Bytes& payload) override;
};
