/*
 * Turns the login server's answers about the account's characters into shared state and the next
 * step of the flow. A login reply stores the list, picks one character and then either asks to
 * enter the game with it or changes to the init stage. Later replies refresh the list or describe
 * the character to the channel's SDK. The selected character links these steps: a login reply or
 * list update sets it, and the reply to the selection reads it. Observers hear of changes through
 * Notify, with a UserRoletype value that says which kind.
 */
#include "user_role_data.hpp"
#include "client/data/player/player_preference.hpp"
#include "client/data/player/simp_feature_data.hpp"
#include "client/data/player/user_info.hpp"
#include "client/flow/stages/init_scene.hpp"
#include "client/flow/stages/scene_manager.hpp"
#include "client/foundation/data_subject_manager.hpp"
#include "client/foundation/messenger.hpp"
#include "client/net/engine/network_engine.hpp"
#include "client/net/engine/re_line_dialog_ctrl.hpp"
#include "client/net/requests/new_request.hpp"
#include "client/platform/sdk/sdk_function.hpp"
#include "client/platform/settings/sdk_data_manager.hpp"
#include "client/protocol/messages/records/login.hpp"
#include "client/protocol/messages/records/player.hpp"
#include "client/ui/dialogs/msg_dlg.hpp"

DESCRIBE(CreateHeroInfo) {}

DESCRIBE(VyUserRoleData) {
    READONLY(dataType, dataType);
    ENUMS(UserRoletype);
}

VyDataType VyUserRoleData::dataType() const {
    HOT(dataType);
    return VyDataType::emUserRoleData;
}
// Zero stands for an unknown fight score, so the first score after this is stored without being
// announced as a gain.
void VyUserRoleData::ClearData() {
    HOT(ClearData);
    VyBaseData::ClearData();
    m_PlayerFightNum = 0;
    mRoleArray.reset();
    m_CurSelectPlayerInfo = nullptr;
}

/// The one that was played last on this device; else the one that was played last at all.
static Ref<msg::stSelectPlayerInfo> preferred(const VyUserRoleData::Roles& roles) {
    const std::string name = PlayerPreference::Instance()->CurSelectPlayerName();
    // Needs at least one role; OnUserLoginRet calls this only when the count is above zero.
    Ref<msg::stSelectPlayerInfo> best = roles[0];
    // Without a stored name the latest login time wins, and on a tie the earlier entry stays:
    // times 5, 9, 9 give the second role. With a stored name the times play no part.
    for (const auto& role : roles)
        if (name.empty() ? role->lastlogintime > best->lastlogintime : role->szName == name) best = role;
    return best;
}

/// Whether the player looks at these characters already, and only the line was lost.
bool VyUserRoleData::areShown(const Roles& roles) const {
    // A list that was never set, or was reset, compares like an empty one.
    const Roles known = mRoleArray.value_or(Roles());
    if (!VySceneManager::Instance()->isAt(EnumSceneType::INIT_STAGE) || roles.size() != known.size()) return false;
    // Names are compared position by position, so the same characters in another order count as
    // not shown.
    for (int i = 0; i < roles.size(); ++i)
        if (roles[i]->szName != known[i]->szName) return false;
    // UpdateUserList replaces mRoleArray but leaves nCount alone. After a login with 2 characters
    // and an update to 3, a new login with 3 matches the known list, yet 3 differs from nCount 2
    // and the answer is false.
    return roles.size() == nCount;  // else one was made since, and has to be shown
}

void VyUserRoleData::OnUserLoginRet(const Ref<msg::stUserLoginRet>& reply) {
    HOT(OnUserLoginRet, reply);
    // A refused login leaves the list, the count and the selection as they were.
    if (reply->nErrorCode != 0) return LoginErrorCode(static_cast<emLoginErrorCode>(reply->nErrorCode));
    const auto user = UserInfo::Instance();
    user->m_loginsvr_id_type = reply->loginsvr_id_type;
    // Has to run before nCount and mRoleArray are overwritten below, since it compares the reply
    // with both. When it holds, the stage and the current selection stay, and only the reconnect
    // dialog is closed.
    if (areShown(reply->players)) return VyReLineDialogCtrl::show(false);
    nCount = reply->players.size();
    // An account without characters ends up with an unset list, not an empty one.
    mRoleArray.reset();
    if (nCount > 0) {
        mRoleArray = reply->players;
        m_CurSelectPlayerInfo = preferred(reply->players);
        // The name must be stored before the request below, which sends m_strName to enter the
        // game.
        user->m_strName = m_CurSelectPlayerInfo->szName;
        GetData<VySimpFeatureData>()->OnSimpleFeatureDataUpdate(m_CurSelectPlayerInfo->siFeature);
    }
    if (user->m_bReConLoginSetrver) {  // back into the game without a question
        const auto request = newRequest<msg::stUserSelPlayer>();
        request->szName = user->m_strName;
        request->btmapsubline = 1;
        CMDFunc::Send(request, false);
    } else {
        // A player who is on the way to the role selection gets the stage change without a loading
        // cover.
        const auto loading = user->m_bGoToSelectRole ? EnumLoadType::NONE : EnumLoadType::NORMAL;
        VySceneManager::Instance()->ChangeScene<InitScene>(nullptr, loading, 3, true);
    }
    // While the game server is being reconnected too, the dialog is left as it is.
    if (!user->m_bReConGameSetrver) VyReLineDialogCtrl::show(false);
}
void VyUserRoleData::LoginErrorCode(emLoginErrorCode errorCode) {
    HOT(LoginErrorCode, errorCode);
    VyNetworkEngine::Instance()->refused(static_cast<int>(errorCode));
}

