/*
 * Ties a player's display to a Lua object that is told of changes in health, name, title and
 * selection. InitCom makes that object and keeps its functions, the update methods call them, and
 * OnDispose lets go of both. The name's colour, the title animations and the guild's name are
 * worked out here, from the actor's feature data.
 */
#include "hero_hud_ctrl.hpp"
#include "client/content/lua/lua_data_host_caller.hpp"
#include "client/content/lua/lua_engine.hpp"
#include "client/data/player/player_setting_data.hpp"
#include "client/foundation/messenger.hpp"
#include "client/protocol/messages/records/shared.hpp"
#include "client/ui/controls/image_extend.hpp"
#include "client/ui/text/ugui_comm_func.hpp"
#include "client/world/actors/kinds/player_actor.hpp"
#include "engine/core/json.hpp"

DESCRIBE(VyHeroHUDCtrl) {}
DESCRIBE(VyPlayerHUDCtrl) {}
DESCRIBE(VyNetWorkHUDCtrl) {}

// ---- Its script object ----

/// Makes a display's script object. This function is defined once in each script environment.
static constexpr const char* factory = R"(
function GFuncLuaHudCreate(hud)
    require 'HeroHudCtrl'
    local made = assert(HeroHudCtrl, 'HeroHudCtrl defines no class of that name')()
    made:OnInit(hud)
    return made
end
)";

void VyHeroHUDCtrl::InitCom() {
    HOT(InitCom);
    // A second call would otherwise make a second script object. OnDispose empties luaTable, so a
    // display that is used again gets a new one.
    if (luaTable) return;
    VyHUDCtrlBase::InitCom();
    const auto scripts = VyLuaEngine::Instance()->mLuaEnv;
    // Without scripts the base display still works: the kept functions stay empty, and each is
    // tested before its call.
    if (!scripts) return;
    // Asks the environment itself, not a flag, so a new environment gets the function again.
    if (scripts->global("GFuncLuaHudCreate").isNil()) scripts->run(factory, "chunk");
    luaTable = scripts->global("GFuncLuaHudCreate").as<Callback<Ref<Keyed>(Ref<VyHeroHUDCtrl>)>>()(this);
    if (!luaTable) return;
    const auto function = [this](const char* name, auto& into) {
        // A function that the script lacks leaves its field empty: without UpdateName,
        // updateName() simply does nothing. The field's own type decides what the value is
        // converted to.
        if (const Value found = luaTable->get(name); !found.isNil()) into = found.as<std::decay_t<decltype(into)>>();
    };
    function("UpdateHpMp", UpdateHpMpToLua);
    function("UpdateName", UpdateNameToLua);
    function("UpdateTitle", UpdateTitleToLua);
    function("OnSelect", OnSelectToLua);
    function("Remove", RemoveToLua);
}
void VyHeroHUDCtrl::OnDispose() {
    HOT(OnDispose);
    VyHUDCtrlBase::OnDispose();
    // Runs while luaTable is still set, since the script gets it as its argument. It is guarded so
    // that an error in the script can't keep the references below from being dropped.
    if (RemoveToLua) guarded("the end of a player's display", [this] { RemoveToLua(luaTable); });
    UpdateHpMpToLua = UpdateNameToLua = UpdateTitleToLua = RemoveToLua = nullptr;
    OnSelectToLua = nullptr;
    luaTable = nullptr;
    if (const auto scripts = VyLuaEngine::Instance()->mLuaEnv) scripts->tick();
}
void VyHeroHUDCtrl::updateHPMP() {
    HOT(updateHPMP);
    // The function was taken out of its table, so the table has to be passed as the self that a
    // colon call would supply. The other calls do the same.
    if (UpdateHpMpToLua) UpdateHpMpToLua(luaTable);
}
void VyHeroHUDCtrl::updateName() {
    HOT(updateName);
    if (UpdateNameToLua) UpdateNameToLua(luaTable);
}
void VyHeroHUDCtrl::updateTitle() {
    HOT(updateTitle);
    if (UpdateTitleToLua) UpdateTitleToLua(luaTable);
}

// ---- What changes it ----

