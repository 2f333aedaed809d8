/*
 * Lays out two things in the world: a centred row of state icons and a stack of rows above a start
 * position. For the icons, UpdateBuffHUD() hides them all, collects those whose bit is set and
 * places them together, since each position depends on the final count. Sort() places the rows
 * that are active at the time of the call, so it has to run again when one appears, vanishes or
 * changes height.
 */
#include "player_get_hud_ctr.hpp"
#include "client/combat/feature_type.hpp"
#include "engine/scene/scene_object.hpp"

DESCRIBE(VyBuffItem) {}
DESCRIBE(VyBuffHUDCtrl) {}
DESCRIBE(VyPlayerGetHudCtr) {}

// ---- States ----

void VyBuffItem::created() {
    HOT(created);
    image = object()->get<SpriteRenderer>();
    rt = transform();
}
void VyBuffItem::SetItem(int idx, int count) {
    HOT(SetItem, idx, count);
    image->setEnabled(true);
    // Centres the row on 0 with 20 between icons: three stand at -20, 0 and 20, two at -10 and 10.
    // Halving as a float matters, as whole numbers would put two at 0 and 20.
    vv = {(static_cast<float>(idx) - static_cast<float>(count - 1) / 2) * 20, 0, 0};
    rt->localPosition = vv;
}
void VyBuffItem::Dispose() {
    HOT(Dispose);
    image->setEnabled(false);
}

void VyBuffHUDCtrl::UpdateBuffHUD(u32 allBuff) {
    HOT(UpdateBuffHUD, allBuff);
    Dispose();
    static constexpr auto last = static_cast<u32>(FeatureType::STATE_KUANGZHANSHI);
    // Walks the states bit by bit, so the icons follow the order of the bits, and bits outside the
    // two bounds are ignored. The last state must stay below the top bit of a u32, or the shift
    // would reach 0 and the loop wouldn't end.
    for (u32 state = static_cast<u32>(FeatureType::STATE_SpeedSlow); state <= last; state <<= 1)
        if (allBuff & state) AddBuff(state);
    RefreshBuff();
}
void VyBuffHUDCtrl::AddBuff(u32 buffType) {
    HOT(AddBuff, buffType);
    // A state without an icon is left out and takes no place in the row.
    if (const auto icon = TryGetBuff(buffType)) m_CurBuffItem.add(icon);
}
Ref<VyBuffItem> VyBuffHUDCtrl::TryGetBuff(u32 buffType) const {
    HOT(TryGetBuff, buffType);
    for (const Ref<VyBuffItem>& icon : m_BuffItem)
        if (icon && icon->buffID == buffType) return icon;
    return nullptr;
}
void VyBuffHUDCtrl::RefreshBuff() {
    HOT(RefreshBuff);
    for (int i = 0; i < m_CurBuffItem.size(); ++i) m_CurBuffItem[i]->SetItem(i, m_CurBuffItem.size());
}
void VyBuffHUDCtrl::Dispose() {
    HOT(Dispose);
    for (const Ref<VyBuffItem>& icon : m_BuffItem) icon->Dispose();
    m_CurBuffItem.clear();
}

// ---- The display ----

void VyPlayerGetHudCtr::created() {
    HOT(created);
    if (hpImage) f_OriHPSize = hpImage->size.x;
}
void VyPlayerGetHudCtr::Sort() {
    HOT(Sort);
    if (!startPos) return;
    nowItemPos = startPos->anchoredPosition();
    for (const Ref<RectTransform>& row : listSortItems) {
        // Hidden rows take no space, so the ones after them move down.
        if (!row || !row->object()->isActive()) continue;
        row->setAnchoredPosition(nowItemPos);
        // With a start at 0 and heights of 20 and 16, the rows stand at 0 and 23, and nowItemPos
        // ends at 42.
        nowItemPos.y += row->sizeDelta.y + 3;
    }
}
