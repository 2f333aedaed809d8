/*
 * Registers the records of the player and computes the values that they carry in packed or raw
 * form: the VIP level from bits, texts from bytes, switches from numbers. Nearly all of these are
 * worked out at each call; only the VIP level is also stored, in vipLevel.
 */
#include "player.hpp"
#include "engine/core/code_page.hpp"

namespace msg {

DESCRIBE_ALL(CretClientSettingInfo, LoginBanPlayer, stPlayerRecovery, stChangePlayerDeleteState, stCretGoldChanged,
             stCretExpChanged, stRefreshAbility, stCretCharBase, stCretFightNumChange, stForceOffline,
             stCretRmbGoldChanged, stCretGiftRmbGoldChanged, stCretJiFenChanged, stCretBindRmbGoldChanged,
             stCretUseItem, stCretChuanNeiGongAddExp, stCretBindGoldChangeCmd, stCretGetChatItemMsg,
             stCretGetChatItemMsgRet)

DESCRIBE(stCretChat) {
    READONLY(VipLevel, VipLevel);
    MEMBERS(vipLevel);
}
// The mask keeps bits 7 to 18, and subtracting 6 maps them to levels 1 to 12. With dwVip 0x300,
// bits 8 and 9 are set, the lowest is 8, and the level is 2. Without the test for zero,
// countr_zero would give 32 and so level 26.
void stCretChat::InitVipLevel() {
    HOT(InitVipLevel);
    const u32 bits = dwVip & 0x7FF80;
    vipLevel = bits ? static_cast<u32>(std::countr_zero(bits)) - 6 : 0;
}
// Recomputes each time, so a changed dwVip counts at once; vipLevel read directly is as old as the
// last call.
u32 stCretChat::VipLevel() {
    HOT(VipLevel);
    InitVipLevel();
    return vipLevel;
}

DESCRIBE(stPlayerBaseInfo) { READONLY(nNeigongnum, nNeigongnum); }
// The field holds the missing part: 500 at most and 120 missing gives 380.
int stPlayerBaseInfo::nNeigongnum() const {
    HOT(nNeigongnum);
    return nNeigongMax - nneigongnum;
}

DESCRIBE(stTipMsg) { READONLY(SzTipMsg, SzTipMsg); }
std::string stTipMsg::SzTipMsg() const {
    HOT(SzTipMsg);
    return fromCodePage(untilZero(tipMsgBytes));
}

DESCRIBE(stCretClientSet) {
    READONLY(boNewHuman, boNewHuman);
    MEMBERS(m_CretClientSettingInfo);
}
bool stCretClientSet::boNewHuman() const {
    HOT(boNewHuman);
    return bNewHuman == 1;
}

DESCRIBE(stCretIsAutiAddicted) { PROPERTY(_boAutiAddicted, _boAutiAddicted, setBoAutiAddicted); }
bool stCretIsAutiAddicted::_boAutiAddicted() const {
    HOT(_boAutiAddicted);
    return boAutiAddicted == 1;
}
void stCretIsAutiAddicted::setBoAutiAddicted(bool value) {
    HOT(setBoAutiAddicted, value);
    boAutiAddicted = value ? 1 : 0;
}
DESCRIBE(stCretIsAutiAddictedRet) { READONLY(_boLogin, _boLogin); }
// Any value but 0 is true here, whereas _boAutiAddicted() wants exactly 1.
bool stCretIsAutiAddictedRet::_boLogin() const {
    HOT(_boLogin);
    return boLogin != 0;
}

}  // namespace msg
