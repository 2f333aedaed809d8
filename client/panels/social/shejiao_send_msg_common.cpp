/*
 * Turns a choice from another player's menu into one call of ClientQuestCmdGlobal, or, for a
 * private line, into opening the chat dialog. Friends, enemies and blocked players go through the
 * same two calls and differ only in the list type that is passed. The actions keep no state and
 * end in OnFinished(), which runs the caller's callback before any answer is known. A callback may
 * therefore close a menu, but must not take the request as granted.
 */
#include "shejiao_send_msg_common.hpp"
#include "client/net/requests/quest_cmd_global.hpp"
#include "client/ui/dialogs/ugui_dialog_base.hpp"
#include "client/ui/dialogs/ugui_helper.hpp"

DESCRIBE(ShejiaoSendMsgCommon) {}

using Ask = ClientQuestCmdGlobal;

void ShejiaoSendMsgCommon::ApplyJoinTeam(const std::string& playerName, u32 playerJob, u32 playerLevel,
                                         const OnAsked& callback) {
    HOT_STATIC(ApplyJoinTeam, playerName, playerJob, playerLevel, callback);
    // The job is cut to its low eight bits, so it has to stay below 256: 3 goes out as 3, but 259
    // would too.
    Ask::stTeamJionTeam(playerName, static_cast<u8>(playerJob), playerLevel);
    OnFinished(callback);
}
void ShejiaoSendMsgCommon::InviteJoinTeam(const std::string& playerName, const OnAsked& callback) {
    HOT_STATIC(InviteJoinTeam, playerName, callback);
    Ask::stInviteTeam(playerName);
    OnFinished(callback);
}
void ShejiaoSendMsgCommon::LookEquip(const std::string& name, const OnAsked& callback) {
    HOT_STATIC(LookEquip, name, callback);
    // The player is picked by name, since the caller has no id to give.
    Ask::CretViewEquip(0, name, ViewEquipType::emPlayerEquip);
    OnFinished(callback);
}
void ShejiaoSendMsgCommon::AddFriend(const std::string& name, const OnAsked& callback) {
    HOT_STATIC(AddFriend, name, callback);
    // Adding needs only the name and the list; removing also takes the entry's id.
    Ask::stRelationOperate(emListType::LIST_FRIEND, name);
    OnFinished(callback);
}
void ShejiaoSendMsgCommon::RemoveFriend(const std::string& name, i64 onlyID, const OnAsked& callback) {
    HOT_STATIC(RemoveFriend, name, onlyID, callback);
    // Same list type as in AddFriend(), or the entry would be looked for in another list.
    Ask::RelationDelete(emListType::LIST_FRIEND, onlyID, name);
    OnFinished(callback);
}
void ShejiaoSendMsgCommon::AddEnemy(const std::string& name, const OnAsked& callback) {
    HOT_STATIC(AddEnemy, name, callback);
    Ask::stRelationOperate(emListType::LIST_ENEMY, name);
    OnFinished(callback);
}
void ShejiaoSendMsgCommon::RemoveEnemy(const std::string& name, i64 onlyID, const OnAsked& callback) {
    HOT_STATIC(RemoveEnemy, name, onlyID, callback);
    Ask::RelationDelete(emListType::LIST_ENEMY, onlyID, name);
    OnFinished(callback);
}
void ShejiaoSendMsgCommon::AddBlack(const std::string& name, const OnAsked& callback) {
    HOT_STATIC(AddBlack, name, callback);
    Ask::stRelationOperate(emListType::LIST_BLOCK, name);
    OnFinished(callback);
}
void ShejiaoSendMsgCommon::RemoveBlack(const std::string& name, i64 onlyID, const OnAsked& callback) {
    HOT_STATIC(RemoveBlack, name, onlyID, callback);
    Ask::RelationDelete(emListType::LIST_BLOCK, onlyID, name);
    OnFinished(callback);
}
void ShejiaoSendMsgCommon::InviteJoinGuild(const std::string& name, const OnAsked& callback) {
    HOT_STATIC(InviteJoinGuild, name, callback);
    Ask::stGuildInviteInter(0, name);
    OnFinished(callback);
}
void ShejiaoSendMsgCommon::SendMesForPrivate(const std::string& name, const OnAsked& callback) {
    HOT_STATIC(SendMesForPrivate, name, callback);
    // The dialog is handed to a callback, so nothing here waits for it: OnFinished() may run
    // before the dialog is shown.
    VyUGUI::VyUGUIHelper::Instance()->GetDialog(
        "DialogChatSystem", [](const Ref<VyUGUI::VyUGUIDialogBase>& dialog) { dialog->ShowDlg(true, true); });
    OnFinished(callback);
}
void ShejiaoSendMsgCommon::MoveTeamMaster(const std::string& name, const OnAsked& callback) {
    HOT_STATIC(MoveTeamMaster, name, callback);
    Ask::stChangeMaster(name);
    OnFinished(callback);
}
void ShejiaoSendMsgCommon::DeletePlayerFromTeam(i64 playerOnlyID, const OnAsked& callback) {
    HOT_STATIC(DeletePlayerFromTeam, playerOnlyID, callback);
    // Goes by id alone, unlike MoveTeamMaster(), which goes by name.
    Ask::stKickTeam(playerOnlyID);
    OnFinished(callback);
}
void ShejiaoSendMsgCommon::OnFinished(const OnAsked& callback) {
    HOT_STATIC(OnFinished, callback);
    // The callback is empty by default, so it has to be tested before the call.
    if (callback) callback();
}
