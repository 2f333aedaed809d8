/*
 * Reads a row from its line when find() is first asked for it and answers from dicValue
 * afterwards. GameDbCompare compares and hashes table types by their number.
 */
#include "game_csv_base_data.hpp"
#include "client/data/config/csv_stream.hpp"

DESCRIBE_ALL(GameCsvBaseData)

Value GameCsvBaseData::find(const RowKey& key, const Class& row,
                            Value (*finish)(const Ref<Object>&)) {  // C++ only
    if (const Value known = dicValue.get(key); !known.isNil()) return known;
    if (!dicBase.has(key)) return {};
    // Made once for the table, so each call for it must pass the same row class.
    if (!columns_) columns_.emplace(row, title);
    const Ref<Object> made = rowFromLine(*columns_, dicBase[key].text());
    columns_->report();
    const Value value = finish(made);
    // The line is given up only after the row is made: if reading throws, the next request can try
    // again.
    dicValue.set(key, value);
    dicBase.remove(key);
    return value;
}

DESCRIBE(GameDbCompare) {}
bool GameDbCompare::Equals(GameCsvDataType x, GameCsvDataType y) const {
    HOT(Equals, x, y);
    return x == y;
}
int GameDbCompare::GetHashCode(GameCsvDataType x) const {
    HOT(GetHashCode, x);
    return static_cast<int>(x);
}
