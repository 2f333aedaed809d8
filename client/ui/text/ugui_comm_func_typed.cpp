// What players type.
#include "client/content/bundles/resource_loader.hpp"
#include "client/data/config/game_db_config.hpp"
#include "engine/text/font.hpp"
#include "ugui_comm_func.hpp"

std::string UGUICommFunc::CheckInputStr(const std::string& text) {
    HOT_STATIC(CheckInputStr, text);
    const auto loader = ResourceLoader::Get();
    const Ref<Font> font = loader ? loader->GetFont("changyongzi_font") : nullptr;
    std::string shown;
    // Without the loader or the font no character can be tested, so nothing of the input is let
    // through.
    if (!font) return shown;
    for (const char32_t c : charactersOf(text))
        if (font->has(c)) appendCharacter(shown, c);
    return shown;
}
bool UGUICommFunc::MatchKeyWord(const std::string& text, std::string& keyword) {
    HOT_STATIC(MatchKeyWord, text, keyword);
    keyword.clear();
    // The text has to equal an entry exactly. Index 0 is a hit as well, hence the comparison with
    // zero.
    return GameDBConfig::Instance()->m_strMaskWordArray.indexOf(text) >= 0;
}
bool UGUICommFunc::MatchsKeyWord(const std::string& text, List<std::string>& keywords) {
    HOT_STATIC(MatchsKeyWord, text, keywords);
    keywords = {};
    // A word counts wherever it stands, also inside a longer one. Empty entries are skipped, since
    // find() would report them in every text.
    for (const std::string& word : GameDBConfig::Instance()->m_strMaskWordArray)
        if (!word.empty() && text.find(word) != std::string::npos) keywords.add(word);
    return !keywords.empty();
}
bool UGUICommFunc::HasCharacters(const Ref<Font>& font, const std::string& text) {
    HOT_STATIC(HasCharacters, font, text);
    // Without a font there is nothing to object to, so the answer is true, as it is for an empty
    // text.
    return !font || std::ranges::all_of(charactersOf(text), [&](char32_t c) { return font->has(c); });
}
std::string UGUICommFunc::FilterMissCharacters(const Ref<Font>& font, const std::string& text) {
    HOT_STATIC(FilterMissCharacters, font, text);
    if (!font) return text;
    std::string shown;
    // One star stands in for each missing character, so the number of characters stays the same.
    for (const char32_t c : charactersOf(text)) appendCharacter(shown, font->has(c) ? c : U'*');
    return shown;
}
bool UGUICommFunc::CheckCodeID(const std::string& text) {
    HOT_STATIC(CheckCodeID, text);
    // The long form has a four-digit year at position 6, the short one a two-digit year. The month
    // therefore starts at 10 or at 8, with the day right behind it.
    const bool century = text.size() == 18;
    if (!century && text.size() != 16) return false;
    const std::string_view digits = std::string_view(text).substr(0, text.size() - 1);
    const char last = text.back();
    const auto isDigit = [](char c) { return c >= '0' && c <= '9'; };
    if (!std::ranges::all_of(digits, isDigit) || (!isDigit(last) && last != 'x' && last != 'X')) return false;
    // Reads two digits as a number. This relies on the digit test above and on the length: the
    // furthest read, the day, ends at index 13 of 17 digits or 11 of 15.
    const auto number = [&](std::size_t at) { return (digits[at] - '0') * 10 + digits[at + 1] - '0'; };
    const std::size_t month = century ? 10 : 8;
    // Only the long form has a century to test. With 19900307 at position 6, number(6) is 19, the
    // month 3 and the day 7, so it passes; a year of 2100 fails.
    const bool known = !century || (number(6) >= 18 && number(6) <= 20);
    return known && number(month) >= 1 && number(month) <= 12 && number(month + 2) >= 1 && number(month + 2) <= 31;
}
