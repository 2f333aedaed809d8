// The one way to the player's items: every change and question goes through here.
#pragma once
#include "client/data/player/user_package_data.hpp"
#include "client/foundation/singleton.hpp"

namespace msg {
// Declared by name alone, as ProcessingItem merely takes a Ref to it here; this keeps the
// protocol's header out of every file that includes this one.
struct stCretProcessingItem;
}

// Bag, worn equipment and warehouse are asked separately, each with its own lookup by onlyId, so a
// caller has to know where the item lies or try the places in turn.
class PackageController : public SingletonTemplate<PackageController> {
    CLASS(PackageController, SingletonTemplate<PackageController>);

public:
    using Items = VyUserPackageData::Items;

    Items GetAllPackageItemList();
    Items GetEquipPackageItemList();
    Items GetWareHousePackageItemList();
    Items GetAllEquipRecovery();
    Items getPackageEquipList();
    Items GetChatSysytemSendItem();
    Items GetPackageImprList();
    Items GetConsginmentItem();

    Ref<VyItem> GetBagItemByOnlyId(i64 onlyId);
    Ref<VyItem> GetEquipItemByOnlyId(i64 onlyId);
    Ref<VyItem> GetWareHouseItemByOnlyId(i64 onlyId);
    Ref<VyItem> GetBagItemByBaseId(int baseId);
    Ref<VyItem> GetEquipItemByBaseId(int baseId);
    // Gives a list, as several items can share one baseId; GetBagItemByBaseId hands back a single
    // item for the same question.
    Items getBagItemListBybaseID(int baseId);
    Ref<VyItem> GetEquipItemByEquipPosition(emEquipPosition position);
    Ref<VyItem> GetBagItemByEquipPosition(emEquipPosition position);
    // Takes the position as a plain byte instead of the enum, so the caller has to keep to the
    // values of emEquipPosition.
    Ref<VyItem> GetEquipItemByEquipPositionForLua(u8 position);
    Ref<VyItem> GetBagItemByEquipPositionForLua(u8 position);
    Ref<VyItem> getItemFormPos(u8 position);

    int GetBagPackageSurplusCount();
    bool IsBagPackageFull();
    int GetBagPackageUseCount();
    u32 GetItemCountHash(u32 baseId);
    // The delta is unsigned: a decrease can arrive only as a wrapped number, -1 as 4294967295.
    void ChangeItemCountHash(u32 baseId, u32 delta);

    void AddItem(const Ref<msg::stItem>& item, bool bSendFinish);
    void AddItem(const Ref<VyItem>& item);
    void UpdateItem(const Ref<msg::stItem>& item);
    void ChangeItemCountByOnlyId(i64 onlyId, u32 count);
    void ChangeWareHouseItemCountByOnlyId(i64 onlyId, u32 count);
    void RemovePackageItem(i64 onlyId, emPackageType container);
    void RemovePackageItem(emPackageType container);  // all of them
    void RemoveAllItem();                             // but not the warehouse
    /// The server moved an item from one place to another.
    void ProcessingItem(const Ref<msg::stCretProcessingItem>& move);

    void UpdateRankingListInfo(const Ref<msg::stCretViewEquipRet>& reply);
    void UpdateOtherEquipInfo(const Ref<msg::stCretViewEquipRet>& reply);

    void AddUnLoadEquipIdFlag(i64 onlyId);
    bool GetUnLoadEquipFlag(i64 onlyId);
    void ClearUnLoadEquipFlag();

    // Fetched once, when the controller is constructed. The controller has no other field, so the
    // state it works on lies in this object.
    FIELD(Ref<VyUserPackageData>, manager) = VyBaseData::GetData<VyUserPackageData>();
};
