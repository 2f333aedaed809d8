// Command group 1: login and the choice of a character; group 255: the check of the connection.
#pragma once
#include "client/protocol/messages/records/shared.hpp"

namespace msg {

/// How both forms of the login begin.
struct stUserLogin : Record {
    CLASS(stUserLogin, Record);
    FIELD(u8, queryhistory);
    FIELD(u8, tokenlogin);  // 1: by a platform
    FIELD(u8, force_login);
    FIELD(u8, reserva3);
    FIELD(u8, ip_type);  // 255
    FIELD(float, fclientver);
    FIELD(Text<48>, szMac);
    FIELD(Text<48>, strAccount);
    FIELD(Text<16>, strAccountDis);
    FIELD(Text<64>, strADUrl);  // the platform
    FIELD(u32, dwzoneid);       // server
    FIELD(u32, dwtruezoneid);   // and the one it was merged into
};

struct stDBSelectPlayerFeature : Record {
    CLASS(stDBSelectPlayerFeature, Record);
    FIELD(u8, sex);
    FIELD(u8, job);
};

/// Opens the conversation with the login server.
struct stUserPreLogin : Record {
    MESSAGE(stUserPreLogin, 0x0101);  // sent
    FIELD(u32, dwCheckCode);          // what the server expects of this client's kind, from the settings
    FIELD(u32, fclientver);
};

struct stUserPreLoginRet : Record {
    MESSAGE(stUserPreLoginRet, 0x0201);  // received
    FIELD(u32, fsvrver);
    FIELD(Array<u32[2]>, passkey);  // goes into the password's digest
    FIELD(int, encodetype);         // 0: go on
    FIELD(Array<u32[4]>, m_key);
};

/// Login with an account of our own.
struct stNormalUserLogin : Record {
    MESSAGE(stNormalUserLogin, 0x0301);  // sent
    FIELD(Ref<stUserLogin>, userLogin) = make<stUserLogin>();
    FIELD(Array<u8[16]>, szPassMd5);
    FIELD(u32, dwPassCrc32);
    FIELD(u8, isSaveEncodePass);
};

/// Login through a platform.
struct stTradeUserLogin : Record {
    MESSAGE(stTradeUserLogin, 0x0301);  // sent
    FIELD(Ref<stUserLogin>, userLogin) = make<stUserLogin>();
    FIELD(u32, dwTradeID);
    FIELD(u32, tokencheck);
    FIELD(Text<48>, checkParam1);   // time
    FIELD(Text<48>, szPassMd5Str);  // signature
    FIELD(Text<48>, checkParam2);   // server
    FIELD(Text<256>, paytoken);
    FIELD(int, nplatform);
    FIELD(int, nZoneId);
    FIELD(Text<48>, ClientVersion);
    FIELD(Text<48>, szChannelInvKey);
    FIELD(Text<48>, szChannelTime);
    FIELD(Text<48>, szChannelOpenId);
    FIELD(Text<2048>, szCustomData);  // JSON
};

struct stUserLoginRet : Record {
    MESSAGE(stUserLoginRet, 0x0401);  // received
    FIELD(int, nErrorCode);           // emLoginErrorCode
    FIELD(u32, loginsvr_id_type);
    FIELD(u32, fsvrver);
    FIELD(u16, nSvrZoneid);
    FIELD(u16, nSvrIndex);
    FIELD(u16, nFaction);
    FIELD(u16, nCountry);
    FIELD(int, nCurrSelPlayer);
    FIELD(List<Ref<stSelectPlayerInfo>>, players);
};

/// First message to a game server.
struct stUserReLoginGameSvr : Record {
    MESSAGE(stUserReLoginGameSvr, 0x0501);  // sent
    FIELD(u32, loginsvr_id_type);
    FIELD(u32, tokencheck);
    FIELD(u8, ip_type);
    FIELD(float, fclientver);
    FIELD(Array<u8[24]>, logintoken);  // with tokencheck, from the last stUserUpdateToken
    FIELD(u32, gamesvr_id_type);
    FIELD(u8, btReloginType);  // 0: first entry or lost connection; else why the server changed
    FIELD(Text<48>, szAccount);
    FIELD(Text<48>, szPlayerName);
    FIELD(Text<48>, szSubPlatformName);  // the platform
    FIELD(Text<48>, szMechineId);        // device
    FIELD(i64, dwUserOnlyId);
    FIELD(u8, btmapsubline);
    FIELD(u32, dwTrueZoneid);
};

struct stUserReLoginRet : Record {
    MESSAGE(stUserReLoginRet, 0x0601);  // received
    FIELD(int, nErrorCode);
    FIELD(float, fsvrver);
    FIELD(u16, nSvrZoneid);
    FIELD(u16, nSvrIndex);
    FIELD(u16, nFaction);
    FIELD(u16, nCountry);
    FIELD(int, encodetype);  // emLoginErrorCode; 0 enters the game
    FIELD(Array<int[4]>, m_key);
};

/// Enters with a character.
struct stUserSelPlayer : Record {
    MESSAGE(stUserSelPlayer, 0x0701);  // sent
    FIELD(u32, nselectidx);
    FIELD(Text<48>, szName);
    FIELD(u8, btmapsubline);
};

/// The game server to go to.
struct stUserSelPlayerRet : Record {
    MESSAGE(stUserSelPlayerRet, 0x0801);  // received
    FIELD(int, nErrorCode);
    FIELD(Text<48>, szName);
    FIELD(Array<u8[4]>, ip);  // 0.0.0.0: where the login server is
    FIELD(u16, port);
    FIELD(u32, mapid);
    FIELD(u32, gamesvr_id_type);
    FIELD(i64, dwUserOnlyId);
    FIELD(u8, btmapsubline);
    FIELD(Text<260>, szGateIp);
    FIELD(u32, dwCreateTime);
};

/// The token for the next game server.
struct stUserUpdateToken : Record {
    MESSAGE(stUserUpdateToken, 0x0901);  // received
    FIELD(u32, tokencheck);
    FIELD(Array<u8[24]>, logintoken);
};

/// The server throws the player out.
struct stForceLoginKick : Record {
    MESSAGE(stForceLoginKick, 0x0C01);  // received
    FIELD(Text<256>, szTip);
};

/// The server answers with the same id.
struct stClientPingCmd : Record {
    MESSAGE(stClientPingCmd, 0x1E01);  // both ways
    FIELD(u8, bo);
};

struct stCreatePlayerCmd : Record {
    MESSAGE(stCreatePlayerCmd, 0x2C01);  // sent
    FIELD(Text<10>, szCountry);
    FIELD(Text<30>, szSubPlatForm);
    FIELD(int, nUnionsId);
    FIELD(int, nZoneId);
    FIELD(Text<48>, szAccount);
    FIELD(Ref<stSelectPlayerInfo>, playerinfo) = make<stSelectPlayerInfo>();
};

struct stCreatePlayerCmdRet : Record {
    MESSAGE(stCreatePlayerCmdRet, 0x2D01);  // received
    FIELD(u8, errorcode);                   // emCreatePlayerErrorCode, of which this is the low byte
    FIELD(Text<48>, szPlayerName);
    FIELD(Text<48>, szAccount);
    FIELD(i64, i64OnlyId);
    FIELD(u32, dwCreateTime);
};

struct stChangePlayerDelStateCmd : Record {
    MESSAGE(stChangePlayerDelStateCmd, 0x2E01);  // for scripts
    FIELD(u8, btdelstate);
    FIELD(Text<48>, szPlayerName);
    FIELD(Text<48>, szAccount);
    FIELD(i64, i64OnlyId);
    FIELD(u32, dwPassCrc32);
    FIELD(u32, dwTrueId);
};

struct stChangePlayerDelStateCmdRet : Record {
    MESSAGE(stChangePlayerDelStateCmdRet, 0x2F01);  // received
    FIELD(u8, errorcode);
    FIELD(u8, btcurdelstate);
    FIELD(Text<48>, szPlayerName);
    FIELD(Text<48>, szAccount);
    FIELD(i64, i64OnlyId);
};

/// Never received: that id is read as stChangePlayerDelStateCmdRet.
struct stChangePlayerDeleteStateRet : Record {
    MESSAGE(stChangePlayerDeleteStateRet, 0x2F01);  // for scripts
    FIELD(List<Ref<stSelectPlayerInfo>>, errorcode);
};

struct stUpdateUserList : Record {
    MESSAGE(stUpdateUserList, 0x3001);  // received
    FIELD(int, nCurrSelPlayer);         // index of the selected one
    FIELD(List<Ref<stSelectPlayerInfo>>, players);
};

struct stClientInvitCode : Record {
    MESSAGE(stClientInvitCode, 0x3601);  // received
    FIELD(u8, errorcode);                // whether a code is needed
    FIELD(Text<24>, iCode);
};

struct stClientInvitCodeRet : Record {
    MESSAGE(stClientInvitCodeRet, 0x3701);  // received
    FIELD(u8, errorcode);
};

/// The server checks the connection; the same record goes back with the other isneedACK.
struct stCheckSignalCmd : Record {
    MESSAGE(stCheckSignalCmd, 0xFEFF);  // both ways
    FIELD(u8, isneedACK);
    FIELD(u8, checknum);
};

}  // namespace msg
