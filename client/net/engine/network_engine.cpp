#include "network_engine.hpp"
#include <algorithm>
#include <system_error>
#include "client/data/player/user_info.hpp"
#include "client/flow/stages/scene_manager.hpp"
#include "client/net/dispatch/client_cmd_base.hpp"
#include "client/net/requests/quest_cmd_script.hpp"
#include "client/net/socket/socket_thread.hpp"
#include "client/protocol/messages/cmd_func.hpp"
#include "client/protocol/messages/records/login.hpp"
#include "client/protocol/messages/records/world.hpp"
#include "client/ui/dialogs/tip_manager.hpp"
#include "client/world/actors/registry/actor_creater_base.hpp"
#include "engine/core/clock.hpp"
#include "engine/scene/frame.hpp"
#include "engine/scene/schedule.hpp"

DESCRIBE(CachedCmdInfo) {}
DESCRIBE(VyNetworkEngine) {
    READONLY(Connected, Connected);
    OVERLOAD(SendCmd, const Ref<ICMD>&, bool);
    OVERLOAD(SendCmd, const Ref<Keyed>&, bool);
    STATICS(msgQueue, mainMsgQueue, cacheCmdQueue, curNetWorkEvent, curReceiveState, receiveBeginTime);
}

void VyNetworkEngine::update() {
    HOT(update);
    passTime();
    // Not while messages wait: the server's last word may say why it hangs up, or where to go.
    if (m_client && mainMsgQueue.empty()) m_client->takeArrivals();
    handleMessages();
    handleEvent();
    if (station_ == Station::Map && !UserInfo::Instance()->WaitClientIsReady) arrive();  // a script told the server
    checkLogin();
    watchSilence();
    showWaiting();
    keepAsking();
    UpdateBuffedCmd();
}
void VyNetworkEngine::destroyed() {
    HOT(destroyed);
    Close();  // only now: while the program prepares to quit, others may still save something
    if (applicationIsQuitting) finishClosing();
    question_ = nullptr;
    if (m_client) m_client->destroy();  // it and this object listen to each other
}

// ---- The connection ----

void VyNetworkEngine::Connect(const std::string& host, int port, const OnReceive& callback) {
    HOT(Connect, host, port, callback);
    OnReceiveMsg_Callback = callback;
    if (Connected()) Close();
    forgetArrivals();
    forgetNext();
    using enum Station;
    if (has(Login | Return | Order | Entry, station_)) StartLoginChecker();
    else enter(Start);  // a script knows what it does
    if (!m_client) {
        m_client = make<MyTcpClient>(host, port);
        m_client->OnConnected.add(on<&VyNetworkEngine::OnClientConnected>(this));
        m_client->OnDisConnected.add(on<&VyNetworkEngine::OnClientDisConnected>(this));
        m_client->OnReceiveStateChanged.add(on<&VyNetworkEngine::OnClientReceiveStateChanged>(this));
        m_client->OnMsgParse.add(on<&VyNetworkEngine::OnReceiveMsg>(this));
    }
    m_client->ReConnect(host, port);
}

void VyNetworkEngine::changeServer(const Callback<void()>& connect) {
    HOT(changeServer, connect);
    using enum Station;
    const bool isSentOn = has(Entry | Admitted | Map, station_) || (station_ == Game && now_ < since_ + limit::pause);
    hangUp();
    enter(UserInfo::Instance()->m_btReloginType == 2 ? Order : Entry);
    if (isSentOn && std::exchange(wasSentOn_, true)) setOut(connect, limit::change);
    else later(limit::change, connect);
}
void VyNetworkEngine::later(double seconds, const Callback<void()>& call) {
    forgetNext();
    next_ = theSchedule().after(seconds, this, [this, call] {
        next_ = nullptr;
        call();
    });
}
void VyNetworkEngine::forgetNext() {
    if (next_) next_->stop();
    next_ = nullptr;
}

void VyNetworkEngine::hangUp() {
    Close();
    forgetArrivals();
}
void VyNetworkEngine::Close() {
    HOT(Close);
    while (Connected() && !cacheCmdQueue.empty()) sendFirstDeferred();
    cacheCmdQueue.clear();
    if (!m_client) return;
    const bool wasConnected = Connected();
    m_client->CloseSocket(static_cast<int>(SocketError::TypeNotFound));
    if (!wasConnected) return;  // the last words of a lost connection still count
    forgetArrivals();
    m_client->destroy();
    m_client = nullptr;
}

/// What an older connection said or did must not pass for the next one's.
void VyNetworkEngine::forgetArrivals() {
    msgQueue.clear();
    mainMsgQueue.clear();
    curNetWorkEvent = NetWorkEvent::None;
    curReceiveState = ReceiveState::None;
}

