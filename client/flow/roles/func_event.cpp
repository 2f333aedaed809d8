/*
 * Turns DataEvent notices into requests to the server, for as long as the component lives between
 * started and destroyed. Creating a character takes name, job and sex from the role data; entering
 * the game takes the name from UserInfo. The value that comes with a notice isn't read, so the
 * sender has to fill in that shared data first.
 */
#include "func_event.hpp"
#include "client/data/player/user_info.hpp"
#include "client/data/player/user_role_data.hpp"
#include "client/foundation/data_subjects.hpp"
#include "client/net/requests/new_request.hpp"
#include "client/net/requests/quest_cmd_global.hpp"
#include "client/protocol/messages/records/login.hpp"
#include "client/ui/dialogs/ugui_dialog_base.hpp"
#include "client/ui/dialogs/ugui_helper.hpp"

DESCRIBE(FuncEvent) {}

void FuncEvent::started() {
    HOT(started);
    VyDataSubjectManager::Instance()->AddOnChangedCallback(VyDataType::DataEvent, Ref<VyIObserver>(this));
}
void FuncEvent::destroyed() {
    HOT(destroyed);
    // Names the same type and observer as started did, so that the subscription ends with the
    // component.
    VyDataSubjectManager::Instance()->RemoveOnChangedCallback(VyDataType::DataEvent, Ref<VyIObserver>(this));
}
void FuncEvent::OnDataChange(const Ref<VyBaseData>& eventData, int type, const Value& obj) {
    HOT(OnDataChange, eventData, type, obj);
    if (type == static_cast<int>(DataEvent::EventType::OnCreatePlayer)) createPlayer();
    else if (type == static_cast<int>(DataEvent::EventType::OnEnterGame)) enterGame();
}

void FuncEvent::createPlayer() {
    VyUGUI::VyUGUIHelper::Instance()->GetDialog("DialogCreateHero", [](const Ref<VyUGUI::VyUGUIDialogBase>& dialog) {
        if (dialog) dialog->ShowDlg(true, true);
    });
    const auto hero = VyBaseData::GetData<VyUserRoleData>()->m_CreateHeroInfo;
    // Sent without waiting for the dialog's callback, so the request doesn't depend on the dialog
    // being found.
    ClientQuestCmdGlobal::CreatePlayer(hero->m_PlayerName, hero->m_emJobType, hero->m_emSexType);
}
void FuncEvent::enterGame() {
    const auto request = newRequest<msg::stUserSelPlayer>();
    request->nselectidx = 0;
    // The choice travels as this name; nselectidx is 0 whichever place was clicked.
    request->szName = UserInfo::Instance()->m_strName;
    request->btmapsubline = 1;
    CMDFunc::Send(request, true);
}
