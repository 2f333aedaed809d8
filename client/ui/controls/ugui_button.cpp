#include "ugui_button.hpp"
#include "client/foundation/frame_event.hpp"
#include "client/presentation/sound_player_manager.hpp"
#include "client/ui/controls/image_extend.hpp"

DESCRIBE(VyUGUIButton) {
    METHODS(AddOnClickListener, RemoveListener, getclickEvent, BtnClick, ShowClickEffect, AddOnBtnDownListener,
            AddOnBtnUpListener, AddOnBtnEnterListerner, AddOnBtnExitListerner, RemoveAllTriggerListerner, SetGray,
            Disable, SetBtnName, SetSprite, RecoverBtn, RecoverBtnExecute);
    PROPERTY(button, button, setButton);
    PROPERTY(Name, Name, setName);
    PROPERTY(NameColor, NameColor, setNameColor);
    READONLY(ctrlType, ctrlType);
    PROPERTY(Interactable, Interactable, setInteractable);
    PROPERTY(img, img, setImg);
    PROPERTY(TargetGraphic, TargetGraphic, setTargetGraphic);
}
DESCRIBE(RepeatButton) { METHODS(OnPointerDown, OnPointerUp, OnPointerExit); }
DESCRIBE(VyUGUICheckBox) {
    METHODS(OnValueChanged, OnValueChangedInner, SetStateSprite, OnPointerClick);
    PROPERTY(checkBox, checkBox, setCheckBox);
    PROPERTY(Text, Text, setText);
    READONLY(ctrlType, ctrlType);
    PROPERTY(IsOn, IsOn, setIsOn);
    PROPERTY(Interactable, Interactable, setInteractable);
}
DESCRIBE(VyUGUICheckTextBox) { READONLY(ctrlType, ctrlType); }
DESCRIBE(VyUGUIDropdown) {
    METHODS(OnValueChanged);
    PROPERTY(dropdown, dropdown, setDropdown);
    READONLY(ctrlType, ctrlType);
}

// ---- VyUGUIButton ----

Ref<Button> VyUGUIButton::button() {
    HOT(button);
    return beside(button_);
}
void VyUGUIButton::setButton(const Ref<Button>& button) {
    HOT(setButton, button);
    button_ = button;
}
VyUGUICtrlType VyUGUIButton::ctrlType() const {
    HOT(ctrlType);
    return VyUGUICtrlType::BUTTON;
}
void VyUGUIButton::AddOnClickListener(const Callback<void()>& click) {
    HOT(AddOnClickListener, click);
    onClick = click;
}
void VyUGUIButton::RemoveListener() {
    HOT(RemoveListener);
    onClick = nullptr;
}
void VyUGUIButton::getclickEvent() {
    HOT(getclickEvent);
    if (onClick) onClick();
}
void VyUGUIButton::BtnClick() {
    HOT(BtnClick);
    logOnce("VyUGUIButton::BtnClick isn't built yet");
}
void VyUGUIButton::ShowClickEffect() {
    HOT(ShowClickEffect);
    logOnce("VyUGUIButton::ShowClickEffect isn't built yet");
}
void VyUGUIButton::AddOnBtnDownListener(const OnPointer& callback) {
    HOT(AddOnBtnDownListener, callback);
    logOnce("VyUGUIButton::AddOnBtnDownListener isn't built yet");
}
void VyUGUIButton::AddOnBtnUpListener(const OnPointer& callback) {
    HOT(AddOnBtnUpListener, callback);
    logOnce("VyUGUIButton::AddOnBtnUpListener isn't built yet");
}
void VyUGUIButton::AddOnBtnEnterListerner(const OnPointer& callback) {
    HOT(AddOnBtnEnterListerner, callback);
    logOnce("VyUGUIButton::AddOnBtnEnterListerner isn't built yet");
}
void VyUGUIButton::AddOnBtnExitListerner(const OnPointer& callback) {
    HOT(AddOnBtnExitListerner, callback);
    logOnce("VyUGUIButton::AddOnBtnExitListerner isn't built yet");
}
void VyUGUIButton::RemoveAllTriggerListerner() {
    HOT(RemoveAllTriggerListerner);
    logOnce("VyUGUIButton::RemoveAllTriggerListerner isn't built yet");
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
    logOnce("VyUGUIButton::Name isn't built yet");
    return {};
}
void VyUGUIButton::setName(const std::string& name) {
    HOT(setName, name);
    logOnce("VyUGUIButton::setName isn't built yet");
}
Color VyUGUIButton::NameColor() {
    HOT(NameColor);
    logOnce("VyUGUIButton::NameColor isn't built yet");
    return {};
}
void VyUGUIButton::setNameColor(Color color) {
    HOT(setNameColor, color);
    logOnce("VyUGUIButton::setNameColor isn't built yet");
}
void VyUGUIButton::SetGray(bool isGray) {
    HOT(SetGray, isGray);
    if (const Ref<Image> image = img()) GraphicGray::SetGray(image, isGray);
}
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
Ref<Graphic> VyUGUIButton::TargetGraphic() {
    HOT(TargetGraphic);
    const Ref<Graphic> target = button()->targetGraphic;
    return target ? target : button()->object()->get<Graphic>();
}
void VyUGUIButton::setTargetGraphic(const Ref<Graphic>& graphic) {
    HOT(setTargetGraphic, graphic);
    button()->targetGraphic = graphic;
}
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
    FrameEvent::Instance()->EngineTimer(time, [self = Ref(this)] { self->bExecute = true; });
}
Steps VyUGUIButton::RecoverBtnExecute(float time) {
    HOT(RecoverBtnExecute, time);
    logOnce("VyUGUIButton::RecoverBtnExecute isn't built yet");
    return {};
}

