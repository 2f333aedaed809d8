// The auction house.
#pragma once
#include "client/net/dispatch/client_cmd_base.hpp"

// Takes auction messages as bytes and passes their records to the scripts.
class doClientAuctionCenterCmd : public ClientCmdBase {
    CLASS(doClientAuctionCenterCmd, ClientCmdBase);

public:
    void msgParse(const Bytes& payload) override;
};
