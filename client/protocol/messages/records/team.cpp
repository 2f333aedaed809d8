/*
 * Lists the team records for description in one go. These records hold plain fields and no
 * computed values, so none of them needs a DESCRIBE body of its own; a new record declared in the
 * header joins the list.
 */
#include "team.hpp"

namespace msg {

DESCRIBE_ALL(stGmemberInfo, stGSGroupInfo, stGMember, stGlobalCreateGroup, stGlobalCreateGroupRet, stGlobalLeaveGroup,
             stGlobalLeaveGroupRet, stGlobalMasterKickOut, stGlobalMasterKickOutRet, stGlobalAskForJoinGroup,
             stGlobalAskForJoinGroupRet, stGlobalGroupUserInfo, stGlobalInviteJoinGroup, stGlobalInviteJoinGroupRet,
             stGlobalMasterDissolveGroup, stGlobalMasterDissolveGroupRet, stGroupMemberPosition,
             stGlobalGroupMemberInfoChange, stGlobalGroupChangeMaster, stGlobalGroupChangeMasterRet,
             stGlobalPlayerGroupChange, stGlobalInviteJoinGroupRetToMaster, stGlobalAskForJoinGroupRetToPlayer,
             stGlobalSetGroupState, stGlobalSetGroupStateRet, stGroupMemberAllPosition)

}  // namespace msg
