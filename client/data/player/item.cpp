/*
 * Joins an item record to its rows in the tables and works out scores and property sums from them.
 * UpdateItem must have set a record before the count or the properties are used, since these read
 * m_Item without a test; the scores cope with missing rows.
 */
#include "item.hpp"
#include "client/data/config/game_db_config.hpp"

DESCRIBE(VyItem) {
    OVERLOAD(construct);
    OVERLOAD(construct, const Ref<msg::stItem>&);
    READONLY(EffectScore, EffectScore);
}

void VyItem::construct() { HOT_OVERLOAD(construct); }
void VyItem::construct(const Ref<msg::stItem>& item) {
    HOT_OVERLOAD(construct, item);
    UpdateItem(item);
}
void VyItem::UpdateItem(const Ref<msg::stItem>& item) {
    HOT(UpdateItem, item);
    m_Item = item;
    const auto base = GameDBConfig::Instance()->GetItemBase(static_cast<int>(item->dwBaseID));
    if (!base) return;
    m_ItemBase = base;
    if (const auto effect = GameDBConfig::Instance()->GetEffectBase(base->m_nEffectId)) m_EffectBase = effect;
}
void VyItem::UpdateItemCount(u32 count) {
    HOT(UpdateItemCount, count);
    // Writes into the record itself, so every holder of the same reference sees the new count.
    m_Item->dwCount = count;
}
void VyItem::Clear() {
    HOT(Clear);
    m_Item = nullptr;
    m_ItemBase = nullptr;
    m_EffectBase = nullptr;
}

int VyItem::EffectScore() const {
    HOT(EffectScore);
    return m_ItemBase && m_ItemBase->isEquipment() && m_EffectBase ? m_EffectBase->m_score : 0;
}
int VyItem::getEquipScore(emJobType job) {
    HOT(getEquipScore, job);
    if (!m_ItemBase || !m_ItemBase->isEquipment()) return 0;
    if (m_EffectBase) return m_EffectBase->m_score;
    // Without an effect row the score comes from the item's own row: an m_nItemjieNum of 3 gives
    // 300000. EffectScore gives 0 in that case.
    return dwFightValue = std::abs(m_ItemBase->m_nItemjieNum * 100000);
}

int VyItem::getextproperty(emNonpareilType nType, int nSubType) const {
    HOT(getextproperty, nType, nSubType);
    int sum = 0;
    for (int i = 0; i < std::min<int>(m_Item->stNpProperty.size(), m_Item->btNpPropertyCount); ++i) {
        const auto property = m_Item->stNpProperty[i];
        const int from = property->ntNpFrom;
        if (property->btNpType != static_cast<u8>(nType)) continue;
        // Sources 2 and 4 count for any nSubType. With matching properties of 10, 20, 30 and 40
        // from sources 1 to 4, an nSubType of 1 gives 10 + 20 + 40 = 70.
        if (nSubType == 0 || from == nSubType || from == 4 || from == 2) sum += property->dwNpNum;
    }
    return sum;
}
int VyItem::convertExtValue(int nType, int nSubType) const {
    HOT(convertExtValue, nType, nSubType);
    static constexpr int upper[] = {0,  3,  5,  7,  9,  11, 17, 1,  2,  13, 14, 22,
                                    23, 24, 25, 26, 27, 28, 15, 16, 19, 20, 21};
    int type = 0;
    // The index is the caller's number: 1 becomes 3, and 31 becomes (31 - 29) * 2 = 4. Numbers
    // outside both ranges leave type at 0 and give 0.
    if (nType > 0 && nType < static_cast<int>(std::size(upper))) type = upper[nType];
    else if (nType >= 31 && nType <= 35) type = (nType - 29) * 2;  // lower bounds stand behind their upper ones
    return type ? getextproperty(static_cast<emNonpareilType>(type), nSubType) : 0;
}
