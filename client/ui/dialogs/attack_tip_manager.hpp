// Tells of new power in large digits, one gain after another.
#pragma once
#include "client/foundation/singleton.hpp"

class VyAttackTipManager : public Singleton<VyAttackTipManager> {
    CLASS(VyAttackTipManager, Singleton<VyAttackTipManager>);

public:
    void EnqueueStr(const std::string& msg);
    void ShowNextTips();
    void ShowTip(const std::string& msg);
    void ClearData();

private:
    FIELD(List<std::string>, AttackUpTipsStrQueue);
    FIELD(bool, m_bPlayTips);
};