void VyHeroHUDCtrl::AddEvent() {
    HOT(AddEvent);
    VyHUDCtrlBase::AddEvent();
    // A click on the ground takes the selection away, through OnSelectedNot. RemoveEvent must name
    // the same event and method to undo this.
    Messenger::Instance()->AddEventListener(MessageEventType::VyMessageTypeGroundClick,
                                            on<&VyHeroHUDCtrl::OnSelectedNot>(this));
}
void VyHeroHUDCtrl::RemoveEvent() {
    HOT(RemoveEvent);
    VyHUDCtrlBase::RemoveEvent();
    Messenger::Instance()->RemoveEventListener(MessageEventType::VyMessageTypeGroundClick,
                                               on<&VyHeroHUDCtrl::OnSelectedNot>(this));
}
void VyHeroHUDCtrl::OnPlayerSettingValueChange(const Value& o1, const Value& o2, const Value& o3) {
    HOT(OnPlayerSettingValueChange, o1, o2, o3);
    VyHUDCtrlBase::OnPlayerSettingValueChange(o1, o2, o3);
    using enum PlayerGameSettingType;
    // The first value tells which setting changed; the other two are only passed on to the base.
    // Names and guild names share one update, both kinds of titles another.
    const auto changed = o1.as<PlayerGameSettingType>();
    if (changed == ShowPlayerName || changed == ShowGuildName) UpdateHUDInfo(SimpFeatureEventType::emNameUpdate);
    if (changed == ShowTitle || changed == ShowTitleGuanZhi) UpdateHUDInfo(SimpFeatureEventType::emTitleUpdate);
}
void VyHeroHUDCtrl::OnSelected(bool b) {
    HOT(OnSelected, b);
    // When Checker() refuses, neither the base nor the script hears of the change, not even of a
    // deselection.
    if (!Checker()) return;
    VyHUDCtrlBase::OnSelected(b);
    if (OnSelectToLua) OnSelectToLua(luaTable, b);
}
void VyHeroHUDCtrl::OnSelectedNot() {
    HOT(OnSelectedNot);
    OnSelected(false);
}
void VyHeroHUDCtrl::SetHpVisible(bool value) {
    HOT(SetHpVisible, value);
    // Spares the parts below a needless switch. Each of them may be missing by itself.
    if (value == bIsHpVisible) return;
    bIsHpVisible = value;
    if (hpSlider) hpSlider->object()->setActive(value);
    if (hpBg) hpBg->setActive(value);
    if (hp_mp_Text) hp_mp_Text->object()->setActive(value);
    showDigits();
}

// ---- Names and titles ----

/// In the guilds' war: friend or foe.
void VyHeroHUDCtrl::GetNameColor(Color& color) {
    HOT(GetNameColor, color);
    const auto player = VyPlayerActor::Instance();
    const auto own = player ? player->GetActorData<VyPlayerActorData>() : nullptr;
    // Stays 0 without an own player, feature data or guild, and 0 means that there is no war to
    // colour for.
    const u32 guild = own && own->feature ? own->feature->dwClanId : 0;
    const bool isWar = guild && own->pkModel == emPkModel::PKMODEL_GUILDMODE;
    // Only other players are coloured by guild; everyone else, and everyone outside guild mode,
    // gets the base's colour.
    if (!isWar || !Checker() || actor->actorType() != emMapObjType::CRET_NETWORKPLAYER)
        return VyHUDCtrlBase::GetNameColor(color);
    // With an own guild 7, another player of guild 7 gets the first colour and one of guild 8 the
    // second. A player without feature data counts as a foe.
    const bool isFriend = actor->data->feature && actor->data->feature->dwClanId == guild;
    color = *Color::parse(isFriend ? "#00BCFA" : "#FA8700");
}
void VyHeroHUDCtrl::SetNameText(const std::string& text) {
    HOT(SetNameText, text);
    if (!name_Text) return;
    name_Text->text = UGUICommFunc::ReplaceUserName(text);
    Color color;
    // Worked out anew with each text, as guild and mode may have changed since the last one.
    GetNameColor(color);
    name_Text->color = color;
}
void VyHeroHUDCtrl::SetTitleNew() {
    HOT(SetTitleNew);
    if (!playerTitle2GroupNew) return;
    playerTitle2GroupNew->setActive(true);
    if (!Checker() || !actor->data->feature) return;
    const auto& titles = actor->data->feature->nTitleId;
    // Title i belongs to slot i. With 5 titles and 3 slots the last two titles aren't shown; with
    // more slots than titles the rest stay as they were.
    for (int i = 0; i < std::min(titles.size(), m_TitleItemAnimator.size()); ++i) {
        const Ref<Animator> shown = m_TitleItemAnimator[i];
        if (!shown) continue;
        shown->object()->setActive(titles[i] != 0);
        // The title's number picks the animation: 12 plays "itemdisplay_12". For 0 the slot is
        // switched off and its image emptied, so no old picture is left in it.
        if (titles[i]) shown->play(Animator::hash("itemdisplay_" + std::to_string(titles[i])), 0);
        else if (const auto image = shown->object()->get<Image>()) ImageExtend::SetSpriteNULL(image);
    }
}
void VyHeroHUDCtrl::initTitleData() { HOT(initTitleData); }
// Fills guildName only when it returns true; on each other way out the caller's text is unchanged.
bool VyHeroHUDCtrl::GetGuildName(std::string& guildName) {
    HOT(GetGuildName, guildName);
    if (!Checker() || !actor->data->feature || !actor->data->feature->dwClanId) return false;
    // Scripts hold the guilds' data and answer with JSON text, or with an empty one when they have
    // nothing to tell.
    const std::string told =
        LuaDataHostCaller::Instance()->GetGuildInfo("GetGuildInfoForHost", actor->data->feature->dwClanId);
    if (told.empty()) return false;
    const auto guild = Ref<Object>(parseJson(told).object()).as<Keyed>();
    if (!guild || !guild->has("szGuildName")) return false;
    guildName = guild->get("szGuildName").as<std::string>();
    return true;
}

// ---- Other players' ----

void VyNetWorkHUDCtrl::InitCom() {
    HOT(InitCom);
    VyHeroHUDCtrl::InitCom();
    // Follows the base's InitCom and runs on each call, even when that one returns early because
    // the script object exists.
    SetHPShowOrHidden(true);
}
void VyNetWorkHUDCtrl::SetHPShowOrHidden(bool b) {
    HOT(SetHPShowOrHidden, b);
    if (hpGroup) hpGroup->setActive(b);
}
