// The login server's answers, up to the way into the game.
#pragma once
#include "client/net/dispatch/client_cmd_base.hpp"

class doClientLoginCmd : public ClientCmdBase {
    CLASS(doClientLoginCmd, ClientCmdBase);

public:
    void msgParse(const Bytes& payload) override;
    void PlayerDelState(u8 delstate, i64 i64OnlyId);  // asks to delete a character, or not to
};

/// A sentence for each emLoginErrorCode, also for those that nobody knows.
std::string whyRefused(int code);
