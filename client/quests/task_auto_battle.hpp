// Automatic fighting that hunts what the quest asks for.
#pragma once
#include "client/combat/auto_battle_base.hpp"

class VyTaskAutoBattle : public VyAutoBattleBase {
    CLASS(VyTaskAutoBattle, VyAutoBattleBase);

public:
    emAutoBattleType m_AutoBattleType() const override;
    static bool OpenChecker();  // whether there is such a quest
};
