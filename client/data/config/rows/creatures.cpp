/*
 * Describes the monster, NPC, damage number and buff rows to the engine.
 */
#include "creatures.hpp"

DESCRIBE_ALL(VyGameData::MonsterInfo, VyGameData::NPCInfo, VyGameData::MonsterSpeak, NPCOpenDialog,
             VyGameData::StruckInfo, VyGameData::MagicBuffInfo, VyGameData::DrugBuffInfo)
