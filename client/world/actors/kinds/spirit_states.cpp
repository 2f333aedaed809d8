/*
 * Runs the player's spirit as a state machine whose state ids are the numbers of
 * PlayerSpirit::StateType. Entering a state hands its number to the spirit, and OnUpdate then
 * drives following, the attack's end or the flight to an item. Idle and Move change over through
 * the two distance transitions, while Attack and PickUp go back to Idle by calling play()
 * themselves. Delayed steps hold weak references and look at stateType again, because the spirit
 * may be gone or busy with something else by then.
 */
#include "spirit_states.hpp"
#include "client/combat/auto_battle_manager.hpp"
#include "client/data/player/package_controller.hpp"
#include "client/net/requests/quest_cmd_global.hpp"
#include "client/presentation/sound/sound_player_manager.hpp"
#include "client/protocol/messages/records/world.hpp"
#include "client/world/actors/kinds/player_actor.hpp"
#include "client/world/map/drops/drop_item_creater_manager.hpp"
#include "engine/scene/schedule.hpp"

using Pose = PlayerSpirit::StateType;
static constexpr int anybody = static_cast<int>(emMapObjType::CRET_NONE);

DESCRIBE(SpiritState) {}
bool SpiritState::IsLoop() const {
    HOT(IsLoop);
    return true;
}
// StateID() is cast straight to a StateType, so a new state must return one of that enum's values.
void SpiritState::OnEnter(const Ref<FSM::IState>& lastState) {
    HOT(OnEnter, lastState);
    spirit()->SetState(static_cast<Pose>(StateID()));
}

DESCRIBE(Spirit_State_Idle) {}
int Spirit_State_Idle::StateID() const {
    HOT(StateID);
    return static_cast<int>(Pose::Idle);
}

DESCRIBE(Spirit_State_Move) {}
int Spirit_State_Move::StateID() const {
    HOT(StateID);
    return static_cast<int>(Pose::Move);
}
// Follows on each update and never stops by itself: PlayerSpirit_MoveToIdle decides when the
// spirit is near enough.
void Spirit_State_Move::OnUpdate(int frameidx, int framecount) {
    HOT(OnUpdate, frameidx, framecount);
    spirit()->MoveToPlayer();
}

DESCRIBE(Spirit_State_Attack) {}
int Spirit_State_Attack::StateID() const {
    HOT(StateID);
    return static_cast<int>(Pose::Attack);
}
bool Spirit_State_Attack::IsLoop() const {
    HOT(IsLoop);
    return false;
}
void Spirit_State_Attack::OnUpdate(int frameidx, int framecount) {
    HOT(OnUpdate, frameidx, framecount);
    // The attack plays once. Until its frames are through, nothing happens here.
    if (frameidx < framecount) return;
    // Only the picture changes now. The state stays Attack until WaitAttackFinish calls play() 0.1
    // s later.
    spirit()->ChangeAnimation(Pose::Idle);
    WaitAttackFinish(0.1f);
}
void Spirit_State_Attack::WaitAttackFinish(float delay) {
    HOT(WaitAttackFinish, delay);
    theSchedule().after(delay, spirit(), [self = Weak<PlayerSpirit>(spirit())] {
        // A spirit that took up another state during the delay must not be thrown back to Idle.
        if (const auto still = self.get(); still && still->stateType == Pose::Attack) still->play(Pose::Idle);
    });
}

// ---- Picking up: one item after the other ----

