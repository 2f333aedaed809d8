#include "hyper_link_text.hpp"

DESCRIBE(HyperLinkText) { METHODS(GetOutputText, ColorToUint); }
DESCRIBE(VyUGUIHyperLinkText) {
    PROPERTY(hyperLinkText, hyperLinkText, setHyperLinkText);
    READONLY(ctrlType, ctrlType);
    PROPERTY(ParseEmoji, ParseEmoji, setParseEmoji);
    PROPERTY(Text, Text, setText);
}

// ---- HyperLinkText ----

std::string HyperLinkText::GetOutputText() {
    HOT(GetOutputText);
    logOnce("HyperLinkText::GetOutputText isn't built yet");
    return {};
}
std::string HyperLinkText::ColorToUint(Color color) {
    HOT_STATIC(ColorToUint, color);
    logOnce("HyperLinkText::ColorToUint isn't built yet");
    return {};
}

// ---- VyUGUIHyperLinkText ----

Ref<HyperLinkText> VyUGUIHyperLinkText::hyperLinkText() {
    HOT(hyperLinkText);
    return beside(hyperLinkText_);
}
void VyUGUIHyperLinkText::setHyperLinkText(const Ref<HyperLinkText>& text) {
    HOT(setHyperLinkText, text);
    hyperLinkText_ = text;
}
VyUGUICtrlType VyUGUIHyperLinkText::ctrlType() const {
    HOT(ctrlType);
    return VyUGUICtrlType::HyperLinkText;
}
bool VyUGUIHyperLinkText::ParseEmoji() {
    HOT(ParseEmoji);
    return hyperLinkText()->parseEmoji;
}
void VyUGUIHyperLinkText::setParseEmoji(bool parse) {
    HOT(setParseEmoji, parse);
    hyperLinkText()->parseEmoji = parse;
}
std::string VyUGUIHyperLinkText::Text() {
    HOT(Text);
    return hyperLinkText()->text;
}
void VyUGUIHyperLinkText::setText(const std::string& text) {
    HOT(setText, text);
    hyperLinkText()->text = text;
}
