// The only way into and out of the game's one connection.
#pragma once
#include "client/foundation/singleton.hpp"
#include "client/net/socket/tcp_client.hpp"

ENUM(NetWorkEvent, int, None, ConnectSuccess, DisConnect)
ENUM(ReceiveState, int, None, Begine, End)

/// A record that waits for a later frame.
class CachedCmdInfo : public Object {
    CLASS(CachedCmdInfo, Object);

public:
    FIELD(Ref<ICMD>, obj);
    FIELD(bool, isDespawnNow);  // it goes back to the pool once it is sent
};

class VyNetworkEngine : public Singleton<VyNetworkEngine> {
    CLASS(VyNetworkEngine, Singleton<VyNetworkEngine>);

public:
    using MyTcpClient = RuduzuDedoVazire::Socket::MyTcpClient;
    using OnReceive = Callback<void(const Bytes&)>;

    /// Ends the connection or attempt there is, and begins another. Messages go to `callback`.
    void Connect(const std::string& host, int port, const OnReceive& callback);
    /// Ends the connection or attempt; nobody is told. What was sent before still goes out.
    void Close();
    bool Connected() const;
    /// Who hears whether a connection came about; without one, a lost connection is replaced.
    void RegisterConnectResult(const Callback<void(bool)>& OnConnectResult);
    void UnRegisterConnectResult();

    /// Sends a record now, or in a later frame when this one has sent enough.
    void SendCmd(const Ref<ICMD>& obj, bool isDespawnNow);
    void SendCmd(const Ref<Keyed>& obj, bool isDespawnNow);  // a script's table with a function GetBytes
    void Send(const Bytes& buff);

    /// From now on the server has to say something.
    void ResetReceiveState();
    bool NeedCheckReceiveState() const;
    void SendSpecialMsgToServer();

    // ---- A lost connection ----
    void ProcessUnConnected(bool isShowDlg);
    void OffLineReConnect();
    void OffLineReConnectBackground();
    void OffLineWaitReConnect();
    bool IsOfflineReConnecting() const;
    /// Every request to the login server has to be answered in time.
    void StartLoginChecker();
    void OnLoginPhaseFinished();
    void GoLoginStage();
    void GoCreateActorStage();  // to the login server again, for the choice of a character
    void NetworkReachabilityChange(int type);

    FIELD(bool, CheckOfflineStateToggle) = true;
    FIELD(bool, bCacheCmd) = true;
    FIELD(int, CurFrameSendCmdCount);
    FIELD(int, MAX_SENDCOUNT_PRE_FRAME) = 12;

    FIELD(int, clickNum);  // questions asked since the last login
    FIELD(bool, bLoginPhaseFinished);
    FIELD(int, nCounter);  // answers that never came
    FIELD(int, networkReachability) = -1;

    static inline List<Bytes> msgQueue;      // received
    static inline List<Bytes> mainMsgQueue;  // being handled; the next ones are fetched when it is empty
    static inline List<Ref<CachedCmdInfo>> cacheCmdQueue;
    static inline NetWorkEvent curNetWorkEvent;  // a later one replaces it
    static inline ReceiveState curReceiveState;
    static inline double receiveBeginTime;  // steady seconds

    void update() override;
    void destroyed() override;

private:
    void OnClientConnected(const Ref<MyTcpClient>& client, int error);
    void OnClientDisConnected(const Ref<MyTcpClient>& client, int error);
    void OnClientReceiveStateChanged(bool state);
    void OnReceiveMsg(const Ref<MyTcpClient>& client, const Bytes& payload);
    void DoOnClientConnected();
    void DoOnClientDisConnected();
    void DoSendBuffedCmd(const Ref<CachedCmdInfo>& info);
    void UpdateBuffedCmd();

    void sendFirstDeferred();
    void sendNow(const Ref<ICMD>& obj, bool isDespawnNow);
    void forgetArrivals();
    void handleMessages();
    void handleEvent();
    void watchSilence();

    Ref<Routine> silence_;  // ends the connection to a server that fell silent
    FIELD(Ref<MyTcpClient>, m_client);
    FIELD(OnReceive, OnReceiveMsg_Callback);
    FIELD(Callback<void(bool)>, OnConnectResultCallback);
};
