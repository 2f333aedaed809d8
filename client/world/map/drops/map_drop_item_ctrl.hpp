// An item that lies on the ground until the server takes it away.
#pragma once
#include "client/foundation/event_dispatcher.hpp"
#include "client/foundation/safe_timer.hpp"
#include "client/protocol/messages/records/world.hpp"
#include "client/world/map/drops/drop_item_look.hpp"

class Routine;
class VyDropItemFlyCtrl;

class VyMapDropItemCtrl : public DropItemLook {
    CLASS(VyMapDropItemCtrl, DropItemLook);

public:
    void SetInfo(const Ref<msg::stMapItemEventAdd>& drop);
    void OnDispose();
    void FlyToOwner();
    bool IsHideGuangZhu();

    // ---- May it be picked up? ----
    bool DropChecker(int actorType, bool isOnlySelf);
    bool InPickRange();  // of the player
    bool InPickRange(u16 wX, u16 wY, int range);
    bool CanWalkToGrid();
    bool IsPickTimeOut();  // the request was a while ago
    bool CanPickDropItem(i64 ownerid);
    /// The larger, the better to walk to: what lies on a line with the player, the near, the straight ahead.
    int WeightValue(GridIndex playerGrid, bool isCheckNetWork);

    // ---- Picking up ----
    void OnGridEnter(const Ref<Object>& sender, const Ref<VyEventArgs>& data);  // the player has moved
    void OnDropItem(int actorType, bool isOnlySelf);  // as soon as the player stands still on it
    bool TryDropIt();
    void OnDropItemAnyCase();
    void leaveForNow();  // only the player's own taps and steps pick it up for a while
    bool isLeftForNow() const;

    FIELD(Ref<msg::stMapItemEventAdd>, cmd);
    FIELD(u8, isLock);             // a player dropped it
    FIELD(bool, isSettingPick);    // the scripts allow it
    FIELD(bool, isMarkRangePick);  // it was asked for from afar
    FIELD(float, markSendPickCmdTime);
    FIELD(bool, isServerRemoved);  // on its way to the player
    FIELD(int, sortingOrder);
    FIELD(Ref<VySafeTimer>, m_DropTimer);

    void created() override;

private:
    std::string behindName() const override;
    void settingChanged(const Value&, const Value&, const Value&);
    void listen(bool begins);
    void land();
    bool isPickedFromAfar();
    void pickFromAfar(float delay);
    void pickWhenStill();
    void ask();

    Ref<Routine> waiting_;
    double leftUntil_ = 0;
};
