/*
 * Sends the player's guild and mini guild actions to the servers. Each method copies its arguments
 * into one record from newRequest and passes it to CMDFunc::Send with false; none returns a
 * result, so callers learn nothing from the call itself. No state is kept between calls, and the
 * guild data held by the client is not touched. HOT_STATIC comes first in each method and takes
 * the method's name and its parameters in order, so a changed signature needs the same change
 * there.
 */
#include "client/net/requests/new_request.hpp"
#include "client/net/requests/quest_cmd_global.hpp"
#include "client/protocol/messages/records/guild.hpp"
#include "client/protocol/messages/records/guild_affairs.hpp"
#include "client/protocol/messages/records/guild_package.hpp"
#include "client/protocol/messages/records/mini_guild.hpp"

// The name and notice are not checked here, so an empty name is sent like any other. btOPType is
// passed on without being interpreted.
void ClientQuestCmdGlobal::stCreatGuild(u8 btOPType, const std::string& szGuildName, const std::string& szGuildNotice) {
    HOT_STATIC(stCreatGuild, btOPType, szGuildName, szGuildNotice);
    const auto request = newRequest<msg::stCreatGlobalGuild>();
    request->btOPType = btOPType;
    request->szGuildName = szGuildName;
    request->szGuildNotice = szGuildNotice;
    CMDFunc::Send(request, false);
}
// The page number goes out exactly as given, whereas ConsignChangePage takes one off before
// sending.
void ClientQuestCmdGlobal::stGetGuildList(u8 btType, u32 dwPageNum) {
    HOT_STATIC(stGetGuildList, btType, dwPageNum);
    const auto request = newRequest<msg::stGlobalGuildGetList>();
    request->btType = btType;
    request->dwPageNum = dwPageNum;
    CMDFunc::Send(request, false);
}
// The applicant's details all come from the caller; nothing is read from UserInfo, so they have to
// be up to date when this is called.
void ClientQuestCmdGlobal::stAskJionGuild(const std::string& szName, u8 btSex, u8 btJob, u32 dwLevel, u8 boOnline,
                                          const std::string& szGuildName) {
    HOT_STATIC(stAskJionGuild, szName, btSex, btJob, dwLevel, boOnline, szGuildName);
    const auto request = newRequest<msg::stGlobalGuildAskJoinGuild>();
    request->szName = szName;
    request->btSex = btSex;
    request->btJob = btJob;
    request->dwLevel = dwLevel;
    request->boOnline = boOnline;
    request->szGuildName = szGuildName;
    CMDFunc::Send(request, false);
}
// Three strings in a row are easy to swap without the compiler noticing: first the applicant, then
// the master, then the guild. boAllow and btErrorCode travel separately, and nothing here makes
// one agree with the other.
void ClientQuestCmdGlobal::stGuildMasterDealAskJion(const std::string& szJoinName, const std::string& szMasterName,
                                                    const std::string& szGuildName, u32 dwGuildId, u8 boAllow,
                                                    u8 btErrorCode) {
    HOT_STATIC(stGuildMasterDealAskJion, szJoinName, szMasterName, szGuildName, dwGuildId, boAllow, btErrorCode);
    const auto request = newRequest<msg::stGlobalGuildMasterRetAskJoin>();
    request->szJoinName = szJoinName;
    request->szMasterName = szMasterName;
    request->szGuildName = szGuildName;
    request->dwGuildId = dwGuildId;
    request->boAllow = boAllow;
    request->btErrorCode = btErrorCode;
    CMDFunc::Send(request, false);
}
void ClientQuestCmdGlobal::stGetCurGuildInfo(u8 btType, u32 dwGuildId) {
    HOT_STATIC(stGetCurGuildInfo, btType, dwGuildId);
    const auto request = newRequest<msg::stGlobalGuildCurGuildInfo>();
    request->btType = btType;
    request->dwGuildId = dwGuildId;
    CMDFunc::Send(request, false);
}
// The page comes before the type, the reverse of stGetGuildList. Integers convert silently, so
// mixing them up still compiles: (1, 2, 0) asks here for page 1 of type 2, while (1, 2) there
// means type 1, page 2.
void ClientQuestCmdGlobal::stGetGuildMember(u32 dwPageNum, u8 btType, u8 boShowOffLine) {
    HOT_STATIC(stGetGuildMember, dwPageNum, btType, boShowOffLine);
    const auto request = newRequest<msg::stGlobalGuildMemberList>();
    request->dwPageNum = dwPageNum;
    request->btType = btType;
    request->boShowOffLine = boShowOffLine;
    CMDFunc::Send(request, false);
}
// The member's name comes first and the new alias second; both are strings, so a swap would go
// unnoticed.
void ClientQuestCmdGlobal::stChangeGuildAliaName(u8 btType, const std::string& szName, const std::string& szAliaName) {
    HOT_STATIC(stChangeGuildAliaName, btType, szName, szAliaName);
    const auto request = newRequest<msg::stGlobalGuildChangeAliaName>();
    request->btType = btType;
    request->szName = szName;
    request->szAliaName = szAliaName;
    CMDFunc::Send(request, false);
}
// The level is sent unchanged, without a look at the player's own rank.
void ClientQuestCmdGlobal::stChangeGuildPowerLvl(const std::string& szName, u32 dwPowerLvl) {
    HOT_STATIC(stChangeGuildPowerLvl, szName, dwPowerLvl);
    const auto request = newRequest<msg::stGlobalGuildChangePowerLvl>();
    request->szName = szName;
    request->dwPowerLvl = dwPowerLvl;
    CMDFunc::Send(request, false);
}
// Names the application by the same szName and szGuildName fields that stAskJionGuild fills, not
// by an id.
void ClientQuestCmdGlobal::stCancelAskJionGuild(const std::string& szName, const std::string& szGuildName) {
    HOT_STATIC(stCancelAskJionGuild, szName, szGuildName);
    const auto request = newRequest<msg::stGlobalGuildCancelAskJoin>();
    request->szName = szName;
    request->szGuildName = szGuildName;
    CMDFunc::Send(request, false);
}
void ClientQuestCmdGlobal::stGetApplyGuildList() {
    HOT_STATIC(stGetApplyGuildList);
    // There is nothing to fill in, as the type of the record is the whole question; the other
    // requests without arguments work likewise.
    CMDFunc::Send(newRequest<msg::stGlobalGuildGetAskJoinList>(), false);
}
// All four values go out on every call, so a caller that wants to alter one must still supply the
// rest. The two levels are easily confused: (1, 30, text, 40) puts 30 in dwLevel and 40 in
// dwAutoJoinLvl.
void ClientQuestCmdGlobal::stChangeGuildNotice(u8 btType, u32 dwLevel, const std::string& szGuildNotice,
                                               u32 autoJoinLevel) {
    HOT_STATIC(stChangeGuildNotice, btType, dwLevel, szGuildNotice, autoJoinLevel);
    const auto request = newRequest<msg::stGlobalGuildChangeNotice>();
    request->btType = btType;
    request->dwLevel = dwLevel;
    request->szGuildNotice = szGuildNotice;
    request->dwAutoJoinLvl = autoJoinLevel;
    CMDFunc::Send(request, false);
}
// The one who leaves and the master are both given by name, in that order.
void ClientQuestCmdGlobal::stGuildMemberLeave(u8 btType, const std::string& szName, const std::string& szMasterName) {
    HOT_STATIC(stGuildMemberLeave, btType, szName, szMasterName);
    const auto request = newRequest<msg::stGlobalGuildMemberLeave>();
    request->btType = btType;
    request->szName = szName;
    request->szMasterName = szMasterName;
    CMDFunc::Send(request, false);
}
void ClientQuestCmdGlobal::stGetGuildAlia() {
    HOT_STATIC(stGetGuildAlia);
    CMDFunc::Send(newRequest<msg::stGlobalGuildGetAlia>(), false);
}
// The other guild is given by name, and btType goes along uninterpreted.
void ClientQuestCmdGlobal::stAddGulidDiplomacy(u8 btType, const std::string& szGuildName) {
    HOT_STATIC(stAddGulidDiplomacy, btType, szGuildName);
    const auto request = newRequest<msg::stGlobalGuildAddToDiplomacy>();
    request->btType = btType;
    request->szGuildName = szGuildName;
    CMDFunc::Send(request, false);
}
void ClientQuestCmdGlobal::stGetGulidDiplomacyList(u8 btType) {
    HOT_STATIC(stGetGulidDiplomacyList, btType);
    const auto request = newRequest<msg::stGlobalGuildGetDiplomacyList>();
    request->btType = btType;
    CMDFunc::Send(request, false);
}
// Takes the same pair as stAddGulidDiplomacy, so a change to how a guild is named there belongs
// here too.
void ClientQuestCmdGlobal::stDelGuildDiplomacy(u8 btType, const std::string& szGuildName) {
    HOT_STATIC(stDelGuildDiplomacy, btType, szGuildName);
    const auto request = newRequest<msg::stGlobalGuildDelToDiplomacy>();
    request->btType = btType;
    request->szGuildName = szGuildName;
    CMDFunc::Send(request, false);
}
// The whole list travels in one request; an empty list is sent as well rather than skipped.
void ClientQuestCmdGlobal::stSendGuildFightList(const List<u32>& guilds) {
    HOT_STATIC(stSendGuildFightList, guilds);
    const auto request = newRequest<msg::strGlobalGuildSendFightList>();
    request->guilds = guilds;
    CMDFunc::Send(request, false);
}
// The page is a signed int here, unlike the u32 page of the guild and member lists, and is sent as
// given.
void ClientQuestCmdGlobal::stGetGuildAskJionUser(int nPage) {
    HOT_STATIC(stGetGuildAskJionUser, nPage);
    const auto request = newRequest<msg::stGlobalGuildAskJoinGuildUser>();
    request->nPage = nPage;
    CMDFunc::Send(request, false);
}
void ClientQuestCmdGlobal::stGetGuildDiplomacyTypeNum() {
    HOT_STATIC(stGetGuildDiplomacyTypeNum);
    CMDFunc::Send(newRequest<msg::stGlobalGuildGetDiplomacyTypeNum>(), false);
}
void ClientQuestCmdGlobal::stChangeGuildExp(u8 btType, u8 dwGuild, u8 dwAdd, const std::string& szEvent) {
    HOT_STATIC(stChangeGuildExp, btType, dwGuild, dwAdd, szEvent);
    const auto request = newRequest<msg::stGlobalGuildChangeExp>();
    request->btType = btType;
    request->dwGuild = dwGuild;
    request->dwAdd = dwAdd;
    request->szEvent = szEvent;
    CMDFunc::Send(request, false);
}
// The day's value comes first. Both are u32, so reversed arguments would compile.
void ClientQuestCmdGlobal::stChangeGuildDediction(u32 dwDayGuildDedication, u32 dwGuildDedication) {
    HOT_STATIC(stChangeGuildDediction, dwDayGuildDedication, dwGuildDedication);
    const auto request = newRequest<msg::stGlobalGuildDediction>();
    request->dwDayGuildDedication = dwDayGuildDedication;
    request->dwGuildDedication = dwGuildDedication;
    CMDFunc::Send(request, false);
}
// dwAdd is unsigned and cannot express a decrease: passing -1 would send 4294967295.
void ClientQuestCmdGlobal::stChangeGuildFlag(u32 dwGuildId, u32 dwAdd) {
    HOT_STATIC(stChangeGuildFlag, dwGuildId, dwAdd);
    const auto request = newRequest<msg::stGlobalGuildChangeFlag>();
    request->dwGuildId = dwGuildId;
    request->dwAdd = dwAdd;
    CMDFunc::Send(request, false);
}
// As in stChangeGuildFlag, the amount is unsigned; btType is added in front of the guild id.
void ClientQuestCmdGlobal::stChangeGuildKillBoss(u8 btType, u32 dwGuildId, u32 dwAdd) {
    HOT_STATIC(stChangeGuildKillBoss, btType, dwGuildId, dwAdd);
    const auto request = newRequest<msg::stGlobalGuildChangeWeekBoss>();
    request->btType = btType;
    request->dwGuildId = dwGuildId;
    request->dwAdd = dwAdd;
    CMDFunc::Send(request, false);
}
void ClientQuestCmdGlobal::stGetGuildSelfInfo() {
    HOT_STATIC(stGetGuildSelfInfo);
    CMDFunc::Send(newRequest<msg::stGlobalGuildSelfInfo>(), false);
}
// The player's id is taken from the caller, not from UserInfo. nAdd is signed, unlike the amounts
// in the two methods above that also take a guild id.
void ClientQuestCmdGlobal::GlobalGuildLevelUp(i64 i64Onlyid, u32 dwGuildId, int nAdd) {
    HOT_STATIC(GlobalGuildLevelUp, i64Onlyid, dwGuildId, nAdd);
    const auto request = newRequest<msg::stGlobalGuildLevelUp>();
    request->i64Onlyid = i64Onlyid;
    request->dwGuildId = dwGuildId;
    request->nAdd = nAdd;
    CMDFunc::Send(request, false);
}
// Opens the vote that stGuildVoteBanMaster then takes part in; the description is sent even when
// empty.
void ClientQuestCmdGlobal::stGuildBanMaster(u8 btType, const std::string& szDesc) {
    HOT_STATIC(stGuildBanMaster, btType, szDesc);
    const auto request = newRequest<msg::stGlobalGuildBeginBanMaster>();
    request->btType = btType;
    request->szDesc = szDesc;
    CMDFunc::Send(request, false);
}
void ClientQuestCmdGlobal::stGuildVoteBanMaster(u8 btVote) {
    HOT_STATIC(stGuildVoteBanMaster, btVote);
    const auto request = newRequest<msg::stGlobalGuildVoteBanMaster>();
    // Only the vote itself is sent. The request names neither the voter nor the motion.
    request->btVote = btVote;
    CMDFunc::Send(request, false);
}
// The caller supplies an error number along with the name, and both are passed on without a check.
void ClientQuestCmdGlobal::stGuildInviteInter(int nError, const std::string& szName) {
    HOT_STATIC(stGuildInviteInter, nError, szName);
    const auto request = newRequest<msg::stGlobalGuildInviteInter>();
    request->nError = nError;
    request->szName = szName;
    CMDFunc::Send(request, false);
}
// Answers an invitation. The first argument fills szName although it is called username here.
void ClientQuestCmdGlobal::stGlobalGuildInviteInterRet(const std::string& username, const std::string& szGuildName,
                                                       bool boAgree) {
    HOT_STATIC(stGlobalGuildInviteInterRet, username, szGuildName, boAgree);
    // The msg:: prefix is required: inside this method the plain name would find the method of the
    // same name, not the record. The same holds for other methods named after their record.
    const auto request = newRequest<msg::stGlobalGuildInviteInterRet>();
    request->szName = username;
    request->szGuildName = szGuildName;
    // The bool is stored as a number, 1 for agreement and 0 for refusal.
    request->btAgree = boAgree;
    CMDFunc::Send(request, false);
}
// The guild id is an argument, so the request is not tied to the player's own guild.
void ClientQuestCmdGlobal::stGlobalGuildEventView(u32 guildID) {
    HOT_STATIC(stGlobalGuildEventView, guildID);
    const auto request = newRequest<msg::stGlobalGuildEventView>();
    request->dwGuildId = guildID;
    CMDFunc::Send(request, false);
}
// Needs both ids: which item is given and which store receives it. The item is named by its id
// alone, so no location is sent.
void ClientQuestCmdGlobal::stDonateEquip(i64 i64ItemId, u32 dwStoreId) {
    HOT_STATIC(stDonateEquip, i64ItemId, dwStoreId);
    const auto request = newRequest<msg::stBeginDonateEquip>();
    request->i64ItemId = i64ItemId;
    request->dwStoreId = dwStoreId;
    CMDFunc::Send(request, false);
}
// Uses the same kind of store id as stDonateEquip.
void ClientQuestCmdGlobal::stViewGuildPackage(u32 dwStoreId) {
    HOT_STATIC(stViewGuildPackage, dwStoreId);
    const auto request = newRequest<msg::stViewGuildPackage>();
    request->dwStoreId = dwStoreId;
    CMDFunc::Send(request, false);
}
// Sends only the item's id; unlike donating, it names no store.
void ClientQuestCmdGlobal::stWantGetGuildPackageItem(i64 i64ItemId) {
    HOT_STATIC(stWantGetGuildPackageItem, i64ItemId);
    const auto request = newRequest<msg::stWantGetGuildPackageItem>();
    request->i64ItemId = i64ItemId;
    CMDFunc::Send(request, false);
}
// Carries the item's full record where stWantGetGuildPackageItem needs just an id, so the caller
// must already hold that record.
void ClientQuestCmdGlobal::stWantGetGuildPackageItemToPlayer(const Ref<msg::stItem>& item) {
    HOT_STATIC(stWantGetGuildPackageItemToPlayer, item);
    const auto request = newRequest<msg::stWantGetGuildPackageItemToPlayer>();
    request->item = item;
    CMDFunc::Send(request, false);
}
// Sends the item id alone; whether the player is the master is not tested here.
void ClientQuestCmdGlobal::stGuidMasterDestroyItem(i64 i64ItemId) {
    HOT_STATIC(stGuidMasterDestroyItem, i64ItemId);
    const auto request = newRequest<msg::stGuidMasterDestroyItem>();
    request->i64ItemId = i64ItemId;
    CMDFunc::Send(request, false);
}
void ClientQuestCmdGlobal::stGuildDonateItemLog() {
    HOT_STATIC(stGuildDonateItemLog);
    CMDFunc::Send(newRequest<msg::stGuildDonateItemLog>(), false);
}
// szLuaFunc is only text in the record and is not called here. The amount is signed and sent
// without a range check.
void ClientQuestCmdGlobal::stGuildAddGold(int nAddGold, const std::string& szLuaFunc) {
    HOT_STATIC(stGuildAddGold, nAddGold, szLuaFunc);
    const auto request = newRequest<msg::stGuildAddGold>();
    request->nAddGold = nAddGold;
    request->szLuaFunc = szLuaFunc;
    CMDFunc::Send(request, false);
}
// The counterpart of stCreatGuild with its own record type; it has no notice to send.
void ClientQuestCmdGlobal::CreatMinGlobalGuild(u8 opType, const std::string& guildName) {
    HOT_STATIC(CreatMinGlobalGuild, opType, guildName);
    const auto request = newRequest<msg::stCreatMinGlobalGuild>();
    request->btOPType = opType;
    request->szGuildName = guildName;
    CMDFunc::Send(request, false);
}
void ClientQuestCmdGlobal::GlobalMinGuildGetAskJoinList() {
    HOT_STATIC(GlobalMinGuildGetAskJoinList);
    CMDFunc::Send(newRequest<msg::stGlobalMinGuildGetAskJoinList>(), false);
}
// Needs only the invited player's name, with no error number as in stGuildInviteInter.
void ClientQuestCmdGlobal::GlobalMinGuildInviteInter(const std::string& UserName) {
    HOT_STATIC(GlobalMinGuildInviteInter, UserName);
    const auto request = newRequest<msg::stGlobalMinGuildInviteInter>();
    request->szName = UserName;
    CMDFunc::Send(request, false);
}
void ClientQuestCmdGlobal::GlobalMinGuildInviteInterRet(const std::string& Name, const std::string& TeameName,
                                                        bool bAgree) {
    HOT_STATIC(GlobalMinGuildInviteInterRet, Name, TeameName, bAgree);
    // An answer without both names is dropped silently, before a record is made.
    // stGlobalGuildInviteInterRet has no such test and sends empty names too.
    if (Name.empty() || TeameName.empty()) return;
    const auto request = newRequest<msg::stGlobalMinGuildInviteInterRet>();
    request->btAgree = bAgree;
    request->szName = Name;
    request->szGuildName = TeameName;
    CMDFunc::Send(request, false);
}
// One request covers both directions: true reports ready, false takes it back.
void ClientQuestCmdGlobal::GlobalMinGuildReady(bool bReady) {
    HOT_STATIC(GlobalMinGuildReady, bReady);
    const auto request = newRequest<msg::stGlobalMinGuildReady>();
    request->isready = bReady;
    CMDFunc::Send(request, false);
}
