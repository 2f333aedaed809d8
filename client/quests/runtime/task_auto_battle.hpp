// Automatic fighting that hunts what the quest asks for.
#pragma once
#include "client/combat/auto_battle_base.hpp"
#include "client/protocol/messages/records/quest.hpp"

class VyTaskAutoBattle : public VyAutoBattleBase {
    CLASS(VyTaskAutoBattle, VyAutoBattleBase);

public:
    emAutoBattleType m_AutoBattleType() const override;
    static Ref<msg::stQuestInfo> GetQuestInfo();  // the one that the player is led for, else the main one
    static bool OpenChecker();                    // whether it asks for monsters
    bool DoFindActor() override;
};
