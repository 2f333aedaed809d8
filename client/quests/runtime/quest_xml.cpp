/*
 * Reads quest texts with pugixml and turns item lists into plain structs.
 */
#include "quest_xml.hpp"
#include "client/protocol/messages/value_com_func.hpp"

void readQuestXml(pugi::xml_document& document, const std::string& text) {
    const auto result = document.load_buffer(text.data(), text.size(), pugi::parse_default, pugi::encoding_utf8);
    if (!result) logWarning(std::string("a quest's text is broken: ") + result.description());
}
int numberOf(pugi::xml_node node, const char* attribute) {
    return ValueComFunc::ToSafeInt32(node.attribute(attribute).value(), 0);
}

std::vector<QuestItem> itemsOf(pugi::xml_node list) {
    std::vector<QuestItem> items;
    // Takes each child whatever its name.
    for (const pugi::xml_node item : list.children())
        items.push_back({numberOf(item, "id"), numberOf(item, "co"), numberOf(item, "bd")});
    return items;
}
std::vector<QuestItem> itemsOf(const std::string& text) {
    // pugixml reports an empty text as an error, which would log a warning for a quest without
    // items.
    if (text.empty()) return {};
    pugi::xml_document document;
    readQuestXml(document, text);
    // Without a root j this is a null node with no children, so the list stays empty.
    return itemsOf(document.child("j"));
}