DESCRIBE(Spirit_State_PickUp) {}
int Spirit_State_PickUp::StateID() const {
    HOT(StateID);
    return static_cast<int>(Pose::PickUp);
}
void Spirit_State_PickUp::OnEnter(const Ref<FSM::IState>& lastState) {
    HOT(OnEnter, lastState);
    SpiritState::OnEnter(lastState);
    PickOneItem(0);
}
void Spirit_State_PickUp::PickOneItem(float delay) {
    HOT(PickOneItem, delay);
    // Without a target OnUpdate does nothing, so the spirit rests during the delay and handles an
    // arrival only once.
    target_.reset();
    theSchedule().after(delay, spirit(), [self = Weak<Spirit_State_PickUp>(this)] {
        const auto still = self.get();
        if (still && still->spirit()->stateType == Pose::PickUp) still->chooseItem();
    });
}
// PickOneItem has emptied target_, so it stays empty if picking up is switched off, the bag is
// full or no item is found. Each of these ends the state.
void Spirit_State_PickUp::chooseItem() {
    const auto self = spirit();
    if (self->autoPickUp && !PackageController::Instance()->IsBagPackageFull()) {
        self->ChangeAnimation(Pose::PickUp);
        Ref<VyMapDropItemCtrl> item;
        target_ = VyDropItemCreaterManager::Instance()->GetDropItemPos(anybody, self->grid, true, true, item);
        item_ = item;
    }
    if (!target_) self->play(Pose::Idle);
}
void Spirit_State_PickUp::OnUpdate(int frameidx, int framecount) {
    HOT(OnUpdate, frameidx, framecount);
    const auto self = spirit();
    if (!target_) return;
    // Flies to an item at twice its usual speed.
    self->MoveToPosition(*target_, 2 * self->moveSpeed);
    // Height doesn't count. At 0.2 from the item in x and y it flies on, at 0.05 it has arrived.
    if ((*target_ - self->transform()->position()).xy().length() >= 0.1f) return;
    self->ChangeAnimation(Pose::Idle);
    // The item may have vanished or become unavailable during the flight. Then no request is sent,
    // but the search for the next one still goes on.
    if (const auto item = item_.get(); item && item->cmd && item->DropChecker(anybody, true)) {
        VySoundPlayerManager::Instance()->PlaySound("soundlist_2027");
        VyAutoBattleManager::Instance()->lastDropItemItemID = item->cmd->i64ItemID;
        ClientQuestCmdGlobal::stPickItem(item->cmd->i64ItemID, item->cmd->wX, item->cmd->wY);
    }
    item_ = nullptr;
    PickOneItem(0.4f);
}

// ---- From one to another ----

DESCRIBE(PlayerSpirit_IdleToMove) {}
int PlayerSpirit_IdleToMove::FromState() const {
    HOT(FromState);
    return static_cast<int>(Pose::Idle);
}
int PlayerSpirit_IdleToMove::TargetState() const {
    HOT(TargetState);
    return static_cast<int>(Pose::Move);
}
bool PlayerSpirit_IdleToMove::CanTransiton() {
    HOT(CanTransiton);
    const auto spirit = behaviour.get().as<PlayerSpirit>();
    const auto player = VyPlayerActor::Instance();
    // Both sides are squares, which saves a root: with a checkSqrDistance of 9 the spirit sets out
    // beyond a distance of 3. It also waits until the player is moving.
    return player && player->IsMoveState() && spirit->stateType != Pose::PickUp &&
           spirit->GetSqrDistanceToHero() > spirit->checkSqrDistance;
}
DESCRIBE(PlayerSpirit_MoveToIdle) {}
int PlayerSpirit_MoveToIdle::FromState() const {
    HOT(FromState);
    return static_cast<int>(Pose::Move);
}
int PlayerSpirit_MoveToIdle::TargetState() const {
    HOT(TargetState);
    return static_cast<int>(Pose::Idle);
}
bool PlayerSpirit_MoveToIdle::CanTransiton() {
    HOT(CanTransiton);
    const auto spirit = behaviour.get().as<PlayerSpirit>();
    // Exactly at the limit counts as near, so the two distance tests never hold together. The
    // player's own movement isn't asked for: the spirit catches up even after the player has
    // stopped.
    return spirit->stateType != Pose::PickUp && spirit->GetSqrDistanceToHero() <= spirit->checkSqrDistance;
}
DESCRIBE(PlayerSpirit_AttackToIdle) {}
int PlayerSpirit_AttackToIdle::FromState() const {
    HOT(FromState);
    return static_cast<int>(Pose::Attack);
}
int PlayerSpirit_AttackToIdle::TargetState() const {
    HOT(TargetState);
    return static_cast<int>(Pose::Idle);
}
bool PlayerSpirit_AttackToIdle::CanTransiton() {
    HOT(CanTransiton);
    return false;
}
