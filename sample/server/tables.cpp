/*
 * Loads the client's CSV files into maps keyed by the number in each line's first cell. For the
 * typed tables the header line decides which column fills which field; the message texts need just
 * the first two cells.
 */
#include "tables.hpp"
#include "client/data/config/csv_stream.hpp"
#include "client/foundation/columns.hpp"
#include "engine/core/files.hpp"
#include "engine/core/text.hpp"

namespace standin {

static std::string textOf(const std::string& content, const std::string& name) {
    return readFile(content + "/resourcesab/csvdata/csvdata.package/" + name + ".csv");
}
template<class Row> static Tables::Rows<Row> read(const std::string& content, const std::string& name) {
    const std::string text = textOf(content, name);
    // A view into text, which therefore has to outlive the loop. Each takeLine cuts one line off
    // its front, the header being the first.
    std::string_view rest = text;
    const Columns columns(Row::classInfo(), CsvStream::ToArry(std::string(takeLine(rest).value_or(""))));
    Tables::Rows<Row> rows;
    while (const auto line = takeLine(rest)) {
        const auto cells = CsvStream::ToArry(std::string(*line));
        u32 id;
        // Lines that don't begin with a number are skipped. A repeated id replaces the earlier
        // row, so the last one in the file stays.
        if (parseText(cells[0], id)) rows[id] = columns.row(cells).template as<Row>();
    }
    return rows;
}

Tables::Tables(const std::string& content)
    : maps(read<MapInfo>(content, "mydb_mapinfo_tbl")),
      npcs(read<VyGameData::NPCInfo>(content, "mydb_npcgen_tbl")),
      monsters(read<VyGameData::MonsterInfo>(content, "mydb_monster_tbl")),
      items(read<ItemBase>(content, "mydb_item_base_tbl")),
      effects(read<EffectBase>(content, "mydb_effect_base_tbl")),
      quests(read<TaskInfo>(content, "mydb_questdata_tbl")),
      skills(read<SkillBaseData>(content, "mydb_magic_tbl")) {
    const std::string text = textOf(content, "allMessage");
    std::string_view rest = text;
    while (const auto line = takeLine(rest)) {
        const auto cells = CsvStream::ToArry(std::string(*line));
        u32 id;
        // The size is checked first, so a line without a second cell is passed over; a header
        // without a number drops out here as well.
        if (cells.size() > 1 && parseText(cells[0], id)) texts[id] = cells[1];
    }
}

}  // namespace standin
