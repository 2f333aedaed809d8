// Tells of new power in large digits, one gain after another.
#pragma once
#include "client/foundation/singleton.hpp"
#include "client/ui/base/ugui_panel.hpp"

class CanvasGroup;

class VyAttackTipManager : public Singleton<VyAttackTipManager> {
    CLASS(VyAttackTipManager, Singleton<VyAttackTipManager>);

public:
    void EnqueueStr(const std::string& msg);
    void ShowNextTips();
    void ShowTip(const std::string& msg);
    void ClearData();
    /// Called when the tip on the screen makes room for the next one.
    void goOn();

private:
    FIELD(List<std::string>, AttackUpTipsStrQueue);
    FIELD(bool, m_bPlayTips);
};

/// On the template: slides in, stays and fades.
class AttackTipsCtrl : public Component {
    CLASS(AttackTipsCtrl, Component);

public:
    FIELD(Ref<CanvasGroup>, ctrlCanvasGroup);
    FIELD(Ref<VyUGUI::VyUGUIPanel>, m_NumPanel);  // holds the digits
    Ref<RectTransform> RectTrans();

    void OnPlayer(const std::string& msg);
    void RestCtrl();
    void OnDespawn();

    void recycled() override;
    void destroyed() override;

private:
    void makeRoom();
    FIELD(Ref<RectTransform>, rectTrans);
    bool othersWait_ = false;
};
