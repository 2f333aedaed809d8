/*
 * Registers both request classes with Names; a new one joins this list.
 */
#include "client/classes.hpp"
#include "client/net/requests/quest_cmd_global.hpp"
#include "client/net/requests/quest_cmd_script.hpp"
#include "engine/core/names.hpp"

void addRequestClasses() { Names::add<ClientQuestCmdGlobal, ClientQuestCmdScript>(); }
