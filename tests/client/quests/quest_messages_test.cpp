// What the server says of quests, as it arrives, and what becomes of it.
#include "client/content/lua/lua_engine.hpp"
#include "client/data/config/game_db_config.hpp"
#include "client/data/config/load_all_message_xml.hpp"
#include "client/net/engine/network_engine.hpp"
#include "client/net/handlers/quest_cmd.hpp"
#include "client/net/requests/quest_cmd_script.hpp"
#include "client/quests/task_main.hpp"
#include "client/ui/dialogs/msg_dlg.hpp"
#include "client/ui/dialogs/ugui_dialog_base.hpp"
#include "client/ui/dialogs/ugui_helper.hpp"
#include "client/ui/text/ugui_comm_func.hpp"
#include "client/world/actors/registry/actor_creater_manager.hpp"
#include "client/world/map/map_manager.hpp"
#include "engine/script/environment.hpp"
#include "tests/support/character.hpp"
#include "tests/support/replace.hpp"
#include "tests/support/scene_test.hpp"

namespace {

// Feeds server messages to the real handler and reads the effect from the quest store or from one
// log string. The functions through which the client would act outwards are replaced by callbacks
// that append to that log, so a test can check what happened, how often and in what order.
class QuestMessagesTest : public SceneTest {
protected:
    void SetUp() override {
        SceneTest::SetUp();
        // The callbacks end their entries with a space, and the expected strings contain it:
        // leading for quest 1 reads "led 1 ".
        replace<&TaskNavHander::AutoHandTask>(Callback<void(Ref<msg::stQuestInfo>)>(
            [this](const Ref<msg::stQuestInfo>& quest) { log += "led " + std::to_string(quest->id) + " "; }));
        // Swallowed without an entry, so a message that makes the client ask for offered quests
        // doesn't disturb the expected logs.
        replace<&TaskDataHander::RequestAcceptableTask>(Callback<void()>([] {}));
        replace<&TaskDataHander::GetCompleteTask>(Callback<void()>([this] { log += "which are over? "; }));
        replace<&VyMapManager::PreLoadMapRes>(Callback<void(std::string, u32)>(
            [this](const std::string& id, u32 map) { log += id + "->" + std::to_string(map) + " "; }));
        using Text = std::optional<std::string>;
        // Just the function's name and its first text are logged. A text that isn't given looks
        // like an empty one here.
        replace<&VyLuaEngine::CallLuaBridgeFunction>(Callback<void(std::string, Text, Text, Text, Text)>(
            [this](const std::string& name, const Text& text, const Text&, const Text&, const Text&) {
                log += name + "(" + text.value_or("") + ") ";
            }));
        // The first list after this number has changed replaces what the server sent before, and
        // further lists add to it. Raising it here makes a test's first list one of the replacing
        // kind, whatever an earlier test left in the singleton.
        ++VyNetworkEngine::Instance()->connections;
    }
    void TearDown() override {
        characterLeaves();
        SceneTest::TearDown();
    }
    // Makes a quest in progress. Where a test needs another state, it changes the record or sends
    // a message such as the one in complete().
    static Ref<msg::stQuestInfo> quest(u32 id, emTaskType type = emTaskType::SYSTEM) {
        const auto made = make<msg::stQuestInfo>();
        made->id = id;
        made->setQuestType(type);
        made->setNState(emTaskState::QUESTDOING);
        return made;
    }
    // The message is turned into bytes and parsed again, so the store's records are other objects
    // than those built by the test. Checks therefore look records up in the store.
    void receive(const Ref<ICMD>& message) { handler->msgParse(message->GetBytes()); }
    // An empty list of ids is sent too, as a message without quests, which the client treats in
    // its own way.
    void receiveAll(const std::vector<u32>& ids) {
        const auto all = make<msg::stQuestLogin>();
        for (const u32 id : ids) all->questinfos.add(quest(id));
        receive(all);
    }
    // Carries just the id and the new state, not the quest itself, so the quest has to be in the
    // store already.
    void complete(u32 id) {
        const auto doing = make<msg::stQuestDoing>();
        doing->id = id;
        doing->btQuestStatus = static_cast<u8>(emTaskState::QUESTCOMPLETED);
        receive(doing);
    }
    // Takes the log away as it returns it, so calls in a row don't see each other's entries.
    std::string hear(u32 type, const std::string& text) {
        const auto said = make<msg::stQuestScriptData>();
        said->dwDataType = type;
        said->DataArr = text;
        receive(said);
        return std::exchange(log, "");
    }
    // Keeps the order of the store's list, so comparing this string checks the order as well as
    // the ids.
    std::string going() const {
        std::string ids;
        for (const auto& each : VyTaskMain::Instance()->Data()->GetTaskList()) ids += std::to_string(each->id) + " ";
        return ids;
    }
    // Leaves queststatus at its default. A test that needs another value builds the message
    // itself.
    void finish(u32 id) {
        const auto end = make<msg::stQuestFinish>();
        end->id = id;
        receive(end);
    }
    const Ref<doClientQuestCmd> handler = make<doClientQuestCmd>();
    std::string log;
};

TEST_F(QuestMessagesTest, TheListAfterALostConnectionEndsWhatIsOver) {
    receiveAll({1, 2});
    receiveAll({3});                                            // another part of it
    // Put into the store directly. It was in no list from the server, so no such list may remove
    // it: it is still there after 1 and 3 have gone.
    VyTaskMain::Instance()->Data()->AddOrUpdateTask(quest(9));  // the client's own
    EXPECT_EQ(going(), "1 2 3 9 ");
    // A new connection with an empty list proves nothing about the old quests. They all stay, and
    // the client asks which of them are over.
    ++VyNetworkEngine::Instance()->connections;
    receiveAll({});
    EXPECT_EQ(going(), "1 2 3 9 ");
    EXPECT_EQ(log, "which are over? ");
    // This time the list has an entry, so it is believed: 1 and 3 aren't in it and go, while 2 and
    // the client's own 9 stay.
    ++VyNetworkEngine::Instance()->connections;
    receiveAll({2});
    EXPECT_EQ(going(), "2 9 ");

    const auto over = make<msg::stQuestClientGetByType>();  // what the client asks for when the list is empty
    over->questinfos.add(quest(2));
    receive(over);
    EXPECT_EQ(going(), "9 ");

    const auto all = make<msg::stQuestLogin>();
    // The connection is the same, so these three join quest 9 instead of replacing it. Quests 4
    // and 6 are then completed and 5 is left in progress.
    all->questinfos = {quest(4, emTaskType::EVERYDAY), quest(5, emTaskType::EVERYDAY), quest(6, emTaskType::RANSYSTEM)};
    receive(all);
    complete(4);
    complete(6);
    const auto offered = make<msg::stQuestRefresh>();  // what comes again is never over, but can be taken anew
    // All three are offered again. The completed 4 and 6 leave the list of current quests, but 5
    // is still being done and must not be lost through the offer, hence "9 5 ".
    offered->refreshinfos = all->questinfos;
    receive(offered);
    EXPECT_EQ(going(), "9 5 ");
}

TEST_F(QuestMessagesTest, AQuestThatComesAgainHasNothingOfTheLastTime) {
    const auto create = make<msg::stQuestCreate>();
    create->questInfo = quest(7);
    for (int i = 0; i < 3; ++i) {
        receive(create);
        // The flag starts as true, so flipping it gives false. Had the record of the last round
        // survived Clear(), its false would be flipped to true and the check would fail from the
        // second round on.
        VyTaskMain::Instance()->Data()->FindDoingTask(7)->showFinishEffect ^= true;  // as scripts do
        EXPECT_FALSE(VyTaskMain::Instance()->Data()->FindDoingTask(7)->showFinishEffect) << i;
        VyTaskMain::Instance()->Clear();
        frames(3);
    }
}

TEST_F(QuestMessagesTest, AFinishedQuestMovesOnAndLeadsNobodyAnyMore) {
    VyMapManager::Instance()->m_CurMapInfo = make<MapInfo>();
    receiveAll({1, 2});
    // Leading starts some frames after the completion, not within the message. The thirty frames
    // give it time to happen, and the log shows that it happened once.
    complete(1);
    frames(30);
    EXPECT_EQ(std::exchange(log, ""), "led 1 ");

    complete(2);
    // The delayed leading for quest 2 is still pending here. The next character has a quest with
    // the same id, so looking for the id alone would wrongly find one to lead for.
    VyTaskMain::Instance()->Clear();  // the player leaves at this moment
    receiveAll({2});                  // and another character has the same quest
    frames(60);
    EXPECT_EQ(log, "");

    // Thirty frames were enough for the leading above, so up to 39 frames between completion and
    // finish cover each moment before it, and some after it.
    for (int waited = 0; waited < 40; ++waited) {  // handed in between any two steps of the way there
        receiveAll({2});
        complete(2);
        frames(waited);
        // What was led before the finish is allowed and forgotten. From here on an entry is an
        // error.
        log.clear();
        finish(2);
        frames(60);
        EXPECT_EQ(log, "") << waited;
    }
    EXPECT_EQ(going(), "");
    // The finished quest is out of the list of current ones, yet the store still finds it by its
    // id.
    EXPECT_TRUE(VyTaskMain::Instance()->Data()->FindTask(2));
}

// The navigator holds a reference to a record, and messages bring new records for the same quest.
// The handler has to exchange the reference, or the navigator would go on with a record that the
// store no longer uses.
TEST_F(QuestMessagesTest, WhoIsLedForAQuestIsLedByItsNewestRecord) {
    const auto store = VyTaskMain::Instance()->Data();
    const auto navigator = VyTaskMain::Instance()->NavMain();
    // The quest starts among the offered ones, so FindTask() yields that record. The create
    // message then moves the quest to those in progress, where it gets a new one.
    store->AddAcceptTask(quest(1));
    navigator->m_stQuestInfo = store->FindTask(1);  // on the way to whoever gives it
    const auto created = make<msg::stQuestCreate>();
    created->questInfo = quest(1);
    receive(created);
    EXPECT_EQ(navigator->m_stQuestInfo, store->FindDoingTask(1));
    EXPECT_FALSE(store->GetFirstAcceptTask(emTaskType::SYSTEM));  // it isn't offered any more
    receiveAll({1});                                              // sent anew after the connection was lost
    EXPECT_EQ(navigator->m_stQuestInfo, store->FindDoingTask(1));

    // When the quest ends there is no newer record to change to, so the reference has to be
    // emptied. Giving the quest up, further down, must do the same.
    const auto end = make<msg::stQuestFinish>();
    end->id = 1;
    end->queststatus = 1;
    receive(end);
    EXPECT_FALSE(navigator->m_stQuestInfo);

    receiveAll({1});
    navigator->m_stQuestInfo = store->FindDoingTask(1);
    const auto givenUp = make<msg::stQuestDelete>();
    givenUp->id = 1;
    receive(givenUp);
    EXPECT_FALSE(navigator->m_stQuestInfo);
}

TEST_F(QuestMessagesTest, BehindAQuestThePlayerFliesOnUnlessItIsHandedInMeanwhile) {
    VyMapManager::Instance()->m_CurMapInfo = make<MapInfo>();
    replace<&LoadAllMessageXML::GetAllMessageText>(Callback<std::string(int)>([](int id) -> std::string {
        // Quest 2 is the one completed below, so its completion offers the flight.
        return id == 10265 ? "2" : id == 10266 ? "0" : "";  // the quests and maps with a flight
    }));
    replace<&GameDBConfig::getTaskInfo>(Callback<Ref<TaskInfo>(u32)>([](u32) { return make<TaskInfo>(); }));
    replace<&GameDBConfig::GetNpcInfo>(
        Callback<Ref<VyGameData::NPCInfo>(u32)>([](u32) { return make<VyGameData::NPCInfo>(); }));
    replace<&UGUICommFunc::MapTransferNPC>(Callback<void()>([this] { log += "flies"; }));
    MsgDlg::Action agree;
    // Keeps the answer instead of showing the question, so the test can agree later, after the
    // quest has been handed in. No frame runs before agree(), so the question has to come while
    // the completion is handled.
    replace<&MsgDlg::ShowTimeTips>(Callback<void(MsgDlg::Action)>([&](const MsgDlg::Action& yes) { agree = yes; }));
    for (const bool isHandedIn : {false, true}) {
        receiveAll({2});
        complete(2);
        // The question was asked while the flight still made sense. The answer therefore has to
        // look at the quest again when it is given.
        if (isHandedIn) finish(2);
        log.clear();
        agree();
        EXPECT_EQ(log, isHandedIn ? "" : "flies");
    }
}

TEST_F(QuestMessagesTest, BehindAQuestOfTheRingItsNpcIsVisitedUnlessThePlayerHasLeft) {
    replace<&ClientQuestCmdScript::SendQuestClientData>(Callback<void()>([] {}));
    // Logs the search and finds nobody, so the visit goes no further. The entry has no space at
    // its end: a second visit would read "NPC 312NPC 312".
    replace<&VyActorCreaterManager::GetNPCActorByBaseID>(Callback<Ref<VyActorBase>(u32)>([this](u32 id) {
        log += "NPC " + std::to_string(id);
        return Ref<VyActorBase>();
    }));
    // Finishes a quest of the ring, lets something happen before the delayed visit, then runs
    // thirty frames and hands over the log. The quest is put into the store each time, as
    // finishing removes it from the current ones.
    const auto after = [&](const std::function<void()>& meanwhile) {
        VyTaskMain::Instance()->Data()->AddOrUpdateTask(quest(7, emTaskType::RUNRING));
        finish(7);
        meanwhile();
        frames(30);
        return std::exchange(log, "");
    };
    const auto offered = make<msg::stQuestRefresh>();
    offered->refreshinfos.add(quest(7, emTaskType::RUNRING));
    EXPECT_EQ(after([] {}), "NPC 312");
    // The next quest of the ring arriving in between neither prevents the visit nor causes a
    // second one.
    EXPECT_EQ(after([&] { receive(offered); }), "NPC 312");
    EXPECT_EQ(after([] { VyTaskMain::Instance()->Clear(); }), "");

    // The last one leads on to the main quest: the ring's own dialog closes.
    using VyUGUI::VyUGUIDialogBase, VyUGUI::VyUGUIHelper;
    // Names quests 2 and 3. With 3 merely in progress the NPC is still visited; once 3 is
    // completed, the dialog is closed instead.
    replace<&LoadAllMessageXML::GetAllMessageText>(
        Callback<std::string(int)>([](int id) -> std::string { return id == 10202 ? "2,3" : ""; }));
    // Reports each dialog as open, so that there is one to close.
    replace<&VyUGUIHelper::GetDialogOfExsit>(
        Callback<Ref<VyUGUIDialogBase>()>([] { return make<SceneObject>("dialog")->add<VyUGUIDialogBase>(); }));
    replace<&VyUGUIHelper::RemoveDialog>(
        Callback<void(std::string)>([this](const std::string& name) { log += "close " + name; }));
    receiveAll({3});
    EXPECT_EQ(after([] {}), "NPC 312");
    // Changed in the record itself, without a message, so that the handling of a completion
    // doesn't add anything to the log.
    VyTaskMain::Instance()->Data()->FindTask(3)->setNState(emTaskState::QUESTCOMPLETED);
    EXPECT_EQ(after([] {}), "close Dialogchumo");
}

TEST_F(QuestMessagesTest, AQuestEndsThoughItsFinishFunctionFails) {
    const auto row = make<VyGameData::TaskTarget>();
    row->strFuncDo = "OnTaskVisitDialog";
    // The function expects JSON in this text, so it fails while the finish message is being
    // handled. Quest 1 has to leave the list all the same, and 2 has to stay.
    row->questDescrib = "no JSON";
    GameDBConfig::Instance()->m_TaskTargetDic.set(1, row);
    receiveAll({1, 2});
    finish(1);
    EXPECT_EQ(going(), "2 ");
    // The table belongs to a singleton and would keep the row for later tests. The checks above
    // are EXPECT, not ASSERT, so this line is reached even if one fails.
    GameDBConfig::Instance()->m_TaskTargetDic.clear();
}

TEST_F(QuestMessagesTest, ScriptsAskWhatIsOfferedAndWhatGoesOn) {
    const auto offered = make<msg::stQuestRefresh>();
    offered->refreshinfos.add(quest(7));
    receive(offered);
    const auto described = make<msg::stQuestSendQuestInfo>();
    described->info = quest(8, emTaskType::RUNRING);
    // In this state the described quest counts as offered, not as in progress.
    described->info->setNState(emTaskState::QUESTNO);
    // Sent twice on purpose: the second message has to replace the first record, as the script
    // expects a Count of 1.
    for (int i = 0; i < 2; ++i) receive(described);
    // Scripts index the list from 0 and get nil, not an empty list, for a type without offers. The
    // state has to be the same object whether it is read by name or through GetStateInstance().
    make<ScriptEnvironment>()->run(R"(
        local store, states = VyTaskMain.Instance.Data, VyTaskMain.Instance.StateHander
        assert(store:GetAcceptTask(emTaskType.SYSTEM)[0].id == 7)
        assert(store:GetAcceptTask(emTaskType.RUNRING).Count == 1)
        assert(store:GetAcceptTask(emTaskType.CLAN) == nil)
        assert(not states:IsAutoDes())
        states:SetState(states.AutoDesState)
        assert(states:IsAutoDes() and states:GetStateInstance() == states.AutoDesState))",
                                   "test");
}

TEST_F(QuestMessagesTest, ScriptsTextsAreQuestionsOrForTheScripts) {
    // Type 1 is a question to the client: the command stands before the backtick, its arguments
    // after it with a comma between them. Here they are the id "t7" and the map 1002.
    EXPECT_EQ(hear(1, "askchangemap`t7,1002"), "t7->1002 ");
    // A missing map, missing arguments, another command and an empty text are ignored without an
    // error.
    for (const std::string text : {"askchangemap`t7", "askchangemap", "other`t7,1002", ""})
        EXPECT_EQ(hear(1, text), "");
    // Type 0 goes to the scripts unchanged, with its outer blanks and its backtick. A text of
    // blanks alone isn't passed on.
    EXPECT_EQ(hear(0, " a`b "), "OnMsgProcessing( a`b ) ");
    EXPECT_EQ(hear(0, "  "), "");
}

}  // namespace
