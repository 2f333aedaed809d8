/*
 * Turns the server's quest messages into changes of the quest store, steps of the player's
 * navigation and calls to scripts. msgParse gives each payload to the answers table, which picks
 * the function. What must keep its order, such as new, updated and finished quests and dialogs,
 * goes through the action queue of VyTaskMain by inTurn(); the rest acts at once. News for the
 * marks over NPCs also wait while a map loads.
 */
#include "quest_cmd.hpp"
#include "client/content/lua/lua_engine.hpp"
#include "client/data/config/game_const.hpp"
#include "client/data/config/game_db_config.hpp"
#include "client/data/player/user_info.hpp"
#include "client/foundation/data_subject_manager.hpp"
#include "client/foundation/frame_event.hpp"
#include "client/foundation/messenger.hpp"
#include "client/net/engine/network_engine.hpp"
#include "client/net/handlers/map_news.hpp"
#include "client/net/requests/quest_cmd_script.hpp"
#include "client/net/socket/msg_process.hpp"
#include "client/panels/guide/guide_manager.hpp"
#include "client/quests/quest_ids.hpp"
#include "client/quests/runtime/data_task.hpp"
#include "client/quests/task_main.hpp"
#include "client/ui/dialogs/ugui_helper.hpp"
#include "client/world/actors/kinds/player_actor.hpp"
#include "client/world/actors/registry/actor_creater_manager.hpp"
#include "client/world/map/map_manager.hpp"

DESCRIBE(doClientQuestCmd) {}

