// Mail.
#pragma once
#include "client/net/dispatch/client_cmd_base.hpp"

// Takes mail messages as bytes and passes their records to the scripts.
class doClientEmailCmd : public ClientCmdBase {
    CLASS(doClientEmailCmd, ClientCmdBase);

public:
    void msgParse(const Bytes& payload) override;
};
