/*
 * Hangs a display over an actor and keeps it there. Init ties the display to its actor, hooks the
 * settings event and lets InitCom fill everything in. Later changes come through UpdateHUDInfo,
 * which picks the update methods that the kinds override, while lateUpdate moves the whole display
 * after the actor and then stacks its rows. The actor is held weakly, so a display may outlive it
 * and then waits off screen. Displays come from a pool and go back to it through the loader, so
 * OnDispose has to undo what one use has changed.
 */
#include "hud_ctrl_base.hpp"
#include <algorithm>
#include <cmath>
#include "client/content/pools/pool_manager_new.hpp"
#include "client/data/player/player_preference.hpp"
#include "client/data/player/player_setting_data.hpp"
#include "client/foundation/common_func.hpp"
#include "client/foundation/messenger.hpp"
#include "client/protocol/messages/records/shared.hpp"
#include "client/ui/base/ugui_root.hpp"
#include "client/ui/base/ugui_tools.hpp"
#include "client/world/actors/kinds/player_actor.hpp"
#include "engine/ui/canvas.hpp"

DESCRIBE(VyHUDSortItem) { READONLY(IsActive, IsActive); }
DESCRIBE(VyHUDCtrlBase) {}
DESCRIBE(VyActorHUDLoader) {}

// A place far outside the visible canvas, for a display that has no actor or no camera to be
// placed by.
static constexpr Vector2 farAway{10000, 10000};

// ---- VyHUDSortItem ----

void VyHUDSortItem::created() {
    HOT(created);
    rTrm = transform().as<RectTransform>();
    grc = object()->get<Graphic>();
}
// A row without a graphic counts by its object alone; one with a graphic needs that enabled too.
bool VyHUDSortItem::IsActive() const {
    HOT(IsActive);
    return rTrm && object()->isActive() && (!grc || grc->isEnabled());
}

// ---- A display's use: Init, then changes, then OnDispose ----

void VyHUDCtrlBase::created() {
    HOT(created);
    rTrm = transform().as<RectTransform>();
    // The part is optional, and only a display that has it listens for changes of the view's
    // scale.
    if (const auto offset = transform()->find("offset")) {
        offsetRectTrm = offset.as<RectTransform>();
        Messenger::Instance()->AddEventListener(MessageEventType::STR_VIEWSCALEVALUE_EVENT,
                                                on<&VyHUDCtrlBase::ResetView>(this));
    }
    std::vector<Ref<VyHUDSortItem>> rows;
    for (const Ref<VyHUDSortItem>& row : object()->getInChildren<VyHUDSortItem>(false)) rows.push_back(row);
    // Stable, so rows with the same idx keep the order in which they were found. The list is built
    // only here: a row added to the object later isn't stacked.
    std::ranges::stable_sort(rows, {}, [](const Ref<VyHUDSortItem>& row) { return row->idx; });
    for (const Ref<VyHUDSortItem>& row : rows) items.add(row);
}
void VyHUDCtrlBase::destroyed() {
    HOT(destroyed);
    // Covers a display that is destroyed without OnDispose. After an OnDispose this is the second
    // call, so an override of RemoveEvent must bear being called twice.
    RemoveEvent();
    Messenger::Instance()->RemoveEventListener(MessageEventType::STR_VIEWSCALEVALUE_EVENT,
                                               on<&VyHUDCtrlBase::ResetView>(this));
}
void VyHUDCtrlBase::Init(const Ref<VyActorBase>& value) {
    HOT(Init, value);
    actor = value;
    // Without an actor or its data nothing is hooked, parented or filled in, though the actor is
    // already stored.
    if (!Checker()) return;
    AddEvent();
    transform()->setParent(VyUGUITools::Instance()->uguiRoot->transHUDRoot, false);
    const auto player = VyPlayerActor::Instance();
    const auto own = player ? player->mHUDCtrl : nullptr;
    if (own && own != this) transform()->setSiblingIndex(own->transform()->siblingIndex());  // the own name is in front
    rTrm->localScale = {1, 1, 1};
    // Keeps it out of sight until lateUpdate has worked out the real place.
    rTrm->setAnchoredPosition(farAway);
    InitCom();
}
bool VyHUDCtrlBase::Checker() const {
    HOT(Checker);
    const auto shown = actor.get();
    return shown && shown->data;
}
void VyHUDCtrlBase::AddEvent() {
    HOT(AddEvent);
    Messenger::Instance()->AddEventListener(MessageEventType::PlayerSettingValueChange,
                                            on<&VyHUDCtrlBase::OnPlayerSettingValueChange>(this));
}
void VyHUDCtrlBase::RemoveEvent() {
    HOT(RemoveEvent);
    Messenger::Instance()->RemoveEventListener(MessageEventType::PlayerSettingValueChange,
                                               on<&VyHUDCtrlBase::OnPlayerSettingValueChange>(this));
}
void VyHUDCtrlBase::InitCom() {
    HOT(InitCom);
    ResetView();
    UpdateHUDInfo(SimpFeatureEventType::emSimpFeatureUpdate);
    SetHPShowOrHidden(isSettingOn(PlayerGameSettingType::ShowBloodBar, true));
    SetHPDigitShowOrHidden(isSettingOn(PlayerGameSettingType::ShowNumberBloodHUD, true));
}
// Sets both flags back through the virtual setters, so that a kind which hid its own parts shows
// them again and the next use starts from a visible display.
void VyHUDCtrlBase::OnDispose() {
    HOT(OnDispose);
    SetHpVisible(true);
    SetVisible(true);
    RemoveEvent();
}

