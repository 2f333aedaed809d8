// Recommends equipment in the bag that is better than what is worn.
#pragma once
#include "client/data/player/item.hpp"
#include "client/foundation/base_data.hpp"
#include "client/foundation/singleton.hpp"

class StrongEqManager : public SingletonTemplate<StrongEqManager> {
    CLASS(StrongEqManager, SingletonTemplate<StrongEqManager>);

public:
    static constexpr int stations = 63;  // places that equipment is worn at, and more

    void construct();
    void AddNewitem(const Ref<VyItem>& item);     // came into the bag
    void RoleEqAddTest(const Ref<VyItem>& item);  // was put on
    /// Whether the item became the one to recommend. Bracelets and rings have two places.
    bool setsingleEq(const Ref<VyItem>& item, int slot, int position);
    bool setdoubleEq(const Ref<VyItem>& item, int slot, int otherSlot, int position, int otherPosition);

    // ---- The hint ----
    void pushStrongerEqinfo();
    void freshshow(int slot);
    void handleDel(bool bEquip, const Ref<VyItem>& item);  // the player's answer; no item: not now
    void serverDelHandle();

    // ---- Questions of the scripts: 1 yes, 0 no ----
    int testWearingEq(const Ref<VyItem>& item);
    int setsingleEq_without(const Ref<VyItem>& item, int slot, int position);
    int setdoubleEq_without(const Ref<VyItem>& item, int slot, int otherSlot, int position, int otherPosition);
    int testWearingLvl(const Ref<VyItem>& item);  // 1 yes, 2 no
    List<std::string> EquipContrast(const Ref<VyItem>& item);
    void showParamsAdd(const Ref<msg::stAbility>& ability);
    void lvlupCheckBagEqStrong(int level);
    void zslvlupCheckBagEqStrong(int level);

    void ClearData();
    Ref<VyBaseData> packageData() const;  // the bag, through which it tells of its hints

    FIELD(int, wearNum);
    FIELD(int, curBstNum);
    FIELD(int, testNum);
    FIELD(List<Ref<VyItem>>, Cur_bestLst) = noCandidates();  // by station
    FIELD(bool, isPushing);                                  // the hint is shown
    FIELD(int, cur_showindex) = -1;
    FIELD(Ref<VyItem>, Cur_stitem);
    FIELD(int, Cur_stindex);
    FIELD(bool, Isactive);
    FIELD(bool, isChangeEq);  // set by the scripts

private:
    static List<Ref<VyItem>> noCandidates();
    void openHint(const Callback<void()>& then);
    void answered();
};
