// Quests' texts in XML.
#pragma once
#include <pugixml.hpp>
#include "engine/core/describe.hpp"

/// Broken XML costs a log line; what stands before the fault still counts.
void readQuestXml(pugi::xml_document& document, const std::string& text);
/// 0 for what is missing or no number.
int numberOf(pugi::xml_node node, const char* attribute);

struct QuestItem {
    int id, count, bound;
};
/// The items of a list: <j><i id="41" co="2" bd="1"/></j>
std::vector<QuestItem> itemsOf(pugi::xml_node list);
std::vector<QuestItem> itemsOf(const std::string& text);
