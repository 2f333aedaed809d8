#include "client/classes.hpp"
#include "client/quests/npc_task.hpp"
#include "client/quests/task_guide.hpp"
#include "client/quests/task_info.hpp"
#include "engine/core/names.hpp"

void addQuestClasses() { Names::add<ActionParameter, NpcTask, TaskGuide, TaskInfo, TaskReward, TaskTargrType>(); }
