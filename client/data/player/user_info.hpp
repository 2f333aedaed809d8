// The state of the current login: account, servers, the chosen character.
#pragma once
#include "client/foundation/singleton.hpp"
#include "client/protocol/messages/game_values.hpp"
#include "client/world/map/face_dir.hpp"
#include "client/world/map/grid_index.hpp"

class UserInfo : public SingletonTemplate<UserInfo> {
    CLASS(UserInfo, SingletonTemplate<UserInfo>);

public:
    /// Forgets the character, not the account: at logout and at each return to the login.
    void ClearData();
    void SetTargetFrameRateMin(int value);
    void SetTargetFrameRateMax(int value);

    // ---- Account and servers ----
    FIELD(std::string, m_strOpenId);   // account name, "@", server id
    FIELD(std::string, m_strOpenKey);  // the password; only ever in memory
    FIELD(std::string, m_strPF);       // application, "*", version
    FIELD(int, m_nServerId);
    FIELD(int, m_nTrueServerId);
    FIELD(std::string, m_ServerName);
    FIELD(std::string, m_strTradeID);
    FIELD(int, m_nPort);      // of the login server
    FIELD(int, m_nGamePort);  // of the game server
    FIELD(std::string, m_strServerIp);
    // What the servers want to hear back at the next game server.
    FIELD(u32, m_loginsvr_id_type);
    FIELD(u32, m_tokencheck);
    FIELD(Bytes, m_logintoken);
    FIELD(u32, m_gamesvr_id_type);
    FIELD(u8, m_btReloginType);  // 0 first entry, 1 another game server, 2 another map server

    // ---- Changing servers, coming back: VyNetworkEngine::enter() writes these ----
    FIELD(bool, changeMapServer);       // the server ordered a move to another one
    FIELD(bool, m_bReConLoginSetrver);  // a lost connection is being replaced: through the login server
    FIELD(bool, m_bReConGameSetrver);   // and to the game server
    FIELD(bool, m_bGoToSelectRole);     // scripts raise it: the player wants back to the characters

    // ---- From the channel's SDK ----
    FIELD(std::string, game_id);
    FIELD(std::string, channel_id);
    FIELD(std::string, game_channel_id);
    FIELD(std::string, game_secret);  // signs requests; only ever in memory
    FIELD(std::string, channel);
    FIELD(int, m_retCode);  // PellanRealNameInfo::SDKRetCode, 0 before the first answer
    FIELD(bool, m_isRealName);
    FIELD(int, m_RealNameAge);

    // ---- The chosen character ----
    FIELD(i64, m_dwUserOnlyId);  // 0: none
    FIELD(std::string, m_strName);
    FIELD(emJobType, job);
    FIELD(emSexType, sex);
    FIELD(int, m_nLevel);
    FIELD(int, m_zsLevel);         // of rebirth
    FIELD(u32, m_uTempID);         // on the current map
    FIELD(GridIndex, playerGrid);  // where it entered the map
    FIELD(EFaceDir, eFaceDir) = EFaceDir::Right;
    FIELD(u32, m_nGroupID);  // its team, 0: none
    FIELD(bool, m_btGroupMaster);
    FIELD(u8, m_nGroupType);
    FIELD(bool, WaitClientIsReady);  // from the change of the map until the server was told that it is loaded
    FIELD(int, m_serverOpenDays);
    FIELD(emPkModel, m_curPkModel);
    FIELD(int, m_oldLevelNum);
    FIELD(u32, m_nMinGuildId);
    FIELD(std::optional<std::string>, myGuildName);
    FIELD(bool, bIsGuild);
    FIELD(u32, CityMasterGuildID);
    FIELD(u32, m_uClientQuestIdx);
    FIELD(u32, m_uClientQuestGenKey);
    FIELD(bool, m_GetQuestGenKey);

    // ---- What the device can do ----
    FIELD(i64, systemMemorySize);  // megabytes
    FIELD(int, targetFrameRate_Min) = 30;
    FIELD(int, targetFrameRate_Max) = 60;
    // Other players drawn in full: up to 2048 MB, up to 4096 MB, above.
    FIELD(int, m_MaxActorNumLimitLow) = 50;
    FIELD(int, m_MaxActorNumLimitNormal) = 80;
    FIELD(int, m_MaxActorNumLimitHeigh) = 100;
    FIELD(int, m_NoticeMaxCount) = 30;
    FIELD(int, m_lvllimite) = 70;
};
