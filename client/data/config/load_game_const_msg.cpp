/*
 * Finds the text of a constant by number in the table that GameDBConfig holds; an absent table and
 * a lookup without a text both give an empty string.
 */
#include "load_game_const_msg.hpp"
#include "client/data/config/game_db_config.hpp"

DESCRIBE(LoadGameConstMsg::GameConstData) {}

DESCRIBE(LoadGameConstMsg) {}

std::string LoadGameConstMsg::GetGameConstText(int id) {
    HOT(GetGameConstText, id);
    const auto table = GameDBConfig::Instance()->GetGameConst();
    if (!table) return {};
    const Value text = table->find(static_cast<u32>(id), GameConstData::classInfo(),
                                   [](const Ref<Object>& row) -> Value { return row.as<GameConstData>()->str; });
    if (text.kind() != Value::Kind::Text) return {};
    return text.text();
}
