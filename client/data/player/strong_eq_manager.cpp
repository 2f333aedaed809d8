/*
 * Finds equipment that scores higher than what the player wears and suggests it, one piece at a
 * time. Cur_bestLst holds one candidate per station; AddNewitem filters an item and puts it there,
 * and pushStrongerEqinfo shows the first candidate unless isPushing says a hint is already up. The
 * player's answer enters through handleDel, which remembers the slot in Cur_stindex. RoleEqAddTest
 * or serverDelHandle later empties that slot and moves on to the next candidate. The remaining
 * methods compare items or abilities without touching the candidates.
 */
#include "strong_eq_manager.hpp"
#include "client/data/config/load_all_message_xml.hpp"
#include "client/data/player/package_controller.hpp"
#include "client/data/player/player_base_data.hpp"
#include "client/data/player/show_dialog.hpp"
#include "client/data/player/user_info.hpp"
#include "client/foundation/character_left.hpp"
#include "client/foundation/data_subject_manager.hpp"
#include "client/foundation/messenger.hpp"
#include "client/net/requests/quest_cmd_global.hpp"

DESCRIBE(StrongEqManager) { READONLY(packageData, packageData); }

using News = VyUserPackageData::DataNotifyType;

// One empty entry per station, so that a station number can index the list directly.
List<Ref<VyItem>> StrongEqManager::noCandidates() {
    List<Ref<VyItem>> none;
    none.resize(stations);
    return none;
}
/// Not kept from the start: a bag made before the content is there has the wrong size.
Ref<VyBaseData> StrongEqManager::packageData() const {
    HOT(packageData);
    return VyBaseData::GetData<VyUserPackageData>();
}
// Candidates are dropped when the character is left, so they are not offered to the next one.
void StrongEqManager::construct() {
    HOT(construct);
    characterLeft().add(on<&StrongEqManager::ClearData>(this));
}
void StrongEqManager::ClearData() {
    HOT(ClearData);
    Cur_bestLst = noCandidates();
    isPushing = false;
    // With -1 a hint that is still loading finds no slot and reports no item.
    cur_showindex = -1;
}

// ---- Scores ----

static int scoreOf(const Ref<VyItem>& item) { return item->getEquipScore(UserInfo::Instance()->job); }
// The caller decides what an empty place counts for: with -1 even an item scoring 0 beats it, with
// 0 the item needs more than 0.
static int scoreOf(const Ref<VyItem>& item, int ofNone) { return item ? scoreOf(item) : ofNone; }
static Ref<VyItem> wornAt(int position) {
    return PackageController::Instance()->GetEquipItemByEquipPosition(static_cast<emEquipPosition>(position));
}
/// Bracelets and rings: 4 and 5, 6 and 7.
static bool isPaired(int station) { return station >= 4 && station <= 7; }
// Flipping the lowest bit swaps 4 with 5 and 6 with 7; it makes sense for paired stations only.
static int otherOf(int station) { return station ^ 1; }

// A sex or job of 0 in the row suits everyone, and a m_nZhuanshengLevel below 1 asks for nothing.
// The item must have its row, which AddNewitem checks first.
static bool mayWear(const VyItem& item) {
    const auto user = UserInfo::Instance();
    const ItemBase& row = *item.m_ItemBase;
    return row.isEquipment() && row.m_nNeedPlayerLv <= user->m_nLevel &&
           (row.m_btSex == 0 || row.m_btSex == static_cast<u8>(user->sex)) &&
           (row.m_btJob == 0 || row.m_btJob == static_cast<u8>(user->job)) &&
           (row.m_nZhuanshengLevel < 1 || row.m_nZhuanshengLevel <= user->m_zsLevel);
}

// ---- Candidates ----

