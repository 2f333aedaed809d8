// What goes on by itself once a quest's goal is reached: what lies around is picked up, then the player is led on.
#include "client/combat/auto_battle_manager.hpp"
#include "client/content/lua/lua_engine.hpp"
#include "client/data/config/game_const.hpp"
#include "client/data/config/game_db_config.hpp"
#include "client/flow/stages/scene_manager.hpp"
#include "client/foundation/data_subject_manager.hpp"
#include "client/foundation/frame_event.hpp"
#include "client/foundation/messenger.hpp"
#include "client/panels/guide/guide_manager.hpp"
#include "client/quests/auto_goto/auto_task_manager.hpp"
#include "client/quests/daily/daily_task_data.hpp"
#include "client/quests/quest_ids.hpp"
#include "client/quests/runtime/data_task.hpp"
#include "client/quests/task_main.hpp"
#include "client/ui/dialogs/dialog_message_tips.hpp"
#include "client/ui/dialogs/ugui_dialog_base.hpp"
#include "client/ui/dialogs/ugui_helper.hpp"
#include "client/ui/text/ugui_comm_func.hpp"
#include "client/world/actors/registry/actor_creater_manager.hpp"
#include "client/world/map/map_manager.hpp"

// Takes in progress on a quest and, once its goal is reached, leads the player on to hand it in.
// UpdateData changes the record and passes completed ones to DoOnQuestCompleted, which chooses a
// way by target and type: straight to the navigator, or through wait(), which polls on m_Timer
// until mineNext or collectThenHandOn goes further. Each delayed step first checks that the same
// record is still going on, so the record has to be changed in place for the chain to continue.
// There is one timer for all quests.
static void updated(const Value& about = {}) {
    VyDataSubjectManager::Instance()->Notify(VyBaseData::GetData<DataTask>(),
                                             static_cast<int>(DataTask::EChangeType::UpdateTask), about);
}
static void closeBattleGuide() { Messenger::Instance()->BroadCastEventMsg(MessageEventType::STR_CLOSETASKBATTLEGUIDE); }
static Ref<VyAutoBattleManager> battle() { return VyAutoBattleManager::Instance(); }
/// Reads a list from its text on first use.
static const List<std::string>& kept(List<std::string>& list, int id, char32_t separator) {
    // An empty list counts as not read yet, so a text that yields no parts is read again on each
    // call.
    if (list.empty()) list = textParts(id, separator);
    return list;
}

/// Only while this very record is going on: the player may have left meanwhile, or handed it in.
void TaskDataHander::later(float seconds, const Quest& quest, const Callback<void()>& action) {
    // The timer holds the hander weakly, so a pending step doesn't keep it alive. Callers pass
    // actions that capture a bare this, which is why self must be tested before action() runs. A
    // record that put() has replaced no longer equals the captured one, even with the same id, and
    // its step is dropped.
    FrameEvent::Instance()->EngineTimer(seconds, [self = Weak(this), quest, action] {
        if (self && self->FindDoingTask(quest->id) == quest) action();
    });
}

// ---- News of a quest ----

