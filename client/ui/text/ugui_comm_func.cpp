/*
 * Static helpers for what the interface shows of items and players, most of them returning text
 * with colour tags. The setNameColor() overloads form a chain: an id is looked up as an item, the
 * item gives a name and a colour number, and the last overload finds that number in
 * dicItemNameColor. This table is shared and filled on first use. The rest are small conversions
 * for numbers, times and scripts.
 */
#include "ugui_comm_func.hpp"
#include <cmath>
#include <ctime>
#include "client/content/lua/lua_engine.hpp"
#include "client/data/config/game_db_config.hpp"
#include "client/data/config/load_all_message_xml.hpp"
#include "client/data/player/item.hpp"
#include "client/foundation/game_debug_log.hpp"
#include "client/foundation/string_tool.hpp"
#include "client/protocol/messages/value_com_func.hpp"
#include "client/quests/auto_goto/auto_goto_base.hpp"
#include "engine/text/font.hpp"

DESCRIBE(UGUICommFunc) {
    STATICS(dicItemNameColor);
    OVERLOAD(setNameColor, const std::string&, int);
    OVERLOAD(setNameColor, const Ref<ItemBase>&, int, bool);
    OVERLOAD(setNameColor, int, int, bool);
}

// ---- Colours ----

static const std::string closingTag = "</color>";

std::string UGUICommFunc::setStrColor(const std::string& message, FontColor color) {
    HOT_STATIC(setStrColor, message, color);
    const auto colored = [&](const char* value) { return "<color=" + std::string(value) + ">" + message + closingTag; };
    switch (color) {
        case FontColor::emBlue: return colored("#00ffff");
        // These two have spaces within their tags.
        case FontColor::emPurple: return "<color=#ff00ff> " + message + " " + closingTag;
        // "Hi" becomes "<color=#00ff00> Hi </color>", so the result is two characters wider than
        // with the other colours.
        case FontColor::emGreen: return "<color=#00ff00> " + message + " " + closingTag;
        case FontColor::emYello: return colored("#ffff00");
        case FontColor::emMolv: return colored("#005500");
        case FontColor::emShenlan: return colored("#6666cc");
        case FontColor::emShenzi: return colored("#660099");
        case FontColor::emAnhong: return colored("#660033");
        case FontColor::emShenlv: return colored("#006666");
        case FontColor::emOrange: return colored("#ff7e15");
        case FontColor::emRed: return colored("#df0c0c");
        case FontColor::emPink: return colored("#ff23be");
        case FontColor::emGray: return colored("#dbdbdb");
        // White is also the result for numbers that the enum doesn't have, as the switch has no
        // default.
        case FontColor::None:
        case FontColor::emWhite: break;
    }
    return colored("#ffffff");
}
// Has its own palette, which isn't that of setStrColor(): emPurple is d617ff here and ff00ff
// there. Colours that aren't listed, emWhite among them, become dbdbdb.
Color UGUICommFunc::setNameUseTxtColor(FontColor color) {
    HOT_STATIC(setNameUseTxtColor, color);
    const std::pair<FontColor, const char*> palette[] = {
        {FontColor::emBlue, "00ffff"},  {FontColor::emPurple, "d617ff"}, {FontColor::emGreen, "08dc21"},
        {FontColor::emYello, "ffdd23"}, {FontColor::emOrange, "ff7e15"}, {FontColor::emRed, "df0c0c"},
        {FontColor::emPink, "ff23be"}};
    for (const auto& [known, value] : palette)
        if (known == color) return SetColorTxtByNumber(value);
    return SetColorTxtByNumber("dbdbdb");
}
Color UGUICommFunc::SetColorTxtByNumber(const std::string& hex) {
    HOT_STATIC(SetColorTxtByNumber, hex);
    // The '#' is put in front here, so `hex` comes without it. What doesn't parse gives the
    // default Color.
    return Color::parse("#" + hex).value_or(Color());
}

