// Texts in the servers' notation.
#include "client/data/config/game_db_config.hpp"
#include "client/foundation/base64_helper.hpp"
#include "client/protocol/messages/cmd_func.hpp"
#include "client/protocol/messages/records/shared.hpp"
#include "client/protocol/messages/value_com_func.hpp"
#include "client/ui/text/tagged_texts.hpp"
#include "ugui_comm_func.hpp"

/// The message without these tags and what stands between them.
static std::string without(const std::string& message, std::string_view opening, std::string_view closing) {
    // When next() finds no further pair, before holds what is left of the message, so the append
    // after the loop keeps the tail. A message without these tags comes back whole.
    std::string rest;
    TaggedTexts parts(message, opening, closing);
    while (parts.next()) rest += parts.before;
    return rest.append(parts.before);
}

std::string UGUICommFunc::RemoveCDKFlag(const std::string& message) {
    HOT_STATIC(RemoveCDKFlag, message);
    return unbreakable(without(message, "<CDK>", "</CDK>"));
}
std::string UGUICommFunc::getEmailDetailCDK(const std::string& message) {
    HOT_STATIC(getEmailDetailCDK, message);
    TaggedTexts codes(message, "<CDK>", "</CDK>");
    // Only the first code is taken, however many the message holds. Without a code the result is
    // an empty text.
    return codes.next() ? std::string(codes.text) : "";
}
std::string UGUICommFunc::RemoveHrefClickTags(const std::string& message) {
    HOT_STATIC(RemoveHrefClickTags, message);
    // The opening pattern spans the font tag together with the link tag that follows it. The
    // visible words of the link go too, since without() drops what stands between the tags.
    return unbreakable(without(message, "<font *><a href=*>", "</font>"));
}

// ---- Fonts ----

namespace {
/// Turns font tags into colour and size tags. Each end tag closes what its font has opened, which may be nothing.
class Fonts {
public:
    void open(std::string_view attributes) {
        // Each font tag gets an entry, even one with neither colour nor size. Its end tag then
        // takes this empty entry instead of closing an outer font too early.
        std::string& closing = closings_.emplace_back();
        const auto openAll = [&](const std::string& name) {
            const std::string attribute = name + "='";
            TaggedTexts values(attributes, attribute, "'");
            while (values.next()) {
                output += "<" + name + "=" + std::string(values.text) + ">";
                // Inserted in front, so that tags close in reverse order: color='#ff0000'
                // size='20' puts out <color=#ff0000><size=20> and keeps </size></color> for later.
                closing.insert(0, "</" + name + ">");
            }
        };
        openAll("color");
        openAll("size");
    }
    void addText(std::string_view text, bool noBreak) {
        // With an empty closing mark each hit is a lone end tag, and before is the piece in front
        // of it. Only these pieces go through unbreakable(), not the tags built here.
        TaggedTexts ends(text, "</font>", "");
        const auto addPiece = [&] { output += noBreak ? unbreakable(ends.before) : std::string(ends.before); };
        while (ends.next()) {
            addPiece();
            // A surplus end tag is dropped: nothing is open, and back() on an empty vector would
            // be undefined.
            if (closings_.empty()) continue;
            output += closings_.back();
            closings_.pop_back();
        }
        addPiece();
    }
    std::string output;

private:
    std::vector<std::string> closings_;
};
}  // namespace

std::string UGUICommFunc::RePlaceHtmlTags(const std::string& message, bool noBreak) {
    HOT_STATIC(RePlaceHtmlTags, message, noBreak);
    // Codes go first, with their content, and line breaks become real ones before the text is cut
    // at the font tags. The loop below therefore has only fonts to deal with.
    const std::string text = replaced(without(message, "<CDK>", "</CDK>"), "<br>", "\n");
    Fonts fonts;
    TaggedTexts tags(text, "<font ?>", "");
    while (tags.next()) {
        fonts.addText(tags.before, noBreak);
        fonts.open(tags.tag);
    }
    // The text behind the last font tag is still to be added, often with the end tags that close
    // it. For a message without fonts this is the whole text.
    fonts.addText(tags.before, noBreak);
    return fonts.output;
}

// ---- Links ----

