/*
 * Gives dialogs one kind of access to an engine text field, slider or scroll bar, and separately
 * adapts a camera to tall screens. A wrapper holds a reference to its widget, and its other
 * methods reach the widget through the accessor, so texts, values and the interactable flag live
 * in the widget and no copy is kept here. The text field also remembers its listeners, because
 * replacing one means taking the old one off first.
 */
#include "ugui_input_field.hpp"
#include "engine/render/camera.hpp"
#include "engine/render/window.hpp"

DESCRIBE(VyUGUIInputField) {
    PROPERTY(inputField, inputField, setInputField);
    READONLY(ctrlType, ctrlType);
    PROPERTY(Text, Text, setText);
    PROPERTY(Interactable, Interactable, setInteractable);
}
DESCRIBE(VyUGUIInputFieldPro) { READONLY(ctrlType, ctrlType); }
DESCRIBE(VyUGUISlider) {
    PROPERTY(slider, slider, setSlider);
    READONLY(ctrlType, ctrlType);
    PROPERTY(sliderValue, sliderValue, setSliderValue);
    PROPERTY(Interactable, Interactable, setInteractable);
}
DESCRIBE(VyUGUIScrollbar) {
    PROPERTY(scrollbar, scrollbar, setScrollbar);
    READONLY(ctrlType, ctrlType);
}
DESCRIBE(VyUGUICameraScale) {}

// ---- VyUGUIInputField ----

Ref<InputField> VyUGUIInputField::inputField() {
    HOT(inputField);
    return beside(inputField_);
}
void VyUGUIInputField::setInputField(const Ref<InputField>& field) {
    HOT(setInputField, field);
    inputField_ = field;
}
VyUGUI::VyUGUICtrlType VyUGUIInputField::ctrlType() const {
    HOT(ctrlType);
    return VyUGUI::VyUGUICtrlType::INPUTFIELD;
}
std::string VyUGUIInputField::Text() {
    HOT(Text);
    return inputField()->text();
}
void VyUGUIInputField::setText(const std::string& text) {
    HOT(setText, text);
    inputField()->setText(text);
}
bool VyUGUIInputField::Interactable() {
    HOT(Interactable);
    return inputField()->interactable;
}
void VyUGUIInputField::setInteractable(bool interactable) {
    HOT(setInteractable, interactable);
    inputField()->interactable = interactable;
}
void VyUGUIInputField::OnValueChanged(const OnText& callback) {
    HOT(OnValueChanged, callback);
    // The old listener has to go before the field is overwritten, as the field is the only record
    // of what to remove. Setting A and then B leaves only B listening; an empty callback
    // afterwards leaves neither.
    inputField()->valueChanged.remove(_onValueChanged);
    _onValueChanged = callback;
    if (callback) inputField()->valueChanged.add(callback);
}
void VyUGUIInputField::OnValueEndEdit(const OnText& callback) {
    HOT(OnValueEndEdit, callback);
    // Same order as in OnValueChanged(), but with a field of its own, so replacing one listener
    // leaves the other alone.
    inputField()->endEdit.remove(_onValueEndEdit);
    _onValueEndEdit = callback;
    if (callback) inputField()->endEdit.add(callback);
}

// ---- VyUGUIInputFieldPro ----

VyUGUI::VyUGUICtrlType VyUGUIInputFieldPro::ctrlType() const {
    HOT(ctrlType);
    return VyUGUI::VyUGUICtrlType::INPUTFIELD_SDF;
}

// ---- VyUGUISlider ----

Ref<Slider> VyUGUISlider::slider() {
    HOT(slider);
    return beside(slider_);
}
void VyUGUISlider::setSlider(const Ref<Slider>& slider) {
    HOT(setSlider, slider);
    slider_ = slider;
}
VyUGUI::VyUGUICtrlType VyUGUISlider::ctrlType() const {
    HOT(ctrlType);
    return VyUGUI::VyUGUICtrlType::SLIDER;
}
float VyUGUISlider::sliderValue() {
    HOT(sliderValue);
    return slider()->value();
}
void VyUGUISlider::setSliderValue(float value) {
    HOT(setSliderValue, value);
    slider()->setValue(value);
}
bool VyUGUISlider::Interactable() {
    HOT(Interactable);
    return slider()->interactable;
}
void VyUGUISlider::setInteractable(bool interactable) {
    HOT(setInteractable, interactable);
    slider()->interactable = interactable;
}
void VyUGUISlider::OnValueChanged(const Callback<void(float)>& callback) {
    HOT(OnValueChanged, callback);
    // Adds to the listeners that are there and remembers nothing, so a second call doesn't replace
    // the first.
    slider()->valueChanged.add(callback);
}

// ---- VyUGUIScrollbar ----

Ref<ScrollBar> VyUGUIScrollbar::scrollbar() {
    HOT(scrollbar);
    return beside(scrollbar_);
}
void VyUGUIScrollbar::setScrollbar(const Ref<ScrollBar>& bar) {
    HOT(setScrollbar, bar);
    scrollbar_ = bar;
}
VyUGUI::VyUGUICtrlType VyUGUIScrollbar::ctrlType() const {
    HOT(ctrlType);
    return VyUGUI::VyUGUICtrlType::SCROLLBAR;
}

// ---- VyUGUICameraScale ----

void VyUGUICameraScale::started() {
    HOT(started);
    constexpr float width = 1334, height = 750;  // the screen that the camera was set up for
    const Vector2 screen = theWindow().size();
    // Screens no taller in proportion than 750 to 1334, about 0.562, keep the camera's own view.
    if (screen.y / screen.x <= height / width) return;
    // The height this screen would have if it were 1334 wide: 1000 x 1200 gives 1601.
    const int tall = static_cast<int>(std::lround(width / screen.x * screen.y));
    // The division drops the fraction: 1601 / 750 doubles the angle, while 1024 x 768 gives 1001 /
    // 750 = 1 and changes nothing. The factor reaches 2 at a height of about 1.124 times the
    // width.
    object()->get<Camera>()->fieldOfView *= static_cast<float>(tall / static_cast<int>(height));  // by whole numbers
}
