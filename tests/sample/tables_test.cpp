/*
 * Checks the sample's tables in two ways: their columns against the classes that take in the rows,
 * and their ids against the tables and sound files that these ids point to. The fixture packs
 * folders of the sample into bundles, has the game's own config object load them and waits for its
 * callback. The tests then read ids straight from the CSV files and look them up in what was
 * loaded, so a row lost while loading shows up as a missing entry.
 */
#include <filesystem>
#include <map>
#include "client/data/config/csv_stream.hpp"
#include "client/data/config/game_const.hpp"
#include "client/data/config/game_db_config.hpp"
#include "client/data/config/load_all_message_xml.hpp"
#include "client/data/config/utility_config.hpp"
#include "client/flow/roles/name_class.hpp"
#include "engine/assets/bundle.hpp"
#include "engine/core/files.hpp"
#include "tests/support/bundles_test.hpp"
#include "tests/support/project.hpp"

namespace {

const std::filesystem::path content = projectFolder() / "sample/content";

/// Loads the sample's tables as the game does.
class SampleTablesTest : public BundlesTest {
protected:
    // The order matters: the base makes the loader and the bundle table, the packages must be
    // listed there before Init asks for them, and no test may look anything up until the callback
    // has set done.
    void SetUp() override {
        BundlesTest::SetUp();
        // A folder is read under its name as it stands here, while its bundle is listed in lower
        // case.
        for (const std::string& name :
             {std::string(UtilityConfig::csvDataBundleName), looks + "bodymale.bytes", looks + "bodyfemale.bytes"}) {
            TestFiles files;
            for (const auto& file : std::filesystem::directory_iterator(content / name))
                files.emplace_back(file.path().filename(), readFile(file.path()));
            package(lowerCase(name), files);
        }
        loader->LOCAL_RES = true;
        bool done = false;
        tables->Init([&] { done = true; });
        waitFor([&] { return done; });
    }
    // The config object comes from Instance() and isn't owned by the fixture, so its CSV data is
    // cleared by hand before the base takes the scene down.
    void TearDown() override {
        tables->dicGameCsvData.clear();
        BundlesTest::TearDown();
    }
    /// Each row's cells by title.
    static std::vector<std::map<std::string, std::string>> rowsOf(const std::string& table) {
        // Reads the source file and not the packed bundle, so that the expected values don't
        // depend on the loading under test.
        const std::string bytes = readFile(content / UtilityConfig::csvDataBundleName / (table + ".csv"));
        std::string_view rest = bytes;
        // The first line holds the titles, so a table needs at least that one complete line.
        const auto titles = CsvStream::ToArry(std::string(*takeLine(rest)));
        std::vector<std::map<std::string, std::string>> rows;
        while (const auto line = takeLine(rest)) {
            const auto cells = CsvStream::ToArry(std::string(*line));
            // A row with too many or too few cells fails the test, but reading goes on so that
            // other bad rows are reported as well.
            EXPECT_EQ(cells.size(), titles.size()) << table << ": " << *line;
            auto& row = rows.emplace_back();
            // The smaller count keeps both indexes in range. With 5 titles and 4 cells, the fifth
            // title gets no entry, and a later row.at() for it throws.
            for (int i = 0; i < std::min(cells.size(), titles.size()); ++i) row[titles[i]] = cells[i];
        }
        // The loop ends when takeLine finds no further complete line, so text left over here is a
        // row that was not read.
        EXPECT_EQ(rest, "") << table << " has a last line without an end";
        return rows;
    }
    // One id for each row in the file's order, duplicates included. A cell that can't be parsed
    // fails the test but still adds an entry.
    static std::vector<u32> ids(const std::string& table, const std::string& title) {
        std::vector<u32> found;
        for (const auto& row : rowsOf(table)) {
            u32 id = 0;
            EXPECT_TRUE(parseText(row.at(title), id)) << table;
            found.push_back(id);
        }
        return found;
    }

