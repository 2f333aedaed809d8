/*
 * Fills and reuses the squares that show items. CreateBox takes a slot from the pool, InitCom
 * finds its parts, and a form of UpdateItemBox then sets icon, count, marks and light. They share
 * m_ItemBase, which setIcon, showCount, showGrade and the effect methods read without a check, so
 * it has to be set before them. Without an item, Clear switches the slot off, and wakeWithEffect
 * switches it on again at the next update. BagItemBoxForLua keeps a table of controls by name
 * instead and passes enabling and destruction on to callbacks.
 */
#include "bag_item_box.hpp"
#include "client/data/config/game_db_config.hpp"
#include "client/data/config/utility_config.hpp"
#include "client/data/player/item.hpp"
#include "client/foundation/string_tool.hpp"
#include "client/ui/base/template_pool.hpp"

DESCRIBE(BagItemBox) {
    OVERLOAD(UpdateItemBox, const Ref<VyItem>&);
    OVERLOAD(UpdateItemBox, const Ref<ItemBase>&);
    OVERLOAD(UpdateItemBox, const Ref<ItemBase>&, int);
    OVERLOAD(UpdateItemBox, int, int);
    CONSTANTS(strTemplateName, strPoolName);
}
DESCRIBE(BagItemBoxForLua) {}

using VyUGUI::VyUGUICtrlBase;

static constexpr const char* commonMarks = "resourcesab/sprite/ui_base.package";

static void show(const Ref<VyUGUICtrlBase>& part, bool shown) {
    if (part) part->SetActive(shown);
}
static void write(const Ref<VyUGUITextPro>& part, const std::string& text) {
    if (part) part->setText(text);
}
static void showMark(const Ref<VyUGUIImage>& part, const std::string& sprite) {
    if (!part) return;
    part->SetSprite(commonMarks, "ui_base", sprite, true, true, {}, LoadOptions::LowPriority);
    part->SetActive(true);
}
static void showState(const Ref<VyUGUIImage>& part, bool shown, const std::string& sprite) {
    if (!part) return;
    // The sprite is set only for a mark that will be seen, so hiding one asks for no picture.
    if (shown)
        part->SetSprite(UtilityConfig::PATH_MAINCITY, UtilityConfig::ATLAS_MAINCITY, sprite, false, false, {},
                        LoadOptions::LowPriority);
    part->SetActive(shown);
}
/// A count in units of ten thousand: 12345 is "1.2345万".
static std::string tenThousands(u32 count) {
    char text[32];
    // Seven significant digits are about what a float holds, and %g drops trailing zeros: 20000 is
    // "2万" and 123456789 is "12345.68万". The largest count stays below ten million units, so no
    // exponent appears.
    std::snprintf(text, sizeof text, "%.7g万", static_cast<double>(static_cast<float>(count) / 10000));
    return text;
}

// ---- Where they come from ----

void BagItemBox::CreateBox(const Ref<SceneObject>& parent, const Callback<void(Ref<BagItemBox>)>& callBack) {
    HOT_STATIC(CreateBox, parent, callBack);
    spawnFromTemplatePool(strPoolName, strTemplateName, parent, [callBack](const Ref<SceneObject>& slot) {
        // A slot that comes back from the pool may already have its box, so one is added only if
        // needed. InitCom runs each time, before the caller sees the box.
        const auto box = slot->getOrAdd<BagItemBox>();
        box->InitCom();
        callBack(box);
    });
}

void BagItemBox::InitCom() {
    HOT(InitCom);
    isFree = false;
    // A missing path or a missing component leaves the part null, which the helpers above accept.
    // The paths have to match the names in the template.
    const auto find = [&]<class T>(Ref<T>& part, const char* path) {
        const Ref<Transform> found = transform()->find(path);
        part = found ? found->object()->get<T>() : nullptr;
    };
    find(m_ItemBg, "ImageBg");
    find(m_ItemIcon, "ItemIconImage");
    find(m_ItemCount, "ItemCount");
    find(m_qianghuaNum, "qianghuaNum");
    find(m_zhulingNum, "zhulingNum");
    find(m_DisableEq, "DisableEquip");
    find(m_StrongerEq, "StrongerEquip");
    find(m_EffectAnimationImage, "EffectAnimation");
    find(m_EffectAnimation2Image, "EffectAnimation2");
    find(m_BindFlagImage, "BindFlagImage");
    find(m_ItemJieGroupPanel, "ItemJieGroup");
    find(m_JieNum1Image, "ItemJieGroup/JieNum1Image");
    find(m_JieNum2Image, "ItemJieGroup/JieNum2Image");
    find(m_SortFlagImage, "SortFlagImage");
    // These may still be on from the slot's last use, as recycled() does not touch them. They stay
    // off until an update asks for them.
    for (const Ref<VyUGUICtrlBase>& hidden : std::initializer_list<Ref<VyUGUICtrlBase>>{
             m_DisableEq, m_StrongerEq, m_EffectAnimationImage, m_EffectAnimation2Image, m_ItemJieGroupPanel,
             m_JieNum1Image, m_JieNum2Image, m_SortFlagImage})
        show(hidden, false);
    SetItemBindFlagImage(false);
}

