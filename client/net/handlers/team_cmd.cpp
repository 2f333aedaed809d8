/*
 * Keeps the player's group id and leader flag in UserInfo in step with the servers' team replies,
 * and shows tips for some of them. msgParse gives the bytes to the answers table, which holds the
 * handlers above it and a list of records that need no work here.
 */
#include "team_cmd.hpp"
#include "client/data/player/user_info.hpp"
#include "client/net/handlers/answers.hpp"
#include "client/net/requests/quest_cmd_global.hpp"
#include "client/protocol/messages/records/team.hpp"
#include "client/protocol/messages/result_codes.hpp"
#include "client/ui/dialogs/tip_manager.hpp"
#include "client/ui/text/ugui_comm_func.hpp"

DESCRIBE(doClientTeamCmd) {}

namespace {

// Looked up on each call, so building the answers table at program start does not touch the
// UserInfo singleton.
UserInfo& user() { return *UserInfo::Instance(); }
void tip(const std::string& text) { TipManager::Instance()->ShowTip(text); }

// What an answer changes; the scripts hear of each one.
void created(const Ref<msg::stGlobalCreateGroupRet>& reply) {
    // A failed creation leaves the current group id and leader flag as they were.
    if (reply->btErrorCode != 0) return;
    user().m_nGroupID = reply->dwGroupId;
    user().m_btGroupMaster = true;
}
void left(const Ref<msg::stGlobalLeaveGroupRet>& reply) {
    // Replies about other members are ignored: if user 7 leaves and we are user 9, our group id
    // stays.
    if (reply->btErrorCode == 0 && reply->i64LeaveOnlyId == user().m_dwUserOnlyId) user().m_nGroupID = 0;
}
void kickedOut(const Ref<msg::stGlobalMasterKickOutRet>& reply) {
    // An error is shown whoever the target was; without one, only the removed player sees a tip.
    if (reply->btErrorCode != 0) tip(textOf(static_cast<emGroupErrorCode>(reply->btErrorCode)));
    else if (reply->i64KickOutOnlyId == user().m_dwUserOnlyId) tip("您已被请离队伍");
}
void accepted(const Ref<msg::stGlobalAskForJoinGroupRet>& reply) {
    if (reply->boAllow == 1 && reply->btErrorCode == 0) user().m_nGroupID = reply->dwGroupId;
}
void joined(const Ref<msg::stGlobalInviteJoinGroupRet>& reply) {
    // Refusal is tested first, whatever the error code says. The name test then skips the inviter,
    // who already leads the group, so only the invited player takes over the id.
    if (reply->boAllow == 0) {
        tip("对方拒绝了您的组队邀请");
    } else if (reply->szMasterName != user().m_strName && reply->boAllow == 1 && reply->btErrorCode == 0) {
        user().m_nGroupID = reply->dwGroupId;
        tip(formatText("您已加入[{0}]的队伍", {UGUICommFunc::ReplaceUserName(reply->szMasterName)}));
    }
}
void offered(const Ref<msg::stGlobalGroupChangeMaster>& lead) { ClientQuestCmdGlobal::stChangeMasterRet(lead->szName); }

const Answers answers = {
    on(created, Scripts::Last),
    on(left, Scripts::Last),
    on(kickedOut, Scripts::Last),
    on(accepted, Scripts::First),
    on(joined, Scripts::First),
    on(offered, Scripts::First),
    forScripts<msg::stGlobalAskForJoinGroup, msg::stGlobalGroupUserInfo, msg::stGlobalInviteJoinGroup,
               msg::stGlobalMasterDissolveGroupRet, msg::stGroupMemberPosition, msg::stGlobalGroupMemberInfoChange,
               msg::stGlobalInviteJoinGroupRetToMaster, msg::stGlobalAskForJoinGroupRetToPlayer,
               msg::stGlobalSetGroupStateRet, msg::stGroupMemberAllPosition>()};

}  // namespace

void doClientTeamCmd::msgParse(const Bytes& payload) {
    HOT(msgParse, payload);
    answers.hear(payload);
}
