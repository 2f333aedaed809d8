/*
 * Defines the class's empty description, including the types its declaration only names.
 */
#include "quest_cmd_global.hpp"
#include "client/data/player/item.hpp"
#include "client/protocol/messages/records/consignment.hpp"
#include "client/protocol/messages/records/shared.hpp"
#include "client/quests/runtime/npc_task.hpp"

DESCRIBE(ClientQuestCmdGlobal) {}
