// Friends, enemies, and whom the player blocks.
#pragma once
#include "client/net/dispatch/client_cmd_base.hpp"

class doClientRelationCmd : public ClientCmdBase {
    CLASS(doClientRelationCmd, ClientCmdBase);

public:
    void msgParse(const Bytes& payload) override;
};
