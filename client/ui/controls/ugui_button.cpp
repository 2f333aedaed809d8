/*
 * Puts taps, toggles and choices behind components that screens can listen to, with a sound and a
 * shared tap effect. A tap on a button runs from the Button's clicked signal into BtnClick and
 * from there to onClick. Pointer events take another path: handles() says which kinds are wanted,
 * and handle() passes them on to restore a button's scale, to begin or end a repeat button's hold,
 * or to show a check box's effect. A hold lives from OnPointerDown to release(), and update()
 * measures it in between. The check box keeps its listeners in the Toggle's own signal, so it
 * takes the old ones out before adding new ones and when it is destroyed.
 */
#include "ugui_button.hpp"
#include "client/foundation/frame_event.hpp"
#include "client/presentation/sound/sound_player_manager.hpp"
#include "client/ui/base/ugui_tools.hpp"
#include "client/ui/base/ui_animation.hpp"
#include "client/ui/controls/event_trigger_listener.hpp"
#include "client/ui/controls/image_extend.hpp"
#include "engine/animation/tweens.hpp"
#include "engine/core/clock.hpp"

DESCRIBE(VyUGUIButton) {
    PROPERTY(button, button, setButton);
    PROPERTY(Name, Name, setName);
    PROPERTY(NameColor, NameColor, setNameColor);
    READONLY(ctrlType, ctrlType);
    PROPERTY(Interactable, Interactable, setInteractable);
    PROPERTY(img, img, setImg);
    PROPERTY(TargetGraphic, TargetGraphic, setTargetGraphic);
}
DESCRIBE(RepeatButton) {}
DESCRIBE(VyUGUICheckBox) {
    PROPERTY(checkBox, checkBox, setCheckBox);
    PROPERTY(Text, Text, setText);
    READONLY(ctrlType, ctrlType);
    PROPERTY(IsOn, IsOn, setIsOn);
    PROPERTY(Interactable, Interactable, setInteractable);
}
DESCRIBE(VyUGUICheckTextBox) { READONLY(ctrlType, ctrlType); }
DESCRIBE(VyUGUIDropdown) {
    PROPERTY(dropdown, dropdown, setDropdown);
    READONLY(ctrlType, ctrlType);
}

/// One effect for all: it plays where something was tapped last.
static void showClickEffect(const Component& tapped) {
    const Ref<VyUGUITools> tools = VyUGUITools::Instance();
    const Ref<UIAnimation> effect = tools ? tools->clickEffectAnim : nullptr;
    // Without the tools or an effect in them a tap simply shows nothing.
    if (!effect) return;
    // It is moved before it is replayed, so that it starts at the new place. A second tap soon
    // after takes the effect away from the first one.
    effect->transform()->setPosition(tapped.transform()->position());
    effect->Replay();
}

// ---- VyUGUIButton ----

