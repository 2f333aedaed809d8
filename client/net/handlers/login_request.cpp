/*
 * Builds the two kinds of login request, but leaves sending them to the caller. Both start from
 * account(), which copies the player's ids from UserInfo into a new record. channelLogin adds the
 * channel's data and a signature made with the build's key, while passwordLogin mixes the server's
 * greeting into a digest of the password.
 */
#include "login_request.hpp"
#include "client/data/player/user_info.hpp"
#include "client/foundation/crc32.hpp"
#include "client/net/requests/new_request.hpp"
#include "client/net/socket/md5_pwd.hpp"
#include "client/net/socket/msg_process.hpp"
#include "client/platform/settings/build_settings.hpp"
#include "client/platform/settings/sdk_data_manager.hpp"
#include "client/protocol/messages/records/login.hpp"
#include "engine/core/json_tree.hpp"

static Ref<msg::stUserLogin> account() {
    const auto user = UserInfo::Instance();
    const auto login = make<msg::stUserLogin>();
    login->force_login = 1;
    login->ip_type = 255;
    login->fclientver = 1;
    login->strAccount = user->m_strOpenId;
    login->strADUrl = user->m_strPF;
    login->dwzoneid = static_cast<u32>(user->m_nServerId);
    login->dwtruezoneid = static_cast<u32>(user->m_nTrueServerId);
    return login;
}

/// What the channel's server checks the account with.
static std::string channelAccount() {
    const auto sdk = SDKDataManager::Instance();
    return JsonTree{{"pf", sdk->accountFlag},
                    {"productCode", sdk->productCode},
                    {"channel", UserInfo::Instance()->channel},
                    {"userId", sdk->userId},
                    {"token", sdk->token}}
        .dump();
}

Ref<ICMD> channelLogin() {
    const auto user = UserInfo::Instance();
    const auto build = BuildSettings::Instance();
    if (build->signingKey.empty()) throw Error("BuildSettings lacks the signingKey that channel logins need");
    const auto request = newRequest<msg::stTradeUserLogin>();
    if (!parseText(user->m_strTradeID, request->dwTradeID)) throw Error("the server's trade id is no number");

    // The time is read once and kept as text, because checkParam1 and the signature must agree. A
    // second reading could fall into the next second.
    const std::string time = std::to_string(RuduzuDedoVazire::Socket::MsgProcess::getTimeSecs());
    const std::string server = std::to_string(user->m_nServerId);
    request->userLogin = account();
    request->userLogin->tokenlogin = 1;
    request->userLogin->szMac = SDKDataManager::GetDeviceNumber();
    request->checkParam1 = time;
    request->checkParam2 = server;
    // For the id "a", time 100 and server 7 the signed text is "qid=a&time=100&server_id=7",
    // followed by the key without a separator. The order and spelling of the parts are part of the
    // signature.
    request->szPassMd5Str =
        MD5PWD::getMd5Hash("qid=" + user->m_strOpenId + "&time=" + time + "&server_id=" + server + build->signingKey);
    // This is the true server id, while the signature and checkParam2 use m_nServerId.
    request->nZoneId = user->m_nTrueServerId;
    request->ClientVersion = "air";
    request->szChannelInvKey = build->invKey;
    request->szChannelTime = build->time;
    request->szChannelOpenId = build->openId;
    request->szCustomData = channelAccount();
    return request;
}

Ref<ICMD> passwordLogin(const msg::stUserPreLoginRet& greeting) {
    const std::string password = UserInfo::Instance()->m_strOpenKey;
    Bytes block;
    for (const u32 word : greeting.passkey)
        for (const int shift : {0, 8, 16, 24}) block += static_cast<char>(word >> shift);
    // The greeting's bytes come first and the password's digest after them; the digest sent is
    // taken over both together.
    block += md5(toCodePage(password));

    const auto request = newRequest<msg::stNormalUserLogin>();
    request->userLogin = account();
    request->userLogin->reserva3 = 1;
    request->szPassMd5 = List<u8>();
    for (const char byte : md5(block)) request->szPassMd5.add(static_cast<u8>(byte));
    request->dwPassCrc32 = CRC32::GetCRC32(password);
    return request;
}
