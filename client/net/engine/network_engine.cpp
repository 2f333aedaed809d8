#include "network_engine.hpp"
#include <cstdio>
#include <system_error>
#include "client/data/player/user_info.hpp"
#include "client/flow/scene_manager.hpp"
#include "client/foundation/frame_event.hpp"
#include "client/net/requests/quest_cmd_script.hpp"
#include "client/net/socket/socket_thread.hpp"
#include "client/protocol/messages/cmd_func.hpp"
#include "engine/core/clock.hpp"

DESCRIBE(CachedCmdInfo) {}
DESCRIBE(VyNetworkEngine) {
    READONLY(Instance, Instance);
    READONLY(Connected, Connected);
    METHODS(Connect, Close, RegisterConnectResult, UnRegisterConnectResult, SendCmd, Send, ResetReceiveState,
            NeedCheckReceiveState, SendSpecialMsgToServer, ProcessUnConnected, OffLineReConnect,
            OffLineReConnectBackground, IsOfflineReConnecting, OnClientConnected, OnClientDisConnected,
            OnClientReceiveStateChanged, OnReceiveMsg, DoOnClientConnected, DoOnClientDisConnected, DoSendBuffedCmd,
            UpdateBuffedCmd);
    STATICS(msgQueue, mainMsgQueue, cacheCmdQueue, curNetWorkEvent, curReceiveState, receiveBeginTime);
}

void VyNetworkEngine::update() {
    if (m_client) m_client->takeArrivals();
    handleMessages();
    handleEvent();
    watchSilence();
    UpdateBuffedCmd();
}
void VyNetworkEngine::applicationQuit() {
    Close();
    Singleton::applicationQuit();
}
void VyNetworkEngine::destroyed() {
    Close();
    if (m_client) m_client->destroy();  // it and this object listen to each other
}

// ---- The connection ----

void VyNetworkEngine::Connect(const std::string& host, int port, const OnReceive& callback) {
    HOT(Connect, host, port, callback);
    OnReceiveMsg_Callback = callback;
    if (Connected()) Close();
    forgetArrivals();
    if (!m_client) {
        m_client = make<MyTcpClient>(host, port);
        m_client->OnConnected.add(on<&VyNetworkEngine::OnClientConnected>(this));
        m_client->OnDisConnected.add(on<&VyNetworkEngine::OnClientDisConnected>(this));
        m_client->OnReceiveStateChanged.add(on<&VyNetworkEngine::OnClientReceiveStateChanged>(this));
        m_client->OnMsgParse.add(on<&VyNetworkEngine::OnReceiveMsg>(this));
    }
    m_client->ReConnect(host, port);
}

void VyNetworkEngine::Close() {
    HOT(Close);
    cacheCmdQueue.clear();
    if (!m_client) return;
    const bool wasConnected = Connected();
    m_client->CloseSocket(static_cast<int>(SocketError::TypeNotFound));
    if (!wasConnected) return;  // what a lost connection still said counts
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
}

void VyNetworkEngine::handleEvent() {
    switch (std::exchange(curNetWorkEvent, NetWorkEvent::None)) {  // the handlers may cause the next one
        case NetWorkEvent::ConnectSuccess: return DoOnClientConnected();
        case NetWorkEvent::DisConnect: return DoOnClientDisConnected();
        case NetWorkEvent::None: return;
    }
}
void VyNetworkEngine::DoOnClientConnected() {
    HOT(DoOnClientConnected);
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

/// "message 0x1E02"
static std::string nameOf(const Bytes& message) {
    char text[32] = "message without an id";
    if (message.size() >= 2)
        std::snprintf(text, sizeof text, "message 0x%02X%02X", static_cast<u8>(message[1]),
                      static_cast<u8>(message[0]));
    return text;
}

void VyNetworkEngine::handleMessages() {
    for (int i = 0; i < msgQueue.size(); ++i) mainMsgQueue.add(std::move(msgQueue[i]));
    msgQueue.clear();
    for (int i = 0; i < mainMsgQueue.size(); ++i) {  // a handler that closes the connection empties it
        const Bytes message = std::move(mainMsgQueue[i]);
        guarded(nameOf(message), [&] { OnReceiveMsg_Callback(message); });
    }
    mainMsgQueue.clear();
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
           !UserInfo::Instance()->WaitClientIsReady;
}

/// A server that says nothing for so long has lost us: the login begins anew.
void VyNetworkEngine::watchSilence() {
    constexpr double longest = 5;
    if (curReceiveState != ReceiveState::Begine || theClock().realTime() - receiveBeginTime <= longest ||
        !NeedCheckReceiveState())
        return;
    curReceiveState = ReceiveState::None;
    SendSpecialMsgToServer();
    FrameEvent::Instance()->EngineTimer(1, on<&VyNetworkEngine::OffLineReConnectBackground>(this));
}
void VyNetworkEngine::SendSpecialMsgToServer() {
    HOT(SendSpecialMsgToServer);
    ClientQuestCmdScript::Instance()->SendQuestClientData("client_crash_relogin");
}

// ---- Sending ----

void VyNetworkEngine::SendCmd(const Ref<ICMD>& obj, bool isDespawnNow) {
    HOT(SendCmd, obj, isDespawnNow);
    if (bCacheCmd && CurFrameSendCmdCount >= MAX_SENDCOUNT_PRE_FRAME) {
        const auto info = make<CachedCmdInfo>();
        info->obj = obj;
        info->isDespawnNow = isDespawnNow;
        return cacheCmdQueue.add(info);
    }
    sendNow(obj, isDespawnNow);
    if (bCacheCmd) ++CurFrameSendCmdCount;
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
    for (; !cacheCmdQueue.empty() && CurFrameSendCmdCount < MAX_SENDCOUNT_PRE_FRAME; ++CurFrameSendCmdCount) {
        const Ref<CachedCmdInfo> info = cacheCmdQueue[0];
        cacheCmdQueue.removeAt(0);
        guarded("deferred message", [&] { DoSendBuffedCmd(info); });
    }
    CurFrameSendCmdCount = 0;
}

void VyNetworkEngine::Send(const Bytes& buff) {
    HOT(Send, buff);
    if (Connected()) return m_client->Send(buff, false);
    if (!IsOfflineReConnecting() && !UserInfo::Instance()->changeMapServer) ProcessUnConnected(false);
}

// ---- A lost connection ----

bool VyNetworkEngine::IsOfflineReConnecting() const {
    HOT(IsOfflineReConnecting);
    const Ref<UserInfo> user = UserInfo::Instance();
    return user->m_bReConLoginSetrver || user->m_bReConGameSetrver;
}
void VyNetworkEngine::OffLineReConnectBackground() {
    HOT(OffLineReConnectBackground);
    if (!Connected()) return;
    Close();
    OffLineReConnect();
}
void VyNetworkEngine::ProcessUnConnected(bool isShowDlg) {
    HOT(ProcessUnConnected, isShowDlg);
    logWarning("the connection is lost, and nothing replaces it yet");
}
void VyNetworkEngine::OffLineReConnect() {
    HOT(OffLineReConnect);
    logWarning("there is no new login yet");
}
