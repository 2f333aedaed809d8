// Handlers that no message reaches.
// The game itself doesn't use it: scripts and other content do.
#pragma once
#include "client/foundation/singleton.hpp"
#include "client/net/dispatch/client_cmd_base.hpp"

class doClientScenesCmd : public ClientCmdBase {
    CLASS(doClientScenesCmd, ClientCmdBase);

public:
    void msgParse(const Bytes& payload) override;
};

class doClientShopCmd : public ClientCmdBase {
    CLASS(doClientShopCmd, ClientCmdBase);

public:
    void msgParse(const Bytes& payload) override;
};

class doClientBattleCmd : public SingletonTemplate<doClientBattleCmd> {
    CLASS(doClientBattleCmd, SingletonTemplate<doClientBattleCmd>);

public:
    void msgParse(const Bytes& payload);
};
