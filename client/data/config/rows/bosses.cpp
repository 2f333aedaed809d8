/*
 * Describes the row classes of the boss lists to the engine.
 */
#include "bosses.hpp"

DESCRIBE_ALL(BossData, BossInfoConfig, BossInfoMapOT, BossInfoOneTab, BossMapInfo, BossJifenData, JYBossData,
             PersonBossData, SGBossData, YBXSbossData)
