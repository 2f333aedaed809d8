// NPCs and texts that the rules of certain quests know by their number.
#pragma once
#include "client/data/config/load_all_message_xml.hpp"
#include "client/data/config/load_game_const_msg.hpp"
#include "engine/core/text.hpp"

inline constexpr u32 ringNpc = 312;  // takes back the quests that come in rings
inline constexpr u32 minesNpc = 99;  // sends the player into the mine

/// The parts of a message text; the tables may have been loaded after whoever asks was made.
inline List<std::string> textParts(int id, char32_t separator) {
    List<std::string> parts;
    const std::string text = LoadAllMessageXML::Instance()->GetAllMessageText(id);
    for (const std::string_view part : split(text, separator))
        if (!part.empty()) parts.add(std::string(part));
    return parts;
}
/// Whether a message text lists that number.
inline bool textLists(int id, char32_t separator, u32 number) {
    return textParts(id, separator).indexOf(std::to_string(number)) >= 0;
}
/// Whether that dialog keeps the player here: nothing leads on while it is open.
inline bool holdsPlayer(const std::string& dialog) {
    for (const std::string& name : textParts(10258, '+'))
        if (name.substr(0, name.find('-')) == dialog) return true;  // a folder may follow
    return false;
}
/// The level at which NPC 157 (0) or the one of the ring (1) has quests; nothing when the text lacks it.
inline std::optional<int> levelNeeded(std::size_t which) {
    const std::string text = LoadGameConstMsg::Instance()->GetGameConstText(210014);
    const auto parts = split(text, '+');
    if (which >= parts.size()) return {};
    int level = 0;
    parseText(parts[which], level);
    return level;
}
