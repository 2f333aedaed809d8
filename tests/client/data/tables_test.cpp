/*
 * Feeds small tables, written out as bytes, to the loading functions of GameDBConfig and checks
 * what its getters, and the singletons filled from it, hand back. A table goes in as a LoadedRes
 * built in memory, so a test reaches the parser without a bundle; the last tests go through Init
 * and LoadCvsFile instead. Large tables keep their rows as text until a getter asks for one, while
 * small ones are parsed during the load. The tables live in singletons that outlast a test, so the
 * fixture empties the shared dictionaries after each one.
 */
#include "client/data/config/csv_stream.hpp"
#include "client/data/config/game_db_config.hpp"
#include "client/data/config/load_all_message_xml.hpp"
#include "client/data/config/load_game_const_msg.hpp"
#include "client/flow/roles/name_class.hpp"
#include "client/platform/settings/product_manager.hpp"
#include "client/protocol/messages/records/quest.hpp"
#include "client/ui/dialogs/tip_manager.hpp"
#include "engine/assets/assets.hpp"
#include "tests/support/bundles_test.hpp"
#include "tests/support/replace.hpp"

namespace {

using Cells = std::vector<std::string>;

// Copies the cells into a plain vector, which can be compared with the braced expectations below.
Cells cellsOf(const std::string& line) {
    Cells cells;
    for (const std::string& cell : CsvStream::ToArry(line)) cells.push_back(cell);
    return cells;
}

TEST(CsvStream, TakesALineApart) {
    // An empty line still has one cell, and a closing comma adds an empty one. Inside quotes
    // commas are text and a doubled quote is one quote, but a cell of just two quotes keeps both.
    // A quote that never closes loses its cell, so a,"never,closed gives only a. A quote that
    // doesn't open the cell is plain text, as in 5" wide.
    const std::vector<std::pair<std::string, Cells>> lines = {
        {"1,剑,3", {"1", "剑", "3"}},
        {"", {""}},
        {"a,", {"a", ""}},
        {R"(a,"b,c",d)", {"a", "b,c", "d"}},
        {R"(a,"b,,c")", {"a", "b,,c"}},
        {R"("say ""hi""")", {R"(say "hi")"}},
        {R"("[{""x"":1,""y"":2},{""x"":3}]",7)", {R"([{"x":1,"y":2},{"x":3}])", "7"}},
        {R"(a,"",b)", {"a", R"("")", "b"}},
        {R"(a,"never,closed)", {"a"}},
        {R"(5" wide,b)", {R"(5" wide)", "b"}},
    };
    for (const auto& [line, cells] : lines) EXPECT_EQ(cellsOf(line), cells) << line;
    for (const std::string odd : {"\"", "\"\"", "\"\"剑", "\"a"}) CsvStream::GetHandleData(odd);  // survives them
}

TEST(CsvStream, ScriptsReadWholeTexts) {
    // The reader moves on with each call. Both \r\n and \n end a row, and the blank line after
    // "last" gives null, just as the end does, so null alone doesn't prove that the text is
    // finished. The row with the open quote throws, and the reader is at its end afterwards.
    const auto reader = make<RuduzuDedoVazire::EngineBase::CSVReaderSlow>("a,\"b,\"\"c\"\"\",d\r\nlast\n\n\"open,x");
    const auto first = reader->ReadRow();
    ASSERT_TRUE(first);
    ASSERT_EQ(first->size(), 3);
    EXPECT_EQ((*first)[1].text(), "b,\"c\"");
    EXPECT_EQ((*reader->ReadRow())[0].text(), "last");
    EXPECT_FALSE(reader->ReadRow());
    EXPECT_THROW(reader->ReadRow(), Error);
    EXPECT_FALSE(reader->ReadRow());
}

class TablesTest : public SceneTest {
protected:
    // Wraps bytes the way a finished load delivers them, so the loading functions can be called
    // directly.
    static Ref<LoadedRes> file(const std::string& bytes) {
        const auto res = make<LoadedRes>();
        const auto data = make<DataAsset>();
        data->bytes = bytes;
        res->obj = data;
        return res;
    }
    // The list of item ids goes with the tables because it is taken from one of their texts; a
    // kept list would answer for the next test.
    static void forget() {
        tables->dicGameCsvData.clear();
        tables->m_TaskTargetDic.clear();
        tables->m_SkillBaseDataDic.clear();
        LoadAllMessageXML::Instance()->itemUseIdList.reset();
    }
    void TearDown() override {
        forget();
        // A callback given to Init may hold references to the locals of a finished test, so it
        // must not stay behind.
        tables->onCallBack = nullptr;
        SceneTest::TearDown();
    }
    static inline const Ref<GameDBConfig> tables = GameDBConfig::Instance();
};

TEST_F(TablesTest, RowsOfLargeTablesAreReadWhenAskedFor) {
    std::string warnings;
    const LogSinkHandle sink([&](LogLevel, const std::string& text) { warnings += text + "\n"; });
    // Four numbers remain from these rows: 1, 12, -1 and 9. The second row 1 replaces the first, "
    // 12 " is trimmed, and x, -2, the empty id, the blank line and the row without a comma are
    // passed over. Row 77 has no line end and is dropped as cut off.
    tables->LoadItemBase(file("物品编号,物品名称,物品说明\r\n"
                              "1,old,\r\n\r\n"
                              " 12 ,药,一行\\n两行\r\n"
                              "1,剑,\r\n"
                              "4294967295,last,\r\n"
                              "x,no number,\r\n"
                              "-2,neither,\r\n"
                              ",nothing,\r\n"
                              "9,too few\r\n"
                              "no comma\r\n"
                              "77,cut off,"),
                         {});
    // The count covers rows still waiting as text. Reading 12 takes it out of them, which is why
    // the count falls to 3 below, and the second request returns the record already made.
    EXPECT_EQ(tables->getDicCount(GameCsvDataType::ItemBase), 4);
    const auto& unread = tables->dicGameCsvData[GameCsvDataType::ItemBase]->dicBase;
    EXPECT_EQ(Value(unread).as<Ref<Keyed>>()->keys()[0].integer(), 1);  // as the lookup wants them
    const auto item = tables->GetItemBase(12);
    ASSERT_TRUE(item);
    EXPECT_EQ(item->m_strItemDis, "一行\n两行");
    EXPECT_EQ(tables->GetItemBase(12), item);
    EXPECT_EQ(tables->getDicCount(GameCsvDataType::ItemBase), 3);
    EXPECT_EQ(tables->GetItemBase(1)->m_strItemName, "剑");
    // 4294967295 is read as an unsigned 32-bit number and wraps to -1, the id to ask for.
    EXPECT_EQ(tables->GetItemBase(-1)->m_strItemName, "last");
    // Row 9 has 2 cells under 3 columns. It still yields a record, but one with its default
    // values, and a warning says why; callers get null only for ids without a row.
    EXPECT_EQ(tables->GetItemBase(9)->m_nItemId, 0);
    EXPECT_TRUE(warnings.ends_with("ItemBase 9 stays empty: it has 2 cells instead of 3\n")) << warnings;
    EXPECT_FALSE(tables->GetItemBase(77));
    EXPECT_FALSE(tables->GetMonsterInfo(1));  // no such table yet

    const Callback<List<std::string>(std::string)> scriptsOwn = [](const std::string& line) {
        return List<std::string>{line.substr(0, 1), "patched", ""};
    };
    tables->LoadItemBase(file("物品编号,物品名称,物品说明\r\n1,剑,\r\n"), {});
    // The replacement comes after the load and still takes effect, because the row is split when
    // GetItemBase asks for it. Loading again beforehand matters: row 1 had already been read and
    // would have come back as the old record.
    replace<&CsvStream::ToArry>(scriptsOwn);
    EXPECT_EQ(tables->GetItemBase(1)->m_strItemName, "patched");
    dropAllPatches();

    // The closing comma of the header makes a fourth column without a name. The warning about 外观编码
    // is still the last one, so the nameless column adds none after it.
    tables->LoadItemBase(file("物品编号,外观编码,物品名称,\r\n1,a,剑,\r\n"), {});
    EXPECT_TRUE(warnings.ends_with("mydb_item_base_tbl: nobody knows the column 外观编码\n")) << warnings;

    tables->LoadStruckInfoDone(file("键值,预设名称\r\nhit,a\r\nHit,b\r\n"), {});
    EXPECT_EQ(tables->getDamageHud("Hit")->templateName, "b");
}

TEST_F(TablesTest, SmallTablesAreReadAtOnce) {
    // The key is skill id and level written together, so 12 with 3 and 1 with 23 both become "123"
    // and the later row wins. The last row needs no line end here, unlike in the large tables.
    tables->LoadMagicInfoDataDone(file("nSkillID,nLevel,strSkillName\r\n12,3,a\r\n1,23,b"), {});
    ASSERT_EQ(tables->m_SkillBaseDataDic.size(), 1);
    EXPECT_EQ(tables->m_SkillBaseDataDic["123"]->strSkillName, "b");
    // The last complete row supplies the names; row 3 has 2 cells instead of 4 and changes
    // nothing.
    tables->LoadNameTable(file("id,xing,nan,nv\r\n1,李|王,虎,花\r\n2,赵,龙,云\r\n3,short\r\n"), {});
    EXPECT_EQ(NameClass::Instance()->xing, "赵");
    tables->LoadProductDone(file("id,name,platform,type,product,money,text\r\n"
                                 "1,old,1,1,p1,6,\r\n2,元宝,1,1,p2,6,sixty\r\n3,other,101,1,p3,30,\r\n"),
                            {});
    // Products are found by their money value. Rows 1 and 2 both cost 6, so the later one stays,
    // and the row for platform 101 is left out.
    EXPECT_EQ(ProductManager::Instance()->products.size(), 1);
    EXPECT_EQ(ProductManager::Instance()->GetProduct(6)->productID, "p2");
}

TEST_F(TablesTest, EndlessTablesAreCutAndCostFewLines) {
    std::vector<std::string> log;
    const LogSinkHandle sink([&](LogLevel, const std::string& text) { log.push_back(text); });
    std::string rows = "任务ID,任务目标ID\r\n7,4\r\n";
    // Unusable rows count towards the limit too: row 7 comes before them and is kept, row 8 comes
    // after 250,000 of them and is never reached. Both loads together may log 5 lines at most, so
    // bad rows can't be reported one by one.
    for (int i = 0; i < 250'000; ++i) rows += i % 2 ? "1\r\n" : "x,x\r\n";
    tables->LoadqusttionTarget(file(rows + "8,4"), {});
    EXPECT_EQ(tables->m_TaskTargetDic[7]->questTargetID, 4u);
    EXPECT_FALSE(tables->m_TaskTargetDic.has(8));
    tables->LoadItemBase(file(rows + "8,4\r\n"), {});
    EXPECT_TRUE(tables->GetItemBase(7));
    EXPECT_FALSE(tables->GetItemBase(8));
    EXPECT_LE(log.size(), 5u);
}

TEST_F(TablesTest, TextsComeFromTheirTables) {
    const auto texts = LoadAllMessageXML::Instance();
    const auto constants = LoadGameConstMsg::Instance();
    EXPECT_EQ(texts->GetAllMessageText(1), "");
    EXPECT_FALSE(texts->openBoxNeedYuanbao("102"));  // too early: asked again later
    tables->LoadAllMsgDone(file("id,str,des\r\n1,two words,\r\n20800,\"101,102\",\r\n"), {});
    tables->LoadGameConstDone(file("id,str,des\r\n1,two words,\r\n"), {});
    // Message texts get no-break spaces in place of plain ones, while the constants below keep
    // theirs. Asking twice shows that the second answer equals the first.
    for (int i = 0; i < 2; ++i) EXPECT_EQ(texts->GetAllMessageText(1), "two\u00A0words");
    EXPECT_EQ(constants->GetGameConstText(1), "two words");
    EXPECT_EQ(constants->GetGameConstText(2), "");
    // The quoted cell of text 20800 is a list of ids, and whole ids are compared: "10" isn't found
    // although "101" begins with it.
    EXPECT_TRUE(texts->openBoxNeedYuanbao("102"));
    EXPECT_FALSE(texts->openBoxNeedYuanbao("10"));
}

TEST_F(TablesTest, QuestsHaveTheirPlaceFromTheTables) {
    const auto quest = make<msg::stQuestInfo>();
    quest->id = 7;
    // Without a table the place is -1. That answer isn't kept, so the same quest gives 30 once the
    // rows are there.
    EXPECT_EQ(quest->taskSort(), -1);
    tables->LoadTaskInfoCsvDone(file("QuestId,排序编号\r\n7,30\r\n"), {});
    tables->LoadqusttionTarget(file("任务ID,任务目标ID\r\n7,4\r\n"), {});
    EXPECT_EQ(quest->taskSort(), 30);
    EXPECT_EQ(quest->nTaskTargetID(), 4u);
    // Zero is a real place: once set, it goes before the 30 from the table.
    quest->setTaskSort(0);
    EXPECT_EQ(quest->taskSort(), 0);
}

TEST_F(TablesTest, EveryFileCountsWhateverBecomesOfIt) {
    const auto loader = make<SceneObject>("loader")->add<ResourceLoader>();
    int done = 0;
    // A loading function that throws must still be counted, or the callback that waits for all 30
    // files would never run. The replacement is in force only during Init.
    replace<&GameDBConfig::LoadNameTable>(
        Callback<void(Ref<LoadedRes>, Value)>([](const Ref<LoadedRes>&, const Value&) { throw Error("a script's"); }));
    tables->Init([&] { ++done; });  // there is no content at all
    dropAllPatches();
    EXPECT_EQ(tables->MAXCSVFile, 30);
    EXPECT_EQ(tables->loadDoneCSVAmount, 24);
    // Fields may be absent or null, as in 30007, and the entry is still kept; "3" holds a number
    // instead of an object and is left out.
    tables->LoadBodyMaleAnimaFrameInfo(file(R"({"30006": {"stand": {"atlas": ["a+b"], "frames": ["1", "2"],
        "flipX": true, "layer": "0:1", "speed": 3}}, "30007": {"stand": {"frames": ["x"], "layer": null}}, "3": 5})"),
                                       {});
    // Text that breaks off gives no looks at all but counts as a file. The 30 files of Init and
    // the two handed in here make 32, and the callback runs once although the count passes 30.
    tables->LoadWingMaleAnimaFrameInfo(file("[1, 2"), {});
    while (tables->loadDoneCSVAmount < 32) frames(1);
    EXPECT_EQ(done, 1);
    const auto& looks = tables->m_DicBodyMaleAnimaFrameInfo;
    EXPECT_TRUE(looks["30006"]["stand"]->flipX);
    EXPECT_FALSE(looks.has("3"));
    EXPECT_EQ(looks["30007"]["stand"]->frames[0], "x");
    EXPECT_TRUE(tables->m_DicWingMaleAnimaFrameInfo.empty());
}

class PackagedTableTest : public BundlesTest {};

TEST_F(PackagedTableTest, ScriptsLoadATableFromThePackageOrElseFromItsBundle) {
    package("tables", {{"missing.csv", "from the bundle"}});
    loader->LOCAL_RES = true;
    writeFile(theDevice().packagedFolder + "/here.csv", "from the package");
    std::string tips, answers;
    const Callback<void(std::string, TipManager::MessageItemType, FontColor, bool)> tip =
        [&](const std::string& text, TipManager::MessageItemType, FontColor, bool) {
            // Keeps the tip up to its first comma, enough to recognise it.
            tips += text.substr(0, text.find(","));
        };
    replace<&TipManager::ShowTip>(tip);
    const auto load = [&](const std::string& name) {
        const auto file = make<FileConfig>();
        file->abName = "tables";
        file->resName = name;
        file->callBack = [&](const Ref<LoadedRes>& res, const Value& userData) {
            answers += res->obj.as<DataAsset>()->bytes + " " + userData.text() + ";";
        };
        // Emptied before each load, since the wait below ends as soon as there is an answer.
        answers.clear();
        loader->object()->startRoutine(GameDBConfig::Instance()->LoadCvsFile(file));
        waitFor([&] { return !answers.empty(); });
        return answers;
    };
    EXPECT_EQ(load("here"), "from the package tables;");
    EXPECT_EQ(tips, "");
    // The tip about the failed reading appears although the bundle then supplies the table.
    EXPECT_EQ(load("missing"), "from the bundle tables;");
    EXPECT_EQ(tips, "配置表读取失败");
    EXPECT_THROW(load("../secret"), Error);
    // The replaced ShowTip writes to a local of this test, so it has to go before that local does.
    dropAllPatches();
}

}  // namespace