void StrongEqManager::AddNewitem(const Ref<VyItem>& item) {
    HOT(AddNewitem, item);
    wearNum = curBstNum = testNum = 0;
    if (!item->m_ItemBase || !mayWear(*item)) return;
    // Flagged items are passed over here; checkBag clears the flags before it goes through the
    // bag.
    if (PackageController::Instance()->GetUnLoadEquipFlag(item->m_Item->i64ItemID)) return;
    const int station = item->m_ItemBase->m_btEquipStation;
    // The item's own station comes first and its partner second: station 5 gives slots 5 and 4.
    if (isPaired(station)) setdoubleEq(item, station, otherOf(station), station, otherOf(station));
    else if (station >= 0 && station <= 16) setsingleEq(item, station, station);
    // Runs even if this item was turned down, so a candidate that was still waiting may be shown
    // now.
    pushStrongerEqinfo();
}
// The item must beat both the waiting candidate and the worn piece; a tie changes nothing, so
// offering the same item twice is harmless.
bool StrongEqManager::setsingleEq(const Ref<VyItem>& item, int slot, int position) {
    HOT(setsingleEq, item, slot, position);
    const int score = scoreOf(item);
    if (scoreOf(Cur_bestLst[slot], -1) >= score || scoreOf(wornAt(position), -1) >= score) return false;
    Cur_bestLst[slot] = item;
    // A slot already on show is refreshed here, because pushStrongerEqinfo does nothing while a
    // hint is up.
    if (slot == cur_showindex) freshshow(slot);
    return true;
}
bool StrongEqManager::setdoubleEq(const Ref<VyItem>& item, int slot, int otherSlot, int position, int otherPosition) {
    HOT(setdoubleEq, item, slot, otherSlot, position, otherPosition);
    // A waiting candidate stands in for the worn piece, so the next item is measured against what
    // the player would wear after accepting.
    const auto best = [this](int at, int where) {
        return Cur_bestLst[at] ? scoreOf(Cur_bestLst[at]) : scoreOf(wornAt(where), 0);
    };
    const int here = best(slot, position), there = best(otherSlot, otherPosition);
    if (scoreOf(item) <= std::min(here, there)) return false;
    // The weaker side gives way. With 30 worn at 4, 20 at 5 and no candidates, an item of 25 for
    // station 4 beats the 20 and goes to slot 5.
    const int weaker = here > there ? otherSlot : slot;
    Cur_bestLst[weaker] = item;
    if (weaker == cur_showindex) freshshow(weaker);
    return true;
}
void StrongEqManager::RoleEqAddTest(const Ref<VyItem>& item) {
    HOT(RoleEqAddTest, item);
    const int position = item->m_Item->Location->btIndex;
    // The position indexes Cur_bestLst below, so one out of range is logged and dropped.
    if (position < 0 || position >= stations)
        return logError("nothing is worn at position " + std::to_string(position));
    const auto candidate = Cur_bestLst[position];
    if (!candidate) return;
    // What is worn now is at least as good as the candidate, so the suggestion has lost its point.
    if (scoreOf(item) >= scoreOf(candidate)) {
        Cur_bestLst[position] = nullptr;
        if (Cur_stindex == position)
            openHint([this, self = Ref(this)] {
                VyDataSubjectManager::Instance()->Notify(packageData(), static_cast<int>(News::ShowStrongerEquip1),
                                                         true);
            });
    }
    // Has to come before pushStrongerEqinfo, which would return at once while isPushing is set.
    answered();
    // The captured self keeps this manager alive until the dialog has been fetched.
    openHint([this, self = Ref(this)] {
        VyDataSubjectManager::Instance()->Notify(packageData(), static_cast<int>(News::ShowStrongerEquip2), {});
    });
    pushStrongerEqinfo();
}
static void checkBag(StrongEqManager& advisor) {
    const auto bag = PackageController::Instance();
    // Must precede the loop, since AddNewitem skips items whose flag is set.
    bag->ClearUnLoadEquipFlag();
    for (const auto& item : bag->GetAllPackageItemList())
        if (item && item->m_ItemBase && item->m_ItemBase->m_btJob == static_cast<u8>(UserInfo::Instance()->job))
            advisor.AddNewitem(item);
}
// The level that counts is the one in UserInfo, read by mayWear, so it has to be up to date before
// this call.
void StrongEqManager::lvlupCheckBagEqStrong(int level) {
    HOT(lvlupCheckBagEqStrong, level);
    checkBag(*this);
}
void StrongEqManager::zslvlupCheckBagEqStrong(int level) {
    HOT(zslvlupCheckBagEqStrong, level);
    checkBag(*this);
}

