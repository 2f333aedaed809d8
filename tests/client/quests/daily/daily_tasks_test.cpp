// Quests that the client builds by itself, from rows of the task guide and the texts of the server's scripts.
#include "client/data/config/game_db_config.hpp"
#include "client/data/config/load_game_const_msg.hpp"
#include "client/data/player/user_info.hpp"
#include "client/quests/daily/daily_task_data.hpp"
#include "client/quests/task_main.hpp"
#include "client/world/map/map_manager.hpp"
#include "tests/support/character.hpp"
#include "tests/support/replace.hpp"
#include "tests/support/scene_test.hpp"

namespace {

class DailyTasksTest : public SceneTest {
protected:
    void SetUp() override {
        SceneTest::SetUp();
        // There is no server to ask, so the request does nothing.
        replace<&TaskDataHander::RequestAcceptableTask>(Callback<void()>([] {}));
        // Quests that are led on by themselves aren't walked but noted by id, for the check at the
        // end of the last test.
        replace<&TaskNavHander::AutoHandTask>(Callback<void(Ref<msg::stQuestInfo>)>(
            [this](const Ref<msg::stQuestInfo>& quest) { led += std::to_string(quest->id) + " "; }));
        // These texts tie the code to rows of the guide. A single number is the id of a row. In a
        // list, each pair gives a step and its row: '1-21=2-22' means row 21 for step 1 and row 22
        // for step 2.
        replace<&LoadGameConstMsg::GetGameConstText>(Callback<std::string(int)>([](int id) -> std::string {
            switch (id) {
                case 210002: return "1-21=2-22";  // rebirth
                case 210007: return "3";          // what must be done each day
                case 210009: return "4";
                case 210018: return "10";
                case 210021: return "20";
                case 210022: return "1-31=5-35";  // trial
                default: return "";
            }
        }));
        // Rows with a higher levelLimt, such as 51, must stay out of the list.
        UserInfo::Instance()->m_nLevel = 50;
        VyMapManager::Instance()->m_CurMapInfo = make<MapInfo>();
        VyMapManager::Instance()->m_CurMapInfo->mapID = 7;
    }
    void TearDown() override {
        // The tables are shared, so rows left here would become quests of other tests.
        tables->m_taskGuideDic.clear();
        characterLeaves();
        SceneTest::TearDown();
    }
    Ref<TaskGuide> row(int id, int type = 0, int opens = 0) {
        const auto made = make<TaskGuide>();
        made->taskID = id, made->taskType = type, made->openType = opens;
        // The NPC's id tells the row in the expected texts: 'at 904' belongs to row 4.
        made->NPCid = 900 + id;
        made->taskName = "1";
        // The two places are filled with the progress, so 2 of 5 reads '2/5'.
        made->taskTarget = "{0}/{1}";
        tables->m_taskGuideDic.set(id, made);
        // The table holds the same object, so a test can change the row after it has been added.
        return made;
    }
    /// What goes on: each quest's id, description, state if it is completed, and target.
    std::string going() const {
        std::string all;
        for (const auto& quest : VyTaskMain::Instance()->Data()->GetTaskList()) {
            const auto goal = quest->TargetEvent();
            all += std::to_string(quest->id) + " " + goal->m_strDescribe;
            // A completed quest stays in the list until it is taken out, and the mark tells it
            // from one in progress.
            if (quest->nState() == emTaskState::QUESTCOMPLETED) all += "!";
            for (const u32 npc : goal->npcList) all += " at " + std::to_string(npc);
            for (const u32 map : goal->mapidList)
                all += " on " + std::to_string(map) + ":" + std::to_string(goal->grid.xIndex);
            for (const auto& step : goal->dlgParamList) all += " press " + step->ctrlName;
            for (const int button : goal->choosePanelBtn) all += " choose " + std::to_string(button);
            if (!goal->specialTaskInfo.empty()) all += " open " + goal->specialTaskInfo;
            all += ", ";
        }
        return all;
    }
    const Ref<GameDBConfig> tables = GameDBConfig::Instance();
    // Made anew for each test instead of taken from the shared data, so no counts are left from
    // before.
    const Ref<VydailyTaskData> daily = make<VydailyTaskData>();
    std::string led;
};

TEST_F(DailyTasksTest, ActivitiesFollowTheirRows) {
    row(1, 1, 1)->progressIndex = 0;
    // Steps are separated by '+' and their parts by '-', the middle part being what is pressed.
    // 'broken' has no such part and is skipped, which leaves Buy and Use.
    row(2, 1, 2)->uiName = "Shop-Buy-Bag+broken+Bag-Use-";
    row(3, 1, 1)->taskTarget = "must";
    row(4, 1, 1)->progressIndex = 2;
    row(5, 1, 1)->levelLimt = 51;
    row(6, 1, 1)->progressIndex = 9;  // nobody sends so much
    // Each part becomes a button; 'x' is no number and becomes 0.
    row(7, 3, 3)->functionBtn = "4-x-6";
    tables->m_taskGuideDic[2]->taskTarget = "shop";
    tables->m_taskGuideDic[7]->taskTarget = "which";
    // Used as long as the server has sent no numbers, hence '0/8' in the first list.
    tables->m_taskGuideDic[1]->taskProgress = "0+8";
    daily->refreshDailyTask();  // nothing is left of the challenge, as far as anybody knows
    EXPECT_EQ(going(), "1 0/8 at 901, 2 shop press Buy press Use, 3 must at 903, ");
    // progressIndex is the place of a row's first number: row 1 takes places 0 and 1 (1/8), row 4
    // places 2 and 3 (2/5). Row 6 points to place 9, beyond the end, and never appears.
    daily->addDailyTask({"1", "8", "2", "5"});
    EXPECT_EQ(going(), "1 1/8 at 901, 2 shop press Buy press Use, 3 must at 903, 4 2/5 at 904, ");
    // Two of five are done: 5 - 2 = 3.
    EXPECT_EQ(daily->m_fubenTZLastCount, 3);
    daily->addDailyTask({"8", "8", "5", "5"});
    // Without numbers the last ones still count: rows 1 and 4 are finished and stay away.
    daily->addDailyTask();
    EXPECT_EQ(going(), "2 shop press Buy press Use, 3 must at 903, 7 which choose 4 choose 0 choose 6, ");
}

TEST_F(DailyTasksTest, WhatMustBeDoneIsAskedForWhileScriptsSaySo) {
    row(3, 1, 1)->taskTarget = "must";
    // Just this key is known. Updates change known keys and don't add others, as the check with
    // 102 shows.
    daily->m_meiribizuoDic.set("101", "0");
    for (const bool isUpdate : {false, true}) {
        // Something left to do brings the quest back, so both rounds start from the same list.
        daily->m_meiribizuolastCount = 2;
        daily->refreshDailyTask();
        EXPECT_EQ(going(), "3 must at 903, ");
        // Both texts end the quest, but only the update writes the new value '5' into the
        // dictionary.
        if (isUpdate) daily->UpdateDaliyMustTast("101+5");
        else daily->daliyMustTastShow("101+5+102+1");
        EXPECT_EQ(daily->m_meiribizuoDic.get("101"), isUpdate ? "5" : "0");
        EXPECT_EQ(going(), "");
        // A later refresh mustn't bring back what a script has ended.
        daily->refreshDailyTask();
        EXPECT_EQ(going(), "");
    }
    daily->UpdateDaliyMustTast("102+1");
    EXPECT_FALSE(daily->m_meiribizuoDic.has("102"));
}

TEST_F(DailyTasksTest, StepsTakeEachOthersPlace) {
    for (const int id : {10, 20, 21, 22, 31, 35, 110001}) row(id);
    tables->m_taskGuideDic[10]->taskTarget = "follow";
    tables->m_taskGuideDic[22]->uiName = "Boss-1-2";
    // Map, x and y: the expected '7:25' is the map and the x of this place.
    tables->m_taskGuideDic[31]->targetPosition = "7=25=30";
    const auto after = [&](const std::string& what, const std::string& text) {
        if (what == "account") daily->addGongzonghaoTask(text);
        else if (what == "strength") daily->qianghuaTask(text);
        else if (what == "rebirth") daily->refreshZSTask(text);
        else daily->refreshMRSLTask(text);
        return going();
    };
    // The rows run in order on the same data, so a quest stays until a later text replaces or ends
    // it. For rebirth, '1+0+2+9' is row 20 with 2/9, while '2+2+0+1' looks up step 2 and gives row
    // 22 with 0/1. Step 7 has no row, so its text just removes the step before. The short text '5'
    // changes nothing.
    const struct {
        const char *what, *text, *going;
    } cases[] = {
        {"account", "1", "10 follow, "},
        {"account", "0", ""},
        {"strength", "3+5", "110001 3/5 at 110901, "},
        {"strength", "5", "110001 3/5 at 110901, "},
        {"strength", "5+5", ""},
        {"rebirth", "1+0+2+9", "20 2/9 at 920, "},
        {"rebirth", "2+2+0+1", "20 2/9 at 920, 22 0/1 open Boss-1-2, "},
        {"rebirth", "2+1+1+1", "20 2/9 at 920, 21 1/1! at 921, "},
        {"rebirth", "2+7+1+1", "20 2/9 at 920, "},
        {"trial", "1+0+2+6", "20 2/9 at 920, 31 2/6 on 7:25, "},
        {"trial", "1+0+6+6", "20 2/9 at 920, 31 6/6! at 931, "},
        {"trial", "5+0+0+1", "20 2/9 at 920, 35 0/1 at 935, "},
        {"trial", "5+0+1+1", "20 2/9 at 920, "},
    };
    for (const auto& c : cases) EXPECT_EQ(after(c.what, c.text), c.going) << c.what << " " << c.text;
    // Over the whole table one quest is led on by itself, and just once, though its row 31 comes
    // up in two texts.
    EXPECT_EQ(led, "31 ");
}

}  // namespace
