/*
 * Shows texts whose links are underlined in the colour that their own text names. GetOutputText()
 * takes the link tags out and enters the links in LinkText's list. Once LinkText::fillMesh() has
 * measured them, fillMesh() here lays a thin quad under every line of a coloured link, and draw()
 * paints these quads after the glyphs. A tap ends in onHrefClick with the link's target.
 */
#include "href_link_text.hpp"
#include <cmath>
#include "client/data/config/game_db_config.hpp"
#include "client/panels/social/chat_data.hpp"
#include "client/ui/text/tagged_texts.hpp"

DESCRIBE(HrefLinkText) { PROPERTY(Text, Text, setText); }

void HrefLinkText::construct() {
    HOT(construct);
    LinkText::construct();
    parseEmoji = true;
    createEmoji = on<&VyChatData::CreateEmoji>(VyBaseData::GetData<VyChatData>().get());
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

std::string HrefLinkText::GetOutputText() const {
    HOT(GetOutputText);
    startLinks();
    std::string output;
    std::size_t characters = 0;
    // One no-break space replaces one space, so counting the characters of the unchanged part is
    // right for the output too.
    const auto add = [&](std::string_view part) {
        output += unbreakable(part);
        characters += charactersOf(part).size();
    };
    TaggedTexts links(text, "<a href=*>", "</a>");
    while (links.next()) {
        add(links.before);
        // The text before the link must be added first: `characters` is then the number of the
        // link's first character.
        const auto link = addLink(links.tag, characters, links.text);
        TaggedTexts colors(links.text, "<color=*>", "</color>");
        // Colour tags stay in the output and are read here just for the underline. The last one
        // that parses wins; with none, TextColor keeps its alpha of 0.
        while (colors.next())
            if (const auto named = Color::parse(std::string(colors.tag))) link->TextColor = *named;
        add(links.text);
    }
    add(links.before);
    return output;
}

void HrefLinkText::SetRectTransformHeightSizeDelta() {
    HOT(SetRectTransformHeightSizeDelta);
    const float width = rect()->size().x;
    rect()->setSize({width, preferredSize(width).y});
}
void HrefLinkText::SetRectTransformWidthSizeDelta() {
    HOT(SetRectTransformWidthSizeDelta);
    rect()->setSize({preferredSize(TextLines::unlimited).x, rect()->size().y});
}

bool HrefLinkText::isFace(const std::string& target) const { return target.find("Emoji@") != std::string::npos; }
bool HrefLinkText::isKnownFace(const std::string& face) const {
    return GameDBConfig::Instance()->m_FaceImageDataDic.has(face);
}

// ---- Underlines ----

bool HrefLinkText::lookChanged() {
    // Asked first and kept, because the call also resets newLinks_ and hides old faces; behind the
    // || it could be skipped.
    const bool changed = LinkText::lookChanged();
    return std::exchange(underlined_, m_bAddUnderlineQuad) != m_bAddUnderlineQuad || changed;
}
void HrefLinkText::fillMesh(Mesh& mesh) {
    LinkText::fillMesh(mesh);
    // Cleared before the switch is looked at, so that turning underlines off also removes the old
    // ones.
    underlines_.clear();
    if (!m_bAddUnderlineQuad) return;
    // With 1.5 pixels per unit this is 2 pixels, or 1.33 units; with 0.4 it is 1 pixel, or 2.5
    // units.
    const float height = std::max(1.0f, std::round(pixelsPerUnit())) / pixelsPerUnit();  // whole pixels are sharp
    for (const Ref<HrefInfo>& link : m_HrefInfos()) {
        Color shown = link->TextColor;
        shown.a *= color.a;
        if (shown.a == 0 || link->name.find("PlayerName@") != std::string::npos) continue;
        for (const Area& box : link->boxes) {
            const float left = box.left, right = box.right, top = box.bottom, bottom = top - height;
            const u32 c = shown.packed();
            underlines_.addQuad({left, bottom, 0, 0, c}, {left, top, 0, 0, c}, {right, top, 0, 0, c},
                                {right, bottom, 0, 0, c});
        }
    }
}
void HrefLinkText::draw(DrawList& list, const Placement& place, float alpha, const std::optional<Area>& clip) const {
    LinkText::draw(list, place, alpha, clip);
    if (!underlines_.indices.empty()) drawMesh(list, underlines_, sharp(place), alpha, nullptr, clip);
}
