/*
 * Checks how the texts of quests become data and actions: links become targets, XML becomes menus
 * and rewards, table rows become conditions and dialogues, and finish functions become flights or
 * dialogs. The fixture supplies a reader, a character and a small set of items, and most tests
 * turn the result into a short string to compare. Broken input is mixed in with the good, since it
 * has to give an empty or partial result instead of an error. Target rows and the current map are
 * put into singletons, so they are taken out again in TearDown or at the end of the test.
 */
#include "client/data/config/game_db_config.hpp"
#include "client/data/player/user_info.hpp"
#include "client/protocol/messages/records/quest.hpp"
#include "client/quests/auto_goto/auto_goto_manager.hpp"
#include "client/quests/runtime/task_ui_hander.hpp"
#include "client/quests/task_main.hpp"
#include "client/ui/dialogs/msg_dlg.hpp"
#include "client/ui/dialogs/ugui_helper.hpp"
#include "client/ui/text/ugui_comm_func.hpp"
#include "client/world/map/map_manager.hpp"
#include "tests/support/character.hpp"
#include "tests/support/replace.hpp"
#include "tests/support/scene_test.hpp"

namespace {

/// Items 1 to 9 are for everybody, item 11 is for warriors, item 12 for women.
class TaskTextsTest : public SceneTest {
protected:
    void SetUp() override {
        SceneTest::SetUp();
        // The character is a male mage, so rewards for warriors or for women have to be left out
        // for him.
        UserInfo::Instance()->job = emJobType::MAGE_JOB;
        UserInfo::Instance()->sex = emSexType::Male;
        replace<&GameDBConfig::GetItemBase>(Callback<Ref<ItemBase>(int)>([](int id) -> Ref<ItemBase> {
            // Ids outside 1 to 12 are unknown items, such as the 99 in the menu below.
            if (id < 1 || id > 12) return nullptr;
            const auto item = make<ItemBase>();
            // Zero in either field means no restriction. Only item 11 gets a job and only item 12
            // a sex.
            item->m_btJob = id == 11, item->m_btSex = id == 12 ? 2 : 0;
            return item;
        }));
    }
    void TearDown() override {
        tables->m_TaskTargetDic.clear();
        characterLeaves();
        SceneTest::TearDown();
    }
    // Puts a comma behind each number, so an empty list ("") differs from one that holds a zero
    // ("0,").
    static std::string numbers(const auto& list) {
        std::string all;
        for (const auto x : list) all += std::to_string(x) + ",";
        return all;
    }
    static std::string rewards(const List<Ref<TaskReward>>& list) {
        std::string all;
        for (const auto& r : list) all += std::to_string(r->id) + "x" + std::to_string(r->count) + " ";
        return all;
    }
    const Ref<GameDBConfig> tables = GameDBConfig::Instance();
    const Ref<TaskAnalysis> reader = make<TaskAnalysis>();
};

TEST_F(TaskTextsTest, TargetsAreReadFromTheirLinks) {
    // Parts of a link are separated by backticks. A map list may end in a comma without gaining an
    // entry; 0 and a number too large for an id are dropped, yet the cell behind them is still
    // read. A link with both submitTask and findnpc is a visit, and its npcs come from every part:
    // 312, 313 and 7. A button text that is no number, like "2,3", counts as 0.
    const struct {
        std::string link;
        TaskTargrType type;
        std::string npcs, maps, buttons;
        int quest;
        GridIndex cell;
    } cases[] = {
        {"findpoint`1001`25`30", TaskTargrType::KILLMONSTER, "", "1001,", "", 0, {25, 30}},
        {"findpoint`1001,1002,`25`30", TaskTargrType::KILLMONSTER, "", "1001,1002,", "", 0, {25, 30}},
        {"findpoint`99999999999`0`25`30", TaskTargrType::KILLMONSTER, "", "", "", 0, {25, 30}},
        {"submitTask findnpc`312,313`7", TaskTargrType::NPCVISIT, "312,313,7,", "", "", 0, {}},
        {"openChoose`1`2,3", TaskTargrType::CHOOSEPANEL, "", "", "1,0,", 0, {}},
        {"submitTask`12", TaskTargrType::SUBMITTASK, "", "", "", 12, {}},
        {"findpoint", TaskTargrType::KILLMONSTER, "", "", "", 0, {}},
        {"", TaskTargrType::None, "", "", "", 0, {}},
    };
    for (const auto& c : cases) {
        // The second link is a trap: only the first one counts, so no 5 may turn up in any result,
        // not even when the first link is empty.
        const auto event = reader->AnalysisTaskEvent(1, "<a href='event:" + c.link + "'>there</a><a href='event:`5'>");
        EXPECT_EQ(event->m_enTarget, c.type) << c.link;
        EXPECT_EQ(numbers(event->npcList), c.npcs) << c.link;
        EXPECT_EQ(numbers(event->mapidList), c.maps) << c.link;
        EXPECT_EQ(numbers(event->choosePanelBtn), c.buttons) << c.link;
        EXPECT_EQ(event->submitTaskID, c.quest) << c.link;
        EXPECT_EQ(event->grid, c.cell) << c.link;
    }
    // Only what stands inside the font tags is kept, so x and y vanish. Blanks within it go, and
    // of the attributes only the colour survives, be it a number or a name.
    EXPECT_EQ(
        reader->AnalysisTaskEvent(1, "x<font color='#ff0000' face='宋体'>击 败</font>y<font color='red'>鹿</font>")
            ->m_strDescribe,
        "<color=#ff0000>击败</color><color=red>鹿</color>");
}

TEST_F(TaskTextsTest, DialogStepsComeFromTheTable) {
    const auto row = make<VyGameData::TaskTarget>();
    tables->m_TaskTargetDic.set(7, row);
    // Only a JSON array gives steps, one for each entry. Empty text, broken JSON and a lone object
    // give none. The row stays the same object while its text changes, so the reader must not keep
    // the steps of an earlier call.
    for (const auto& [json, steps] :
         {std::pair(R"([{"dlgName":"Bag"},{"dlgName":"Shop"}])", 2), {"", 0}, {"[{]", 0}, {"{}", 0}}) {
        row->questDescrib = json;
        EXPECT_EQ(reader->AnalysisTaskEvent(7, "opendialog")->dlgParamList.size(), steps) << json;
    }
}

TEST_F(TaskTextsTest, MenusKeepRewardsWithTheirQuests) {
    // A list of rewards is no child of its quest but follows it, so the reader has to remember the
    // last quest it saw. Entries with qid 0 are functions instead of quests, and the one that
    // merely exits is left out. The beishu that is no number must not spoil the rest.
    const auto visit = reader->PhraseXML(
        "<t id='312' npcname='守夜人' text='<font>你好</font>' beishu='x'>"
        "<a><q qid='0' t='Shop' c='red' f='shop'/><q qid='0' t='Bye' f='exit'/>"
        "<q qid='1' qtype='1' t='Deer' status='2' f='getquest@1' text='Hunt'/><j><i id='1' co='2'/><i id='11'/><i id='12'/><i id='99'/></j>"
        "<q qid='2' t='Wolf'/></a>"
        "<b><q qid='3' qtype='0'/><j><i id='3' co='1'/></j></b></t>");
    EXPECT_EQ(visit->m_NpcBaseID, 312u);
    EXPECT_EQ(visit->m_NpcNormalSay, "<font>你好</font>");
    ASSERT_EQ(visit->funcList.size(), 1);
    EXPECT_EQ(visit->funcList[0]->strFunc, "shop");
    std::string quests;
    for (const auto& quest : visit->m_NpcTaskList)
        quests += std::to_string(quest->m_QuestID) + ": " + rewards(quest->m_LstReward);
    // Of the first quest's rewards 11 is for another job, 12 for the other sex and 99 is unknown,
    // which leaves "1x2". Quest 2 has no list and must not inherit one, and quest 3 comes from the
    // second group.
    EXPECT_EQ(quests, "1: 1x2 2: 3: 3x1 ");
    // The main quest is quest 2, neither simply the first, which has qtype 1, nor the later quest
    // 3.
    EXPECT_EQ(visit->mainNpcTask, visit->m_NpcTaskList[1]);
    // Even text that is no XML at all gives an object, so callers get an empty visit and not null.
    for (const std::string broken : {"", "<t id='5'", "<x/>", "<t id='5'><a><q qid='1'></a>"})
        EXPECT_TRUE(reader->PhraseXML(broken)) << broken;
    // A count too large to be read becomes 0, but the reward itself stays in the list.
    EXPECT_EQ(rewards(reader->AnalysisTaskRewards("<j><i id='2' co='9999999999'/></j>")), "2x0 ");
}

TEST_F(TaskTextsTest, RowsAreTakenApartOnce) {
    const auto row = make<TaskInfo>();
    // The entry with id 0 is no condition and is skipped. Of the other one, Condition[1] is the
    // count, 6.
    row->strFinishCondition = "<j><i id='0' co='3'/><i id='7' co='6'/></j>";
    // The plus separates what is said on taking the quest from what is said on handing it in, and
    // the bar separates single lines: a and b, then c.
    row->strTalkContent = "a|b+c";
    // The same item twice is added up, 2 + 3 = 5. Item 41 isn't among the fixture's items, so
    // these sums don't depend on the item being known.
    row->strRewards = "<j><i id='41' co='2'/><i id='41' co='3'/></j>";
    row->extraReward = "<j><i id=";
    row->Init();
    ASSERT_EQ(row->_TaskTargrTypeInfoList.size(), 1);
    EXPECT_EQ(row->_TaskTargrTypeInfoList[0]->Condition[1].as<int>(), 6);
    EXPECT_EQ(row->m_RecivedTaskDialogueArray.size(), 2);
    EXPECT_EQ(row->m_SubmitTaskDialogueArray[0], "c");
    EXPECT_EQ(row->RewardsHash.get(41), 5);
    EXPECT_TRUE(row->extraRewardsHash.empty());
}

TEST_F(TaskTextsTest, RecordsForgetWhatTheyHaveRead) {
    const auto quest = make<msg::stQuestInfo>();
    quest->targetdis = "findnpc <a href='event:`312'>";
    quest->strReward = "<j><i id='1' co='2'/></j>";
    const auto event = quest->TargetEvent();
    // The second call has to return the same object: the text is read once and the result is kept.
    EXPECT_EQ(quest->TargetEvent(), event);
    EXPECT_EQ(rewards(quest->lstRewards()), "1x2 ");
    const auto other = make<msg::stQuestInfo>();
    other->targetdis = "findnpc <a href='event:`313'>";
    int offset = 0;
    // Reads the other record's bytes into this one, from offset 0. What was kept from the old
    // texts has to be dropped with them, or the target would still be npc 312 and the old reward
    // would remain.
    quest->InitValue(quest, offset, other->GetBytes());
    EXPECT_EQ(numbers(quest->TargetEvent()->npcList), "313,");
    EXPECT_TRUE(quest->lstRewards().empty());
}

TEST_F(TaskTextsTest, WordsSuitWhoeverIsMeant) {
    const auto texts = make<TaskUIHander>();
    // Pairs of sex and word are separated by commas. In "2,2:she:x" the first piece has no word
    // and is passed over, and what follows the second colon is ignored. Without a fitting pair the
    // result is empty.
    for (const auto& [format, words] : {std::pair("1:he,2:she", "she"), {"2,2:she:x", "she"}, {"1:he", ""}, {"", ""}})
        EXPECT_EQ(texts->GetSexValue(format, 2), words) << format;
}

TEST_F(TaskTextsTest, NearNpcsAndMapsComeFirst) {
    const auto maps = VyMapManager::Instance();
    maps->m_CurMapInfo = make<MapInfo>();
    maps->m_CurMapInfo->mapID = 5;
    replace<&GameDBConfig::GetNpcInfo>(Callback<Ref<VyGameData::NPCInfo>(u32)>([](u32 id) {
        const auto npc = make<VyGameData::NPCInfo>();
        // Each npc stands on the map with its own number, so one list can serve both as maps and
        // as npcs below.
        npc->mapID = id;
        return npc;
    }));
    const auto event = make<TaskEvent>();
    // The player is on map 5. The list 4, 5 gives 5 because it is near; 4, 6 has nothing near, so
    // its first entry is taken; an empty list gives 0.
    for (const auto& [list, expected] : {std::pair(List<u32>{4, 5}, 5u), {List<u32>{4, 6}, 4u}, {List<u32>(), 0u}}) {
        event->mapidList = list;
        EXPECT_EQ(event->GetTargetMapID(), expected);
        EXPECT_EQ(reader->GetNpcIdCurMap(list), expected);
    }
    // The map manager outlives the test, so the map must not stay behind in it.
    maps->m_CurMapInfo = nullptr;
}

TEST_F(TaskTextsTest, FinishedQuestsStartTheirFunction) {
    std::string log;
    replace<&VyUGUI::VyUGUIHelper::GetDialog>(Callback<void(std::string, VyUGUI::VyUGUIHelper::OnDialog, std::string)>(
        [&](const std::string& name, const VyUGUI::VyUGUIHelper::OnDialog&, const std::string& folder) {
            log += name + "/" + folder + " ";
        }));
    replace<&UGUICommFunc::MapTransferNPC>(
        Callback<void(u32, int, int, int, bool, bool, bool)>([&](u32 map, int x, int y, int npc, bool, bool, bool) {
            log += numbers(List<int>{int(map), x, y, npc}) + " ";
        }));
    // Agrees at once, so the flight with a countdown can be compared directly with the one
    // without.
    replace<&MsgDlg::ShowTimeTips>(Callback<void(MsgDlg::Action, MsgDlg::Action, int, MsgDlg::Tick)>(
        [](const MsgDlg::Action& yes, const MsgDlg::Action&, int, const MsgDlg::Tick&) { yes(); }));
    replace<&GameDBConfig::getTaskInfo>(Callback<Ref<TaskInfo>(u32)>([](u32 id) -> Ref<TaskInfo> {
        // Quests 1 to 3 form a chain, each naming the next, with start npcs 10, 20 and 30. Quest 4
        // is named by 3 but doesn't exist.
        if (id > 3) return nullptr;
        const auto quest = make<TaskInfo>();
        quest->nextTaskID = id + 1;
        quest->startNpc = 10 * id;
        return quest;
    }));
    replace<&GameDBConfig::GetNpcInfo>(Callback<Ref<VyGameData::NPCInfo>(u32)>([](u32) {
        const auto npc = make<VyGameData::NPCInfo>();
        npc->mapID = 1, npc->visitPosX = 2, npc->visitPosY = 3;
        return npc;
    }));
    const auto row = make<VyGameData::TaskTarget>();
    const auto run = [&](const std::string& function, u32 quest, const std::string& text = "") {
        // A new object for each call, so m_bStopAutoTask can't be left over from the function
        // before.
        const auto functions = make<TaskFuncDo>();
        row->questID = quest;
        row->questDescrib = text;
        functions->OnFuncDo(function, {Value(row)});
        return functions->m_bStopAutoTask;
    };
    // Names must match exactly, including their case, and OnFuncDo must not be able to call
    // itself. An unknown name does nothing and doesn't stop the automatic quests.
    for (const std::string unknown : {"", "emptyScript", "OnFuncDo", "OnTaskVisitNPC"}) EXPECT_FALSE(run(unknown, 1));
    EXPECT_TRUE(run("EmptyScript", 1));
    // The flight leads to the start npc of the quest after the next. From 2 that would be 4, which
    // is unknown, so nothing is logged, though the automatic quests are stopped. From 1 it is 3,
    // whose npc is 30.
    EXPECT_TRUE(run("OnTaskFinishFly", 2));  // its chain is too short
    EXPECT_EQ(log, "");
    run("OnTaskFinishFly", 1);
    run("OnTaskFinishCountDownFly", 1);
    // The part behind the plus is passed on as the folder. Without a plus the folder is empty.
    run("OnVisitOpenDialog", 1, "DialogShop+Main");
    run("OnVisitOpenDialog", 1, "DialogShop");
    EXPECT_EQ(log, "1,2,3,30, 1,2,3,30, DialogShop/Main DialogShop/ ");
}

}  // namespace
