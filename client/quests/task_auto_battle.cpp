/*
 * Names emTask as its kind of automatic fighting, the same value that HangUpState sets for a quest
 * to kill monsters.
 */
#include "task_auto_battle.hpp"

DESCRIBE(VyTaskAutoBattle) {
    METHODS(OpenChecker);
    READONLY(m_AutoBattleType, m_AutoBattleType);
}

emAutoBattleType VyTaskAutoBattle::m_AutoBattleType() const {
    HOT(m_AutoBattleType);
    return emAutoBattleType::emTask;
}
bool VyTaskAutoBattle::OpenChecker() {
    HOT_STATIC(OpenChecker);
    logOnce("VyTaskAutoBattle::OpenChecker isn't built yet");
    return false;
}
