/*
 * Handles the login server's answers, from its greeting until the player is let into the game.
 * msgParse drops what mayHear denies at the engine's present station and gives the rest to the
 * answers table, which calls one function for each kind of message. In a normal run greeted sends
 * the login, loggedIn opens the choice of characters, chosen stores the game server's address and
 * connects, and letIn admits the player. These steps share the station and connection count of
 * VyNetworkEngine and the account in UserInfo.
 */
#include "login_cmd.hpp"
#include "client/content/update/code_update_mgr.hpp"
#include "client/data/player/player_preference.hpp"
#include "client/data/player/user_info.hpp"
#include "client/data/player/user_role_data.hpp"
#include "client/flow/game_manager.hpp"
#include "client/flow/stages/scene_manager.hpp"
#include "client/foundation/data_subject_manager.hpp"
#include "client/foundation/data_subjects.hpp"
#include "client/net/engine/connecter.hpp"
#include "client/net/engine/network_engine.hpp"
#include "client/net/engine/ping.hpp"
#include "client/net/handlers/answers.hpp"
#include "client/net/handlers/login_request.hpp"
#include "client/net/requests/new_request.hpp"
#include "client/platform/sdk/sdk_function.hpp"
#include "client/protocol/messages/records/login.hpp"
#include "client/protocol/messages/records/player.hpp"
#include "client/protocol/messages/result_codes.hpp"
#include "client/ui/dialogs/msg_dlg.hpp"
#include "client/ui/dialogs/tip_manager.hpp"

DESCRIBE(doClientLoginCmd) {}

std::string whyRefused(int code) {
    const std::string known = textOf(static_cast<emLoginErrorCode>(code));
    return known.empty() ? "登录失败，错误码：" + std::to_string(code) : known;
}

