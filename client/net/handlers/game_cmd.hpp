// The game server's main stream.
#pragma once
#include "client/net/dispatch/client_cmd_base.hpp"
#include "client/net/handlers/answers.hpp"

class VyActorBase;

// Its messages, by concern.
Answers mapAnswers();     // the map, who is on it and how they move
Answers fightAnswers();   // fights, skills, buffs
Answers playerAnswers();  // the own character's values, chat, account

/// Lets an actor that died get up, once it has health again.
void getUp(const Ref<VyActorBase>& actor);

class doClientGameCmd : public ClientCmdBase {
    CLASS(doClientGameCmd, ClientCmdBase);

public:
    void msgParse(const Bytes& payload) override;
    // Why something failed, as a tip.
    void ShowErrMsg(u8 code);  // picking up
    void AttackRetError(int nError);
};
