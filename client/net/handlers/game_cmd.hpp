// The game server's main stream.
#pragma once
#include "client/net/dispatch/client_cmd_base.hpp"

class VyActorBase;

// Its cases, by concern. Each says whether the message was its own.
bool parseMapCmd(u16 id, const Bytes& payload);     // the map, who is on it and how they move
bool parseFightCmd(u16 id, const Bytes& payload);   // fights, skills, buffs
bool parsePlayerCmd(u16 id, const Bytes& payload);  // the own character's values, chat, account

/// Somebody lies there and has health again.
void getUp(const Ref<VyActorBase>& actor);

class doClientGameCmd : public ClientCmdBase {
    CLASS(doClientGameCmd, ClientCmdBase);

public:
    void msgParse(const Bytes& payload) override;
    // Why something failed, as a tip.
    void ShowErrMsg(u8 code);  // picking up
    void AttackRetError(int nError);
};