namespace {

// With no current scene this is false, so the callers below treat the player as still outside the
// city.
bool isInCity() {
    const Ref<BaseScene> scene = VySceneManager::Instance()->CurScene();
    return scene && scene->SceneType() == EnumSceneType::MAINCITY_STAGE;
}

// ---- The login server ----

void greeted(const Ref<msg::stUserPreLoginRet>& reply) {
    const auto engine = VyNetworkEngine::Instance();
    // The exchange stores the present connection's number and returns the one before. With greeted
    // at 2 and connections at 3 it returns 2, so the login goes out; a second greeting on that
    // connection gets 3 back and stops here.
    if (std::exchange(engine->greeted, engine->connections) == engine->connections) return;  // this line has its login
    logError("预登陆返回");
    if (reply->encodetype != 0) {
        logError("the login server refuses this client; it may expect another checkCode in BuildSettings");
        // At this station the engine deals with the refusal itself, so neither the tip nor the
        // login stage follows.
        if (engine->station() == Station::Return) return engine->refused(reply->encodetype);
        TipManager::Instance()->ShowTip(whyRefused(reply->encodetype));
        return engine->GoLoginStage();
    }
    engine->StartLoginChecker();  // first: it also leads back when the login below can't be made
    const bool byChannel = SDKFunction::Instance()->isThirdPlatform();
    // channelLogin throws when the signing key is missing or the trade id is no number. Nothing is
    // sent then, and SelectServer isn't reached.
    CMDFunc::Send(byChannel ? channelLogin() : passwordLogin(*reply), false);
    if (byChannel) SDKFunction::Instance()->SelectServer();
}

void loggedIn(const Ref<msg::stUserLoginRet>& reply) {
    logError("登陆Login服务器游戏返回");
    const auto engine = VyNetworkEngine::Instance();
    if (reply->nErrorCode == 0) {
        if (engine->station() == Station::Choice) return;  // the server repeats itself: a character is chosen already
        engine->enter(Station::Characters);
    }
    // Refusals come here too: only a zero code moves the station, but the role data gets either
    // kind of reply.
    VyBaseData::GetData<VyUserRoleData>()->OnUserLoginRet(reply);
    CodeUpdateMgr::DisposeMe();
}

void keepToken(const Ref<msg::stUserUpdateToken>& token) {
    const auto user = UserInfo::Instance();
    user->m_tokencheck = token->tokencheck;
    // The loop below appends, so without this the previous token would stay in front of the new
    // one.
    user->m_logintoken.clear();
    for (const u8 byte : token->logintoken) user->m_logintoken += static_cast<char>(byte);
}

// ---- On to the game server ----

void enterGame(const Ref<msg::stUserSelPlayerRet>& reply) {
    // Thrown before anything is stored, so such a reply leaves UserInfo as it was. The guard in
    // chosen() then leads to the failure tip and the login stage.
    if (reply->port == 0) throw Error("the login server names no game server");
    const auto user = UserInfo::Instance();
    const auto ip = reply->ip;
    const std::string address = formatText("{0}.{1}.{2}.{3}", {std::to_string(ip[0]), std::to_string(ip[1]),
                                                               std::to_string(ip[2]), std::to_string(ip[3])});
    if (address != "0.0.0.0") user->m_strServerIp = address;  // else the game server is where the login server is
    user->m_nGamePort = reply->port;
    user->m_gamesvr_id_type = reply->gamesvr_id_type;
    user->m_dwUserOnlyId = reply->dwUserOnlyId;
    user->m_strName = reply->szName;
    PlayerPreference::Instance()->set_CurSelectPlayerName(reply->szName);
    VyBaseData::GetData<VyUserRoleData>()->SelectPlayerLoginRet(reply);
    VyBaseData::GetData<DataCustom>()->RefreshGuide();
    // The call carries no address, so it has to come after the address, port and ids are in
    // UserInfo.
    VyConnecter::Instance()->ConnectGameServer();
    VyDataSubjectManager::Instance()->Notify(VyBaseData::GetData<DataEvent>(),
                                             static_cast<int>(DataEvent::EventType::OnEnterGameCallBack), {});
}

void chosen(const Ref<msg::stUserSelPlayerRet>& reply) {
    const auto engine = VyNetworkEngine::Instance();
    if (reply->nErrorCode != 0) {
        // In the city there is no choice of characters to return to, so the engine takes the
        // refusal.
        if (isInCity()) return engine->refused(reply->nErrorCode);
        engine->enter(Station::Characters);  // the player may choose again
        return TipManager::Instance()->ShowTip(whyRefused(reply->nErrorCode));
    }
    if (guarded("the way to the game server", [&] { enterGame(reply); })) return;
    TipManager::Instance()->ShowTip("与服务器建立连接失败");
    engine->GoLoginStage();
}

// Zero admits the player. A refusal during an offline reconnect in the city goes to the engine
// without a tip; any other one shows its tip first and then picks the way back by the scene.
void letIn(const Ref<msg::stUserReLoginRet>& reply) {
    const auto engine = VyNetworkEngine::Instance();
    if (reply->encodetype == 0) return engine->admit();
    if (isInCity() && engine->IsOfflineReConnecting()) return engine->refused(reply->encodetype);
    TipManager::Instance()->ShowTip(whyRefused(reply->encodetype), TipManager::MessageItemType::Common, FontColor::None,
                                    true);
    if (isInCity()) engine->OffLineReConnectBackground();  // the login server still knows a way
    else engine->GoCreateActorStage();                     // characters are chosen there
}

// ---- New characters, deleted ones, codes ----

Ref<VyUserRoleData> roles() { return VyBaseData::GetData<VyUserRoleData>(); }
void created(const Ref<msg::stCreatePlayerCmdRet>& reply) {
    // listed() makes the same call, so it can come twice for one new character when a server sends
    // both messages.
    VyNetworkEngine::Instance()->characterIsMade();
    roles()->CreatePlayerCmdRet(reply);
}
void listed(const Ref<msg::stUpdateUserList>& list) {
    VyNetworkEngine::Instance()->characterIsMade();  // some servers send only this list, or send it first
    roles()->UpdateUserList(list);
}
void deleted(const Ref<msg::stChangePlayerDelStateCmdRet>& reply) { roles()->DelectPlayerRet(reply); }
void askedForCode(const Ref<msg::stClientInvitCode>& reply) { roles()->setCode(reply->errorcode); }
void codeSent(const Ref<msg::stClientInvitCodeRet>& reply) { roles()->sendCodeRtn(reply->errorcode); }

void thrownOut(const Ref<msg::stForceLoginKick>& notice) {
    const auto engine = VyNetworkEngine::Instance();
    engine->CloseUntilLogin();
    // The callback holds its own copy of the text and doesn't depend on the notice still being
    // there. The connection is closed before the dialog is asked for.
    engine->insist([why = std::string(notice->szTip), back = on<&VyNetworkEngine::GoLoginStage>(engine.get())] {
        MsgDlg::Show(why, back, back);  // both buttons lead to the login screen
    });
}

// The functions above are reached through this table alone, so a new one has no effect until it is
// listed. Its message must also pass mayHear at the station where it is expected.
const Answers answers = {onBytes(msg::stClientPingCmd::__value, [](const Bytes&) { Ping::Instance()->GetCmd(); }),
                         on(greeted),
                         on(loggedIn),
                         on(keepToken),
                         on(chosen),
                         on(letIn),
                         on(created),
                         on(listed),
                         on(deleted),
                         on(askedForCode),
                         on(codeSent),
                         on(thrownOut)};

}  // namespace

void doClientLoginCmd::msgParse(const Bytes& payload) {
    HOT(msgParse, payload);
    // The station is checked by the id alone, before any function sees the message. What comes at
    // the wrong station is dropped without a log entry here.
    if (mayHear(VyNetworkEngine::Instance()->station(), idOf(payload))) answers.hear(payload);
}

// Nothing changes on the client yet: the server's reply comes to deleted(), which hands it to the
// role data.
void doClientLoginCmd::PlayerDelState(u8 delstate, i64 i64OnlyId) {
    HOT(PlayerDelState, delstate, i64OnlyId);
    const auto request = newRequest<msg::stChangePlayerDeleteState>();
    request->btdelstate = delstate;
    request->i64OnlyId = i64OnlyId;
    CMDFunc::Send(request, false);
}