bool VyNetworkEngine::Connected() const {
    HOT(Connected);
    return m_client && m_client->Connected();
}
void VyNetworkEngine::RegisterConnectResult(const Callback<void(bool)>& OnConnectResult) {
    HOT(RegisterConnectResult, OnConnectResult);
    OnConnectResultCallback = OnConnectResult;
}
void VyNetworkEngine::UnRegisterConnectResult() {
    HOT(UnRegisterConnectResult);
    OnConnectResultCallback = nullptr;
}

void VyNetworkEngine::OnClientConnected(const Ref<MyTcpClient>& client, int error) {
    HOT(OnClientConnected, client, error);
    curNetWorkEvent = NetWorkEvent::ConnectSuccess;
}
void VyNetworkEngine::OnClientDisConnected(const Ref<MyTcpClient>& client, int error) {
    HOT(OnClientDisConnected, client, error);
    const auto* known = enumInfo(SocketError()).find(error);
    logError("断开连接。。。。。" + client->Host() + "......" + std::to_string(client->Port()) + "........." +
             (known ? known->name : std::system_category().message(error)));
    curNetWorkEvent = NetWorkEvent::DisConnect;
    forgetNext();
}

void VyNetworkEngine::handleEvent() {
    const NetWorkEvent now = curNetWorkEvent;
    curNetWorkEvent = NetWorkEvent::None;  // the handlers may cause the next one
    switch (now) {
        case NetWorkEvent::ConnectSuccess: return DoOnClientConnected();
        case NetWorkEvent::DisConnect: return DoOnClientDisConnected();
        case NetWorkEvent::None: return;
    }
}
void VyNetworkEngine::DoOnClientConnected() {
    HOT(DoOnClientConnected);
    ++connections;
    if (OnConnectResultCallback) OnConnectResultCallback(true);
}
void VyNetworkEngine::DoOnClientDisConnected() {
    HOT(DoOnClientDisConnected);
    if (OnConnectResultCallback) OnConnectResultCallback(false);
    else ProcessUnConnected(false);
}

// ---- Receiving ----

void VyNetworkEngine::OnReceiveMsg(const Ref<MyTcpClient>& client, const Bytes& payload) {
    HOT(OnReceiveMsg, client, payload);
    msgQueue.add(payload);
}

/// "message 0x1E02". Made for every message, so it has to be cheap.
static std::string nameOf(const Bytes& message) {
    if (message.size() < 2) return "message without an id";
    std::string text = "message 0x";
    for (const char byte : {message[1], message[0]})
        for (const int shift : {4, 0}) text += "0123456789ABCDEF"[byte >> shift & 15];
    return text;
}

/// Whether a change of the map has to wait: removing hundreds of actors at once would hold up its frame.
static bool hasToWait(const Bytes& message) {
    return message.size() >= 2 && ClientCmdBase::idOf(message) == msg::stMainPlayerChangeMap::__value &&
           !VyActorCreaterBase::letCrowdLeave();
}
/// A server may send faster than we work: what takes too long waits for the next frame, and the server with it.
void VyNetworkEngine::handleMessages() {
    const double end = theClock().realTime() + theFrame().share(0.004);
    for (int i = 0; i < msgQueue.size(); ++i) mainMsgQueue.add(std::move(msgQueue[i]));
    msgQueue.clear();
    int done = 0;  // a handler that closes the connection empties the queue
    while (done < mainMsgQueue.size() && theClock().realTime() <= end) {
        if (hasToWait(mainMsgQueue[done])) break;
        const Bytes message = std::move(mainMsgQueue[done++]);
        guarded(nameOf(message), [&] { OnReceiveMsg_Callback(message); });
    }
    List<Bytes> rest;
    while (done < mainMsgQueue.size()) rest.add(std::move(mainMsgQueue[done++]));
    mainMsgQueue = rest;
}

void VyNetworkEngine::OnClientReceiveStateChanged(bool state) {
    HOT(OnClientReceiveStateChanged, state);
    if (state) ResetReceiveState();
    else curReceiveState = ReceiveState::End;
}
void VyNetworkEngine::ResetReceiveState() {
    HOT(ResetReceiveState);
    curReceiveState = ReceiveState::Begine;
    receiveBeginTime = theClock().realTime();
}
bool VyNetworkEngine::NeedCheckReceiveState() const {
    HOT(NeedCheckReceiveState);
    const Ref<BaseScene> scene = VySceneManager::Instance()->CurScene();
    return CheckOfflineStateToggle && scene && scene->SceneType() == EnumSceneType::MAINCITY_STAGE &&
           has(Station::Start | Station::Game, station_) && !UserInfo::Instance()->WaitClientIsReady;
}

