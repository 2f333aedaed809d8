#include "client/classes.hpp"
#include "client/protocol/messages/cmd_func.hpp"
#include "client/protocol/messages/game_values.hpp"
#include "client/protocol/messages/record.hpp"
#include "client/protocol/messages/result_codes.hpp"
#include "engine/core/names.hpp"

void addProtocolClasses() {
    Names::add<CMDFunc, ICMD, Record>();
    Names::add<emSexType, emJobType, eLifeState, emMoveType, EmHealthChangeType, emAbilityType, emTaskType, emTaskState,
               NpcState, emListType, AuctionSort, emConsignSellType, emConsignSortType, emSearchType,
               emPlayerActiveState, emGroupType, emGuildMemberPowerLvl, emGuildJob, GuildListType, emRankType,
               emItemErrorCode, emMailErrorCode, emFRIENDErrorCode, AuctionCenterError, emGroupErrorCode,
               emGuildErrorCode, emMinGuildErrorCode, CLOSETRADERET, BREAKTRADERET>();
}
