// The account's characters, from login to the choice of one.
#pragma once
#include "client/foundation/base_data.hpp"
#include "client/protocol/messages/game_values.hpp"
#include "client/protocol/messages/result_codes.hpp"

namespace msg {
struct stChangePlayerDelStateCmdRet;
struct stCreatePlayerCmdRet;
struct stCretFightNumChange;
struct stSelectPlayerInfo;
struct stUpdateUserList;
struct stUserLoginRet;
struct stUserSelPlayerRet;
}  // namespace msg

/// The character to create; the scripts fill it in.
class CreateHeroInfo : public Object {
    CLASS(CreateHeroInfo, Object);

public:
    FIELD(std::string, m_PlayerName);
    FIELD(emSexType, m_emSexType);
    FIELD(emJobType, m_emJobType);
};

class VyUserRoleData : public VyBaseData {
    CLASS(VyUserRoleData, VyBaseData);

public:
    INNER_ENUM(UserRoletype, int, emNull, emSTR_ROLELIST_UPDATE, emPlayerFightUpdate, emReturCode);

    VyDataType dataType() const override;
    void ClearData() override;

    // ---- The login server's answers ----
    void OnUserLoginRet(const Ref<msg::stUserLoginRet>& reply);
    void LoginErrorCode(emLoginErrorCode errorCode);
    void CreatePlayerCmdRet(const Ref<msg::stCreatePlayerCmdRet>& reply);
    void UpdateUserList(const Ref<msg::stUpdateUserList>& reply);
    void SelectPlayerLoginRet(const Ref<msg::stUserSelPlayerRet>& reply);
    void DelectPlayerRet(const Ref<msg::stChangePlayerDelStateCmdRet>& reply);  // does nothing: there to be patched
    void setCode(int needCode);
    void sendCodeRtn(int errorCode);

    void SetPlayerFight(const Ref<msg::stCretFightNumChange>& change);

    using Roles = List<Ref<msg::stSelectPlayerInfo>>;
    FIELD(int, nCount);  // in the last answer to a login
    FIELD(std::optional<Roles>, mRoleArray);
    FIELD(Ref<msg::stSelectPlayerInfo>, m_CurSelectPlayerInfo);
    FIELD(Ref<CreateHeroInfo>, m_CreateHeroInfo) = make<CreateHeroInfo>();
    FIELD(u32, m_PlayerFightNum);  // 0: not yet known
    FIELD(int, m_needCode);        // the server wants an invitation code

private:
    bool areShown(const Roles& roles) const;
};
