/*
 * Wraps a Label for dialogs in two ways: a plain text, and one that also writes numbers as digit
 * pictures and reports clicks on links. Both classes reach the label through their own getter, so
 * text and colour are read from and written to the label itself and no second copy is kept here. A
 * click comes in through handles and handle, is matched against the label's links, and ends in the
 * one stored listener.
 */
#include "ugui_text.hpp"
#include "client/ui/controls/image_extend.hpp"

DESCRIBE(VyUGUIText) {
    PROPERTY(text, text, setLabel);
    READONLY(ctrlType, ctrlType);
    PROPERTY(Text, Text, setText);
}
DESCRIBE(VyUGUITextPro) {
    PROPERTY(textpro, textpro, setTextpro);
    READONLY(ctrlType, ctrlType);
    PROPERTY(Text, Text, setText);
    PROPERTY(NumberText, NumberText, setNumberText);
    PROPERTY(TextColor, TextColor, setTextColor);
}

// ---- VyUGUIText ----

Ref<Label> VyUGUIText::text() {
    HOT(text);
    return beside(text_);
}
void VyUGUIText::setLabel(const Ref<Label>& label) {
    HOT(setLabel, label);
    text_ = label;
}
VyUGUI::VyUGUICtrlType VyUGUIText::ctrlType() const {
    HOT(ctrlType);
    return VyUGUI::VyUGUICtrlType::TEXT;
}
std::string VyUGUIText::Text() {
    HOT(Text);
    return text()->text;
}
void VyUGUIText::setText(const std::string& shown) {
    HOT(setText, shown);
    text()->text = shown;
}
void VyUGUIText::SetGray(bool isGray) {
    HOT(SetGray, isGray);
    GraphicGray::SetGray(text(), isGray);
}
// The parsed colour is optional, so a string that can't be read leaves the label's colour as it
// was.
void VyUGUIText::SetTextColor(const std::string& HtmlColor) {
    HOT(SetTextColor, HtmlColor);
    if (const auto color = Color::parse(HtmlColor)) text()->color = *color;
}

// ---- VyUGUITextPro ----

Ref<Label> VyUGUITextPro::textpro() {
    HOT(textpro);
    return beside(textpro_);
}
void VyUGUITextPro::setTextpro(const Ref<Label>& text) {
    HOT(setTextpro, text);
    textpro_ = text;
}
VyUGUI::VyUGUICtrlType VyUGUITextPro::ctrlType() const {
    HOT(ctrlType);
    return VyUGUI::VyUGUICtrlType::TEXTPRO;
}
std::string VyUGUITextPro::Text() {
    HOT(Text);
    return textpro()->text;
}
void VyUGUITextPro::setText(const std::string& shown) {
    HOT(setText, shown);
    textpro()->text = shown;
}
Color VyUGUITextPro::TextColor() {
    HOT(TextColor);
    return textpro()->color;
}
void VyUGUITextPro::setTextColor(Color color) {
    HOT(setTextColor, color);
    textpro()->color = color;
}
void VyUGUITextPro::SetTextColor(const std::string& HtmlColor) {
    HOT(SetTextColor, HtmlColor);
    if (const auto color = Color::parse(HtmlColor)) setTextColor(*color);
}
// Gives back the markup and not the number: after setNumberText(42) this is
// "<sprite=4><sprite=2>".
std::string VyUGUITextPro::NumberText() {
    HOT(NumberText);
    return Text();
}
void VyUGUITextPro::setNumberText(int number) {
    HOT(setNumberText, number);
    setText(NumToText(number));
}
std::string VyUGUITextPro::NumToText(int num) {
    HOT(NumToText, num);
    std::string pictures;
    // Each character of the decimal form becomes one tag, so 120 gives
    // "<sprite=1><sprite=2><sprite=0>".
    for (const char digit : std::to_string(num)) pictures += std::string("<sprite=") + digit + ">";
    return pictures;
}
void VyUGUITextPro::AddOnLinkListener(const OnLink& click) {
    HOT(AddOnLinkListener, click);
    // There is room for one listener: a second call replaces the first.
    onClick = click;
    // Without this the label wouldn't catch the pointer, and no click could reach OnPointerClick.
    textpro()->catchesPointer = true;
}
void VyUGUITextPro::OnPointerClick(const Ref<PointerEvent>& eventData) {
    HOT(OnPointerClick, eventData);
    const Ref<Label> label = textpro();
    if (!label || !onClick) return;
    // Looks where the press began, in the label's own coordinates. A press beside every link gives
    // null, and nothing is called.
    const RichText::Link* link = label->linkAt(eventData->pressPositionIn(label->object()));
    if (link) onClick(link->id, link->text);
}
// Claims clicks only once a listener is set; a text without one leaves them alone.
bool VyUGUITextPro::handles(UiEvent kind) const { return kind == UiEvent::PointerClick && onClick; }
void VyUGUITextPro::handle(UiEvent kind, const Ref<PointerEvent>& event) {
    if (kind == UiEvent::PointerClick) OnPointerClick(event);
}
