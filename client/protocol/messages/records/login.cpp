/*
 * Hands DESCRIBE_ALL the records of login.hpp by bare name, which is enough because none of them
 * has computed members; a record added there belongs in this list too.
 */
#include "login.hpp"

namespace msg {

DESCRIBE_ALL(stUserLogin, stDBSelectPlayerFeature, stUserPreLogin, stUserPreLoginRet, stNormalUserLogin,
             stTradeUserLogin, stUserLoginRet, stUserReLoginGameSvr, stUserReLoginRet, stUserSelPlayer,
             stUserSelPlayerRet, stUserUpdateToken, stForceLoginKick, stClientPingCmd, stCreatePlayerCmd,
             stCreatePlayerCmdRet, stChangePlayerDelStateCmd, stChangePlayerDelStateCmdRet,
             stChangePlayerDeleteStateRet, stUpdateUserList, stClientInvitCode, stClientInvitCodeRet, stCheckSignalCmd)

}  // namespace msg
