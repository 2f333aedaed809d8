// Everything the player owns: the bag, what is worn, the warehouse. Change it through PackageController.
#pragma once
#include <map>
#include "client/data/player/item.hpp"
#include "client/foundation/base_data.hpp"

class DengjidanData;
namespace msg {
struct stCretViewEquipRet;
}

class VyUserPackageData : public VyBaseData {
    CLASS(VyUserPackageData, VyBaseData);

public:
    // clang-format off
    /// What observers hear; most codes come with the VyItem.
    INNER_ENUM(DataNotifyType, int,
        AddItem, UpdateItem, RemoveItem, ChangeItemCount, RemoveEquipItem, UpdateEquipItem, UpdatePackageShopItem,
        UpdateWareHouseItem, UpdateWareHouseInfo, UpdateRecoveryInfo, UpdateOtherPlayerEquip, OpenRecoveryDlg,
        OpenWarehouseDlg, UpdateRankingListPlayerEquip, ShowStrongerEquip, ShowStrongerEquip1, ShowStrongerEquip2,
        ShowUseLibao);
    // clang-format on
    using Items = List<Ref<VyItem>>;

    VyDataType dataType() const override;
    void InitData() override;
    void ClearData() override;

    // ---- Lists. The first three are the live ones ----
    Items GetAllPackageItemList();  // the bag's cells; an empty cell holds none
    Items GetEquipPackageItemList();
    Items GetWareHousePackageItemList();
    Items getPackageEquipList();  // equipment in the bag
    Items GetChatSysytemSendItem();
    Items getPackageImprList();
    Items GetAllEquipRecovery();
    Items GetConsginmentItem();
    Items GetItemsBySpaceType(emPackageCellType type);

    // ---- One item, or none ----
    Ref<VyItem> GetBagItemByOnlyId(i64 onlyId);
    Ref<VyItem> GetBagItemByBaseId(u32 baseId);
    Items GetBagItemListByBaseId(u32 baseId);
    Ref<VyItem> GetEquipItemByOnlyId(i64 onlyId);
    Ref<VyItem> GetEquipItemByBaseId(u32 baseId);
    Ref<VyItem> GetWareHouseItemByOnlyId(i64 onlyId);
    Ref<VyItem> GetEquipItemByEquipPosition(emEquipPosition position);
    Ref<VyItem> getItemFormPos(int position);
    Ref<VyItem> GetBagItemByEquipPosition(emEquipPosition position);

    // ---- Counts ----
    u32 GetItemCountHash(u32 baseId);  // of a kind, in the whole bag
    int GetBagPackageSurplusCount();   // free cells
    bool IsBagPackageFull();
    int GetBagPackageUseCount();

    // ---- Changes. bSendFinish: the last one of a batch ----
    void AddItem(const Ref<msg::stItem>& item, bool bSendFinish);
    void AddItem(const Ref<VyItem>& item, bool bSendFinish);
    void UpdateItem(const Ref<msg::stItem>& item);
    void RemoveBagItemByOnlyId(i64 onlyId);
    void RemoveEquipItemByOnlyId(i64 onlyId);
    void RemoveWareHouseItemByOnlyId(i64 onlyId);
    void ChangeItemCountByOnlyId(i64 onlyId, u32 count);
    void ChangeWareHouseItemCountByOnlyId(i64 onlyId, u32 count);
    void ChangeItemCountHash(u32 baseId, u32 delta);  // wraps around: less is possible
    void ClearAllPackageItemList();
    void ClearAllItemCountHash();
    void ClearEquipItem();
    void ClearWareHouseItemList();
    bool hasCell(i64 onlyId, int cell) const;  // says in the log when the bag hasn't
    /// An item whose place another one took, until the server says where it is now.
    Ref<VyItem> displacedFrom(emPackageType container, i64 onlyId) const;

    // ---- Gift packs ----
    bool IsLibaoItem(int baseId);
    void AddNewLibao(const Ref<VyItem>& item);
    Ref<VyItem> GetNextLiBao();
    void ClearLibaoItems();

    // ---- What the player took off: nobody recommends it again ----
    void AddUnLoadEquipIdFlag(i64 onlyId);
    bool GetUnLoadEquipFlag(i64 onlyId);
    void ClearUnLoadEquipFlag();

    // ---- Another player's equipment ----
    void UpdateRankingListInfo(const Ref<msg::stCretViewEquipRet>& reply);
    void UpdateOtherPlayerEquipInfo(const Ref<msg::stCretViewEquipRet>& reply);

    // ---- News that the scripts pass on ----
    void AddPackageShopItem(const std::string& text);
    void UpdateWareHouseInfo(const std::string& text);
    void UpdateEquipRecoveryInfo(const std::string& text);
    void OpenEquipRecoveryDlg(const std::string& text);  // these two do nothing: there to be patched
    void OpenWarehouseDlg(const std::string& text);
    bool PeekShortCutIsContainItem(u32 baseId);

    using Counts = Dict<u32, u32>;
    using Pills = Dict<int, Ref<DengjidanData>>;
    FIELD(List<i64>, m_UnEquipedItemId);
    FIELD(Counts, m_ItemCount);
    FIELD(Items, m_AllPackageItemList);
    FIELD(Items, m_EquipPackageItemList);
    FIELD(Items, m_packageEquipList);
    FIELD(Items, m_WareHouseList);
    FIELD(int, nBagPackageSurplusCount);
    FIELD(List<int>, m_PackageShopItemIdList);
    FIELD(List<Ref<msg::stItem>>, m_OtherBodyEquipItemList);
    FIELD(List<u32>, lstAutoPushQuickUseArea);  // kinds that go to a free shortcut when they arrive
    FIELD(Pills, m_dengjidanDic);
    FIELD(Ref<VyItem>, m_dengjidanItem);
    FIELD(List<u32>, lstLibaoItemIds);
    FIELD(Items, m_LibaoItems);  // waiting for the dialog, oldest first

private:
    void tell(DataNotifyType what, const Value& payload);
    void readAutoPushKinds();
    void wear(const Ref<VyItem>& item);
    void store(const Ref<VyItem>& item, bool bSendFinish);
    void putIntoBag(const Ref<VyItem>& item, bool bSendFinish);
    void forgetDisplaced(emPackageType container);
    void putIntoCell(const Ref<VyItem>& item);
    void leaveCell(const Ref<VyItem>& item);
    void recommend(const Ref<VyItem>& item);
    void offerPill(const Ref<VyItem>& item);
    void pushToShortCut(const msg::stItem& item);

    struct Displaced {
        emPackageType from;
        Ref<VyItem> item;
    };
    std::map<i64, Displaced> displaced_;  // by their only ids
    Ref<VyItem> untold_;                  // the bag's newest item of a list that has yet to be announced
};