void TaskDataHander::UpdateData(const Ref<msg::stQuestDoing>& doing) {
    HOT(UpdateData, doing);
    const auto quest = FindTask(doing->id);
    if (!quest) return;
    // The existing record is altered rather than replaced, so the table, the navigator and the
    // timers that captured it go on sharing one object.
    quest->setTargetEvent(doing->m_TaskEvent());
    quest->setNState(doing->queststatus());
    updated(quest->id);
    if (doing->queststatus() == emTaskState::QUESTCOMPLETED) {
        if (quest->questType() == emTaskType::RUNRING) {
            ringCompleted(quest);
        } else {
            DoOnQuestCompleted(quest);
            offerFlight(quest);
        }
        Messenger::Instance()->BroadCastEventMsg(MessageEventType::STR_QUESTSTATE_UPDATE, emTaskState::QUESTCOMPLETED);
    }
    if (quest->questType() == emTaskType::SYSTEM) closeBattleGuide();
}
// A finished ring quest needs somebody to be handed to, so it gets a new target kind and, if its
// list has no NPC, ringNpc. This has to be done before DoOnQuestCompleted runs, which looks at the
// target first. That call comes 1 second later with isQuickChumo set, otherwise after 2.
void TaskDataHander::ringCompleted(const Quest& quest) {
    const auto daily = VyBaseData::GetData<VydailyTaskData>();
    daily->setChumoNPCState(NpcState::ONETASKCOMPLETE);
    updated();
    quest->TargetEvent()->m_enTarget = TaskTargrType::CHUMOTASK;
    if (quest->TargetEvent()->npcList.empty()) quest->TargetEvent()->npcList.add(ringNpc);
    later(daily->isQuickChumo ? 1 : 2, quest, [this, quest] { DoOnQuestCompleted(quest); });
}
void TaskDataHander::offerFlight(const Quest& quest) {
    const auto map = VyMapManager::Instance()->CurMapInfo();
    const auto row = GameDBConfig::Instance()->getTaskInfo(quest->id);
    // Both the quest and the present map must be listed. The null tests come first because the
    // later conditions read map->mapID.
    if (!map || !row || kept(m_wzadTaskIDList, 10265, '-').indexOf(std::to_string(quest->id)) < 0 ||
        kept(m_wzadMapIDList, 10266, ',').indexOf(std::to_string(map->mapID)) < 0)
        return;
    MsgDlg::ShowTimeTips(
        [self = Weak(this), quest, row] {
            if (!self || self->FindDoingTask(quest->id) != quest) return;  // handed in meanwhile
            if (const auto npc = GameDBConfig::Instance()->GetNpcInfo(row->endNpc))
                UGUICommFunc::MapTransferNPC(npc->mapID, npc->visitPosX, npc->visitPosY, static_cast<int>(npc->id),
                                             false, false, false);
        },
        {}, 3,
        [](const Ref<DialogMessageTips>& box, int left) {
            box->SetTipsDesc("任务完成，传送倒计时" + std::to_string(left));
        });
}

// ---- The way on ----

void TaskDataHander::DoOnQuestCompleted(const Quest& quest) {
    HOT(DoOnQuestCompleted, quest);
    const auto type = quest->questType();
    const auto navigator = VyTaskMain::Instance()->NavMain();
    // The order of the cases matters: a parallel target wins over the quest's type, and a LIFEEXP
    // quest goes on only if it is the configured one. Types that match no case end here without
    // any further step.
    if (quest->TargetEvent()->m_enTarget == TaskTargrType::PARALLEL) return navigator->BuffAutoHandTask(quest);
    if (type == emTaskType::RUNRING) return navigator->AutoHandTask(quest);
    if (type == emTaskType::LIFEEXP && quest->id == GameConst::_Instance()->m_wakuangQuestID) {
        battle()->Clear(true, false);
        completeTaskID = std::to_string(quest->id);
        ProcessNPCTarget(quest);
        return wait(quest, [this, quest] { mineNext(quest); });
    }
    if (type != emTaskType::SYSTEM && type != emTaskType::RANSYSTEM) return;
    // These two quests leave the fighting state as it is and set a flag for the auto task manager
    // instead.
    if (quest->id == 774 || quest->id == 769) VyAutoTaskManager::Instance()->isNeedProcessAutoTask = true;
    else battle()->Clear(false, false);
    completeTaskID = std::to_string(quest->id);
    ProcessNPCTarget(quest);
    wait(quest, [this, quest] { collectThenHandOn(quest); });
    VyLuaEngine::Instance()->CallLuaBridgeFunctionStruct("OnMsg", "DataTask_FinishTask", quest);
}
void TaskDataHander::ProcessNPCTarget(const Quest& quest) {
    HOT(ProcessNPCTarget, quest);
    for (const u32 id : quest->TargetEvent()->npcList) {
        const auto npc = VyActorCreaterManager::Instance()->GetNPCActorByBaseID(id);
        const auto data = npc && npc->object()->isActive() ? npc->GetActorData<VyNPCData>() : nullptr;
        if (!data) continue;
        data->npcState = NpcState::ONETASKCOMPLETE;
        npc->OnActorDataUpdate(SimpFeatureEventType::emSimpFeatureUpdate);
    }
}