void BagItemBox::recycled() {
    HOT(recycled);
    isFree = true;
    // Without an item enabled() returns at once, so a slot switched on before its next update
    // plays no old light.
    m_ItemBase = nullptr;
    // Back to the default, so that the next user of the slot does not inherit the light of worn
    // items.
    m_nHideEffect = true;
    show(m_ItemIcon, false);
    show(m_ItemBg, true);
    for (const auto& text : {m_ItemCount, m_qianghuaNum, m_zhulingNum}) write(text, "");
}

// ---- What they show ----

void BagItemBox::UpdateItemBox(const Ref<VyItem>& item) {
    HOT_OVERLOAD(UpdateItemBox, item);
    if (!item || !item->m_ItemBase) return Clear();
    // The item has to carry its own record besides the table row; binding, levels and count are
    // read from it.
    const msg::stItem& own = *item->m_Item;
    m_ItemBase = item->m_ItemBase;
    setIcon();
    showCount(false);
    ShowItemTips(m_ItemBase->m_nItemId);
    SetItemBindFlagImage(own.dwBinding == 1);
    showGrade();
    // Equipment has two levels in place of a count. For other items 1 is left blank, 9999 is
    // written out and 10000 becomes "1万".
    if (m_ItemBase->isEquipment()) UpdateItemLevel(own.btStrengCount, own.btStrengCount2);
    else
        write(m_ItemCount, own.dwCount < 2       ? ""
                           : own.dwCount < 10000 ? std::to_string(own.dwCount)
                                                 : tenThousands(own.dwCount));
    wakeWithEffect();
}
void BagItemBox::UpdateItemBox(const Ref<ItemBase>& itemBase) {
    HOT_OVERLOAD(UpdateItemBox, itemBase);
    // Stored before the test, so a null row also makes the box forget its previous item.
    m_ItemBase = itemBase;
    if (!itemBase) return Clear();
    showCount(false);
    setIcon();
    SetItemBindFlagImage(false);
    showGrade();
    wakeWithEffect();
}
void BagItemBox::UpdateItemBox(const Ref<ItemBase>& itemBase, int count) {
    HOT_OVERLOAD(UpdateItemBox, itemBase, count);
    m_ItemBase = itemBase;
    if (!itemBase) return Clear();
    // Here the count is shown for equipment too.
    showCount(true);
    ShowItemTips(itemBase->m_nItemId);
    setIcon();
    // A single item gets no number. Larger counts are written in full: 12345 stays "12345" here.
    write(m_ItemCount, count > 1 ? std::to_string(count) : "");
    SetItemBindFlagImage(false);
    showGrade();
    wakeWithEffect();
}
void BagItemBox::UpdateItemBox(int itemId, int count) {
    HOT_OVERLOAD(UpdateItemBox, itemId, count);
    if (const Ref<ItemBase> row = GameDBConfig::Instance()->GetItemBase(itemId)) UpdateItemBox(row, count);
}
void BagItemBox::UpdateItemLevel(int qianghua, int zhuling) {
    HOT(UpdateItemLevel, qianghua, zhuling);
    // A level of 0 or below empties the text, and 7 becomes "+7". This only writes; whether the
    // texts are visible is decided elsewhere.
    write(m_qianghuaNum, qianghua > 0 ? "+" + std::to_string(qianghua) : "");
    write(m_zhulingNum, zhuling > 0 ? "+" + std::to_string(zhuling) : "");
}
void BagItemBox::UpdateItemState(const Ref<VyItem>& item) {
    HOT(UpdateItemState, item);
    if (!item || !item->m_ItemBase) return Clear();
    setStronger(false);
    setableDress(false);
}

void BagItemBox::setStronger(bool stronger) {
    HOT(setStronger, stronger);
    showState(m_StrongerEq, stronger, "main_up_1");
}
void BagItemBox::setableDress(bool disabled) {
    HOT(setableDress, disabled);
    // True turns the mark on, so callers pass false to remove it.
    showState(m_DisableEq, disabled, "main_disable_1");
}
void BagItemBox::SetItemBindFlagImage(bool bound) {
    HOT(SetItemBindFlagImage, bound);
    show(m_BindFlagImage, bound);
}
void BagItemBox::setbgNull() {
    HOT(setbgNull);
    show(m_ItemBg, false);
}
void BagItemBox::Clear() {
    HOT(Clear);
    // After this the light of worn items stays off until HideEffect(false) is called again.
    m_nHideEffect = true;
    show(m_SortFlagImage, false);
    show(m_ItemJieGroupPanel, false);
    setStronger(false);
    setableDress(false);
    SetItemBindFlagImage(false);
    // The whole slot goes dark, so icon and texts can keep their old content. The updates that
    // find an item switch it on again.
    object()->setActive(false);
}
void BagItemBox::ShowItemTips(int itemId) { HOT(ShowItemTips, itemId); }

