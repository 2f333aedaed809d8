/*
 * Plays a pop-up through one life: Init() puts it on its layer, DoPlay() resets and fills it, and
 * rise() moves it up, fades it and hands it back to the pool. Both kinds share the canvas and the
 * start position vv, which construct() sets. Experience is written as text at once; inner power is
 * written with pictures after a short wait. Init() has to come before DoPlay(), as it gives the
 * object its parent.
 */
#include "gain_pop_ups.hpp"
#include "client/content/pools/pool_manager_new.hpp"
#include "client/presentation/sound/sound_player_manager.hpp"
#include "client/ui/base/ugui_root.hpp"
#include "client/ui/base/ugui_tools.hpp"
#include "engine/animation/tweens.hpp"

DESCRIBE(GainPopUp) {}
DESCRIBE(VyActorExpHUDCtrl) {}
DESCRIBE(VyActorNeiGongExpHUDCtrl) {}

void GainPopUp::place(const Ref<Transform>& layer, float alpha) {  // C++ only
    rt = object()->getOrAdd<RectTransform>();
    rt->setParent(layer, false);
    rt->setAnchoredPosition({0, 0});
    rt->localScale = {1, 1, 1};
    canvas->alpha = alpha;
}
// Undoes what the last use left behind: position, transparency and old digits.
void GainPopUp::Reset() {
    HOT(Reset);
    canvas->transform()->localPosition = vv;
    canvas->alpha = 1;
    // The first use may find no display, since it is made later with the first number. The search
    // is repeated on each reset until there is one, which is then kept.
    if (!numberCtr)
        for (const auto& there : object()->getInChildren<VyNumberImageCtrl>(true)) numberCtr = there;
    if (numberCtr) numberCtr->HideNumberTemplate();
}
// Goes from vv.y to 150 in one second, then fades from 1 to 0 in the given time, then despawns.
// With 3.1 the whole takes 4.1 seconds, with 0.1 it takes 1.1.
void GainPopUp::rise(double fadingSeconds) {  // C++ only
    const auto rising = theTweens().start(this, vv.y, 150, 1, [this](float y) {
        const Vector3 at = canvas->transform()->localPosition;
        // x and z are read back each time, so only the height belongs to the tween.
        canvas->transform()->localPosition = {at.x, y, at.z};
    });
    rising->finished = [=, this] {
        const auto fading =
            theTweens().start(this, 1, 0, fadingSeconds, [this](float alpha) { canvas->alpha = alpha; });
        fading->finished = on<&GainPopUp::OnDespawn>(this);
    };
}
void GainPopUp::OnDespawn() {
    HOT(OnDespawn);
    VyPoolManagerNew::Instance()->Despawn(object(), EmMapLoadObjType::ActorHUD, false);
}

// ---- Experience ----

void VyActorExpHUDCtrl::construct() {
    HOT(construct);
    vv = {-227, 0, 0};
}
void VyActorExpHUDCtrl::Init() {
    HOT(Init);
    place(VyUGUITools::Instance()->rectTopLayer, 1);
}
void VyActorExpHUDCtrl::DoPlay(i64 nNeiGongExp, i64 nAdd, u8 nType) {
    HOT(DoPlay, nNeiGongExp, nAdd, nType);
    static constexpr int gained = 20028;
    VySoundPlayerManager::Instance()->PlaySound(gained);
    Reset();
    ExpText->setText("经验+" + std::to_string(nAdd));
    rise(3.1);
}

// ---- Inner power ----

void VyActorNeiGongExpHUDCtrl::construct() {
    HOT(construct);
    vv = {-150, 0, 0};
}
void VyActorNeiGongExpHUDCtrl::Init() {
    HOT(Init);
    // Starts transparent, because DoPlay() fills it 0.2 seconds later; Reset() then raises the
    // alpha to 1.
    place(VyUGUITools::Instance()->uguiRoot->transHUDRoot, 0);
}
void VyActorNeiGongExpHUDCtrl::DoPlay(u32 nNeiGongExp) {
    HOT(DoPlay, nNeiGongExp);
    theSchedule().after(0.2, this, [=, this] {
        // Must come before the number is set: it hides the old digits and makes their late sprites
        // count for nothing.
        Reset();
        const auto images = VyNumberImageCreater::Instance();
        // The digits stand 15 apart, and a 7 uses the sprite "exp_7".
        param = images->SetNumberParam(std::to_string(nNeiGongExp), canvas->transform(), {}, 15, "exp_{0}",
                                       "resourcesab/sprite/ui_mian_add.package", "ui_mian_add", 1.2f, false);
        images->WhetherCreateNumberTemplate(param, {});
        rise(0.1);
    });
}
