// What the client does for each kind of quest, and behind its end.
#include "client/combat/auto_battle_manager.hpp"
#include "client/content/lua/lua_engine.hpp"
#include "client/data/config/game_const.hpp"
#include "client/data/config/game_db_config.hpp"
#include "client/data/player/package_controller.hpp"
#include "client/data/player/user_info.hpp"
#include "client/foundation/data_subjects.hpp"
#include "client/foundation/lua_observer.hpp"
#include "client/foundation/messenger.hpp"
#include "client/net/requests/quest_cmd_script.hpp"
#include "client/quests/auto_goto/auto_goto_manager.hpp"
#include "client/quests/daily/daily_task_data.hpp"
#include "client/quests/quest_ids.hpp"
#include "client/quests/runtime/data_task.hpp"
#include "client/quests/task_main.hpp"
#include "client/ui/dialogs/dialog_message_tips.hpp"
#include "client/ui/dialogs/tip_manager.hpp"
#include "client/ui/dialogs/ugui_helper.hpp"
#include "client/ui/text/ugui_comm_func.hpp"
#include "client/world/actors/kinds/player_actor.hpp"
#include "client/world/actors/registry/actor_creater_manager.hpp"
#include "client/world/map/map_manager.hpp"
#include "tests/support/character.hpp"
#include "tests/support/replace.hpp"
#include "tests/support/scene_test.hpp"

