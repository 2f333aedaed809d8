/*
 * Writes names and lives into the displays of monsters, pets and NPCs. Changes arrive through the
 * base's UpdateHUDInfo, and a change of the setting for names is turned into a name update by the
 * same way. Monsters and pets share BeastDisplay and differ only in shownName. An NPC takes its
 * name from its info row, as text or as a picture that is loaded and may arrive late, so asked_
 * tells which request is still the current one.
 */
#include "monster_hud_ctrl.hpp"
#include "client/data/player/player_setting_data.hpp"
#include "client/ui/controls/image_extend.hpp"
#include "client/ui/text/ugui_comm_func.hpp"
#include "client/world/actors/actor_base.hpp"

DESCRIBE(BeastDisplay) {}
DESCRIBE_ALL(VyMonsterHUDCtrl, VyPetHUDCtrl)
DESCRIBE(VyNpcHUDCtrl) { READONLY(NpcInfo, NpcInfo); }

// ---- Monsters and pets ----

void BeastDisplay::Init(const Ref<VyActorBase>& value) {
    HOT(Init, value);
    VyHUDCtrlBase::Init(value);
    // Has to follow the base's Init, whose first fill ends in updateHPMP and so shows the life.
    // Hidden here, it comes back with the next updateHPMP.
    if (!isSettingOn(PlayerGameSettingType::BlockMonster)) SetHpVisible(false);
}
void BeastDisplay::OnPlayerSettingValueChange(const Value& o1, const Value& o2, const Value& o3) {
    HOT(OnPlayerSettingValueChange, o1, o2, o3);
    VyHUDCtrlBase::OnPlayerSettingValueChange(o1, o2, o3);
    if (o1.as<PlayerGameSettingType>() == PlayerGameSettingType::ShowMonsterName)
        UpdateHUDInfo(SimpFeatureEventType::emNameUpdate);
}
void BeastDisplay::SetHpVisible(bool value) {
    HOT(SetHpVisible, value);
    // Relies on the flag matching the objects, so switch them only through this method.
    if (value == bIsHpVisible) return;
    bIsHpVisible = value;
    if (hpSlider) hpSlider->object()->setActive(value);
    if (hpBg) hpBg->setActive(value);
    if (HPMP_Text) HPMP_Text->object()->setActive(value);
    // Comes last because the digits may be the same object as HPMP_Text, which was just switched
    // on even if the player doesn't want digits.
    showDigits();
}
void BeastDisplay::updateHPMP() {
    HOT(updateHPMP);
    const auto about = actor->data;
    // The casts keep the fraction: 50 of 200 fills 0.25, where whole numbers would give 0. A
    // maximum of 0 gives an empty bar instead of a division by zero.
    if (hpSlider)
        hpSlider->fillAmount =
            about->maxHP > 0 ? static_cast<float>(about->nowHP) / static_cast<float>(about->maxHP) : 0;
    if (HPMP_Text) HPMP_Text->text = std::to_string(about->nowHP) + "/" + std::to_string(about->maxHP);
    SetHpVisible(true);
}
void BeastDisplay::updateName() {
    HOT(updateName);
    if (!name_Text) return;
    const bool isShown = isSettingOn(PlayerGameSettingType::ShowMonsterName);
    name_Text->object()->setActive(isShown);
    if (!isShown) return;
    name_Text->text = shownName();
    // Keeps its default if GetNameColor finds no feature to read.
    Color color;
    GetNameColor(color);
    name_Text->color = color;
}
std::string BeastDisplay::shownName() const { return actor->data->strName; }  // C++ only
std::string VyPetHUDCtrl::shownName() const {
    return actor->data->strName + "(" + UGUICommFunc::ReplaceUserName(actor->data->szMasterName) + ")";
}

// ---- NPCs ----

Ref<VyGameData::NPCInfo> VyNpcHUDCtrl::NpcInfo() {
    HOT(NpcInfo);
    const auto about = Checker() ? actor->GetActorData<VyNPCData>() : nullptr;
    // Looked up once and then kept. While the actor has no data nothing is stored, so a later call
    // tries again.
    if (!npcInfo && about) npcInfo = about->GetNpcInfo();
    return npcInfo;
}
void VyNpcHUDCtrl::OnPlayerSettingValueChange(const Value& o1, const Value& o2, const Value& o3) {
    HOT(OnPlayerSettingValueChange, o1, o2, o3);
    VyHUDCtrlBase::OnPlayerSettingValueChange(o1, o2, o3);
    if (o1.as<PlayerGameSettingType>() == PlayerGameSettingType::ShowSysytemName)
        UpdateHUDInfo(SimpFeatureEventType::emNameUpdate);
}
void VyNpcHUDCtrl::OnDispose() {
    HOT(OnDispose);
    VyHUDCtrlBase::OnDispose();
    // The next use may be for another NPC, which must not get this one's row.
    npcInfo = nullptr;
    // Makes a picture that is still loading count as outdated.
    ++asked_;
}
void VyNpcHUDCtrl::updateName() {
    HOT(updateName);
    // Counted before the setting is looked at, so that switching names off also drops a picture
    // that is on its way.
    const int asked = ++asked_;
    if (name_Text) name_Text->object()->setActive(false);
    if (name_Sp) {
        name_Sp->sprite = nullptr;
        name_Sp->object()->setActive(false);
    }
    const auto row = isSettingOn(PlayerGameSettingType::ShowSysytemName) ? NpcInfo() : nullptr;
    if (!row) return;
    if (!row->strNpcTexture.empty() && name_Sp) {
        // The weak reference keeps a pending load from holding the display. A picture is dropped
        // if the display is gone or a newer update or an OnDispose has raised asked_ since.
        const auto arrived = [asked, display = Weak<VyNpcHUDCtrl>(this)](const Ref<Sprite>& picture) {
            const auto self = display.get();
            if (!picture || !self || asked != self->asked_) return;
            self->name_Sp->sprite = picture;
            self->name_Sp->setNativeSize();
            self->name_Sp->object()->setActive(true);
        };
        return GetSpriteFormAtlas::GetSprite("resourcesab/sprite/ui_npchud.package", "ui_npchud-0", row->strNpcTexture,
                                             arrived, LoadOptions::HightPriority);
    }
    // A row that names a picture doesn't fall back to text, even when the display has no name_Sp.
    if (!name_Text || !row->strNpcTexture.empty()) return;
    name_Text->object()->setActive(true);
    name_Text->text = row->name;
    Color color;
    GetNameColor(color);
    name_Text->color = color;
}
