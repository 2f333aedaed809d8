// Everything about the player's items.
#pragma once
#include "client/net/dispatch/client_cmd_base.hpp"

// Takes a message's raw bytes through msgParse; ShowErrMsg takes its code as one byte.
class doClientItemCmd : public ClientCmdBase {
    CLASS(doClientItemCmd, ClientCmdBase);

public:
    void msgParse(const Bytes& payload) override;
    void ShowErrMsg(u8 code);
};