void VyUGUIButton::created() {
    HOT(created);
    // Only BtnClick is hooked to the Button. Screens change onClick instead, so swapping a
    // listener never touches the Button's signal.
    if (button()) button()->clicked.addOnce(on<&VyUGUIButton::BtnClick>(this));
}
void VyUGUIButton::destroyed() {
    HOT(destroyed);
    onClick = nullptr;
    // img() reaches through button() without a check, so the Button is tested first. A target that
    // is no Image comes back as null and is left alone.
    if (const Ref<Image> image = button() ? img() : nullptr) image->sprite = nullptr;
}
// Looks for a label only when neither field holds one, and keeps the first it finds in _NamePro.
// If there is none, the result is null and the next call searches again, so a label added later is
// still found. Callers have to test the result.
const Ref<Label>& VyUGUIButton::label() {
    if (_Name) return _Name;
    if (!_NamePro) {
        const auto labels = object()->getInChildren<Label>(true);
        if (!labels.empty()) _NamePro = labels[0];
    }
    return _NamePro;
}
Ref<Button> VyUGUIButton::button() {
    HOT(button);
    return beside(button_);
}
void VyUGUIButton::setButton(const Ref<Button>& button) {
    HOT(setButton, button);
    button_ = button;
}
VyUGUI::VyUGUICtrlType VyUGUIButton::ctrlType() const {
    HOT(ctrlType);
    return VyUGUI::VyUGUICtrlType::BUTTON;
}
void VyUGUIButton::AddOnClickListener(const Callback<void()>& click) {
    HOT(AddOnClickListener, click);
    onClick = click;
}
void VyUGUIButton::RemoveListener() {
    HOT(RemoveListener);
    onClick = nullptr;
}
// Goes straight to the listener, so there is no click effect either, and a button that is not
// interactable answers as well.
void VyUGUIButton::getclickEvent() {
    HOT(getclickEvent);
    if (onClick) onClick();
}
// The listener comes last, after the effect and the sound have been started. bExecute is not
// tested here: a listener that must wait for RecoverBtn has to look at it itself.
void VyUGUIButton::BtnClick() {
    HOT(BtnClick);
    if (bClickEffect) ShowClickEffect();
    if (soundID > 0) VySoundPlayerManager::Instance()->PlayUISound(soundID, isKillOldSound);
    if (onClick) onClick();
}
void VyUGUIButton::ShowClickEffect() {
    HOT(ShowClickEffect);
    showClickEffect(*this);
}
void VyUGUIButton::AddOnBtnDownListener(const OnPointer& callback) {
    HOT(AddOnBtnDownListener, callback);
    EventExtend::AddListerner(TargetGraphic(), UiEvent::PointerDown, callback);
}
void VyUGUIButton::AddOnBtnUpListener(const OnPointer& callback) {
    HOT(AddOnBtnUpListener, callback);
    EventExtend::AddListerner(TargetGraphic(), UiEvent::PointerUp, callback);
}
void VyUGUIButton::AddOnBtnEnterListerner(const OnPointer& callback) {
    HOT(AddOnBtnEnterListerner, callback);
    EventExtend::AddListerner(TargetGraphic(), UiEvent::PointerEnter, callback);
}
void VyUGUIButton::AddOnBtnExitListerner(const OnPointer& callback) {
    HOT(AddOnBtnExitListerner, callback);
    EventExtend::AddListerner(TargetGraphic(), UiEvent::PointerExit, callback);
}
void VyUGUIButton::RemoveAllTriggerListerner() {
    HOT(RemoveAllTriggerListerner);
    const Ref<Graphic> target = TargetGraphic();
    // The pointer listeners sit in an EventTrigger on the target's object, so destroying it drops
    // those for down, up, enter and exit together. onClick is kept apart and stays.
    if (const auto trigger = target ? target->object()->get<EventTrigger>() : nullptr) trigger->destroyNow();
}
bool VyUGUIButton::Interactable() {
    HOT(Interactable);
    return button()->interactable;
}
void VyUGUIButton::setInteractable(bool interactable) {
    HOT(setInteractable, interactable);
    button()->interactable = interactable;
}
std::string VyUGUIButton::Name() {
    HOT(Name);
    return label() ? label()->text : std::string();
}
void VyUGUIButton::setName(const std::string& name) {
    HOT(setName, name);
    if (const Ref<Label> shown = label()) shown->text = name;
}
Color VyUGUIButton::NameColor() {
    HOT(NameColor);
    return label() ? label()->color : Color();
}
void VyUGUIButton::setNameColor(Color color) {
    HOT(setNameColor, color);
    if (const Ref<Label> shown = label()) shown->color = color;
}
// Works on an Image only; a target of another kind keeps its look.
void VyUGUIButton::SetGray(bool isGray) {
    HOT(SetGray, isGray);
    if (const Ref<Image> image = img()) GraphicGray::SetGray(image, isGray);
}
// Disable(false) calls SetGray(true) and setInteractable(false), and Disable(true) undoes both.
// VyUGUIImageExtend::Disable takes its flag the other way round.
void VyUGUIButton::Disable(bool dis) {
    HOT(Disable, dis);
    SetGray(!dis);
    setInteractable(dis);
}
Ref<Image> VyUGUIButton::img() {
    HOT(img);
    return TargetGraphic().as<Image>();
}
void VyUGUIButton::setImg(const Ref<Image>& image) {
    HOT(setImg, image);
    setTargetGraphic(image);
}
// The graphic the Button names comes first, then one on the Button's own object, so the result is
// null only if both are missing. The Button itself must exist.
Ref<Graphic> VyUGUIButton::TargetGraphic() {
    HOT(TargetGraphic);
    const Ref<Graphic> target = button()->targetGraphic;
    return target ? target : button()->object()->get<Graphic>();
}
void VyUGUIButton::setTargetGraphic(const Ref<Graphic>& graphic) {
    HOT(setTargetGraphic, graphic);
    button()->targetGraphic = graphic;
}
// This changes the picture, not the label, for which there is setName(). No callback is passed on,
// so the caller is not told when the picture has arrived.
void VyUGUIButton::SetBtnName(const std::string& path, const std::string& atlasName, const std::string& spriteName,
                              bool setNativeSize, bool setNativePivot) {
    HOT(SetBtnName, path, atlasName, spriteName, setNativeSize, setNativePivot);
    ImageExtend::SetRes(img(), path, atlasName, spriteName, setNativeSize, setNativePivot, {},
                        LoadOptions::HightPriority);
}
void VyUGUIButton::SetSprite(const std::string& bundleName, const std::string& atlasName,
                             const std::string& spriteName) {
    HOT(SetSprite, bundleName, atlasName, spriteName);
    SetBtnName(bundleName, atlasName, spriteName, false, false);
}
void VyUGUIButton::RecoverBtn(float time) {
    HOT(RecoverBtn, time);
    bExecute = false;
    // The timer holds a Ref and not a bare pointer, because the button may be gone before the time
    // is up.
    FrameEvent::Instance()->EngineTimer(time, [self = Ref(this)] { self->bExecute = true; });
}
// Ends as RecoverBtn does, but as Steps for the caller to run. bExecute is not cleared at the
// start, so a caller who wants taps ignored meanwhile clears it first.
Steps VyUGUIButton::RecoverBtnExecute(float time) {
    HOT(RecoverBtnExecute, time);
    return FrameEvent::Instance()->WaitForSecondsCallBack(time, [self = Ref(this)] { self->bExecute = true; });
}

