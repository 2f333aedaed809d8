// What players type.
#include "engine/text/font.hpp"
#include "ugui_comm_func.hpp"

std::string UGUICommFunc::CheckInputStr(const std::string& text) {
    HOT_STATIC(CheckInputStr, text);
    logOnce("UGUICommFunc::CheckInputStr isn't built yet");
    return text;
}
bool UGUICommFunc::MatchKeyWord(const std::string& text, std::string& keyword) {
    HOT_STATIC(MatchKeyWord, text, keyword);
    logOnce("UGUICommFunc::MatchKeyWord isn't built yet");
    return false;
}
bool UGUICommFunc::MatchsKeyWord(const std::string& text, List<std::string>& keywords) {
    HOT_STATIC(MatchsKeyWord, text, keywords);
    logOnce("UGUICommFunc::MatchsKeyWord isn't built yet");
    return false;
}
bool UGUICommFunc::HasCharacters(const Ref<Font>& font, const std::string& text) {
    HOT_STATIC(HasCharacters, font, text);
    logOnce("UGUICommFunc::HasCharacters isn't built yet");
    return true;
}
std::string UGUICommFunc::FilterMissCharacters(const Ref<Font>& font, const std::string& text) {
    HOT_STATIC(FilterMissCharacters, font, text);
    logOnce("UGUICommFunc::FilterMissCharacters isn't built yet");
    return text;
}
bool UGUICommFunc::CheckCodeID(const std::string& text) {
    HOT_STATIC(CheckCodeID, text);
    logOnce("UGUICommFunc::CheckCodeID isn't built yet");
    return false;
}
