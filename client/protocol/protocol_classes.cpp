/*
 * Registers the protocol's types with Names, which happens only when addProtocolClasses is called.
 */
#include "client/classes.hpp"
#include "client/protocol/messages/cmd_func.hpp"
#include "client/protocol/messages/decoder_cmd_array.hpp"
#include "client/protocol/messages/game_values.hpp"
#include "client/protocol/messages/read_buffer.hpp"
#include "client/protocol/messages/record.hpp"
#include "client/protocol/messages/result_codes.hpp"
#include "client/protocol/messages/value_com_func.hpp"
#include "client/protocol/messages/xml_cmd_base.hpp"
#include "engine/core/names.hpp"

void addProtocolClasses() {
    // The types are template arguments, so each needs its declaration from one of the headers
    // above. The compiler doesn't notice a type that is left out: whoever adds one has to extend
    // these lists by hand.
    Names::add<CMDFunc, DecoderCmdArray, ICMD, ReadBuffer, Record, ValueComFunc, VyXmlCmdBase, XmlFieldInfo,
               XmlMsgParse>();
    Names::add<emSexType, emJobType, eLifeState, emMoveType, EmHealthChangeType, emAbilityType, emTaskType, emTaskState,
               NpcState, emListType, AuctionSort, emConsignSellType, emConsignSortType, emSearchType,
               emPlayerActiveState, emGroupType, emGuildMemberPowerLvl, emGuildJob, GuildListType, emRankType,
               emItemErrorCode, emMailErrorCode, emFRIENDErrorCode, AuctionCenterError, emGroupErrorCode,
               emGuildErrorCode, emMinGuildErrorCode, CLOSETRADERET, BREAKTRADERET>();
    Names::add<emPackageType, emPackageCellType, emEquipPosition, emNonpareilType, emPkModel, emMapObjType, emChatType,
               ViewEquipType, emLoginErrorCode, emCreatePlayerErrorCode, emPickType, AttackRetErrorCode>();
}
