// Trade between players, shops, the mall.
#pragma once
#include "client/net/dispatch/client_cmd_base.hpp"

class doClientTradeCmd : public ClientCmdBase {
    CLASS(doClientTradeCmd, ClientCmdBase);

public:
    void msgParse(const Bytes& payload) override;
    void ShowErrorMsg(u8 btCancelType);
};