// ---- RepeatButton ----

void RepeatButton::OnPointerDown(const Ref<PointerEvent>& eventData) {
    HOT(OnPointerDown, eventData);
    logOnce("RepeatButton::OnPointerDown isn't built yet");
}
void RepeatButton::OnPointerUp(const Ref<PointerEvent>& eventData) {
    HOT(OnPointerUp, eventData);
    logOnce("RepeatButton::OnPointerUp isn't built yet");
}
void RepeatButton::OnPointerExit(const Ref<PointerEvent>& eventData) {
    HOT(OnPointerExit, eventData);
    logOnce("RepeatButton::OnPointerExit isn't built yet");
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
VyUGUICtrlType VyUGUICheckBox::ctrlType() const {
    HOT(ctrlType);
    return VyUGUICtrlType::CHECKBOX;
}
bool VyUGUICheckBox::IsOn() {
    HOT(IsOn);
    return checkBox()->isOn();
}
void VyUGUICheckBox::setIsOn(bool on) {
    HOT(setIsOn, on);
    if (on && nSoundID > 0) VySoundPlayerManager::Instance()->PlayUISound(nSoundID, isKillOldSound);
    checkBox()->setOn(on);
}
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
void VyUGUICheckBox::OnValueChanged(const Callback<void(bool)>& callback) {
    HOT(OnValueChanged, callback);
    logOnce("VyUGUICheckBox::OnValueChanged isn't built yet");
}
void VyUGUICheckBox::OnValueChangedInner(bool on) {
    HOT(OnValueChangedInner, on);
    if (label1) label1->object()->setActive(on);
    if (label2) label2->object()->setActive(!on);
}
void VyUGUICheckBox::SetStateSprite(const std::string& bundle, const std::string& atlas, const std::string& norsprite,
                                    const std::string& masksprite) {
    HOT(SetStateSprite, bundle, atlas, norsprite, masksprite);
    logOnce("VyUGUICheckBox::SetStateSprite isn't built yet");
}
void VyUGUICheckBox::OnPointerClick(const Ref<PointerEvent>& eventData) {
    HOT(OnPointerClick, eventData);
    logOnce("VyUGUICheckBox::OnPointerClick isn't built yet");
}
bool VyUGUICheckBox::handles(UiEvent kind) const { return kind == UiEvent::PointerClick && bClickEffect; }
void VyUGUICheckBox::handle(UiEvent kind, const Ref<PointerEvent>& event) {
    if (kind == UiEvent::PointerClick) OnPointerClick(event);
}

// ---- VyUGUICheckTextBox ----

VyUGUICtrlType VyUGUICheckTextBox::ctrlType() const {
    HOT(ctrlType);
    return VyUGUICtrlType::CHECKTextBOX;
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
VyUGUICtrlType VyUGUIDropdown::ctrlType() const {
    HOT(ctrlType);
    return VyUGUICtrlType::DROPDOWN;
}
void VyUGUIDropdown::OnValueChanged(const Callback<void(int)>& callback) {
    HOT(OnValueChanged, callback);
    dropdown()->valueChanged.add(callback);
}