void VyUGUIButton::OnPointerDown(const Ref<PointerEvent>& eventData) { HOT(OnPointerDown, eventData); }
void VyUGUIButton::OnPointerUp(const Ref<PointerEvent>& eventData) {
    HOT(OnPointerUp, eventData);
    const Ref<Transform> place = transform();
    // The scale goes back to one on every axis, whatever it was before the press. A button that
    // rests at another scale needs bScale off.
    if (bScale)
        theTweens().start(this, place->localScale, {1, 1, 1}, 0.01,
                          [place](Vector3 scale) { place->localScale = scale; });
}
// A kind that handle() is to deal with must be named here too.
bool VyUGUIButton::handles(UiEvent kind) const { return kind == UiEvent::PointerDown || kind == UiEvent::PointerUp; }
void VyUGUIButton::handle(UiEvent kind, const Ref<PointerEvent>& event) {
    if (kind == UiEvent::PointerDown) OnPointerDown(event);
    if (kind == UiEvent::PointerUp) OnPointerUp(event);
}

// ---- RepeatButton ----

void RepeatButton::update() {
    HOT(update);
    // With invokeOnce the first call of a hold is also the last, until release() clears hadInvoke
    // for the next press.
    if (!isPointerDown || (invokeOnce && hadInvoke)) return;
    // recordTime is not moved on after a call, so interval is a delay before the first call and
    // not a gap between calls. With 0.1 and a press at 12.0, a frame at 12.08 does nothing, while
    // those at 12.12 and 12.14 both call onPress.
    if (theClock().time() - recordTime <= static_cast<double>(interval)) return;
    hadInvoke = true;
    onPress();
}
// Switching the button off in mid-press ends the hold, so onRelease is still called and the button
// does not come back pressed.
void RepeatButton::disabled() {
    HOT(disabled);
    release();
}
/// A lifted finger is reported twice, as a release and as leaving the button: that is one end, not two.
void RepeatButton::release() {
    if (!isPointerDown) return;
    // The flags are cleared before onRelease is called. A listener that switches this button off
    // leads back here through disabled(), and must find the hold already over.
    isPointerDown = hadInvoke = false;
    onRelease();
}
void RepeatButton::OnPointerDown(const Ref<PointerEvent>& eventData) {
    HOT(OnPointerDown, eventData);
    isPointerDown = true;
    recordTime = theClock().time();
}
void RepeatButton::OnPointerUp(const Ref<PointerEvent>& eventData) {
    HOT(OnPointerUp, eventData);
    release();
}
void RepeatButton::OnPointerExit(const Ref<PointerEvent>& eventData) {
    HOT(OnPointerExit, eventData);
    release();
}
bool RepeatButton::handles(UiEvent kind) const {
    return kind == UiEvent::PointerDown || kind == UiEvent::PointerUp || kind == UiEvent::PointerExit;
}
void RepeatButton::handle(UiEvent kind, const Ref<PointerEvent>& event) {
    if (kind == UiEvent::PointerDown) OnPointerDown(event);
    if (kind == UiEvent::PointerUp) OnPointerUp(event);
    if (kind == UiEvent::PointerExit) OnPointerExit(event);
}

// ---- VyUGUICheckBox ----