// ---- What it shows ----

void VyHUDCtrlBase::OnPlayerSettingValueChange(const Value& o1, const Value& o2, const Value& o3) {
    HOT(OnPlayerSettingValueChange, o1, o2, o3);
    // The first value tells which setting has changed. Its new state is read from the settings,
    // not taken from the other two values.
    const auto changed = o1.as<PlayerGameSettingType>();
    if (changed == PlayerGameSettingType::ShowBloodBar) SetHPShowOrHidden(isSettingOn(changed, true));
    if (changed == PlayerGameSettingType::ShowNumberBloodHUD) SetHPDigitShowOrHidden(isSettingOn(changed, true));
}
// Calls only the update methods that the change concerns; emSimpFeatureUpdate runs all three, and
// a type not listed here does nothing. The check at the top lets those methods use actor->data
// without testing it again, so whoever calls one directly has to make sure of it first.
void VyHUDCtrlBase::UpdateHUDInfo(SimpFeatureEventType type) {
    HOT(UpdateHUDInfo, type);
    if (!Checker()) return;
    using enum SimpFeatureEventType;
    const bool isAll = type == emSimpFeatureUpdate;
    if (isAll || type == emActorHealthData || type == emActorNeiGongData) updateHPMP();
    if (isAll || type == emPKModel || type == emNameUpdate) updateName();
    if (isAll || type == emTitleUpdate) updateTitle();
}
void VyHUDCtrlBase::updateHPMP() { HOT(updateHPMP); }
void VyHUDCtrlBase::updateName() { HOT(updateName); }
void VyHUDCtrlBase::updateTitle() { HOT(updateTitle); }
void VyHUDCtrlBase::OnSelected(bool b) {
    HOT(OnSelected, b);
    bIsSelect = b;
}
// Leaves the color as it was when there is no feature, so callers pass in one that will do as a
// default. The number holds red, green and blue from the high byte down: 0x00FF8000 gives 255, 128
// and 0, that is 1, about 0.5 and 0. Anything in the top byte makes it unreadable.
void VyHUDCtrlBase::GetNameColor(Color& color) {
    HOT(GetNameColor, color);
    if (!Checker() || !actor->data->feature) return;
    const u32 rgb = actor->data->feature->namecolorstate;
    const auto part = [rgb](int shift) { return static_cast<float>(rgb >> shift & 0xff) / 255; };
    color = rgb >> 24 ? Color() : Color(part(16), part(8), part(0));  // white when it can't be read
}
void VyHUDCtrlBase::SetVisible(bool visible) {
    HOT(SetVisible, visible);
    bIsVisible = visible;
    object()->setActive(visible);
}
// Only remembers the flag. A kind with parts for the life overrides this to switch them.
void VyHUDCtrlBase::SetHpVisible(bool value) {
    HOT(SetHpVisible, value);
    bIsHpVisible = value;
}
void VyHUDCtrlBase::SetHPShowOrHidden(bool b) {
    HOT(SetHPShowOrHidden, b);
    if (hpGroup) hpGroup->setActive(b);
}
void VyHUDCtrlBase::SetHPDigitShowOrHidden(bool b) {
    HOT(SetHPDigitShowOrHidden, b);
    // The player's wish is stored apart from bIsHpVisible, so that digits hidden along with the
    // life come back only if they are wanted.
    areDigitsWanted_ = b;
    showDigits();
}
void VyHUDCtrlBase::showDigits() {  // C++ only
    if (hpDigit) hpDigit->setActive(areDigitsWanted_ && bIsHpVisible);
}

