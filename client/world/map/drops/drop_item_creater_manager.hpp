// The items that lie on the ground.
#pragma once
#include "client/foundation/singleton.hpp"
#include "client/world/map/grid_index.hpp"

class ItemBase;
class Routine;
class VyMapDropItemCtrl;
namespace msg {
struct stMapItemEventAdd;
}

/// Kinds of actors are numbers here: scripts ask, too.
class VyDropItemCreaterManager : public Singleton<VyDropItemCreaterManager> {
    CLASS(VyDropItemCreaterManager, Singleton<VyDropItemCreaterManager>);

public:
    // ---- What the server says ----
    void OnMapItemCreate(const Ref<msg::stMapItemEventAdd>& cmd);
    void RemoveDropItem(i64 i64Id);          // flies to the player who asked for it
    void RemoveMapDropItemBase(i64 itemID);  // it was picked up
    Ref<ItemBase> GetMapDropItemBase(i64 itemID);
    void AddDropItemNameDic(const Ref<msg::stMapItemEventAdd>& cmd, const Ref<ItemBase>& itemBase);
    void OnDespawn(i64 i64Id);
    void OnDespawnPlayerDropItem(i64 i64Id);
    void OnClearAll();

    // ---- Which one to pick up ----
    bool IsAutoPickItem();  // whether automatic fighting may
    bool HaveDropItemPick(int actorType, bool isOnlySelf, bool isCheckNetWork);
    /// Where the best one lies, seen from the player or from a cell.
    std::optional<Vector3> GetDropItemPos(int actorType, bool isOnlySelf, bool isCheckNetWork);
    std::optional<Vector3> GetDropItemPos(int actorType, Ref<VyMapDropItemCtrl>& control, bool isOnlySelf,
                                          bool isCheckNetWork);
    std::optional<Vector3> GetDropItemPos(int actorType, GridIndex grid, bool isOnlySelf, bool isCheckNetWork,
                                          Ref<VyMapDropItemCtrl>& control);
    /// The three above leave the choice to this one.
    std::optional<Vector3> GetDropItemPosWithFilter(int actorType, GridIndex grid, bool isOnlySelf, bool isCheckNetWork,
                                                    Ref<VyMapDropItemCtrl>& control);

    // ---- Picking up ----
    void PickUpItemsInRange(int actorType, i64 i64Id, u16 wX, u16 wY, bool isOnlySelf);
    void OnDropThisItem();  // the one under the player
    void PickUpWantItem();  // in a moment, as if the player had just come to its cell
    void AddPlayerPickItem(i64 id);
    void RemovePlayerPickItem(i64 id);
    bool IsPlayerPickItem(i64 id);

    using Items = Dict<i64, Ref<VyMapDropItemCtrl>>;
    using Rows = Dict<i64, Ref<ItemBase>>;
    FIELD(Items, m_DropItemDic);            // by its own number, in the order in which they came
    FIELD(Rows, m_DropItemNameDic);         // kept until the server's answer to picking the item up
    FIELD(List<i64>, mPlayerDropItemList);  // those that the player has asked for
    FIELD(bool, IsCloseDropItemMySelf);     // the player picks up nothing while it fights by itself

private:
    void arrived(const Ref<SceneObject>& object, const Ref<msg::stMapItemEventAdd>& cmd);

    Dict<i64, Ref<msg::stMapItemEventAdd>> coming_;  // whose object isn't there yet
    Ref<Routine> wish_;
};
