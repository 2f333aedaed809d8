// A table whose rows are read when they are first asked for: until then each is its line.
#pragma once
#include "client/foundation/columns.hpp"

// clang-format off
ENUM(GameCsvDataType, int,
    ItemBase, EffectBase, AllMessage, GameConst, MapInfo, MapPreLoadInfo, MonsterInfo, NeigongInfo, TaskInfo, MagicBuff,
    MagicInfo, NPC, StruckInfo, Soundlist, ChatTransLate, DrugBuff)
// clang-format on

class GameDbCompare : public Object {
    CLASS(GameDbCompare, Object);

public:
    bool Equals(GameCsvDataType x, GameCsvDataType y) const;
    int GetHashCode(GameCsvDataType x) const;
};

/// A key, always as a text, is in one of the two.
class GameCsvBaseData : public Object {
    CLASS(GameCsvBaseData, Object);

public:
    using Lines = Dict<std::string, Bytes>;
    using Rows = Dict<std::string, Value>;
    FIELD(GameCsvDataType, type);
    FIELD(List<std::string>, title);  // of the columns
    FIELD(Lines, dicBase);            // not yet read
    FIELD(Rows, dicValue);            // read

    /// What `finish` makes of the row when it is first asked for; nil without such a row.
    Value find(const std::string& key, const Class& row, Value (*finish)(const Ref<Object>&));  // C++ only

private:
    std::optional<Columns> columns_;
};
