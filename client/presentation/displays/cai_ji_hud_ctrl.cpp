/*
 * Runs the bar shown during gathering. StartCollet places it and hangs Checker on a timer; update
 * fills it, sends the server a quest message each time it is full and begins again. It goes on
 * until Checker finds a reason to stop, and OnDespawn then gives the object back to its pool.
 */
#include "cai_ji_hud_ctrl.hpp"
#include "client/combat/auto_battle_manager.hpp"
#include "client/content/pools/pool_manager_new.hpp"
#include "client/flow/stages/scene_manager.hpp"
#include "client/net/requests/quest_cmd_script.hpp"
#include "client/ui/base/ugui_root.hpp"
#include "client/ui/base/ugui_tools.hpp"
#include "client/world/actors/kinds/player_actor.hpp"
#include "client/world/actors/registry/actor_creater_manager.hpp"
#include "engine/core/clock.hpp"

DESCRIBE(VyCaiJiHUDCtrl) { CONSTANTS(maxCount); }

void VyCaiJiHUDCtrl::construct() {
    HOT(construct);
    // Made once for the object's life; StartCollet and OnDespawn only start and stop it.
    timer = make<Timer>(100, Timer::endless);
}
void VyCaiJiHUDCtrl::Init() {
    HOT(Init);
    rt = transform().as<RectTransform>();
    rt->setParent(VyUGUITools::Instance()->uguiRoot->transHUDRoot, false);
    rt->setAnchoredPosition({0, 0});
    rt->localScale = {1, 1, 1};
    const auto images = object()->getInChildren<VyUGUIImage>(false);
    // Without an image the bar isn't drawn, but the time still runs and the messages are sent.
    if (!images.empty()) proess = images[0];
}
static bool isThere(u32 id) { return VyActorCreaterManager::Instance()->GetActorBase(id) != nullptr; }
void VyCaiJiHUDCtrl::StartCollet(u32 id) {
    HOT(StartCollet, id);
    tempID = id;
    isActor_ = isThere(id);
    Init();
    // Removing it first keeps Checker registered once when gathering starts anew without an
    // OnDespawn between.
    timer->removeEventListener(on<&VyCaiJiHUDCtrl::Checker>(this));
    timer->addEventListener(on<&VyCaiJiHUDCtrl::Checker>(this));
    timer->Start();
    fcount = 0;
    bProess = true;
}
void VyCaiJiHUDCtrl::gather(u32 creature) {  // C++ only
    StartCollet(creature);
    // Must follow StartCollet, which sets this from whether the creature is still there. If it has
    // gone, the next Checker ends the bar.
    isActor_ = true;
}
void VyCaiJiHUDCtrl::update() {
    HOT(update);
    if (!bProess) return;
    // Tested before the time is added, so the full bar is seen for a frame: 2.99 and 0.02 give
    // 3.01, and the next frame sends the message and starts at 0.
    if (fcount >= maxCount) {
        fcount = 0;
        ClientQuestCmdScript::Instance()->SendQuestClientData("youliquest_caijikaishi(" + std::to_string(tempID) + ")");
    }
    fcount += static_cast<float>(theClock().delta());
    if (proess) proess->setFillAmount(fcount / maxCount);
}
void VyCaiJiHUDCtrl::Checker(const Ref<Object>& sender, const Ref<VyEventArgs>& data) {
    HOT(Checker, sender, data);
    const auto player = VyPlayerActor::Instance();
    if (VySceneManager::Instance()->IsChanging() || !player || player->IsDie() ||
        player->IsState(emStateType::emMove) || (isActor_ && !isThere(tempID)))
        OnDespawn();
}
void VyCaiJiHUDCtrl::OnDespawn() {
    HOT(OnDespawn);
    timer->removeEventListener(on<&VyCaiJiHUDCtrl::Checker>(this));
    timer->Stop();
    // Stops update from counting and sending for a bar that lies in the pool.
    bProess = false;
    VyAutoBattleManager::Instance()->SetColletState(false);
    VyPoolManagerNew::Instance()->Despawn(object(), EmMapLoadObjType::ActorHUD, false);
}
void VyCaiJiHUDCtrl::destroyed() {
    HOT(destroyed);
    // The timer is endless and wouldn't stop by itself.
    timer->Stop();
}
