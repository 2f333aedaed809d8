// The only way into and out of the game's one connection.
#pragma once
#include <limits>
#include "client/foundation/singleton.hpp"
#include "client/net/engine/station.hpp"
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
    /// Ends the connection or attempt; nobody is told. What was sent before still goes out, and what was to follow
    /// (a change of the server, the next try) still follows.
    void Close();
    // These two end the connection, which then doesn't count as lost, and call `connect` later to begin the next one.
    /// On a server's order. Many servers send a player who logs in on to the server of the hero's map. Another order
    /// before the hero could do anything counts as a failed try.
    void changeServer(const Callback<void()>& connect);
    /// By the client's own decision. After some of these in a row the player is asked instead.
    void setOut(const Callback<void()>& connect, double leastPause = 0);
    bool Connected() const;
    /// `OnConnectResult` hears whether a connection came about. Without it, a lost connection is replaced.
    void RegisterConnectResult(const Callback<void(bool)>& OnConnectResult);
    void UnRegisterConnectResult();

    /// Sends a record now, or in a later frame when this one has sent enough. What the server there wouldn't understand
    /// is dropped; during a return the player reads why.
    void SendCmd(const Ref<ICMD>& obj, bool isDespawnNow);
    void SendCmd(const Ref<Keyed>& obj, bool isDespawnNow);  // a script's table with a function GetBytes
    void Send(const Bytes& buff);

    /// From now on the server has to say something.
    void ResetReceiveState();
    bool NeedCheckReceiveState() const;
    void SendSpecialMsgToServer();

    // ---- The way into the game ----
    Station station() const { return station_; }
    /// Ends what the last station waited for, and tells the scripts.
    void enter(Station next);
    void admit();              // the game server lets the player in
    void refused(int reason);  // a server lets the account or the character not in: emLoginErrorCode
    void characterIsMade();    // or the server refused to make it; servers say so in several ways
    void arrive();             // the server knows that the hero stands on its map
    /// Whether the player has to wait, and nothing on the screen says so.
    bool playerWaits() const;
    void showWaiting();

    // ---- A lost connection (connection_loss.cpp) ----
    /// Replaces the lost connection, in the main city and at the characters, or asks the player first.
    void ProcessUnConnected(bool isShowDlg);
    /// Logs in again as the preferences say.
    void OffLineReConnect();
    void OffLineWaitReConnect();
    void OffLineReConnectBackground();
    bool IsOfflineReConnecting() const;
    /// Whether a lost line is replaced: in the game, at the characters, and between the two. Elsewhere the player waits
    /// for the login screen.
    bool comesBack() const;
    /// Closes, and nothing logs in by itself: the player has left, or somebody else uses the account.
    void CloseUntilLogin();
    /// Runs `ask`, which opens the message box, and runs it again whenever the box is gone before the station changes:
    /// another question may take the box, and without this one no tap leads on.
    void insist(const Callback<void()>& ask);
    void NetworkReachabilityChange(int type);

    /// Gives the server ten seconds for the next step, which OnLoginPhaseFinished() reports; else the way begins anew.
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

    int connections = 0;  // made so far
    int greeted = 0;      // the last of them whose login server answered the greeting

    static inline List<Bytes> msgQueue;      // received
    static inline List<Bytes> mainMsgQueue;  // being handled; the next ones are fetched when it is empty
    static inline List<Ref<CachedCmdInfo>> cacheCmdQueue;
    static inline NetWorkEvent curNetWorkEvent;  // a later one replaces it
    static inline ReceiveState curReceiveState;
    static inline double receiveBeginTime;  // on the steady clock; moved on by pauses of the program

    void update() override;
    void destroyed() override;

private:
    /// Runs `call` after so many seconds, unless another station or connection comes first.
    void later(double seconds, const Callback<void()>& call);
    void forgetNext();
    /// Closes, and forgets all that the server said and nobody has handled yet, even that it hung up.
    void hangUp();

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
    void passTime();
    bool isSilent() const;
    void watchSilence();
    void keepAsking();
    void comeBack();
    void connectAgain();
    void askToConnectAgain();
    bool mayLogIn() const;
    void checkLogin();
    void leaveLater();
    void dropRequest();
    void choose(const Bytes& choice);

    static constexpr double never = std::numeric_limits<double>::infinity();
    double now_ = 0;  // seconds in which the program ran
    Station station_ = Station::Start;
    double since_ = 0;           // when the client came to this station, by now_
    double answerDue_ = never;   // when the server's time for the next step is over, by now_
    int departures_ = 0;         // connections begun by the client itself since one last held
    bool wasSentOn_ = false;     // a server has sent the client on since the last login
    Callback<void()> question_;  // opens the box that the player has to answer at this station
    // Weak, for a routine owns what it calls.
    Weak<Routine> next_;        // what later() will run
    Weak<Routine> leaving_;     // waits for a change of the scene to end
    double remindedAt_ = 0;     // when the player last read that the line is being replaced
    Bytes choice_;              // the last message that chose or made a character
    bool choiceWaits_ = false;  // choice_ is sent as soon as the line has reached the characters
    FIELD(Ref<MyTcpClient>, m_client);
    FIELD(OnReceive, OnReceiveMsg_Callback);
    FIELD(Callback<void(bool)>, OnConnectResultCallback);
};