void UGUICommFunc::InitItemNameColors() {
    HOT_STATIC(InitItemNameColors);
    // Makes repeated calls cheap, so that setNameColor() can call this each time.
    if (!dicItemNameColor.empty()) return;
    // Numbers start at 1 and follow the order of the list: 1 is e6dccf, 2 is 08dc21. Add new
    // colours at the end, as one put in between would shift all later numbers. 0 stays free for
    // "the item's own colour".
    int index = 0;
    for (const char* color : {"e6dccf", "08dc21", "0aa81d", "1efff2", "0dc8bd", "0a9890", "1ea2ff", "0066ff", "0a3ec1",
                              "f1e304", "ff23be", "d617ff", "e71b06", "ff7e15", "5b4c35", "00ff00", "f7e700", "39b5ef",
                              "63bd4a", "6b7bd6", "7722cc", "800080", "ff00ff", "ff0000", "00ffff", "ff7700", "008080",
                              "0000ff", "ef6b00", "ffff00", "efa54a", "9db9c8", "9c6b00", "3184b5", "9d0000"})
        dicItemNameColor.set(++index, "<color=#" + std::string(color) + ">");
}
std::string UGUICommFunc::setNameColor(const std::string& name, int colorIndex) {
    HOT_OVERLOAD_STATIC(setNameColor, name, colorIndex);
    InitItemNameColors();
    // A number without an entry, such as 0, leads to white.
    const std::string known = dicItemNameColor.get(colorIndex);
    return (known.empty() ? "<color=#ffffff>" : known) + name + closingTag;
}
std::string UGUICommFunc::setNameColor(const Ref<ItemBase>& item, int colorIndex, bool addBrackets) {
    HOT_OVERLOAD_STATIC(setNameColor, item, colorIndex, addBrackets);
    // Also ends the call for an id for which GetItemBase() has no item.
    if (!item) return {};
    const std::string name = addBrackets ? "[" + item->m_strItemName + "]" : item->m_strItemName;
    // An item "Sword" of colour 2, asked for with 0 and brackets, gives
    // "<color=#08dc21>[Sword]</color>".
    return setNameColor(name, colorIndex ? colorIndex : item->m_strNameColor);
}
std::string UGUICommFunc::setNameColor(int itemId, int colorIndex, bool addBrackets) {
    HOT_OVERLOAD_STATIC(setNameColor, itemId, colorIndex, addBrackets);
    return setNameColor(GameDBConfig::Instance()->GetItemBase(itemId), colorIndex, addBrackets);
}

// ---- Items and players ----

std::string UGUICommFunc::GetPlayerIconStr(emJobType job, emSexType sex) {
    HOT_STATIC(GetPlayerIconStr, job, sex);
    // Every sex but Male takes the second prefix. A male warrior gives "face_nanzhan"; a job that
    // isn't listed gives an empty text, without the prefix.
    const std::string face = sex == emSexType::Male ? "face_nan" : "face_nv";
    switch (job) {
        case emJobType::WARRIOR_JOB: return face + "zhan";
        case emJobType::MAGE_JOB: return face + "fa";
        case emJobType::MONK_JOB: return face + "dao";
        default: return {};
    }
}
std::string UGUICommFunc::getGoodsType(const Ref<ItemBase>& item) {
    HOT_STATIC(getGoodsType, item);
    if (item->m_btItemType != 2) return LoadAllMessageXML::Instance()->GetAllMessageText(10058);  // no equipment
    if (item->m_btEquipStation < 43 || item->m_btEquipStation > 62)
        return textOf(static_cast<emEquipPosition>(item->m_btEquipStation));
    GameDebugLog::DonotForget("不要忘记修改实现!");
    return "铭魂";
}
std::string UGUICommFunc::setJopType(const Ref<ItemBase>& item) {
    HOT_STATIC(setJopType, item);
    const auto job = static_cast<emJobType>(item->m_btJob);
    std::string name = textOf(job);
    // Indexed by the job's number, with an unused entry for 0. The range check below must let
    // through no number above 3; other jobs keep their name without a colour.
    const char* colors[] = {"", "#ff4c1c", "#1c92ff", "#34ff94"};
    if (job >= emJobType::WARRIOR_JOB && job <= emJobType::MONK_JOB)
        name = "<color=" + std::string(colors[item->m_btJob]) + ">" + name + closingTag;
    return "<color=#6e6057>职业：</color>" + name;
}
std::string UGUICommFunc::setSexType(const Ref<ItemBase>& item) {
    HOT_STATIC(setSexType, item);
    return "<color=#6e6057>性别：</color>" + std::string(textOf(static_cast<emSexType>(item->m_btSex)));
}
// Takes out marks made of '[', digits and "区]", wherever they stand: "[12区]Tom[x]" becomes
// "Tom[x]". A mark without digits goes too.
std::string UGUICommFunc::ReplaceUserName(const std::string& name) {
    HOT_STATIC(ReplaceUserName, name);
    static constexpr std::string_view end = "区]";
    std::string bare;
    std::string_view rest = name;
    for (std::size_t at; (at = rest.find('[')) != rest.npos;) {
        bare += rest.substr(0, at);
        // When digits run to the end of the text, the search gives npos; min() turns that into the
        // size, which substr() accepts.
        const std::size_t after = std::min(rest.find_first_not_of("0123456789", at + 1), rest.size());
        const bool isMark = rest.substr(after).starts_with(end);
        // Only the bracket and its digits are kept here. The search goes on right behind them, so
        // in "[1[2区]a" the second bracket is still found and "[1a" remains.
        if (!isMark) bare += rest.substr(at, after - at);
        rest.remove_prefix(isMark ? after + end.size() : after);
    }
    return bare.append(rest);
}

