// The guild's storehouse.
#pragma once
#include "client/net/dispatch/client_cmd_base.hpp"

// Takes messages about stored items and leaves them to the scripts.
class doClientGuildPackageCmd : public ClientCmdBase {
    CLASS(doClientGuildPackageCmd, ClientCmdBase);

public:
    void msgParse(const Bytes& payload) override;
};