// ---- Where it is ----

void VyHUDCtrlBase::ResetView() {
    HOT(ResetView);
    // The inverse cancels the view's scale: at 1.25 the part is scaled by 0.8, and 1.25 * 0.8 is
    // 1.
    const float scale = 1 / PlayerPreference::Instance()->ViewScaleValue();
    if (offsetRectTrm) offsetRectTrm->localScale = {scale, scale, scale};
}
// Turns the camera's pixels into canvas units: with 2 pixels per unit, pixel 960 lies at 480.
// Without a main camera the result is the far place, which hides whatever is put there.
Vector2 VyHUDCtrlBase::WordToScenePoint(Vector3 worldPoint) {
    HOT_STATIC(WordToScenePoint, worldPoint);
    const auto camera = Camera::main();
    if (!camera) return farAway;
    const auto canvas = VyUGUITools::Instance()->uguiRoot->gmobjCanvas2D->get<Canvas>();
    return camera->toScreen(worldPoint).xy() * (1 / canvas->pixelsPerUnit());
}
void VyHUDCtrlBase::lateUpdate() {
    HOT(lateUpdate);
    const auto shown = actor.get();
    if (!shown || !bIsVisible) return rTrm->setAnchoredPosition(farAway);
    const auto places = shown->TrmBindData();
    // The actor's own place for displays comes first; its transform stands in when there is none.
    const auto above = places ? places->m_HudBindTrm.get() : nullptr;
    const Vector3 place = (above ? above : shown->transform())->position();
    rTrm->setAnchoredPosition(WordToScenePoint({place.x, place.y, 0}));
    OnSort();
}
// Stacks upwards from the first row, which stays where it is and gives the others their x. Each
// step is half of both heights plus the gaps between the two: a row 20 high with sizeDelta_up 2,
// under one 30 high with sizeDelta_under 3, puts the upper one 25 + 5 = 30 higher.
void VyHUDCtrlBase::OnSort() {
    HOT(OnSort);
    if (items.empty()) return;
    VyHUDSortItem* below = items[0].get();
    Vector2 at = below->rTrm->anchoredPosition();
    for (int i = 1; i < items.size(); ++i) {
        VyHUDSortItem& row = *items[i];
        // A hidden row neither moves nor becomes the one below, so the next active row closes the
        // gap.
        if (!row.IsActive()) continue;
        at.y +=
            std::abs(below->rTrm->sizeDelta.y + row.rTrm->sizeDelta.y) / 2 + below->sizeDelta_up + row.sizeDelta_under;
        row.rTrm->setAnchoredPosition(at);
        below = &row;
    }
}

// ---- VyActorHUDLoader ----

void VyActorHUDLoader::HUDLoader(emMapObjType actorType, u32 mapID, u32 tempID, const OnLoadOK& onLoadOK) {
    HOT_STATIC(HUDLoader, actorType, mapID, tempID, onLoadOK);
    // The template's name follows from the kind's string value in lower case, so the two must be
    // kept in step: "Abc" would ask for "abc_hud_uguiver".
    const std::string name = lowerCase(CommonFunc::GetStringValue(actorType)) + "_hud_uguiver";
    // Captures by copy, as the object may arrive after this call has returned. Both ids are handed
    // back so that the receiver can tell which actor the display was meant for.
    const auto arrived = [=](const Ref<SceneObject>& instance, const List<Value>&) {
        onLoadOK(mapID, tempID, instance ? instance->get<VyHUDCtrlBase>() : nullptr);
    };
    VyPoolManagerNew::Instance()->Spawn(EmMapLoadObjType::ActorHUD, name, true, false, LoadOptions::LowPriority,
                                        arrived, {mapID, tempID});
}
// Needs a display, not null. It only hands the object to the pool and doesn't itself call
// OnDispose.
void VyActorHUDLoader::HUDUnLoader(const Ref<VyHUDCtrlBase>& ctrl) {
    HOT_STATIC(HUDUnLoader, ctrl);
    VyPoolManagerNew::Instance()->Despawn(ctrl->object(), EmMapLoadObjType::ActorHUD, true);
}
