/*
 * Finds out which abilities have grown when the server sends new ones, and hands the gains to
 * observers as finished lines of text. The new values go into dicAttribute and are compared with
 * those that VyPlayerBaseData still holds; if that data were updated first, every gain would come
 * out as 0. Messages in the first seconds for a character only set the starting point, and Clear()
 * begins that quiet time anew for the next one.
 */
#include "hero_attibute_change_manager.hpp"
#include "client/data/player/player_base_data.hpp"
#include "client/data/player/user_info.hpp"
#include "client/foundation/character_left.hpp"
#include "client/foundation/data_subject_manager.hpp"
#include "client/ui/dialogs/ugui_dialog_base.hpp"
#include "client/ui/dialogs/ugui_helper.hpp"
#include "engine/core/clock.hpp"

DESCRIBE(HeroAttibuteChangeManager) {}

/// Whether a character of this calling has no use for the ability.
static bool isOfOthers(emAbilityType type, emJobType job) {
    // The ranges below rest on the numbers of emAbilityType, so reordering that enum changes what
    // each calling is told.
    const int i = static_cast<int>(type);
    switch (job) {
        case emJobType::WARRIOR_JOB: return i >= 5 && i <= 8;
        case emJobType::MAGE_JOB: return i >= 3 && i <= 6;
        case emJobType::MONK_JOB: return i == 3 || i == 4 || i == 7 || i == 8;
        default: return false;
    }
}

void HeroAttibuteChangeManager::openDialog() {
    // The link is weak: once the dialog is gone it reads as empty, and the next message asks for a
    // new one.
    if (DialogUI) return;
    VyUGUI::VyUGUIHelper::Instance()->GetDialog(
        "DialogAbilityChange",
        [self = Ref(this)](const Ref<VyUGUI::VyUGUIDialogBase>& dialog) {
            self->DialogUI = dialog;
            dialog->ShowDlg(false, true);  // it shows itself when there is something to tell
        },
        "MainCity/");
}
void HeroAttibuteChangeManager::addRefreshAbilityItem(const Ref<msg::stAbility>& ability) {
    HOT(addRefreshAbilityItem, ability);
    static constexpr double quietAtFirst = 3;
    openDialog();
    // Done before the early return below, so that dicAttribute follows the server during the quiet
    // time, too.
    ability->CopyData(dicAttribute);
    const double now = theClock().time();
    if (!bIsGameStart) {
        bIsGameStart = true;
        safeTime = now;
    }
    // The first message has just set safeTime, so its difference is 0 and it is dropped; one 2.5
    // seconds later is dropped as well, one after 3 seconds counts.
    if (now - safeTime < quietAtFirst) return;
    const auto before = VyBaseData::GetData<VyPlayerBaseData>()->dicHeroData;
    Gains gains;
    for (int i = 1; i <= static_cast<int>(emAbilityType::ABILITY_TYPE_MINMDEF); ++i) {
        const auto type = static_cast<emAbilityType>(i);
        const int gain = dicAttribute.get(type) - before.get(type);
        // Going from 120 to 135 is a gain of 15 and yields a line ending in "+15"; a loss or an
        // unchanged value falls below 1 and is left out.
        if (type == emAbilityType::ABILITY_TYPE_MAXSP || gain < 1 || isOfOthers(type, UserInfo::Instance()->job))
            continue;
        const auto line = make<addAttributeItem>();
        line->abilitytype = type;
        line->abilityStr = textOf(type) + (" +" + std::to_string(gain));
        line->abliityValue = static_cast<float>(gain);
        gains.add(line);
    }
    NotifyToUI(gains);
}
void HeroAttibuteChangeManager::NotifyToUI(const Gains& gains) {
    HOT(NotifyToUI, gains);
    if (!gains.empty())
        VyDataSubjectManager::Instance()->Notify(VyBaseData::GetData<VyPlayerBaseData>(),
                                                 static_cast<int>(VyPlayerBaseData::PlayerBaseChildEnum::AbilityChange),
                                                 gains);
}
void HeroAttibuteChangeManager::SendClientSysTalkTips(const std::string& text) { HOT(SendClientSysTalkTips, text); }
void HeroAttibuteChangeManager::construct() {
    HOT(construct);
    characterLeft().add(on<&HeroAttibuteChangeManager::Clear>(this));  // what the next character has is no gain
}
void HeroAttibuteChangeManager::Clear() {
    HOT(Clear);
    // safeTime is set only while this is false, so the next message starts a new quiet time.
    bIsGameStart = false;
    dicAttribute.clear();
}
