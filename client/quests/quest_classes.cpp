/*
 * Hands the quest types to the engine's Names registry in four groups, then passes two of them to
 * Content::allow as well. It has no state and only needs to be called.
 */
#include "client/classes.hpp"
#include "client/quests/auto_goto/auto_goto_base.hpp"
#include "client/quests/auto_goto/auto_goto_manager.hpp"
#include "client/quests/auto_goto/auto_state_ui.hpp"
#include "client/quests/auto_goto/auto_task_manager.hpp"
#include "client/quests/commands/arrive_commands.hpp"
#include "client/quests/commands/navigate_commands.hpp"
#include "client/quests/daily/daily_task_data.hpp"
#include "client/quests/runtime/data_task.hpp"
#include "client/quests/runtime/npc_task.hpp"
#include "client/quests/runtime/task_analysis.hpp"
#include "client/quests/runtime/task_auto_battle.hpp"
#include "client/quests/runtime/task_data_hander.hpp"
#include "client/quests/runtime/task_event.hpp"
#include "client/quests/runtime/task_func_do.hpp"
#include "client/quests/runtime/task_guide.hpp"
#include "client/quests/runtime/task_nav_hander.hpp"
#include "client/quests/runtime/task_state_hander.hpp"
#include "client/quests/runtime/task_ui_hander.hpp"
#include "client/quests/task_info.hpp"
#include "client/quests/task_main.hpp"
#include "engine/core/content.hpp"
#include "engine/core/names.hpp"

void addQuestClasses() {
    // Each name in these lists must be declared by a header above, so a new quest class takes an
    // include and an entry.
    Names::add<ActionParameter, AutoGotoType, DataTask, DialogParameter, EClientTaskType, NpcFilmTalk, NpcFunc, NpcTask,
               NpcVisit, SpecialTaskTypeChild, TaskAnalysis, TaskDataHander, TaskEvent, TaskFuncDo, TaskGuide,
               TaskImageAlertData, TaskInfo, TaskNavHander, TaskReward, TaskTargrType, TaskUIHander, VydailyTaskData,
               VyTaskMain>();
    // State is the enum that DialogState::state() returns; StateBase is the class DialogState
    // builds on.
    Names::add<AutoDesState, DialogState, HangUpState, NoneState, State, StateBase, TaskStateHander>();
    // Arrive and Navigate classes mostly stand in pairs, but DialogNavigate and ReviceNavigate
    // have no Arrive partner here. The spelling follows the classes, so ParalleArrive sits beside
    // ParallelNavigate.
    Names::add<ArriveCommand, ArriveCommandHander, CaiJiArrive, CaiJiNavigate, ChuMoArrive, ChuMoNavigate,
               DialogNavigate, ICommand, ItemUseArrive, ItemUseNavigate, KillMonsterArrive, KillMonsterNavigate,
               MiningArrive, MiningNavigate, NavCommand, NavCommandHander, NpcVisitArrive, NpcVisitNavigate,
               ParalleArrive, ParallelNavigate, RecycleArrive, RecycleNavigate, ReviceNavigate, SubmitTaskArrive,
               SubmitTaskNavigate, TaskChooseArrive, TaskChooseNavigate, TaskSpecialArrive, TaskSpecialNavigate>();
    Names::add<VyAutoGotoBase, VyAutoGotoManager, VyAutoMapGoto, VyAutoParam, VyAutoNavgationCtrl, VyAutoStateUICtrl,
               VyAutoStateUIManager, EmAutoState, VyAutoTaskManager, VyAutoUIGoto, VyMoveGoto, VyTaskAutoBattle>();

    // Both are also in the list just above; being added to Names doesn't enter a class here, so
    // the two calls are kept in step by hand.
    Content::allow<VyAutoNavgationCtrl, VyAutoStateUICtrl>();
}
