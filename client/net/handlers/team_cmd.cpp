#include "team_cmd.hpp"
#include "client/data/player/user_info.hpp"
#include "client/net/handlers/to_scripts.hpp"
#include "client/net/requests/quest_cmd_global.hpp"
#include "client/protocol/messages/records/team.hpp"
#include "client/protocol/messages/result_codes.hpp"
#include "client/ui/dialogs/tip_manager.hpp"
#include "client/ui/text/ugui_comm_func.hpp"

DESCRIBE(doClientTeamCmd) {}

namespace {

UserInfo& user() { return *UserInfo::Instance(); }
void tip(const std::string& text) { TipManager::Instance()->ShowTip(text); }

// What an answer changes; the scripts hear of each one.
void apply(const msg::stGlobalCreateGroupRet& reply) {
    if (reply.btErrorCode != 0) return;
    user().m_nGroupID = reply.dwGroupId;
    user().m_btGroupMaster = true;
}
void apply(const msg::stGlobalLeaveGroupRet& reply) {
    if (reply.btErrorCode == 0 && reply.i64LeaveOnlyId == user().m_dwUserOnlyId) user().m_nGroupID = 0;
}
void apply(const msg::stGlobalMasterKickOutRet& reply) {
    if (reply.btErrorCode != 0) tip(textOf(static_cast<emGroupErrorCode>(reply.btErrorCode)));
    else if (reply.i64KickOutOnlyId == user().m_dwUserOnlyId) tip("您已被请离队伍");
}
void apply(const msg::stGlobalAskForJoinGroupRet& reply) {
    if (reply.boAllow == 1 && reply.btErrorCode == 0) user().m_nGroupID = reply.dwGroupId;
}
void apply(const msg::stGlobalInviteJoinGroupRet& reply) {
    if (reply.boAllow == 0) {
        tip("对方拒绝了您的组队邀请");
    } else if (reply.szMasterName != user().m_strName && reply.boAllow == 1 && reply.btErrorCode == 0) {
        user().m_nGroupID = reply.dwGroupId;
        tip(formatText("您已加入[{0}]的队伍", {UGUICommFunc::ReplaceUserName(reply.szMasterName)}));
    }
}
void apply(const msg::stGlobalGroupChangeMaster& offer) { ClientQuestCmdGlobal::stChangeMasterRet(offer.szName); }

enum class Scripts { First, Last };

template<class M> bool take(u16 id, const Bytes& payload, Scripts hear) {
    if (id != M::__value) return false;
    const auto record = CMDFunc::toCMD<M>(payload);
    if (hear == Scripts::First) toScripts(id, record);
    apply(*record);
    if (hear == Scripts::Last) toScripts(id, record);
    return true;
}

}  // namespace

void doClientTeamCmd::msgParse(const Bytes& payload) {
    HOT(msgParse, payload);
    using namespace msg;
    const u16 id = idOf(payload);
    take<stGlobalCreateGroupRet>(id, payload, Scripts::Last) ||
        take<stGlobalLeaveGroupRet>(id, payload, Scripts::Last) ||
        take<stGlobalMasterKickOutRet>(id, payload, Scripts::Last) ||
        take<stGlobalAskForJoinGroupRet>(id, payload, Scripts::First) ||
        take<stGlobalInviteJoinGroupRet>(id, payload, Scripts::First) ||
        take<stGlobalGroupChangeMaster>(id, payload, Scripts::First) ||
        passToScripts<stGlobalAskForJoinGroup, stGlobalGroupUserInfo, stGlobalInviteJoinGroup,
                      stGlobalMasterDissolveGroupRet, stGroupMemberPosition, stGlobalGroupMemberInfoChange,
                      stGlobalInviteJoinGroupRetToMaster, stGlobalAskForJoinGroupRetToPlayer, stGlobalSetGroupStateRet,
                      stGroupMemberAllPosition>(id, payload);
}
