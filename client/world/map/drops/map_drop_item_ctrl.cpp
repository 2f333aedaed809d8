/*
 * Carries one dropped item from the server's message to its return to the pool. SetInfo fills the
 * object and starts its listeners and its expiry, FlyToOwner starts the flight to the player, and
 * OnDispose undoes it all. SetInfo may run again on an item already lying there or flying. Delayed
 * steps remember the cmd they were started for and give up when the object holds another.
 */
#include "map_drop_item_ctrl.hpp"
#include "client/data/config/game_const.hpp"
#include "client/data/config/game_db_config.hpp"
#include "client/data/player/player_setting_data.hpp"
#include "client/data/player/user_info.hpp"
#include "client/foundation/data_subject_manager.hpp"
#include "client/foundation/messenger.hpp"
#include "client/world/actors/kinds/player_actor.hpp"
#include "client/world/map/drops/drop_item_creater_manager.hpp"
#include "client/world/map/drops/drop_item_fly_ctrl.hpp"
#include "engine/animation/tweens.hpp"
#include "engine/core/random.hpp"
#include "engine/scene/schedule.hpp"

DESCRIBE(VyMapDropItemCtrl) {
    OVERLOAD(InPickRange);
    OVERLOAD(InPickRange, u16, u16, int);
}

/// The player who has dropped it.
std::string VyMapDropItemCtrl::behindName() const {
    // CreateHUD calls this through show, so cmd and isLock must be set by then. A dropper called
    // "[12]Ann" gives "-[玩家]Ann".
    if (!cmd || !isLock) return "";
    const std::string who = cmd->dropplayername;
    return "-[玩家]" + who.substr(who.find(']') + 1);  // all of it without a bracket
}

void VyMapDropItemCtrl::created() {
    HOT(created);
    m_DropTimer = make<VySafeTimer>();  // its own: copies share what their template has
}
void VyMapDropItemCtrl::SetInfo(const Ref<msg::stMapItemEventAdd>& drop) {
    HOT(SetInfo, drop);
    // Only an object without a cmd has its own order for sure; during a flight the icon's order is
    // 0, and storing that would lose the real one.
    if (!cmd && icon) sortingOrder = icon->sortingOrder;
    land();  // the server may tell of the item again while it flies
    cmd = drop;
    grid = {drop->wX, drop->wY};
    ItemCount = drop->dwCount;
    isLock = drop->isLock;
    itemBase = GameDBConfig::Instance()->GetItemBase(static_cast<int>(drop->dwBaseID));
    isMarkRangePick = isServerRemoved = false;
    leftUntil_ = 0;
    const std::string may = verdict();
    // The length is checked because the verdict may be empty. "01" allows picking up although the
    // name stays hidden.
    isSettingPick = may.size() > 1 && may[1] == '1';
    listen(true);
    show(drop->target(), !IsHideGuangZhu());
    // Has to follow the lines above: the check reads cmd, grid, isSettingPick and the marks just
    // reset.
    if (isPickedFromAfar()) pickFromAfar(0.5f);
    theSchedule().after(GameConst::_Instance()->n_AutoDisposeDropItemCD, this, [this, drop] {
        // By then the pooled object may hold another drop, which must not vanish on the old one's
        // time.
        if (cmd == drop) VyDropItemCreaterManager::Instance()->OnDespawn(drop->i64ItemID);
    });
    if (drop->i64OwnerId == UserInfo::Instance()->m_dwUserOnlyId)
        jump(theRandom().between(0.3f, 0.6f), theRandom().between(0.25f, 0.45f), 0.1f);
}
bool VyMapDropItemCtrl::IsHideGuangZhu() {
    HOT(IsHideGuangZhu);
    return VyDataSubjectManager::Instance()->GetData<VyPlayerSettingData>()->GetPlayerSettingBool("HideGuangZhu");
}
void VyMapDropItemCtrl::listen(bool begins) {
    const auto moved = on<&VyMapDropItemCtrl::OnGridEnter>(this);
    if (const auto player = VyPlayerActor::Instance())
        begins ? player->RegistEvent(moved) : player->UnRegistEvent(moved);
    const auto bus = Messenger::Instance();
    const auto setting = on<&VyMapDropItemCtrl::settingChanged>(this);
    // Removing first leaves one listener for the setting when SetInfo runs twice in a row.
    bus->RemoveEventListener(MessageEventType::PlayerPickSettingValueChange, setting);
    if (begins) bus->AddEventListener(MessageEventType::PlayerPickSettingValueChange, setting);
}
void VyMapDropItemCtrl::settingChanged(const Value&, const Value&, const Value&) {
    const std::string may = verdict();
    isSettingPick = may.size() > 1 && may[1] == '1';
}

void VyMapDropItemCtrl::FlyToOwner() {
    HOT(FlyToOwner);
    // Set before the delay, so DropChecker refuses the item from now on. cmd must be set when this
    // is called.
    isServerRemoved = true;
    const auto flight = object()->get<VyDropItemFlyCtrl>();
    if (!flight) return VyDropItemCreaterManager::Instance()->OnDespawn(cmd->i64ItemID);
    theSchedule().after(0.3, this, [this, flight, drop = cmd] {
        // SetInfo clears isServerRemoved, so an item announced anew during the 0.3 seconds stays
        // on the ground.
        if (cmd != drop || !isServerRemoved) return;
        if (icon) icon->sortingOrder = 0;
        showParts(false);
        flight->StartFly(this);
    });
}
void VyMapDropItemCtrl::land() {
    if (icon) icon->sortingOrder = sortingOrder;
    // Breaks the flight off without StopFly, which would ask for a despawn and show the pick
    // effect.
    if (const auto flight = object()->get<VyDropItemFlyCtrl>()) flight->m_bIsStart = false;
}
void VyMapDropItemCtrl::OnDispose() {
    HOT(OnDispose);
    theTweens().kill(this);
    land();
    listen(false);
    if (waiting_) waiting_->stop();
    waiting_ = nullptr;
    // Makes delayed steps that compare cmd give up; it has to happen before the object returns to
    // the pool.
    cmd = nullptr;
    markSendPickCmdTime = 0;
    giveBack();
}
