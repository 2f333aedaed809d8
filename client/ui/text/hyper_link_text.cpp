/*
 * Turns the links of a text into coloured stretches and offers the result as a control.
 * GetOutputText() replaces each link's tags by colour tags and enters the link in LinkText's list;
 * shownText() has this done again when hyperlinkColor has changed. VyUGUIHyperLinkText keeps no
 * text of its own: its properties pass through to the HyperLinkText that hyperLinkText() finds.
 */
#include "hyper_link_text.hpp"
#include "client/ui/text/tagged_texts.hpp"
#include "engine/core/saturated.hpp"

DESCRIBE(HyperLinkText) {}
DESCRIBE(VyUGUIHyperLinkText) {
    PROPERTY(hyperLinkText, hyperLinkText, setHyperLinkText);
    READONLY(ctrlType, ctrlType);
    PROPERTY(ParseEmoji, ParseEmoji, setParseEmoji);
    PROPERTY(Text, Text, setText);
}

// ---- HyperLinkText ----

std::string HyperLinkText::GetOutputText() const {
    HOT(GetOutputText);
    startLinks();
    // Remembered for shownText(), which compares it with the current colour.
    usedColor_ = hyperlinkColor;
    const std::string opening = "<color=" + ColorToUint(hyperlinkColor) + ">";
    std::string output;
    std::size_t characters = 0;
    const auto add = [&](std::string_view part) {
        output += part;
        characters += charactersOf(part).size();
    };
    TaggedTexts links(text, "<a=*>", "</a>");
    while (links.next()) {
        add(links.before);
        add(opening);
        // A face's own text is dropped for blanks, over which UpdateEmoji() places the picture.
        const std::string_view shown = isFace(std::string(links.tag)) ? "\u3000 " : links.text;
        // Comes after the opening colour tag and before the shown text, so that the link's range
        // begins behind the tag.
        addLink(links.tag, characters, shown);
        add(shown);
        add("</color>");
    }
    add(links.before);
    return output;
}
std::string HyperLinkText::shownText() const {
    // LinkText compares just the text, so a new colour alone would go unnoticed without this.
    if (!(hyperlinkColor == usedColor_)) readAgain();
    return LinkText::shownText();
}
std::string HyperLinkText::ColorToUint(Color color) {
    HOT_STATIC(ColorToUint, color);
    std::string text = "#";
    for (const float part : {color.r, color.g, color.b, color.a}) {
        // Two digits for each part, high one first: (1, 0, 0.2, 1) gives the bytes 255, 0, 51, 255
        // and so "#ff0033ff".
        const unsigned byte = saturated<u8>(part * 255);
        for (const unsigned digit : {byte / 16, byte % 16}) text += "0123456789abcdef"[digit];
    }
    return text;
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
VyUGUI::VyUGUICtrlType VyUGUIHyperLinkText::ctrlType() const {
    HOT(ctrlType);
    return VyUGUI::VyUGUICtrlType::HyperLinkText;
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
