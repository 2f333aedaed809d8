// The consignment market.
#pragma once
#include "client/net/dispatch/client_cmd_base.hpp"

// Takes consignment messages as bytes and passes their records to the scripts.
class doClientConsignment : public ClientCmdBase {
    CLASS(doClientConsignment, ClientCmdBase);

public:
    void msgParse(const Bytes& payload) override;
};
