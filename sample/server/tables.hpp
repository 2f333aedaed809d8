// The client's own tables, from which the server's world is made.
#pragma once
#include <map>
#include "client/combat/skill_base_data.hpp"
#include "client/data/config/rows/creatures.hpp"
#include "client/data/config/rows/effect_base.hpp"
#include "client/data/config/rows/item_base.hpp"
#include "client/quests/task_info.hpp"
#include "client/world/map/tiles/map_rows.hpp"

namespace standin {

struct Tables {
    template<class Row> using Rows = std::map<u32, Ref<Row>>;
    /// From the folder of the content before it is packed.
    explicit Tables(const std::string& content);
    template<class Row> static Ref<Row> find(const Rows<Row>& rows, u32 id) {
        const auto found = rows.find(id);
        return found == rows.end() ? nullptr : found->second;
    }

    Rows<MapInfo> maps;
    Rows<VyGameData::NPCInfo> npcs;
    Rows<VyGameData::MonsterInfo> monsters;
    Rows<ItemBase> items;
    Rows<EffectBase> effects;
    Rows<TaskInfo> quests;
    Rows<SkillBaseData> skills;  // at one of their levels
    std::map<u32, std::string> texts;
};

}  // namespace standin
