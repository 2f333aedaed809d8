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
    /// Lets `connect` begin the next connection a moment later, unless another one or Close() comes first. Messages
    /// sent meanwhile are dropped.
    void connectLater(double seconds, const Callback<void()>& connect);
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

    // ---- A lost connection (connection_loss.cpp) ----
    /// Brings it back, in the main city, or asks the player.
    void ProcessUnConnected(bool isShowDlg);
    /// Logs in again as the preferences say.
    void OffLineReConnect();
    void OffLineWaitReConnect();
    void OffLineReConnectBackground();
    bool IsOfflineReConnecting() const;
    /// Closes, and nothing logs in by itself: somebody else uses the account.
    void CloseUntilLogin();
    void NetworkReachabilityChange(int type);

    /// Gives the login server ten seconds to answer, which OnLoginPhaseFinished() reports; else back to the login.
    void StartLoginChecker();
    void OnLoginPhaseFinished();
    void GoLoginStage();
    void GoCreateActorStage();  // only as far as the choice of characters

    FIELD(bool, CheckOfflineStateToggle) = true;
    FIELD(bool, bCacheCmd) = true;
    FIELD(int, CurFrameSendCmdCount);
    FIELD(int, MAX_SENDCOUNT_PRE_FRAME) = 12;

    FIELD(int, clickNum);                  // how often the player was asked about a lost connection
    FIELD(int, networkReachability) = -1;  // 0 none, 1 through the phone's carrier, 2 through a local network
    FIELD(bool, bLoginPhaseFinished);
    FIELD(int, nCounter);  // logins without an answer

    int connections = 0;  // so far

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
    void connectAgain();
    void askToConnectAgain();
    bool mayLogIn() const;
    void checkLogin();
    void leaveLater();

    // Weak, for a routine owns what it calls.
    Weak<Routine> later_;  // begins the next connection
    Weak<Routine> loginChecker_;
    Weak<Routine> leaving_;  // waits for a change of the scene to end
    bool loggedOut_ = false;
    int vainReturns_ = 0;  // since the game last let the player in
    FIELD(Ref<MyTcpClient>, m_client);
    FIELD(OnReceive, OnReceiveMsg_Callback);
    FIELD(Callback<void(bool)>, OnConnectResultCallback);
};
