/*
 * Finds a message by number in the table that GameDBConfig holds, and turns one of the messages
 * into a list of item ids. That list is kept once the table is there, so later questions about an
 * item no longer read the message.
 */
#include "load_all_message_xml.hpp"
#include "client/data/config/game_db_config.hpp"

DESCRIBE(LoadAllMessageXML::AllMessageData) {}

DESCRIBE(LoadAllMessageXML) {}

std::string LoadAllMessageXML::GetAllMessageText(int id) {
    HOT(GetAllMessageText, id);
    const auto table = GameDBConfig::Instance()->GetAllMessage();
    if (!table) return {};
    const Value text = table->find(static_cast<u32>(id), AllMessageData::classInfo(),
                                   [](const Ref<Object>& row) -> Value { return row.as<AllMessageData>()->str; });
    return text.kind() == Value::Kind::Text ? replaced(text.text(), " ", "\u00A0") : "";
}
bool LoadAllMessageXML::openBoxNeedYuanbao(const std::string& itemid) {
    HOT(openBoxNeedYuanbao, itemid);
    if (itemUseIdList) return itemUseIdList->indexOf(itemid) >= 0;
    List<std::string> ids;
    const std::string text = GetAllMessageText(20800);
    for (const std::string_view id : split(text, ',')) ids.add(std::string(id));
    if (GameDBConfig::Instance()->GetAllMessage()) itemUseIdList = ids;  // else the texts are still to come
    // Ids are compared as whole texts, not as numbers, so "07" doesn't match "7".
    return ids.indexOf(itemid) >= 0;
}