std::string UGUICommFunc::RePlacePointClickTags(const std::string& message, bool noBreak) {
    HOT_STATIC(RePlacePointClickTags, message, noBreak);
    std::string output;
    TaggedTexts points(message, "<point ?>", "</point>");
    const auto addBefore = [&] { output += noBreak ? unbreakable(points.before) : std::string(points.before); };
    while (points.next()) {
        addBefore();
        // Text that is no number falls back to 0 and is then looked up like any other id.
        const int id = ValueComFunc::ToSafeInt32(std::string(points.text), 0);
        const auto row = GameDBConfig::Instance()->m_NoticeGoDataDic.get(id);
        // An unknown id makes the point vanish, but the text before it has already been added and
        // stays.
        if (!row) continue;
        // The target starts with 1 or 0 for bLuaOpen, then a plus sign and the row's JSON, as in
        // opendialog@1+{...}. Whoever handles the click has to split it in the same way.
        output += "<a href=opendialog@" + std::string(row->bLuaOpen ? "1" : "0") + "+" + row->TargetJsonText +
                  "><color=#00db1a>" + row->HrefTextStr + "</color></a>";
    }
    addBefore();
    return output;
}

static std::string itemLink(const std::string& kind, const std::string& id, const std::string& name) {
    // The leading space keeps a link apart from the text or link before it: kind ItemId, id 1001
    // and name Sword give " <a href=ItemId@1001>Sword</a>".
    return " <a href=" + kind + "@" + id + ">" + name + "</a>";
}
/// Lists of items: <u><i>name,value</i> ... </u>. `link` gets names and values; the tags vanish.
template<class F> static std::string linkItems(const std::string& message, F&& link) {
    std::string output;
    TaggedTexts lists(message, "<u>", "</u>");
    while (lists.next()) {
        output += lists.before;
        TaggedTexts items(lists.text, "<i>", "</i>");
        while (items.next()) {
            output += items.before;
            const auto parts = split(items.text, ',');
            // An entry without a comma is left out, and parts after the second are ignored:
            // "a,b,c" calls link with "a" and "b". Text between the entries is kept.
            if (parts.size() > 1) output += link(std::string(parts[0]), std::string(parts[1]));
        }
        output += items.before;
    }
    return output.append(lists.before);
}
std::string UGUICommFunc::getSysItemstr(const std::string& message) {
    HOT_STATIC(getSysItemstr, message);
    return linkItems(RePlaceHtmlTags(message, true), [](const std::string& name, const std::string& id) {
        const int number = ValueComFunc::ToSafeInt32(id, 0);
        // An id that reads as a nonzero number is one of the item table, so the name comes from
        // there and the given one is ignored. Other ids keep their text and the name from the
        // message.
        return number ? itemLink("ItemId", id, setNameColor(number, 0, false)) : itemLink("Item64Id", id, name);
    });
}
std::string UGUICommFunc::GetGuidItemTipstr(const std::string& message) {
    HOT_STATIC(GetGuidItemTipstr, message);
    // The messages carry a star where base64 has a plus sign, so it is put back before the codes
    // are decoded.
    return linkItems(replaced(message, "*", "+"), [](const std::string&, const std::string& code) -> std::string {
        const auto item = GetBase64ChatItem(code);
        if (!item) return "";
        // The id is copied out before the message goes to Despawn, and only the copy is used
        // afterwards. The link shows the item table's name, not the one in the entry.
        const u32 id = item->dwBaseID;
        CMDFunc::Despawn(item);
        return itemLink("ItemId", std::to_string(id), setNameColor(static_cast<int>(id), 0, false));
    });
}
Ref<msg::stChatItemMsgStr> UGUICommFunc::GetBase64ChatItem(const std::string& text) {
    HOT_STATIC(GetBase64ChatItem, text);
    // Two things can fail, and both give null: the text is no base64, or its bytes do not form
    // this message. Only CodecError is caught; other exceptions reach the caller.
    const auto bytes = decodeBase64(text);
    if (!bytes) return nullptr;
    try {
        return CMDFunc::toCMD<msg::stChatItemMsgStr>(*bytes);
    } catch (const CodecError&) {
        return nullptr;
    }
}
std::string UGUICommFunc::ReplaceFaceImageFlag(const std::string& text) {
    HOT_STATIC(ReplaceFaceImageFlag, text);
    std::string output = text;
    // Each mark is replaced in the result of the previous ones, so a later mark also finds matches
    // in text that was just put in. Empty marks are skipped because they would match everywhere.
    for (const auto& [id, face] : GameDBConfig::Instance()->m_FaceImageDataDic)
        if (!face->TextStr.empty()) output = replaced(output, face->TextStr, face->HrefTextStr);
    return output;
}