// ---- Small conversions ----

std::string UGUICommFunc::addSpace(int n) {
    HOT_STATIC(addSpace, n);
    std::string spaces;
    // More than six gives none at all, not six: 6 makes six wide spaces, 7 an empty text. Zero and
    // negative numbers give an empty text too.
    for (int i = 0; n <= 6 && i < n; ++i) spaces += "\u3000";
    return spaces;
}
// Adds up "kind, value" pairs. With ";" and "," the text "1,100;3,50.5;2,7" gives 3 for 100 / 33,
// 50 for the second and nothing for kind 2: "53".
std::string UGUICommFunc::getCurrentUIFight(const std::string& info, const std::string& separator1,
                                            const std::string& separator2) {
    HOT_STATIC(getCurrentUIFight, info, separator1, separator2);
    if (separator1.empty() || separator2.empty()) return "0";
    double sum = 0;
    for (const std::string& piece : StringTool::Split(info, separator1)) {
        const auto pair = StringTool::Split(piece, separator2);
        if (pair.size() < 2) continue;
        const double value = ValueComFunc::ToSafeFloat(pair[1], 0);
        // Each value is rounded down before it is added, so two of kind 1 with 32 each give 0, not
        // 1.
        if (pair[0] == "1") sum += std::floor(value / 33);
        else if (pair[0] == "3" || pair[0] == "9") sum += std::floor(value);
    }
    return fixedText(sum, 0);
}
/// The time zone is that of 1970, whatever it has become since.
DateTime UGUICommFunc::GetDateTime(u32 timeStamp) {
    HOT_STATIC(GetDateTime, timeStamp);
    constexpr std::time_t begin = 0;
    std::tm zone;
    localtime_r(&begin, &zone);
    // Widened to 64 bits first, so that a negative offset can't wrap a small time stamp. At UTC+8
    // the stamp 0 becomes 28800, which is 08:00 on the first day.
    const std::time_t wall = i64(timeStamp) + zone.tm_gmtoff;
    std::tm t;
    // The offset is already in `wall`; localtime_r() here would add a zone a second time.
    gmtime_r(&wall, &t);
    DateTime date;
    // A tm counts years from 1900 and months from 0.
    date.Year = t.tm_year + 1900;
    date.Month = t.tm_mon + 1;
    date.Day = t.tm_mday;
    date.Hour = t.tm_hour;
    date.Minute = t.tm_min;
    date.Second = t.tm_sec;
    return date;
}
std::string UGUICommFunc::GetClassName(const Ref<Object>& obj) {
    HOT_STATIC(GetClassName, obj);
    return obj->classOf().name;
}
Ref<VyItem> UGUICommFunc::CloneForLua(const Ref<VyItem>& item) {
    HOT_STATIC(CloneForLua, item);
    return CommonFunc::Clone(item).as<VyItem>();
}
LoadOptions UGUICommFunc::ReLoadResourceOptions() {
    HOT_STATIC(ReLoadResourceOptions);
    return LoadOptions::LowPriority | LoadOptions::AllSprites | LoadOptions::DontAutoUnload;
}
void UGUICommFunc::sendActivityRedDotMsg() {
    HOT_STATIC(sendActivityRedDotMsg);
    // Found by its name, which must be the same on the Lua side.
    VyLuaEngine::Instance()->CallLuaBridgeFunction("RequestRedDots");
}
