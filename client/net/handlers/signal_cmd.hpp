// Answers the servers' checks of the connection.
#pragma once
#include "client/net/dispatch/client_cmd_base.hpp"

class doClientSignalCmd : public ClientCmdBase {
    CLASS(doClientSignalCmd, ClientCmdBase);

public:
    void msgParse(const Bytes& payload) override;
};