/// What the channel's SDK hears of the character.
static void describeRole(i64 id, const std::string& name, int level) {
    const auto sdk = SDKDataManager::Instance();
    sdk->roleId = std::to_string(id);
    sdk->roleName = name;
    // The level reported is at least 1: a level of 0 is passed on as 1.
    sdk->level = std::max(level, 1);
}
void VyUserRoleData::CreatePlayerCmdRet(const Ref<msg::stCreatePlayerCmdRet>& reply) {
    HOT(CreatePlayerCmdRet, reply);
    if (reply->errorcode != 0) {
        // Error codes are offset by 256 from the enum, so 257 becomes value 1. A code that has no
        // text ends the method with no message and no change to the reconnect dialog.
        const std::string text = textOf(static_cast<emCreatePlayerErrorCode>(reply->errorcode - 256));
        if (text.empty()) return;
        VyReLineDialogCtrl::show(false);
        return MsgDlg::Show2(text, {});
    }
    const auto user = UserInfo::Instance();
    user->m_strName = reply->szPlayerName;
    user->m_dwUserOnlyId = reply->i64OnlyId;
    // Describes the new character, at level 1, before CreateRole is called for it further down.
    describeRole(reply->i64OnlyId, reply->szPlayerName, 1);
    const auto stored = PlayerPreference::Instance();
    stored->set_RoleCreateTime(reply->dwCreateTime);
    // A new character has had no later update, so both times start from its creation time.
    stored->set_RoleUpdateTime(reply->dwCreateTime);
    SDKFunction::Instance()->CreateRole(stored->RoleCreateTime());
}
void VyUserRoleData::UpdateUserList(const Ref<msg::stUpdateUserList>& reply) {
    HOT(UpdateUserList, reply);
    mRoleArray = reply->players;
    const int selected = reply->nCurrSelPlayer;
    // An index outside the list, such as -1 or the list's size, keeps the earlier selection.
    // Observers are notified after this, so they find the new list and selection together.
    if (selected >= 0 && selected < reply->players.size()) m_CurSelectPlayerInfo = reply->players[selected];
    VyDataSubjectManager::Instance()->Notify(this, static_cast<int>(UserRoletype::emSTR_ROLELIST_UPDATE), {});
}
void VyUserRoleData::SelectPlayerLoginRet(const Ref<msg::stUserSelPlayerRet>& reply) {
    HOT(SelectPlayerLoginRet, reply);
    // Goes on only with a character selected earlier, because the reply itself brings just the
    // creation time; id, name and level come from the selection.
    if (reply->nErrorCode != 0 || !m_CurSelectPlayerInfo) return;
    const auto& role = *m_CurSelectPlayerInfo;
    describeRole(role.i64UserOnlyId, role.szName, role.nlevel);
    const auto stored = PlayerPreference::Instance();
    stored->set_RoleCreateTime(reply->dwCreateTime);
    SDKFunction::Instance()->LoginRole(stored->RoleCreateTime(), stored->RoleUpdateTime());
}
void VyUserRoleData::DelectPlayerRet(const Ref<msg::stChangePlayerDelStateCmdRet>& reply) {
    HOT(DelectPlayerRet, reply);
}
void VyUserRoleData::setCode(int needCode) {
    HOT(setCode, needCode);
    m_needCode = needCode;
}
void VyUserRoleData::sendCodeRtn(int errorCode) {
    HOT(sendCodeRtn, errorCode);
    VyDataSubjectManager::Instance()->Notify(this, static_cast<int>(UserRoletype::emReturCode), errorCode);
}
void VyUserRoleData::SetPlayerFight(const Ref<msg::stCretFightNumChange>& change) {
    HOT(SetPlayerFight, change);
    const u32 score = change->dwFightScore;
    // Only a rise from a known score is broadcast: 1200 to 1500 sends "300", while a first score
    // or a drop sends nothing. The comparison also keeps the unsigned subtraction from wrapping.
    // Observers are notified of the score in each of these cases.
    if (m_PlayerFightNum != 0 && score > m_PlayerFightNum)
        Messenger::Instance()->BroadCastEventMsg(MessageEventType::STR_FightChange,
                                                 std::to_string(score - m_PlayerFightNum));
    m_PlayerFightNum = score;
    VyDataSubjectManager::Instance()->Notify(this, static_cast<int>(UserRoletype::emPlayerFightUpdate), score);
}