    const std::string looks = lowerCase(UtilityConfig::strPlayerAvatarJsonPath);
    const Ref<GameDBConfig> tables = GameDBConfig::Instance();
};

// Goes from columns to fields: a title without a matching field fails, while a field without a
// column is accepted. Fields may have no title at all, hence the null check before comparing.
TEST_F(SampleTablesTest, EveryColumnFillsAMember) {
    const std::map<std::string, const Class*> classes = {
        {"mydb_item_base_tbl", &ItemBase::classInfo()},
        {"mydb_effect_base_tbl", &EffectBase::classInfo()},
        {"mydb_mapinfo_tbl", &MapInfo::classInfo()},
        {"mydb_monster_tbl", &VyGameData::MonsterInfo::classInfo()},
        {"mydb_npcgen_tbl", &VyGameData::NPCInfo::classInfo()},
        {"mydb_struckhub_tbl", &VyGameData::StruckInfo::classInfo()},
        {"mydb_uisound_tbl", &VyGameData::SoundInfo::classInfo()},
        {"mydb_soundlist_tbl", &VyGameData::SoundInfo::classInfo()},
        {"mydb_questdata_tbl", &TaskInfo::classInfo()},
        {"mydb_questtarget_tbl", &VyGameData::TaskTarget::classInfo()},
        {"mydb_magic_tbl", &SkillBaseData::classInfo()},
        {"mydb_PlayerSettingPickup", &PlayerSettingPickupInfo::classInfo()},
        {"mydb_PlayerSettingGame", &PlayerGameSettingInfo::classInfo()},
    };
    for (const auto& [file, row] : classes) {
        const auto rows = rowsOf(file);
        // Ends the test here, because the titles are taken from the first row and rows[0] needs
        // one.
        ASSERT_FALSE(rows.empty()) << file;
        for (const auto& [title, cell] : rows[0])
            EXPECT_TRUE(std::ranges::any_of(row->fields, [&](const Field& f) { return f.title && f.title == title; }))
                << file << ": " << title;
    }
}

// Follows ids from table to table. Where 0 is let through, as for an item's effect or the next
// quest, it means that nothing is named; a map, a greeting or a quest's NPC has no such exception.
TEST_F(SampleTablesTest, WhatTheyNameIsThere) {
    for (const u32 id : ids("mydb_item_base_tbl", "物品效果ID"))
        EXPECT_TRUE(id == 0 || tables->GetEffectBase(static_cast<int>(id))) << "effect " << id;
    for (const u32 id : ids("mydb_npcgen_tbl", "刷新地图编号")) EXPECT_TRUE(tables->GetMapInfo(id)) << "map " << id;
    for (const u32 id : ids("mydb_npcgen_tbl", "话语编号"))
        EXPECT_NE(LoadAllMessageXML::Instance()->GetAllMessageText(static_cast<int>(id)), "") << "greeting " << id;
    for (const u32 id : ids("mydb_questtarget_tbl", "任务目标ID"))
        EXPECT_TRUE(id == 0 || tables->GetMonsterInfo(id)) << "monster " << id;
    for (const u32 id : ids("mydb_questdata_tbl", "QuestId")) {
        const auto quest = tables->getTaskInfo(id);
        // Must end the test when it fails, since the checks below read the quest's members.
        ASSERT_TRUE(quest) << id;
        EXPECT_TRUE(tables->GetNpcInfo(quest->startNpc) && tables->GetNpcInfo(quest->endNpc)) << id;
        EXPECT_TRUE(quest->nextTaskID == 0 || tables->getTaskInfo(quest->nextTaskID)) << id;
        EXPECT_TRUE(tables->GetMapInfo(static_cast<u32>(quest->taskTargetMapID))) << id;
        // The targets are looked up under the quest's own id, so every quest needs an entry there.
        EXPECT_TRUE(tables->m_TaskTargetDic.has(id)) << id;
    }
    for (const u32 id : {41u, 42u}) EXPECT_TRUE(tables->GetItemBase(static_cast<int>(id)));
    for (const auto& [key, skill] : tables->m_SkillBaseDataDic)
        EXPECT_TRUE(skill->nSoundID == 0 || tables->m_SoundInfoDic.has(skill->nSoundID)) << "sound " << skill->nSoundID;
    for (const u32 id : ids("mydb_monster_tbl", "死亡音效类型"))
        EXPECT_TRUE(id == 0 || tables->m_SoundInfoDic.has(static_cast<int>(id))) << "sound " << id;
    // These ids are asked for by code and not by a row, so no table would reveal that one is
    // missing.
    for (const int id : {20001, 20004, 20008, 20011, 20012, 20015, 20016, 20019, 20021, 20028, 40002, 40005, 40007})
        EXPECT_TRUE(tables->m_SoundInfoDic.has(id)) << "the client asks for sound " << id;
    // Tests only that the file exists in the source folder; it doesn't open or decode it.
    const auto expectSound = [](const std::string& file) {
        EXPECT_TRUE(std::filesystem::exists(content / "resourcesab/sound/sounds.package" / file)) << file;
    };
    // Rows name their sound without an extension, so "bell" stands for bell.wav. Music further
    // down is .ogg and is named by its number alone.
    for (const auto& sounds : {tables->m_SoundInfoDic, tables->m_UISoundInfoDic})
        for (const auto& [id, sound] : sounds) expectSound(sound->fileName + ".wav");
    expectSound("soundlist_2027.wav");
    expectSound("10002.ogg");
    for (const u32 music : ids("mydb_mapinfo_tbl", "soundID")) expectSound(std::to_string(music) + ".ogg");
    // Two ids of a monster lead to files: a voice of 12 needs appearSound_12_02.wav and
    // deathSound_12_01.wav, while the sound of being hit goes by the monster's own number.
    for (const u32 voice : ids("mydb_monster_tbl", "音效编号")) {
        expectSound("appearSound_" + std::to_string(voice) + "_02.wav");
        expectSound("deathSound_" + std::to_string(voice) + "_01.wav");
    }
    for (const u32 id : ids("mydb_monster_tbl", "怪物编号"))
        expectSound("attackedSound_" + std::to_string(id) + "_01.wav");
    EXPECT_NE(NameClass::Instance()->nv, "");
    const GameConst constants;
    // The default clothes of both bodies need this frame; their ids come from the client's
    // constants, not from a table.
    EXPECT_TRUE(tables->m_DicBodyMaleAnimaFrameInfo[constants.str_ClothIDDefault_Male].has("stand_Bttm"));
    EXPECT_TRUE(tables->m_DicBodyFemaleAnimaFrameInfo[constants.str_ClothIDDefault_FeMale].has("stand_Bttm"));
}

}  // namespace