// ---- The hint, for one candidate at a time ----

void StrongEqManager::openHint(const Callback<void()>& then) { showDialog("DialogGengqiangzhuangbei", then); }
void StrongEqManager::pushStrongerEqinfo() {
    HOT(pushStrongerEqinfo);
    if (isPushing) return;
    // The lowest occupied slot wins, whatever the scores; with no candidate left nothing is
    // opened.
    for (int slot = 0; slot < Cur_bestLst.size(); ++slot)
        if (Cur_bestLst[slot]) return freshshow(slot);
}
void StrongEqManager::freshshow(int slot) {
    HOT(freshshow, slot);
    if (!Cur_bestLst[slot]) return;
    // Both are set before the dialog is asked for, because the callback reads cur_showindex and
    // may run right away.
    isPushing = true;
    cur_showindex = slot;
    openHint([this, self = Ref(this)] {  // while it was loading another one may have taken the place, or none
        const auto shown = cur_showindex < 0 ? nullptr : Cur_bestLst[cur_showindex];
        VyDataSubjectManager::Instance()->Notify(packageData(), static_cast<int>(News::ShowStrongerEquip), shown);
    });
}
// Relies on handleDel having set Cur_stindex. Emptying the slot keeps the same item from being
// suggested again by the next push.
void StrongEqManager::answered() {
    Cur_bestLst[Cur_stindex] = nullptr;
    Isactive = isPushing = false;
}
void StrongEqManager::handleDel(bool bEquip, const Ref<VyItem>& item) {
    HOT(handleDel, bEquip, item);
    // No item means the hint is given up without choosing: the candidates stay, and the search
    // begins again at the first slot.
    if (!item) {
        isPushing = false;
        cur_showindex = -1;
        return pushStrongerEqinfo();
    }
    // The item may have been replaced by a better one since it was shown; then there is nothing to
    // answer.
    const int slot = Cur_bestLst.indexOf(item);
    if (slot < 0) return;
    // Remembered before the request goes out, since answered clears this slot only later, when the
    // outcome is known.
    Cur_stitem = item;
    Cur_stindex = slot;
    Isactive = true;
    if (bEquip) ClientQuestCmdGlobal::EquipPackageItem(item);
}
void StrongEqManager::serverDelHandle() {
    HOT(serverDelHandle);
    answered();
    pushStrongerEqinfo();
}

// ---- Questions of the scripts ----

