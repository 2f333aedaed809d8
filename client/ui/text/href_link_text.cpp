#include "href_link_text.hpp"

DESCRIBE(HrefLinkText) {
    METHODS(AddOnClickListener, GetOutputText, SetRectTransformHeightSizeDelta, SetRectTransformWidthSizeDelta);
    PROPERTY(Text, Text, setText);
}

std::string HrefLinkText::Text() {
    HOT(Text);
    return text;
}
void HrefLinkText::setText(const std::string& shown) {
    HOT(setText, shown);
    text = shown;
}
void HrefLinkText::AddOnClickListener(const Callback<void(std::string)>& callback) {
    HOT(AddOnClickListener, callback);
    onHrefClick.addOnce(callback);
}
std::string HrefLinkText::GetOutputText() {
    HOT(GetOutputText);
    logOnce("HrefLinkText::GetOutputText isn't built yet");
    return {};
}
void HrefLinkText::SetRectTransformHeightSizeDelta() {
    HOT(SetRectTransformHeightSizeDelta);
    logOnce("HrefLinkText::SetRectTransformHeightSizeDelta isn't built yet");
}
void HrefLinkText::SetRectTransformWidthSizeDelta() {
    HOT(SetRectTransformWidthSizeDelta);
    logOnce("HrefLinkText::SetRectTransformWidthSizeDelta isn't built yet");
}
