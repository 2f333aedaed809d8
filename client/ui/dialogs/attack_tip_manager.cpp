#include "attack_tip_manager.hpp"

DESCRIBE(VyAttackTipManager) {
    METHODS(EnqueueStr, ShowNextTips, ShowTip, ClearData);
    READONLY(Instance, Instance);
}

void VyAttackTipManager::EnqueueStr(const std::string& msg) {
    HOT(EnqueueStr, msg);
    AttackUpTipsStrQueue.add(msg);
    ShowNextTips();
}
void VyAttackTipManager::ShowNextTips() {
    HOT(ShowNextTips);
    logOnce("VyAttackTipManager::ShowNextTips isn't built yet");
}
void VyAttackTipManager::ShowTip(const std::string& msg) {
    HOT(ShowTip, msg);
    logOnce("VyAttackTipManager::ShowTip isn't built yet");
}
void VyAttackTipManager::ClearData() {
    HOT(ClearData);
    AttackUpTipsStrQueue.clear();
    m_bPlayTips = false;
}
