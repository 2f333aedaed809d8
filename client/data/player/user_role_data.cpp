#include "user_role_data.hpp"
#include "client/foundation/data_subject_manager.hpp"
#include "client/protocol/messages/records/login.hpp"
#include "client/protocol/messages/records/player.hpp"

DESCRIBE(CreateHeroInfo) {}

DESCRIBE(VyUserRoleData) {
    METHODS(ClearData, OnUserLoginRet, LoginErrorCode, CreatePlayerCmdRet, UpdateUserList, SelectPlayerLoginRet,
            DelectPlayerRet, setCode, sendCodeRtn, SetPlayerFight);
    READONLY(dataType, dataType);
    ENUMS(UserRoletype);
}

VyDataType VyUserRoleData::dataType() const {
    HOT(dataType);
    return VyDataType::emUserRoleData;
}
void VyUserRoleData::ClearData() {
    HOT(ClearData);
    VyBaseData::ClearData();
    m_PlayerFightNum = 0;
    mRoleArray.reset();
    m_CurSelectPlayerInfo = nullptr;
}
void VyUserRoleData::OnUserLoginRet(const Ref<msg::stUserLoginRet>& reply) {
    HOT(OnUserLoginRet, reply);
    logOnce("VyUserRoleData::OnUserLoginRet isn't built yet");
}
void VyUserRoleData::LoginErrorCode(emLoginErrorCode errorCode) {
    HOT(LoginErrorCode, errorCode);
    logOnce("VyUserRoleData::LoginErrorCode isn't built yet");
}
void VyUserRoleData::CreatePlayerCmdRet(const Ref<msg::stCreatePlayerCmdRet>& reply) {
    HOT(CreatePlayerCmdRet, reply);
    logOnce("VyUserRoleData::CreatePlayerCmdRet isn't built yet");
}
void VyUserRoleData::UpdateUserList(const Ref<msg::stUpdateUserList>& reply) {
    HOT(UpdateUserList, reply);
    logOnce("VyUserRoleData::UpdateUserList isn't built yet");
}
void VyUserRoleData::SelectPlayerLoginRet(const Ref<msg::stUserSelPlayerRet>& reply) {
    HOT(SelectPlayerLoginRet, reply);
    logOnce("VyUserRoleData::SelectPlayerLoginRet isn't built yet");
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
    logOnce("VyUserRoleData::SetPlayerFight isn't built yet");
}