namespace {

using std::to_string;
using enum emTaskState;
using enum TaskTargrType;

/// Writes down what the rest of the game is asked for. Each NPC stands on map 5, and is visited from (its id, 1).
class QuestCommandsTest : public SceneTest {
protected:
    void SetUp() override {
        SceneTest::SetUp();
        // A fresh map for each test; standOn changes its id in place.
        VyMapManager::Instance()->m_CurMapInfo = make<MapInfo>();
        player->actorBindData = player->object()->add<VyActorBindData>();
        replace<&VyPlayerActor::Instance>(Callback<Ref<VyPlayerActor>()>([this] { return player; }));
        // Any id gives an NPC, and its place can be read from the log: NPC 30 is visited at
        // 5:30,1.
        replace<&GameDBConfig::GetNpcInfo>(Callback<Ref<VyGameData::NPCInfo>(u32)>([](u32 id) {
            const auto npc = make<VyGameData::NPCInfo>();
            npc->id = id, npc->mapID = 5, npc->visitPosX = static_cast<int>(id), npc->visitPosY = 1;
            return npc;
        }));
        replace<&PackageController::GetItemCountHash>(Callback<u32(u32)>([this](u32 id) { return bag.get(id); }));
        noteWays();
        noteDialogs();
        // One change can leave two entries: first 'change' with its code, or 'news' with the key
        // if the model is DataLua, then the text or number that came with it. Code 6 with the
        // number 3 reads 'change 6; 3'.
        observer->onDataChange = [this](const Value& model, int code, const Value& about) {
            const auto news = Ref<Object>(model.object()).as<DataLua>();
            note(news ? "news " + news->key : "change " + to_string(code));
            if (about.kind() == Value::Kind::Text) note(about.text());
            if (about.kind() == Value::Kind::Integer) note(to_string(about.as<int>()));
        };
        for (const VyDataType type : observed) VyDataSubjectManager::Instance()->AddOnChangedCallback(type, observer);
    }
    void TearDown() override {
        // The subjects outlive the test, and the observer's callback writes into this fixture.
        for (const VyDataType type : observed)
            VyDataSubjectManager::Instance()->RemoveOnChangedCallback(type, observer);
        // The shared daily data would carry these flags into the next test.
        daily->isQuickChumo = daily->isQuickWakuang = 0;
        characterLeaves();
        SceneTest::TearDown();
    }
    void noteWays() {
        const auto place = [](u32 map, int x, int y) {
            return to_string(map) + ":" + to_string(x) + "," + to_string(y);
        };
        // Flights are written down but not made, so the player stays on the same map unless a test
        // moves him. Code that checks again later finds him where he was.
        replace<&UGUICommFunc::MapTransfer>(Callback<void(u32, int, int, u32, bool, bool)>(
            [=, this](u32 map, int x, int y, u32 quest, bool, bool isForced) {
                note("fly " + place(map, x, y) + " for " + to_string(quest));
                EXPECT_TRUE(isForced);
            }));
        replace<&UGUICommFunc::MapTransferNPC>(Callback<void(u32, int, int, int)>(
            [=, this](u32 map, int x, int y, int npc) { note("fly " + place(map, x, y) + " to " + to_string(npc)); }));
        // Go is overloaded; the cast picks the one for a single target, as replace needs one exact
        // function.
        constexpr auto go =
            static_cast<bool (VyAutoGotoManager::*)(const Ref<VyAutoParam>&, const Callback<void()>&, bool)>(
                &VyAutoGotoManager::Go);
        // Says that the walk has begun but drops the callback for its end, so nothing that waits
        // for an arrival happens here.
        replace<go>(Callback<bool(Ref<VyAutoParam>)>([=, this](const Ref<VyAutoParam>& to) {
            note("walk " + place(to->targetMapID, to->grid.xIndex, to->grid.yIndex));
            return true;
        }));
        // The request for the actor is what counts as a tap. The empty answer means that no NPC is
        // there to be talked to.
        replace<&VyActorCreaterManager::GetNPCActorByBaseID>(Callback<Ref<VyActorBase>(u32)>([this](u32 id) {
            note("tap " + to_string(id));
            return Ref<VyActorBase>();
        }));
        constexpr auto fight =
            static_cast<void (VyAutoBattleManager::*)(emAutoBattleType)>(&VyAutoBattleManager::SetAutoBattleState);
        // The wanted state isn't taken in, so any call of this overload reads 'fight'.
        replace<fight>(Callback<void()>([this] { note("fight"); }));
        replace<&ClientQuestCmdScript::SendQuestClientData>(
            Callback<void(std::string)>([this](const std::string& text) { note("ask " + text); }));
    }
    void noteDialogs() {
        using VyUGUI::VyUGUIDialogBase, VyUGUI::VyUGUIHelper;
        // Folder and name are joined without a separator, so the folder brings its own slash. The
        // dialog is handed over at once, which puts whatever the caller does with it right behind
        // 'open' in the log.
        replace<&VyUGUIHelper::GetDialog>(Callback<void(std::string, VyUGUIHelper::OnDialog, std::string)>(
            [this](const std::string& name, const VyUGUIHelper::OnDialog& then, const std::string& folder) {
                note("open " + folder + name);
                then(make<SceneObject>(name)->add<VyUGUIDialogBase>());
            }));
        constexpr auto show = static_cast<void (VyUGUIDialogBase::*)(bool, bool)>(&VyUGUIDialogBase::ShowDlg);
        replace<show>(Callback<void(bool)>([this](bool isShown) { note(isShown ? "show" : "hide"); }));
        using Text = std::optional<std::string>;
        // The first two arguments are written even when they are absent, the third just when it is
        // given: 'OutsideOpen(Dialogkaifumian 9 0)' has three, 'OnMsg(yuanbaoxuanshangOpen_1 14)'
        // two.
        replace<&VyLuaEngine::CallLuaBridgeFunction>(Callback<void(std::string, Text, Text, Text)>(
            [this](const std::string& name, const Text& a, const Text& b, const Text& c) {
                note(name + "(" + a.value_or("") + " " + b.value_or("") + (c ? " " + *c : "") + ")");
            }));
    }
    void note(const std::string& what) { log += (log.empty() ? "" : "; ") + what; }
    // Reading the log empties it, so each expectation covers what happened since the last call.
    std::string done() { return std::exchange(log, ""); }
    static void standOn(u32 map) { VyMapManager::Instance()->m_CurMapInfo->mapID = map; }
    /// Its target lies at 3:10,20.
    static Ref<msg::stQuestInfo> quest(u32 id, emTaskType type, TaskTargrType target, emTaskState state) {
        const auto made = make<msg::stQuestInfo>();
        made->id = id;
        made->setQuestType(type);
        made->setNState(state);
        const auto goal = make<TaskEvent>();
        goal->m_enTarget = target;
        goal->mapidList.add(3);
        goal->npcList.add(44);
        goal->grid = {10, 20};
        made->setTargetEvent(goal);
        // The quest is handed over with its target already set. Later steps find it by its id, as
        // the arrival does with questCacheID.
        VyTaskMain::Instance()->Data()->RefreshDaliyTaskData(made, 1);
        return made;
    }
    // Starts the quest as an automatic walk would, then lets 60 frames pass, because some answers
    // come later than the call, such as a second flight or the fight behind a flight.
    std::string lead(const Ref<msg::stQuestInfo>& by) {
        VyTaskMain::Instance()->NavMain()->AutoHandTask(by);
        frames(60);
        return done();
    }