Ref<Toggle> VyUGUICheckBox::checkBox() {
    HOT(checkBox);
    return beside(checkBox_);
}
void VyUGUICheckBox::setCheckBox(const Ref<Toggle>& toggle) {
    HOT(setCheckBox, toggle);
    checkBox_ = toggle;
}
VyUGUI::VyUGUICtrlType VyUGUICheckBox::ctrlType() const {
    HOT(ctrlType);
    return VyUGUI::VyUGUICtrlType::CHECKBOX;
}
bool VyUGUICheckBox::IsOn() {
    HOT(IsOn);
    return checkBox()->isOn();
}
void VyUGUICheckBox::setIsOn(bool on) {
    HOT(setIsOn, on);
    // The sound depends on the value and not on a change: setting a box that is already on plays
    // it again.
    if (on && nSoundID > 0) VySoundPlayerManager::Instance()->PlayUISound(nSoundID, isKillOldSound);
    checkBox()->setOn(on);
}
// label1 speaks for both, as setText() gives them the same words. Without label1 the text is
// empty, even if label2 has some.
std::string VyUGUICheckBox::Text() {
    HOT(Text);
    return label1 ? label1->Text() : std::string();
}
void VyUGUICheckBox::setText(const std::string& text) {
    HOT(setText, text);
    for (const Ref<VyUGUITextPro>& label : {label1, label2})
        if (label) label->setText(text);
}
bool VyUGUICheckBox::Interactable() {
    HOT(Interactable);
    return checkBox()->interactable;
}
void VyUGUICheckBox::setInteractable(bool interactable) {
    HOT(setInteractable, interactable);
    checkBox()->interactable = interactable;
}
// The old listener is removed by its value in _onValueChanged, so that has to happen before the
// field is overwritten. An empty callback just removes it. isTextCheck is read here once, so set
// it before this call; the labels then follow each change, after the caller's listener has run.
void VyUGUICheckBox::OnValueChanged(const Callback<void(bool)>& callback) {
    HOT(OnValueChanged, callback);
    forgetListeners();
    _onValueChanged = callback;
    if (callback) checkBox()->valueChanged.add(callback);
    if (isTextCheck) checkBox()->valueChanged.add(on<&VyUGUICheckBox::OnValueChangedInner>(this));
}
void VyUGUICheckBox::OnValueChangedInner(bool on) {
    HOT(OnValueChangedInner, on);
    if (label1) label1->object()->setActive(on);
    if (label2) label2->object()->setActive(!on);
}
void VyUGUICheckBox::SetStateSprite(const std::string& bundle, const std::string& atlas, const std::string& norsprite,
                                    const std::string& masksprite) {
    HOT(SetStateSprite, bundle, atlas, norsprite, masksprite);
    // Both pictures are needed: if one is missing, nothing changes, not even isTextCheck.
    if (!NormalState || !MaskState) return;
    // The pictures now show the state in place of the labels. OnValueChanged() has to come after
    // this to leave the labels out.
    isTextCheck = false;
    ImageExtend::SetRes(NormalState, bundle, atlas, norsprite, false, false, {}, LoadOptions::HightPriority);
    ImageExtend::SetRes(MaskState, bundle, atlas, masksprite, false, false, {}, LoadOptions::HightPriority);
}
void VyUGUICheckBox::OnPointerClick(const Ref<PointerEvent>& eventData) {
    HOT(OnPointerClick, eventData);
    if (bClickEffect) showClickEffect(*this);
}
void VyUGUICheckBox::destroyed() {
    HOT(destroyed);
    // The Toggle may live on without this component, and would then still call a listener bound to
    // it.
    if (checkBox()) forgetListeners();
}
void VyUGUICheckBox::forgetListeners() {
    checkBox()->valueChanged.remove(_onValueChanged);
    // Removed whatever isTextCheck says now, since SetStateSprite() may have cleared it after the
    // listener was added.
    checkBox()->valueChanged.remove(on<&VyUGUICheckBox::OnValueChangedInner>(this));
    _onValueChanged = nullptr;
}
// The effect is all that a click does here, so without it clicks are not asked for. The Toggle
// changes its state by itself.
bool VyUGUICheckBox::handles(UiEvent kind) const { return kind == UiEvent::PointerClick && bClickEffect; }
void VyUGUICheckBox::handle(UiEvent kind, const Ref<PointerEvent>& event) {
    if (kind == UiEvent::PointerClick) OnPointerClick(event);
}

// ---- VyUGUICheckTextBox ----

VyUGUI::VyUGUICtrlType VyUGUICheckTextBox::ctrlType() const {
    HOT(ctrlType);
    return VyUGUI::VyUGUICtrlType::CHECKTextBOX;
}

// ---- VyUGUIDropdown ----

Ref<DropDown> VyUGUIDropdown::dropdown() {
    HOT(dropdown);
    return beside(dropdown_);
}
void VyUGUIDropdown::setDropdown(const Ref<DropDown>& dropdown) {
    HOT(setDropdown, dropdown);
    dropdown_ = dropdown;
}
VyUGUI::VyUGUICtrlType VyUGUIDropdown::ctrlType() const {
    HOT(ctrlType);
    return VyUGUI::VyUGUICtrlType::DROPDOWN;
}
// Listeners add up here, unlike those of the check box: a screen that calls this twice is told
// twice.
void VyUGUIDropdown::OnValueChanged(const Callback<void(int)>& callback) {
    HOT(OnValueChanged, callback);
    dropdown()->valueChanged.add(callback);
}
