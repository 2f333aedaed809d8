// What no table of the game says about the sample's world: authors write it into the JSON files here.
#pragma once
#include <map>
#include "engine/core/describe.hpp"
#include "engine/core/text.hpp"

namespace standin {

struct MonsterKind {
    STRUCT(MonsterKind);
    using Drops = List<List<double>>;
    FIELD(int, health);
    FIELD(int, attack) = 1;
    FIELD(int, experience) = 1;
    FIELD(int, money);
    FIELD(Drops, drops);  // each a row of the item table, and how likely it is
};

struct MonsterPlace {
    STRUCT(MonsterPlace);
    FIELD(u32, kind);
    FIELD(int, count) = 1;
    FIELD(u32, map);
    FIELD(int, x);
    FIELD(int, y);
    FIELD(int, range);  // how far from there they may appear
};

/// monsters.json
struct Monsters {
    STRUCT(Monsters);
    using Kinds = Dict<std::string, MonsterKind>;
    FIELD(Kinds, kinds);
    FIELD(List<MonsterPlace>, places);
};

/// What a quest brings beyond the client's table.
struct Gain {
    STRUCT(Gain);
    FIELD(int, experience);
    FIELD(int, money);
};

/// By the numbers of rows, which are texts in JSON.
template<class T> std::map<u32, T> numbered(const Dict<std::string, T>& entries) {
    std::map<u32, T> all;
    for (const auto& [key, entry] : entries) {
        u32 row;
        if (!parseText(key, row)) throw Error("a row's number expected, got \"" + key + '"');
        all.emplace(row, entry);
    }
    return all;
}

}  // namespace standin