namespace {

constexpr int ringQuestsToHandIn = 10202, questsThatGoOn = 10239;  // message texts
constexpr const char* ringDialog = "Dialogchumo";

Ref<VyTaskMain> quests() { return VyTaskMain::Instance(); }
void askServer(const std::string& text) { ClientQuestCmdScript::Instance()->SendQuestClientData(text); }
void tellTask(DataTask::EChangeType change, const Value& about = {}) {
    VyDataSubjectManager::Instance()->Notify(VyBaseData::GetData<DataTask>(), static_cast<int>(change), about);
}
void closeBattleGuide() { Messenger::Instance()->BroadCastEventMsg(MessageEventType::STR_CLOSETASKBATTLEGUIDE); }

/// Runs the messages' actions one after another, as they came.
void inTurn(const Callback<void()>& action) {
    // The callers capture by value, so an action may run after its handler has returned. Keep it
    // so: a captured reference to a handler's argument could dangle.
    quests()->Enqueue(action);
    quests()->DoNextAction();
}

// ---- The quests of the ring ----

void askForRing() {
    askServer("huanrenwu_dakaimianban()");
    askServer("huanrenwu_huoquhuanshu(control`4)");
}
void closeRingDialog() {
    const auto dialogs = VyUGUI::VyUGUIHelper::Instance();
    if (dialogs->GetDialogOfExsit(ringDialog)) dialogs->RemoveDialog(ringDialog);
}
void handInRing() {
    // Looks for a listed quest that is stored but no longer in progress. If there is one, the
    // ring's dialog is closed and the NPC isn't visited; otherwise the player is sent to the NPC.
    for (const auto& quest : quests()->Data()->GetTaskList(emTaskType::SYSTEM))
        if (textLists(ringQuestsToHandIn, ',', quest->id) && quest->nState() != emTaskState::QUESTDOING)
            return closeRingDialog();
    quests()->NavMain()->TapNpc(ringNpc);
}

// ---- New ones ----

/// Whether a function that runs at the end of the quest before this one leads the player on.
bool isLedByFunction(const msg::stQuestInfo& quest) {
    const auto tables = GameDBConfig::Instance();
    const auto row = tables->getTaskInfo(quest.id);
    // The way goes from the new quest to its row, to the id of the quest before, to that one's
    // target. If a link is missing, as for a quest without a known predecessor, the answer is
    // false.
    const auto before = row ? tables->m_TaskTargetDic.get(row->prevTaskID) : nullptr;
    if (!before) return false;
    // Searches within the text, so a name is also found when arguments or other calls stand around
    // it.
    const auto names = [&](const char* function) { return before->strFuncDo.find(function) != std::string::npos; };
    return names("OnTaskVisitNPC") || names("OnTaskVisitDialog");
}
/// The player is led there at once, unless busy, or somebody else leads.
void leadTo(const Ref<msg::stQuestInfo>& quest) {
    const auto target = quest->TargetEvent()->m_enTarget;
    const auto player = VyPlayerActor::Instance();
    // Quests that open a dialog or a choice don't lead anywhere, and a player who is missing or
    // not idle is left alone.
    if (target == TaskTargrType::OPENDIALOG || target == TaskTargrType::CHOOSEPANEL || !player ||
        !player->IsState(emStateType::emIdle))
        return;
    const bool isRing = quest->questType() == emTaskType::RUNRING;
    if (quests()->Func()->m_bStopAutoTask || VyGuideManager::Instance()->isbGuiding()) {
        // The stop holds for one quest only. An ordinary quest that finds the flag set clears it
        // and returns, so the next one leads the player again unless a guide is running. Ring
        // quests and the one with m_wakuangQuestID go on regardless.
        quests()->Func()->m_bStopAutoTask = false;
        if (!isRing && quest->id != GameConst::_Instance()->m_wakuangQuestID) return;
    }
    quests()->NavMain()->AutoHandTask(quest);
    Messenger::Instance()->BroadCastEventMsg(MessageEventType::STR_QUEST_CREATE, quest);
    if (quest->questType() == emTaskType::SYSTEM) closeBattleGuide();
}
void created(const Ref<msg::stQuestCreate>& message) {
    const auto quest = message->questInfo;
    inTurn([quest] {
        // Stored first, so that the quest is known before anything leads the player to it.
        quests()->Data()->AddNewTask(quest, true);
        // Returns before DoAction too, since the earlier quest's function already leads the player
        // on.
        if (isLedByFunction(*quest)) return;
        leadTo(quest);
        quests()->DoAction();
    });
    const auto level = levelNeeded(1);
    // Asks only when the needed level is known and reached and the store has no ring quest yet.
    if (level && UserInfo::Instance()->m_nLevel >= *level && !quests()->Data()->GetTask(emTaskType::RUNRING))
        askForRing();
}

// ---- Finished ones ----

void finished(const Ref<msg::stQuestFinish>& end) {
    const auto target = GameDBConfig::Instance()->m_TaskTargetDic.get(end->id);
    if (target && !target->strFuncDo.empty())  // the quest is over even when this function fails
        guarded("a quest's finish function", [&] { quests()->Func()->OnFuncDo(target->strFuncDo, {target}); });
    quests()->NavMain()->clearQuestInfo(end);
    // Fetched before the completion is queued, because the type is still needed below when the
    // quest may no longer count as being done.
    const auto quest = quests()->Data()->FindDoingTask(end->id);
    inTurn([id = end->id, status = end->queststatus] { quests()->Data()->OnTaskComplete(id, status); });
    // For a quest that wasn't being done, the completion is still queued, but no follow-up
    // happens.
    if (!quest) return;
    if (quest->questType() == emTaskType::SYSTEM) closeBattleGuide();
    // Lifts a stop that was set earlier, so leadTo() may lead the player to the next quest.
    if (textLists(questsThatGoOn, ',', end->id)) quests()->Func()->m_bStopAutoTask = false;
    if (quest->questType() == emTaskType::RUNRING) {
        askForRing();
        // The delay means that handInRing() judges the quest list as it stands then, not as it is
        // at this moment.
        FrameEvent::Instance()->EngineTimer(0.3f, [navigator = quests()->NavMain()] {
            if (navigator == quests()->NavMain()) handInRing();  // each character has its own: the player hasn't left
        });
    }
    const auto constants = GameConst::_Instance();
    if (end->id == constants->m_wakuangQuestID && UserInfo::Instance()->m_nLevel >= constants->m_level_4)
        askServer("wakuangnumget(wakuang-1)");
    if (!textLists(ringQuestsToHandIn, ',', end->id)) return;
    // Only status 1 leads to the NPC; with any other the ring's dialog is closed.
    if (end->queststatus == 1) quests()->NavMain()->TapNpc(ringNpc);
    else closeRingDialog();
}

// ---- All of them ----

/// A list may come in several parts.
bool isFirstPart() {
    static int listedOn = 0;  // the last connection on which the quests were listed
    const int connection = VyNetworkEngine::Instance()->connections;
    // On connection 1 the first call swaps 0 for 1 and returns true, and the next one finds 1 and
    // returns false. Asking changes the answer, so it must be called just once for each message.
    return std::exchange(listedOn, connection) != connection;
}
void takeAll(const Ref<msg::stQuestLogin>& all) {
    using enum emTaskType;
    const auto list = all->questinfos;
    // Asked before the check for an empty list, so an empty message also uses up the first part.
    const bool isFirst = isFirstPart();
    const auto store = quests()->Data();
    if (list.empty()) {
        if (isFirst && !store->GetTaskList().empty()) {  // are the known quests over, or still to come?
            // An empty first list doesn't clear the store; the server is asked about finished and
            // acceptable quests instead.
            store->GetCompleteTask();
            store->RequestAcceptableTask();  // those that come again
        }
        return tellTask(DataTask::EChangeType::UpdateTask);
    }
    // Only for the first part: if 1 and 2 came first and then 3, doing this again would throw out
    // 1 and 2.
    if (isFirst) store->keepOnly(list);
    for (const auto& quest : list) {
        const auto type = quest->questType();
        // Here the second argument is false, unlike in created(), where the quest is really new.
        // Types named in neither branch are skipped.
        if (type == SYSTEM || type == EVERYDAY) store->AddNewTask(quest, false);
        else if (type == RUNRING || type == LIFEEXP || type == CLAN || type == RANSYSTEM || type == BOSS)
            store->AddOrUpdateTask(quest);
    }
}

void mark(const Ref<msg::stQuestTips>& tips) {
    const auto npc = VyActorCreaterManager::Instance()->GetNPCActorByBaseID(tips->npcid);
    const auto data = npc && npc->object()->isActive() ? npc->GetActorData<VyNPCData>() : nullptr;
    // An NPC that isn't there, is inactive or has no data can't show its mark, so the state is
    // recorded with the manager instead.
    if (!data) return VyActorCreaterManager::Instance()->RecordNpcTaskState(tips);
    // Set before the update call, which is how the actor learns of the change.
    data->npcState = tips->npcshowstatus();
    npc->OnActorDataUpdate(SimpFeatureEventType::emSimpFeatureUpdate);
}

void describe(const Ref<msg::stQuestSendQuestInfo>& news) {
    using enum emTaskState;
    const auto store = quests()->Data();
    const auto quest = news->info;
    // Type 0 stores an acceptable quest and announces it in turn, and type 1 only reports a visit
    // to an NPC. Other values do nothing by themselves.
    if (news->btType == 0) {
        store->AddAcceptTask(quest);
        inTurn([id = quest->id] {
            tellTask(DataTask::EChangeType::UpdateTask, id);
            quests()->DoAction();
        });
    } else if (news->btType == 1) {
        tellTask(DataTask::EChangeType::NPCVisit, quest);
    }
    // Ring quests come this far whatever btType says and are also filed by their state: as
    // acceptable, in progress or complete.
    if (quest->questType() != emTaskType::RUNRING) return;
    switch (quest->nState()) {
        case QUESTNO:
        case QUESTDEFAULT: return store->AddAcceptTask(quest);
        case QUESTNEW:
        case QUESTDOING:
        case QUESTCOMPLETED: return store->AddOrUpdateTask(quest);
        case QUESTFINISH: return store->AddCompleteTask(quest);
        default: return;
    }
}

/// The text of a server's script: whether the player may come to a map, or something for the scripts here.
void hear(const Ref<msg::stQuestScriptData>& said) {
    const std::string text = RuduzuDedoVazire::Socket::MsgProcess::BytesToString(said->DataArr, nullptr);
    if (trimmed(text).empty()) return;
    // Only type 1 is read here; any other text goes to the scripts as it came, not trimmed.
    if (said->dwDataType != 1) return VyLuaEngine::Instance()->CallLuaBridgeFunction("OnMsgProcessing", text);
    // From "askchangemap`a,12" come the parts "askchangemap" and "a,12", and from the second "a"
    // and "12", so the map manager gets "a" and 12. Texts with another first word or too few
    // pieces are ignored.
    const auto parts = split(text, '`');
    if (parts.size() < 2 || parts[0] != "askchangemap") return;
    const auto question = split(parts[1], ',');
    if (question.size() < 2) return;
    u32 map = 0;
    parseText(question[1], map);
    VyMapManager::Instance()->PreLoadMapRes(std::string(question[0]), map);
}

// ---- What the store and the dialogs take as it is ----

void goOn(const Ref<msg::stQuestDoing>& doing) {
    // Queued like created() and finished(), so progress can't overtake the creation of its own
    // quest.
    inTurn([doing] { quests()->Data()->UpdateData(doing); });
}
void talk(const Ref<msg::stQuestDialog>& dialog) {
    inTurn([dialog] { quests()->StateHander()->GetDialogState()->StartDialog(dialog); });
}
// This one doesn't wait in the queue, and neither do the two below.
void giveUp(const Ref<msg::stQuestDelete>& gone) { quests()->Data()->removeDoingTask(gone); }
void offer(const Ref<msg::stQuestRefresh>& offered) { quests()->Data()->RefreshAcceptTask(offered->refreshinfos); }
void listFinished(const Ref<msg::stQuestClientGetByType>& list) {
    // An empty list is ignored and leaves the store untouched.
    if (!list->questinfos.empty()) quests()->Data()->GetCompleteTaskReturn(list->btType(), list->questinfos);
}

// Only mark() waits for the map, since it needs the NPC's actor. The others are heard even while a
// map loads.
const Answers answers = {on(created), on(goOn),    on(finished), on(talk),     on(giveUp),      on(takeAll),
                         on(offer),   onMap(mark), on(hear),     on(describe), on(listFinished)};

}  // namespace

void doClientQuestCmd::msgParse(const Bytes& payload) {
    HOT(msgParse, payload);
    answers.hear(payload);
}