int StrongEqManager::testWearingEq(const Ref<VyItem>& item) {
    HOT(testWearingEq, item);
    if (!item->m_ItemBase) return 1;
    const int sex = item->m_ItemBase->m_btSex, station = item->m_ItemBase->m_btEquipStation;
    if ((sex != 0 && sex != static_cast<u8>(UserInfo::Instance()->sex)) || station < 0 || station > 16) return 1;
    if (isPaired(station)) return setdoubleEq_without(item, station, otherOf(station), station, otherOf(station));
    return setsingleEq_without(item, station, station);
}
int StrongEqManager::setsingleEq_without(const Ref<VyItem>& item, int slot, int position) {
    HOT(setsingleEq_without, item, slot, position);
    return scoreOf(wornAt(position), -1) >= scoreOf(item);
}
// Beating the weaker of the two is enough: against 30 and 20 an item of 25 gives 0, while one of
// 20 gives 1.
int StrongEqManager::setdoubleEq_without(const Ref<VyItem>& item, int slot, int otherSlot, int position,
                                         int otherPosition) {
    HOT(setdoubleEq_without, item, slot, otherSlot, position, otherPosition);
    return std::min(scoreOf(wornAt(position), 0), scoreOf(wornAt(otherPosition), 0)) >= scoreOf(item);
}
int StrongEqManager::testWearingLvl(const Ref<VyItem>& item) {
    HOT(testWearingLvl, item);
    const auto user = UserInfo::Instance();
    const ItemBase& row = *item->m_ItemBase;
    // A m_nZhuanshengLevel above 0 replaces the ordinary level check. If the row asks for 2 and
    // the player has 1, the answer is 2 at any m_nLevel.
    const bool tooLow =
        row.m_nZhuanshengLevel > 0 ? user->m_zsLevel < row.m_nZhuanshengLevel : user->m_nLevel < row.m_nNeedPlayerLv;
    return tooLow ? 2 : 1;
}
List<std::string> StrongEqManager::EquipContrast(const Ref<VyItem>& item) {
    HOT(EquipContrast, item);
    const emJobType job = UserInfo::Instance()->job;
    // The number selects both the pair of values and the message: a mage gets 2 and text 20302.
    const int attack = job == emJobType::MONK_JOB ? 3 : job == emJobType::MAGE_JOB ? 2 : 1;
    int least = item->m_EffectBase->getminvalue(attack), most = item->m_EffectBase->getmaxvalue(attack);
    // Against a worn piece the text gives the size of the difference: 12-20 against 10-15 becomes
    // 2-5. With nothing worn the item's own values stand.
    if (const auto worn = wornAt(item->m_ItemBase->m_btEquipStation); worn && worn->m_EffectBase) {
        least = std::abs(least - worn->m_EffectBase->getminvalue(attack));
        most = std::abs(most - worn->m_EffectBase->getmaxvalue(attack));
    }
    // Equal values on both ends give an empty list.
    if (least <= 0 && most <= 0) return {};
    return {"<color=#ffffcc>" + LoadAllMessageXML::Instance()->GetAllMessageText(20300 + attack) +
            "</color>  <color=#6ddf4c>" + std::to_string(least) + "-" + std::to_string(most) + "</color>\n"};
}
// Must be called while VyPlayerBaseData still holds the old ability, since the gain is the
// difference between the two.
void StrongEqManager::showParamsAdd(const Ref<msg::stAbility>& ability) {
    HOT(showParamsAdd, ability);
    const auto before = VyBaseData::GetData<VyPlayerBaseData>()->m_stAbility;
    if (!isChangeEq || !before) return;
    // One change of equipment is reported once; the mark stays set if there was no earlier ability
    // to compare with.
    isChangeEq = false;
    int least = 0, most = 0;
    const emJobType job = UserInfo::Instance()->job;
    if (job == emJobType::WARRIOR_JOB) {
        least = ability->nMinDC - before->nMinDC;
        most = ability->nMaxDC - before->nMaxDC;
    } else if (job == emJobType::MAGE_JOB) {
        least = ability->nMinMC - before->nMinMC;
        most = ability->nMaxMC - before->nMaxMC;
    } else if (job == emJobType::MONK_JOB) {
        least = ability->nMinSC - before->nMinSC;
        most = ability->nMaxSC - before->nMaxSC;
    }
    if (least <= 0 && most <= 0) return;
    // A loss on one end is shown as 0: going from 10-20 to 8-25 gives -2 and 5, sent as mfgj_0-5.
    const std::string gain = "mfgj_" + std::to_string(std::max(least, 0)) + "-" + std::to_string(std::max(most, 0));
    Messenger::Instance()->BroadCastEventMsg(MessageEventType::STR_FightChange, gain);
}
