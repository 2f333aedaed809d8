/*
 * Describes the shared records and holds the few methods that turn their raw numbers into enums,
 * positions and levels. Most results are worked out anew from the fields at each call; only the
 * VIP level is also stored.
 */
#include "shared.hpp"
#include "client/world/map/game_map_mgr.hpp"

namespace msg {

DESCRIBE_ALL(stItemLocation, stNonpareil, stFeatureExtension, stMagicData, stSaveBuff, stSelectPlayerInfo, stItem,
             stChatItemMsgStr)

DESCRIBE(stCretLocation) { READONLY(vTarget, vTarget); }
// Neither mapid nor ncurz goes into the call, so the caller must know that the cell belongs to the
// map in use.
Vector3 stCretLocation::vTarget() const {
    HOT(vTarget);
    return VyGameMapMgr::Instance()->Grid2Pos(ncurx, ncury, 0);
}

DESCRIBE(stSimpleFeature) {
    PROPERTY(sex, sex, setSex);
    PROPERTY(job, job, setJob);
    READONLY(IsFashion, IsFashion);
}
emSexType stSimpleFeature::sex() const {
    HOT(sex);
    return static_cast<emSexType>(bytesex);
}
void stSimpleFeature::setSex(emSexType value) {
    HOT(setSex, value);
    bytesex = static_cast<u8>(value);
}
emJobType stSimpleFeature::job() const {
    HOT(job);
    return static_cast<emJobType>(bytejob);
}
void stSimpleFeature::setJob(emJobType value) {
    HOT(setJob, value);
    // Keeps the low eight bits only, so a value above 255 would not come back from job().
    bytejob = static_cast<u8>(value);
}
bool stSimpleFeature::IsFashion() const {
    HOT(IsFashion);
    return shizhuang != 0;
}

DESCRIBE(stCretFeature) {
    READONLY(m_nVipLevel, m_nVipLevel);
    MEMBERS(nVipLevel);
}
void stCretFeature::InitVipLevel() {
    HOT(InitVipLevel);
    // 0x7FFF0 keeps bits 4 to 18. Bit 8 alone has width 9 and gives level 2, bit 18 gives 19 - 7 =
    // 12, and bits 4 to 7 are raised to 1. With none set the old level stays, which is 0 after
    // decoded().
    if (const u32 bits = dwVip & 0x7FFF0) nVipLevel = std::max(1, static_cast<int>(std::bit_width(bits)) - 7);
}
int stCretFeature::m_nVipLevel() {
    HOT(m_nVipLevel);
    // Run at each call, so a changed dwVip counts; nVipLevel read directly shows the last result.
    InitVipLevel();
    return nVipLevel;
}

DESCRIBE(stAbility) {}
void stAbility::CopyData(const Dict<emAbilityType, int>& to) const {
    HOT(CopyData, to);
    using enum emAbilityType;
    const std::pair<emAbilityType, int> values[] = {
        {ABILITY_TYPE_MAXHP, nMaxHP},   {ABILITY_TYPE_MAXSP, nMaxMP},    {ABILITY_TYPE_MAXATK, nMaxDC},
        {ABILITY_TYPE_MINATK, nMinDC},  {ABILITY_TYPE_MAXTATK, nMaxSC},  {ABILITY_TYPE_MINTATK, nMinSC},
        {ABILITY_TYPE_MAXMATK, nMaxMC}, {ABILITY_TYPE_MINMATK, nMinMC},  {ABILITY_TYPE_MAXDEF, nMaxAC},
        {ABILITY_TYPE_MINDEF, nMinAC},  {ABILITY_TYPE_MAXMDEF, nMaxMAC}, {ABILITY_TYPE_MINMDEF, nMinMAC}};
    // Writes into the caller's dictionary although the reference is const, replacing these twelve
    // entries: nMinSC = 5 becomes ABILITY_TYPE_MINTATK = 5.
    for (const auto& [type, value] : values) to.set(type, value);
}

}  // namespace msg
