/*
 * Builds the class descriptions of the quest and activity tables.
 */
#include "tasks.hpp"

DESCRIBE_ALL(VyGameData::TaskTarget, DailyTask, DailyActivity, TimeActivity, RecycleActivity, BranchTaskData,
             BaozangItemData)
