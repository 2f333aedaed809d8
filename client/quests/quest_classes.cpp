#include "client/classes.hpp"
#include "client/quests/auto_goto_base.hpp"
#include "client/quests/auto_goto_manager.hpp"
#include "client/quests/auto_task_manager.hpp"
#include "client/quests/daily_task_data.hpp"
#include "client/quests/data_task.hpp"
#include "client/quests/npc_task.hpp"
#include "client/quests/task_analysis.hpp"
#include "client/quests/task_auto_battle.hpp"
#include "client/quests/task_data_hander.hpp"
#include "client/quests/task_event.hpp"
#include "client/quests/task_func_do.hpp"
#include "client/quests/task_guide.hpp"
#include "client/quests/task_info.hpp"
#include "client/quests/task_main.hpp"
#include "client/quests/task_nav_hander.hpp"
#include "client/quests/task_state_hander.hpp"
#include "engine/core/names.hpp"

void addQuestClasses() {
    Names::add<ActionParameter, AutoGotoType, DataTask, DialogParameter, DialogState, NpcFilmTalk, NpcFunc, NpcTask,
               NpcVisit, SpecialTaskTypeChild, TaskAnalysis, TaskDataHander, TaskEvent, TaskFuncDo, TaskGuide, TaskInfo,
               TaskNavHander, TaskReward, TaskStateHander, TaskTargrType, VyAutoGotoBase, VyAutoGotoManager,
               VyAutoParam, VyAutoStateUIManager, VyAutoTaskManager, VyAutoUIGoto, VydailyTaskData, VyTaskAutoBattle, VyTaskMain>();
}
