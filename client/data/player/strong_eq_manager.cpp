#include "strong_eq_manager.hpp"

DESCRIBE(StrongEqManager) {
    METHODS(AddNewitem, RoleEqAddTest, setsingleEq, setdoubleEq, pushStrongerEqinfo, freshshow, handleDel,
            serverDelHandle, testWearingEq, setsingleEq_without, setdoubleEq_without, testWearingLvl, EquipContrast,
            showParamsAdd, lvlupCheckBagEqStrong, zslvlupCheckBagEqStrong, ClearData);
    READONLY(Instance, Instance);
}

void StrongEqManager::AddNewitem(const Ref<VyItem>& item) {
    HOT(AddNewitem, item);
    logOnce("StrongEqManager::AddNewitem isn't built yet");
}
void StrongEqManager::RoleEqAddTest(const Ref<VyItem>& item) {
    HOT(RoleEqAddTest, item);
    logOnce("StrongEqManager::RoleEqAddTest isn't built yet");
}
bool StrongEqManager::setsingleEq(const Ref<VyItem>& item, int slot, int position) {
    HOT(setsingleEq, item, slot, position);
    logOnce("StrongEqManager::setsingleEq isn't built yet");
    return {};
}
bool StrongEqManager::setdoubleEq(const Ref<VyItem>& item, int slot, int otherSlot, int position, int otherPosition) {
    HOT(setdoubleEq, item, slot, otherSlot, position, otherPosition);
    logOnce("StrongEqManager::setdoubleEq isn't built yet");
    return {};
}
void StrongEqManager::pushStrongerEqinfo() {
    HOT(pushStrongerEqinfo);
    logOnce("StrongEqManager::pushStrongerEqinfo isn't built yet");
}
void StrongEqManager::freshshow(int slot) {
    HOT(freshshow, slot);
    logOnce("StrongEqManager::freshshow isn't built yet");
}
void StrongEqManager::handleDel(bool bEquip, const Ref<VyItem>& item) {
    HOT(handleDel, bEquip, item);
    logOnce("StrongEqManager::handleDel isn't built yet");
}
void StrongEqManager::serverDelHandle() {
    HOT(serverDelHandle);
    logOnce("StrongEqManager::serverDelHandle isn't built yet");
}
int StrongEqManager::testWearingEq(const Ref<VyItem>& item) {
    HOT(testWearingEq, item);
    logOnce("StrongEqManager::testWearingEq isn't built yet");
    return {};
}
int StrongEqManager::setsingleEq_without(const Ref<VyItem>& item, int slot, int position) {
    HOT(setsingleEq_without, item, slot, position);
    logOnce("StrongEqManager::setsingleEq_without isn't built yet");
    return {};
}
int StrongEqManager::setdoubleEq_without(const Ref<VyItem>& item, int slot, int otherSlot, int position,
                                         int otherPosition) {
    HOT(setdoubleEq_without, item, slot, otherSlot, position, otherPosition);
    logOnce("StrongEqManager::setdoubleEq_without isn't built yet");
    return {};
}
int StrongEqManager::testWearingLvl(const Ref<VyItem>& item) {
    HOT(testWearingLvl, item);
    logOnce("StrongEqManager::testWearingLvl isn't built yet");
    return {};
}
List<std::string> StrongEqManager::EquipContrast(const Ref<VyItem>& item) {
    HOT(EquipContrast, item);
    logOnce("StrongEqManager::EquipContrast isn't built yet");
    return {};
}
void StrongEqManager::showParamsAdd(const Ref<msg::stAbility>& ability) {
    HOT(showParamsAdd, ability);
    logOnce("StrongEqManager::showParamsAdd isn't built yet");
}
void StrongEqManager::lvlupCheckBagEqStrong(int level) {
    HOT(lvlupCheckBagEqStrong, level);
    logOnce("StrongEqManager::lvlupCheckBagEqStrong isn't built yet");
}
void StrongEqManager::zslvlupCheckBagEqStrong(int level) {
    HOT(zslvlupCheckBagEqStrong, level);
    logOnce("StrongEqManager::zslvlupCheckBagEqStrong isn't built yet");
}
void StrongEqManager::ClearData() {
    HOT(ClearData);
    Cur_bestLst = {};
    Cur_bestLst.resize(stations);
}
