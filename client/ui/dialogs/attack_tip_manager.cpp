/*
 * Shows queued messages one after another as rows of digit pictures. The manager takes the oldest
 * message, marks itself busy and spawns a pooled template; the controller on that template slides
 * in, waits, fades and returns to the pool. When the fade begins, or when the tip ends earlier,
 * the controller calls goOn, which clears the busy mark and starts the next message.
 */
#include "attack_tip_manager.hpp"
#include "client/content/pools/pool_manager_new.hpp"
#include "client/ui/base/ugui_root.hpp"
#include "client/ui/base/ugui_tools.hpp"
#include "client/ui/dialogs/function_utility.hpp"
#include "engine/animation/tweens.hpp"
#include "engine/scene/schedule.hpp"
#include "engine/ui/canvas_group.hpp"

DESCRIBE(VyAttackTipManager) {}
DESCRIBE(AttackTipsCtrl) { READONLY(RectTrans, RectTrans); }

// ---- VyAttackTipManager ----

void VyAttackTipManager::EnqueueStr(const std::string& msg) {
    HOT(EnqueueStr, msg);
    AttackUpTipsStrQueue.add(msg);
    ShowNextTips();
}
void VyAttackTipManager::ShowNextTips() {
    HOT(ShowNextTips);
    // While a tip is busy the message just stays queued; goOn comes back here for it.
    if (m_bPlayTips || AttackUpTipsStrQueue.empty()) return;
    const std::string next = AttackUpTipsStrQueue[0];
    AttackUpTipsStrQueue.removeAt(0);
    ShowTip(next);
}
void VyAttackTipManager::ShowTip(const std::string& msg) {
    HOT(ShowTip, msg);
    // Set before the spawn, so that messages arriving while the template loads wait for their
    // turn.
    m_bPlayTips = true;
    VyPoolManagerNew::Instance()->Spawn(EmMapLoadObjType::UITemplate, "AttackTipManager", true, false,
                                        LoadOptions::LowPriority,
                                        [self = Ref(this), msg](const Ref<SceneObject>& instance, const List<Value>&) {
                                            const Ref<VyUGUITools> tools = VyUGUITools::Instance();
                                            const auto tip = instance ? instance->get<AttackTipsCtrl>() : nullptr;
                                            // Without a usable tip nobody would call goOn later,
                                            // and the queue would stand still; so this message is
                                            // skipped and the next one tried.
                                            if (!tip || !tools) return self->goOn();
                                            instance->transform()->setParent(tools->uguiRoot->transHUDRoot, false);
                                            tip->OnPlayer(msg);
                                        },
                                        {msg});
}
void VyAttackTipManager::goOn() {  // C++ only
    m_bPlayTips = false;
    ShowNextTips();
}
// Drops what waits and clears the busy mark, so the next EnqueueStr shows at once. A tip already
// on the screen isn't touched.
void VyAttackTipManager::ClearData() {
    HOT(ClearData);
    AttackUpTipsStrQueue.clear();
    m_bPlayTips = false;
}

// ---- AttackTipsCtrl ----

Ref<RectTransform> AttackTipsCtrl::RectTrans() {
    HOT(RectTrans);
    if (!rectTrans) rectTrans = transform().as<RectTransform>();
    return rectTrans;
}
void AttackTipsCtrl::RestCtrl() {
    HOT(RestCtrl);
    // The last run left a pooled tip at alpha 0 and x -600, so both must be put back before it
    // plays again.
    ctrlCanvasGroup->alpha = 1;
    RectTrans()->setAnchoredPosition({0, 450});
    RectTrans()->localScale = {1, 1, 1};
}
void AttackTipsCtrl::OnPlayer(const std::string& msg) {
    HOT(OnPlayer, msg);
    othersWait_ = true;
    RestCtrl();
    // Digits start at x 0 and stand 20 apart: "57" shows gongji_5 at 0 and gongji_7 at 20.
    VyFunctionUtility::ImageExchange(m_NumPanel->object(), msg, "ui_mian", "ui_mian", "gongji_{0}", 0, 20);

    // Makes room as the fade begins, about 1.15 seconds after the start (0.35 sliding, 0.8
    // waiting), so the next tip can come while this one still fades for 0.35.
    const auto fade = [this] {
        makeRoom();
        const auto fading =
            theTweens().start(this, 1, 0, 0.35, [this](float alpha) { ctrlCanvasGroup->alpha = alpha; });
        fading->ease = Ease::Linear;
        fading->finished = [this] { OnDespawn(); };
    };
    // Moves x alone; y is read again at each step and keeps the height that RestCtrl gave it.
    const auto sliding = theTweens().start(this, 0, -600, 0.35, [this](float x) {
        RectTrans()->setAnchoredPosition({x, RectTrans()->anchoredPosition().y});
    });
    sliding->ease = Ease::Linear;
    sliding->finished = [this, fade] { theSchedule().afterReal(0.8, this, fade); };
}
void AttackTipsCtrl::OnDespawn() {
    HOT(OnDespawn);
    VyPoolManagerNew::Instance()->Despawn(object(), EmMapLoadObjType::UITemplate, false);
}

/// Lets the next tip come: once for each tip, however this one ends.
void AttackTipsCtrl::makeRoom() {
    // The fade, recycled and destroyed all come through here. After the first of them the flag is
    // down; a second goOn would clear the busy mark while the next tip is playing.
    if (!othersWait_) return;
    othersWait_ = false;
    if (const auto tips = VyAttackTipManager::Instance()) tips->goOn();
}
void AttackTipsCtrl::recycled() {
    HOT(recycled);
    makeRoom();
}
void AttackTipsCtrl::destroyed() {
    HOT(destroyed);
    makeRoom();
}