void BagItemBox::setIcon() {
    if (!m_ItemIcon) return;
    // An icon named 1001 is the sprite "itemicon_1001". It is asked for with high priority, the
    // marks around it with low.
    m_ItemIcon->SetSprite(UtilityConfig::PATH_CrystalIcon, UtilityConfig::ATLAS_CrystalIcon,
                          "itemicon_" + m_ItemBase->m_strItemIcon, true, true, {}, LoadOptions::HightPriority);
    m_ItemIcon->SetActive(true);
}
/// Shows how many there are. The levels of equipment are left to scripts.
void BagItemBox::showCount(bool always) {
    show(m_ItemCount, always || !m_ItemBase->isEquipment());
    show(m_qianghuaNum, false);
    show(m_zhulingNum, false);
}
void BagItemBox::showGrade() {
    // All of it is hidden first: a box that showed grade 12 would otherwise keep its second digit
    // when the next item has grade 5.
    for (const Ref<VyUGUICtrlBase>& part : std::initializer_list<Ref<VyUGUICtrlBase>>{
             m_SortFlagImage, m_ItemJieGroupPanel, m_JieNum1Image, m_JieNum2Image})
        show(part, false);
    // An item without a grade gets no sort mark either, since that comes after this return.
    if (m_ItemBase->m_nItemjieNum <= 0) return;
    // Counts the digits from the left. Grade 12 puts tip_1 in the first image and tip_2 in the
    // second; grade 5 uses the first alone. Digits after the second are not shown.
    itemindex = 0;
    for (const char digit : std::to_string(m_ItemBase->m_nItemjieNum))
        if (++itemindex <= 2) showMark(itemindex == 1 ? m_JieNum1Image : m_JieNum2Image, std::string("tip_") + digit);
    show(m_ItemJieGroupPanel, true);
    const int sort = m_ItemBase->m_PinZhiPaiXu;
    // There are marks for 1 to 5. With other values the image stays hidden, as set above.
    if (sort >= 1 && sort <= 5) showMark(m_SortFlagImage, "daoju_" + std::to_string(sort));
}

// ---- The light of good items ----

/// The animation for this item's quality; without one there is nothing to see.
static void play(const Ref<VyUGUIImage>& part, const ItemBase& item) {
    // The name colour doubles as the quality: 2 to 7 have an animation, and the same number
    // selects it through EffectId. Other colours hide the part.
    const bool isGood = item.m_strNameColor >= 2 && item.m_strNameColor <= 7;
    show(part, isGood);
    const auto animator = part ? part->object()->get<Animator>() : nullptr;
    if (animator && isGood) animator->set(animationHash("EffectId"), item.m_strNameColor);
}

void BagItemBox::enabled() {
    HOT(enabled);
    // The slot can be switched on before it has an item, and both methods below read m_ItemBase
    // without a check.
    if (!m_ItemBase) return;
    showEffect();
    showWornEffect();
}
void BagItemBox::wakeWithEffect() {
    object()->setActive(true);
    // Called directly, so that the light follows the new item even if the slot was on already.
    // m_ItemBase has to be set by then.
    showEffect();
}
void BagItemBox::showEffect() { play(m_EffectAnimationImage, *m_ItemBase); }
void BagItemBox::showWornEffect() {
    // The second light needs both: it was allowed through HideEffect(false), and the item is
    // equipment.
    if (m_nHideEffect || !m_ItemBase->isEquipment()) show(m_EffectAnimation2Image, false);
    else play(m_EffectAnimation2Image, *m_ItemBase);
}
void BagItemBox::HideEffect(bool hide) {
    HOT(HideEffect, hide);
    m_nHideEffect = hide;
    // Allowing the light on a box without an item ends in Clear, which switches the slot off and
    // sets m_nHideEffect to true again. HideEffect(false) therefore belongs after the update that
    // sets the item.
    if (hide) show(m_EffectAnimation2Image, false);
    else if (m_ItemBase) showWornEffect();
    else Clear();
}

// ---- BagItemBoxForLua ----

void BagItemBoxForLua::Init() {
    HOT(Init);
    // Item() looks names up in this table, so Init has to run before it.
    collectControls(*object(), m_ctrlDic);
    // The slot's own control is added under the object's name without the suffix that copies
    // carry: "Slot(Clone)" is found as "Slot".
    if (const auto own = object()->get<VyUGUICtrlBase>())
        m_ctrlDic.set(StringTool::ReplaceString(object()->name, "(Clone)", ""), own);
}
Ref<VyUGUICtrlBase> BagItemBoxForLua::Item(const std::string& name) {
    HOT(Item, name);
    return controlNamed(name, m_ctrlDic);
}
Ref<VyUGUICtrlBase> BagItemBoxForLua::GetCtrlByName(const std::string& name) {
    HOT(GetCtrlByName, name);
    return Item(name);
}
void BagItemBoxForLua::enabled() {
    HOT(enabled);
    if (OnEnableAction) OnEnableAction();
}
void BagItemBoxForLua::destroyed() {
    HOT(destroyed);
    // Both callbacks are taken out of their fields before the call, so the one for destruction
    // runs at most once even if it leads back here. The local copy keeps it alive while it runs.
    const Callback<void()> tell = std::exchange(OnDestroyAction, nullptr);
    OnEnableAction = nullptr;
    if (tell) tell();
}