/// Each 0.3 s, until somebody disposes of the timer.
void TaskDataHander::wait(const Quest& quest, const Callback<void()>& tick) {
    // The first tick comes after 0.3 s, not at once. Since m_Timer is shared, disposing of it ends
    // the waiting whichever quest began it. When the record has been handed in or replaced, the
    // tick itself disposes of the timer, as nothing else would stop an endless one.
    m_Timer->addEventListener([self = Weak(this), quest, tick](const Ref<Object>&, const Ref<VyEventArgs>&) {
        if (!self) return;
        if (self->FindDoingTask(quest->id) == quest) tick();
        else self->m_Timer->Dispose();
    });
    m_Timer->Start();
}
void TaskDataHander::AutoStateChanged(bool isOn) {
    HOT(AutoStateChanged, isOn);
    // This stops the polling only. A step already scheduled by later() isn't on m_Timer and still
    // runs if its quest is going on.
    if (!isOn) m_Timer->Dispose();
}
void TaskDataHander::mineNext(const Quest& quest) {
    // Disposing first makes this a single step, taken on the first tick. If the scene is changing
    // then, the quest isn't led on from here, as no further tick follows.
    m_Timer->Dispose();
    if (VySceneManager::Instance()->IsChanging()) return;
    battle()->SetAutoBattleState(false, false);
    later(0.5f, quest, [quest] {
        if (!VyGuideManager::Instance()->isbGuiding()) VyTaskMain::Instance()->NavMain()->AutoHandTask(quest);
    });
}

void TaskDataHander::collectThenHandOn(const Quest& quest) {
    // Called on each tick. While something lies around, fighting is kept switched on so that it
    // gets picked up, and the timer runs on. Quests 778 and 775 always take this branch, so their
    // waiting ends only from outside, for instance when the record goes or automatic fighting is
    // switched off.
    if (quest->id == 778 || quest->id == 775 || make<VyNormalAutoBattleBase>()->DoFindDropItem()) {
        if (!battle()->IsAutoBattleState()) battle()->SetAutoBattleState(true, false);
        return;
    }
    // Nothing is left to pick up: without this, every further tick would schedule another handOn.
    m_Timer->Dispose();
    if (VySceneManager::Instance()->IsChanging()) return;
    battle()->SetAutoBattleState(false, false);
    later(0.1f, quest, [this, quest] { handOn(quest); });
}

/// Whether a function that runs at the end of the quest before this one leads the player on.
static bool isLedByFunction(const TaskDataHander::Quest& quest) {
    const auto targets = GameDBConfig::Instance()->m_TaskTargetDic;
    const auto row = targets.get(quest->id), before = row ? targets.get(row->oldQuestID) : nullptr;
    if (!before || before->strFuncDo.empty()) return false;
    const auto names = [&](const char* function) { return row->strFuncDo.find(function) != std::string::npos; };
    return names("OnTaskVisitNPC") || names("OnTaskVisitDialog");
}
void TaskDataHander::handOn(const Quest& quest) {
    // The battle guide is closed even if one of the conditions below keeps the player from being
    // led on.
    if (quest->questType() == emTaskType::SYSTEM) closeBattleGuide();
    const auto guide = VyGuideManager::Instance();
    const auto map = VyMapManager::Instance()->CurMapInfo();
    // The test of map has to stand before textLists, which needs its id.
    if (isLedByFunction(quest) || guide->isbGuiding() || guide->specialIsGuilding || !map ||
        kept(_huishouTaskID, 10267, '+').indexOf(std::to_string(quest->id)) >= 0 || textLists(10237, '+', map->mapID))
        return;
    const auto dialogs = VyUGUI::VyUGUIHelper::Instance();
    if (dialogs->IsDialogVisible("DialogMainLineTaskNpc")) return;  // the player is there already, and may be choosing
    // An entry "A-B" gives name "A" and folder "B"; a plain "A" gives an empty folder. Only
    // dialogs that already exist, as an instance or as a tab, are asked for. _dialogName2 is
    // refilled for each entry and keeps the last one's parts afterwards.
    for (const std::string& entry : kept(_dialogName, 10258, '+')) {
        _dialogName2 = {};
        for (const std::string_view part : split(entry, '-')) _dialogName2.add(std::string(part));
        const std::string& name = _dialogName2[0];
        if (dialogs->ContainsInstance(name) || dialogs->ContainsInstanceTab(name))
            dialogs->GetDialog(
                name, [](const Ref<VyUGUI::VyUGUIDialogBase>&) {}, _dialogName2.size() > 1 ? _dialogName2[1] : "");
    }
    VyTaskMain::Instance()->NavMain()->AutoHandTask(quest);
}