    const Ref<VyPlayerActor> player = make<SceneObject>("player")->add<VyPlayerActor>();
    const Ref<VydailyTaskData> daily = VyBaseData::GetData<VydailyTaskData>();
    const Ref<VyLuaObserver> observer = make<VyLuaObserver>();
    // DataLua has a type of its own, which is watched as well, so that news meant for the scripts
    // shows up beside the changes of quests.
    const VyDataType observed[2] = {VyDataType::emTask, VyBaseData::GetData<DataLua>()->dataType()};
    Dict<u32, u32> bag;
    std::string log;
};

// Each row sets up a place, a bag or the quick flags, and expects one chain of requests. On
// another map the player flies to a quest in progress, on the quest's map he walks or fights, and
// a completed quest leads to an NPC or back to its place.
TEST_F(QuestCommandsTest, TheRingAndTheMineLeadByStateAndPlace) {
    using enum emTaskType;
    // This text is the limit for the ore: with 29 pieces the mining goes on, with 30 nothing more
    // is asked for.
    replace<&LoadAllMessageXML::GetAllMessageText>(
        Callback<std::string(int)>([](int id) -> std::string { return id == 10238 ? "30" : ""; }));
    const u32 mine = GameConst::_Instance()->m_wakuangQuestID;
    const std::function<void()> usual = [] {}, there = [] { standOn(3); };
    // Both flags are set together, though each row is about one of them: the ring then goes to NPC
    // 312 at once, and the mine asks for nothing.
    const std::function<void()> quick = [&] { daily->isQuickChumo = daily->isQuickWakuang = 1; };
    const auto ore = [&](u32 count) { return [&, count] { bag.set(101, count); }; };
    // NPC 312 is visited from cell (312, 1). A player on exactly that cell taps him, while one on
    // (312, 2) is first sent to 5:312,1.
    const auto at = [&](GridIndex cell) { return [&, cell] { standOn(5), player->actorBindData->grid = cell; }; };
    const struct {
        u32 id;
        emTaskType type;
        TaskTargrType target;
        emTaskState state;
        std::function<void()> prepare;
        const char* expected;
    } cases[] = {
        {7, RUNRING, KILLMONSTER, QUESTDOING, usual, "fly 3:10,20 for 7; fly 3:10,20 for 7"},  // still not there
        {7, RUNRING, KILLMONSTER, QUESTDOING, there, "walk 3:10,20"},
        {7, RUNRING, KILLMONSTER, QUESTDOING, quick, "tap 312"},
        {7, RUNRING, CHUMOTASK, QUESTDOING, usual, "fly 3:10,20 for 7; fight"},
        {7, RUNRING, CHUMOTASK, QUESTCOMPLETED, at({312, 1}), "tap 312"},
        {7, RUNRING, CHUMOTASK, QUESTCOMPLETED, at({312, 2}), "fly 5:312,1 for 7"},
        {7, RUNRING, CHUMOTASK, QUESTFAIL, usual, ""},
        {mine, LIFEEXP, CAIJI, QUESTDOING, ore(29), "fly 3:10,20 for 12001; fight"},
        {mine, LIFEEXP, CAIJI, QUESTDOING, ore(30), ""},
        {mine, LIFEEXP, CAIJI, QUESTDOING, quick, ""},
        {mine, LIFEEXP, CAIJI, QUESTNEW, there, "fight"},
        {mine, LIFEEXP, CAIJI, QUESTCOMPLETED, usual, "walk 3:10,20"},
        {8, LIFEEXP, MINING, QUESTDOING, usual, "fly 3:10,20 for 0"},
        {8, LIFEEXP, MINING, QUESTCOMPLETED, usual, "walk 5:99,1"},
    };
    for (const auto& c : cases) {
        standOn(1);
        // Bag and flags would otherwise stay as the row before left them. They are reset before
        // prepare, which sets just what its row needs.
        bag.clear();
        daily->isQuickChumo = daily->isQuickWakuang = 0;
        c.prepare();
        // The printed number is the row's index in the table.
        EXPECT_EQ(lead(quest(c.id, c.type, c.target, c.state)), c.expected) << &c - cases;
    }
    for (const TaskTargrType target : {KILLMONSTER, CHUMOTASK, MINING}) {
        const auto nowhere = quest(7, RUNRING, target, QUESTDOING);
        // Without a map there is nowhere to go, and the three targets must then do nothing at all.
        nowhere->TargetEvent()->mapidList.clear();
        EXPECT_EQ(lead(nowhere), "");
    }
}

TEST_F(QuestCommandsTest, AnArrivalTapsTheNpcAndEntersItsState) {
    // The state doesn't follow from the request: three targets enter HANGUP but one of them
    // fights, and five tap the NPC but two of them enter DIALOG.
    const std::tuple<TaskTargrType, const char*, State> cases[] = {
        {KILLMONSTER, "fight", State::HANGUP},
        {MINING, "", State::HANGUP},
        {PARALLEL, "", State::HANGUP},
        {RECYCLE, "tap 44", State::DIALOG},
        {QUESTNORECIVED, "tap 44", State::DIALOG},
        {CHUMOTASK, "tap 44", State::NONE},
        {CHOOSEPANEL, "tap 44", State::NONE},
        {SPECIALTASK, "tap 44", State::NONE},
        {SUBMITTASK, "", State::NONE},
    };
    const auto quests = VyTaskMain::Instance();
    for (const auto& [target, expected, state] : cases) {
        SCOPED_TRACE(static_cast<int>(target));
        // A state left by the row before would hide that a target enters none.
        quests->StateHander()->Reset();
        // Just the id is kept for the arrival, which has to find the quest again by it. The tapped
        // NPC 44 comes from the quest's own npcList.
        quests->NavMain()->questCacheID = quest(7, emTaskType::CLAN, target, QUESTDOING)->id;
        quests->NavMain()->ExecuteOnArriveOfCache();
        EXPECT_EQ(done(), expected);
        EXPECT_EQ(quests->StateHander()->GetStateInstance()->GetState(), state);
    }
}

TEST_F(QuestCommandsTest, SpecialQuestsOpenTheirPages) {
    // Each item asks for level 40. With item 625 in the bag, level 40 leads to its use and level
    // 39 to the shop.
    replace<&GameDBConfig::GetItemBase>(Callback<Ref<ItemBase>()>([] {
        const auto row = make<ItemBase>();
        row->m_nNeedPlayerLv = 40;
        return row;
    }));
    bag.set(625, 1);
    // Opened through the helper first; the script function then gets the dialog's name and two
    // numbers.
    const char* shop = "open Chongzhi/DialogVIPMian; show; OutsideOpen(DialogVIPMian 2 2)";
    // The info text is split at '-'. Kind 1 needs a second part and kind 6 a third one: 'Bounty'
    // and 'Boss-1' are too short, so nothing opens for them.
    const struct {
        int kind;
        const char* info;
        int level;
        const char* expected;
    } cases[] = {
        {1, "Bounty-4", 1, "open Bounty; OnMsg(yuanbaoxuanshangOpen_1 14); show"},
        {1, "Bounty", 1, ""},
        {2, "", 40, "ask cangbaotu(wabaofunc,625)"},
        {2, "", 39, shop},
        {3, "", 1, "open Activity/Kaifu/Dialogkaifumian; OutsideOpen(Dialogkaifumian 9 0)"},
        {4, "", 1, "open Activity/RewardsHall/Dialogjianglidating; OutsideOpen(Dialogjianglidating 7 0)"},
        {5, "", 1, "open Activity/RewardsHall/Dialogjianglidating; OutsideOpen(Dialogjianglidating 8 0)"},
        {6, "Boss-1-2", 1, "open BossPanel/Boss; show; news SpecialTaskType_SPECIALTASK6; Boss-1-2"},
        {6, "Boss-1", 1, ""},
    };
    for (const auto& c : cases) {
        const auto special = quest(7, emTaskType::CLAN, SPECIALTASK, QUESTDOING);
        // The child type picks the page; the quest's own type and target are the same in all rows.
        special->TargetEvent()->m_specialTaskTypeChild = static_cast<SpecialTaskTypeChild>(c.kind);
        special->TargetEvent()->specialTaskInfo = c.info;
        UserInfo::Instance()->m_nLevel = c.level;
        EXPECT_EQ(lead(special), c.expected);
    }
}

// Calls the functions that a quest's row can name and checks what each asks for. The row gives
// them a quest id and a text, and it depends on the function which of the two is used.
TEST_F(QuestCommandsTest, ARowNamesWhatFollowsItsQuest) {
    replace<&GameDBConfig::getTaskInfo>(Callback<Ref<TaskInfo>(u32)>([](u32 id) -> Ref<TaskInfo> {
        const auto row = make<TaskInfo>();  // a chain that ends with quest 3
        // The rows form the chain 1, 2, 3, 4, but 4 has no row. A flight behind quest 1 goes to
        // NPC 30, the start of quest 3 (10 * 3), two links further on. From quest 2 the same two
        // links end at the missing row, so nothing happens.
        row->nextTaskID = id + 1, row->startNpc = 10 * id;
        return id <= 3 ? row : nullptr;
    }));
    replace<&DialogMessageTips::SetTipsDesc>(Callback<void(std::string)>([&](const std::string& text) { note(text); }));
    // The countdown is cut short: one tick with all its seconds, then its end. The text is
    // therefore logged before the flight and still shows the full 3.
    replace<&MsgDlg::ShowTimeTips>(Callback<void(MsgDlg::Action, MsgDlg::Action, int, MsgDlg::Tick)>(
        [](const MsgDlg::Action& over, const MsgDlg::Action&, int seconds, const MsgDlg::Tick& tick) {
            tick(make<SceneObject>("box")->add<DialogMessageTips>(), seconds);
            over();
        }));
    // Steps through dialogs are noted instead of pressed, since the dialogs named in the text
    // don't exist here.
    replace<&VyAutoUIGoto::DoGo>(Callback<void()>([&] { note("press"); }));
    const auto opening = make<GongNengKaiQiData>();
    // Filed under 1: the table expects this row for quest 1 and nothing for quest 2.
    GameDBConfig::Instance()->m_GongNengKaiQiDataDic.set(1, opening);
    const Messenger::CallbackLua hears = [&](const Value& row, const Value&, const Value&) {
        // Compares the objects themselves, so a copy of the row or another row wouldn't be noted.
        if (row.object() == opening.get()) note("its row");
    };
    // The callback is kept in a variable because the same one has to be given back for its
    // removal. It refers to locals of this test and so mustn't stay registered.
    Messenger::Instance()->AddEventListener(MessageEventType::DialogOpenFunction, hears);
    const struct {
        const char* function;
        u32 quest;
        const char *text, *expected;
    } cases[] = {
        {"OnTaskFinishFly", 1, "", "fly 5:30,1 to 30"},
        {"OnTaskFinishFly", 2, "", ""},
        {"OnTaskFinishCountDownFly", 1, "", "路途太远，传送倒计时3; fly 5:30,1 to 30"},
        {"OnTaskFinishCountDownFly", 2, "", ""},
        {"OnTaskVisitDialog", 1, R"([{"dlgName": "A", "ctrlName": "B", "targetDlgName": ""}])", "press"},
        {"OnTaskVisitNPC86", 1, "", "walk 5:86,1"},
        {"OnTaskVisitNPC102", 1, "", "walk 5:102,1"},
        {"OnTaskVisitNPC85", 1, "", "walk 5:85,1"},
        {"OnTaskVusutOpenMainCityButtomPanel", 1, "", "news OpenPlayerFunctionGroupPanelForLua"},
        {"OnVisitOpenDialog", 1, "Shop+Town/", "open Town/Shop; show"},
        {"OnVisitOpenDialog", 1, "Shop", "open Shop; show"},
        {"OnTaskFinishDo", 1, "", "open DialogOpenFunction; its row"},
        {"OnTaskFinishDo", 2, "", ""},
        {"zhanshenJuexing", 1, "", "open Dialogzhanshen; show"},
        {"shenyiJuexing", 1, "", "open DialogGOdWings; show"},
        {"ChongWuJueXing", 1, "", "open Dialogchongwujuexing; show"},
        {"EmptyScript", 1, "", ""},
    };
    const auto functions = VyTaskMain::Instance()->Func();
    const auto row = make<VyGameData::TaskTarget>();
    for (const auto& c : cases) {
        // One row serves all cases, so both fields are set anew each time.
        row->questID = c.quest, row->questDescrib = c.text;
        functions->OnFuncDo(c.function, {row});
        // Some functions queue a step instead of acting at once; it needs frames before it shows
        // in the log.
        frames(5);
        EXPECT_EQ(done(), c.expected) << c.function;
        // A known function stops the automatic quests even if it finds nothing to do, as for quest
        // 2 or EmptyScript. The flag is taken back here so that each case has to set it again.
        EXPECT_TRUE(std::exchange(functions->m_bStopAutoTask, false)) << c.function;
    }
    // Names are matched with their case, and a visit needs the NPC's number behind it. A name that
    // isn't known must leave the flag alone.
    for (const char* unknown : {"emptyscript", "OnTaskVisitNPC"}) functions->OnFuncDo(unknown, {row});
    EXPECT_FALSE(functions->m_bStopAutoTask);
    Messenger::Instance()->RemoveEventListener(MessageEventType::DialogOpenFunction, hears);
    GameDBConfig::Instance()->m_GongNengKaiQiDataDic.clear();
}

TEST_F(QuestCommandsTest, TheServersScriptsTellOfStarsAndCounts) {
    replace<&TipManager::ShowTip>(Callback<void(std::string)>([&](const std::string& tip) { note(tip); }));
    const auto news = VyBaseData::GetData<DataTask>();
    const auto starred = quest(7, emTaskType::RUNRING, KILLMONSTER, QUESTDOING);
    // For questxingji the text is a quest id and its stars. For huoquhuanshi it is a kind, then
    // used, total, bought and buyable counts; kind 1 is about tasks, kind 5 about rewards. Parts
    // that are no numbers must change nothing, so a broken text stands behind good ones.
    const char* cases[][3] = {
        {"questxingji", "7+3", "change 0; 7; 成功刷新任务星级"},
        {"questxingji", "7+4+", "change 0; 7; 成功刷新任务星级"},
        {"questxingji", "7+x", ""},
        {"dataquestxingji", "1=80+x=5+2=150=x", ""},
        {"huoquhuanshi", "1+1+7+2+6", ""},
        {"huoquhuanshi", "5+2+10+1+3", "change 4; 8"},
        {"huoquhuanshi", "5+0+0+0+0+x", ""},
    };
    for (const auto& [name, text, expected] : cases) {
        // The rows build on each other: the checks below the loop read what all of them together
        // have left.
        news->CmdGetLuaScriptEvent(name, text);
        EXPECT_EQ(done(), expected) << text;
    }
    // From '7+4+', where the last plus does no harm; '7+x' came later and was passed over.
    EXPECT_EQ(starred->btStar, 4);
    // The shares are sent as percents: '1=80' gives 0.8 and '2=150=x' gives 1.5. Star 3 wasn't
    // sent and keeps 1.0.
    for (const auto& [star, share] : {std::pair(1, 0.8f), {2, 1.5f}, {3, 1.0f}})
        EXPECT_FLOAT_EQ(news->StarRewardPercent(star), share);
    // From '1+1+7+2+6' come 7 - 1 = 6 tasks and 6 - 2 = 4 to buy. From '5+2+10+1+3' come 10 - 2 =
    // 8 rewards, 3 - 1 = 2 to buy, and 1 that has been bought.
    EXPECT_EQ(std::vector({news->leftCanGetTaskCount, news->leftCanBuyTaskCount, news->leftCanGetRewardCount,
                           news->leftCanBuyRewardCount, news->hasbuycount}),
              std::vector({6, 4, 8, 2, 1}));
    news->RequestTaskStar(emTaskType::RUNRING);
    EXPECT_EQ(done(), "ask quest_getstar(5)");
    news->ProcessNpcVisit(make<NpcVisit>());
    EXPECT_EQ(done(), "open DialogMainLineTaskNpc; show; change 5");
}

TEST_F(QuestCommandsTest, TheMinesQuestIsBuiltWhileThereIsSomethingLeft) {
    const auto news = VyBaseData::GetData<DataTask>();
    // The quest needs both something left and the '1' behind it. This call has nothing left, the
    // next one has the '0'; each still tells the new count under code 6.
    news->freshLastCount(0, 10, "1");
    news->freshLastCount(3, 10, "0");
    EXPECT_EQ(done(), "change 6; 0; change 6; 3");
    // The first call builds the quest, which adds 'change 1; 12001'. The second finds it there and
    // tells just the count.
    for (int i = 0; i < 2; ++i) news->freshLastCount(3, 10, "1");
    EXPECT_EQ(done(), "change 1; 12001; change 6; 3; change 6; 3");
    const auto mining = VyTaskMain::Instance()->Data()->GetClientTaskList(EClientTaskType::Sub)[0];
    // What is shown is the part already done: 3 of 10 are left, so 10 - 3 = 7.
    EXPECT_NE(mining->TargetEvent()->m_strDescribe.find("(7/10)"), std::string::npos);
    standOn(5);
    // The built quest leads to NPC 99, whose visiting cell is (99, 1) on map 5.
    EXPECT_EQ(lead(mining), "walk 5:99,1");
}

}  // namespace