void VyNetworkEngine::passTime() {
    const double passed = theClock().unscaledDelta(), counts = std::min(passed, limit::frame);
    now_ += counts;
    receiveBeginTime += std::clamp(theClock().realTime() - counts - receiveBeginTime, 0.0, passed - counts);
}
bool VyNetworkEngine::isSilent() const { return theClock().realTime() - receiveBeginTime > limit::silence; }
/// A server that says nothing for so long has lost us: the login begins anew.
void VyNetworkEngine::watchSilence() {
    if (!mainMsgQueue.empty() || curReceiveState != ReceiveState::Begine || !isSilent() || !NeedCheckReceiveState())
        return;
    curReceiveState = ReceiveState::None;
    SendSpecialMsgToServer();
    later(limit::farewell, on<&VyNetworkEngine::OffLineReConnectBackground>(this));
}
void VyNetworkEngine::SendSpecialMsgToServer() {
    HOT(SendSpecialMsgToServer);
    ClientQuestCmdScript::Instance()->SendQuestClientData("client_crash_relogin");
}

// ---- Sending ----

namespace {
/// A message that a script wrote: a table whose function GetBytes gives the whole of it.
struct ScriptCmd final : ICMD {
    Ref<Keyed> table;
    void InitValue(const Ref<ICMD>&, int&, const Bytes&) override {}
    Bytes GetBytes() override {
        const auto function = table->get("GetBytes").as<Ref<Callable>>();
        return CallOut<Bytes()>::run(*function, table.get());
    }
};
}  // namespace

void VyNetworkEngine::SendCmd(const Ref<ICMD>& obj, bool isDespawnNow) {
    HOT_OVERLOAD(SendCmd, obj, isDespawnNow);
    if (bCacheCmd && CurFrameSendCmdCount >= MAX_SENDCOUNT_PRE_FRAME) {
        const auto info = make<CachedCmdInfo>();
        info->obj = obj;
        info->isDespawnNow = isDespawnNow;
        return cacheCmdQueue.add(info);
    }
    sendNow(obj, isDespawnNow);
    if (bCacheCmd) ++CurFrameSendCmdCount;
}
void VyNetworkEngine::SendCmd(const Ref<Keyed>& obj, bool isDespawnNow) {
    HOT_OVERLOAD(SendCmd, obj, isDespawnNow);
    const Ref<ScriptCmd> cmd = new ScriptCmd;
    cmd->table = obj;
    SendCmd(cmd, false);
}
void VyNetworkEngine::sendNow(const Ref<ICMD>& obj, bool isDespawnNow) {
    const Bytes payload = obj->GetBytes();
    if (!payload.empty()) Send(payload);
    if (isDespawnNow) CMDFunc::Despawn(obj);
}
void VyNetworkEngine::DoSendBuffedCmd(const Ref<CachedCmdInfo>& info) {
    HOT(DoSendBuffedCmd, info);
    sendNow(info->obj, info->isDespawnNow);
}
void VyNetworkEngine::UpdateBuffedCmd() {
    HOT(UpdateBuffedCmd);
    for (; !cacheCmdQueue.empty() && CurFrameSendCmdCount < MAX_SENDCOUNT_PRE_FRAME; ++CurFrameSendCmdCount)
        sendFirstDeferred();
    CurFrameSendCmdCount = 0;
}
void VyNetworkEngine::sendFirstDeferred() {
    const Ref<CachedCmdInfo> info = cacheCmdQueue[0];
    cacheCmdQueue.removeAt(0);
    guarded("deferred message", [&] { DoSendBuffedCmd(info); });
}

void VyNetworkEngine::Send(const Bytes& buff) {
    HOT(Send, buff);
    using enum Station;
    const u16 id = buff.size() < 2 ? 0 : ClientCmdBase::idOf(buff);
    if (id == msg::stUserSelPlayer::__value && has(Login | Choice | Entry, station_)) return choose(buff);
    if (!maySend(station_, id)) return dropRequest();
    if (!Connected()) {
        // At the other stations it's settled already who begins the next connection.
        if (has(Start | Characters | Admitted | Map | Game, station_) && mayLogIn()) ProcessUnConnected(false);
        return;
    }
    m_client->Send(buff, false);
    const bool isChoice = id == msg::stUserSelPlayer::__value || id == msg::stCreatePlayerCmd::__value;
    if (!isChoice || station_ != Characters) return;
    choice_ = buff;
    enter(Choice);
}
/// Another character is chosen before the last choice was answered. That answer would lead into the game with the wrong
/// character, and servers may hang up after it: the new choice gets a connection of its own.
void VyNetworkEngine::choose(const Bytes& choice) {
    if (!VySceneManager::Instance()->isAt(EnumSceneType::INIT_STAGE)) return dropRequest();
    const bool hasLeft = station_ != Station::Login;
    if (hasLeft && choice == choice_) return;  // tapped twice
    choice_ = choice;
    choiceWaits_ = true;
    if (hasLeft) connectAgain();
}
/// Whoever drinks or talks while the line is being replaced should know why nothing happens.
void VyNetworkEngine::dropRequest() {
    const bool isInGame = VySceneManager::Instance()->isAt(EnumSceneType::MAINCITY_STAGE);
    if (!isInGame || !IsOfflineReConnecting() || theClock().realTime() < remindedAt_ + limit::reminder) return;
    remindedAt_ = theClock().realTime();
    TipManager::Instance()->ShowTip("正在重新连接，请稍候");
}
