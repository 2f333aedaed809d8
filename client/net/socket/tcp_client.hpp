// The main thread's end of the connection to a server.
#pragma once
#include "client/protocol/messages/icmd.hpp"

struct Arrival;

namespace RuduzuDedoVazire::Socket {

class MyTcpClient : public Object {
    CLASS(MyTcpClient, Object);

public:
    void construct(const std::string& host, int port);
    std::string Host() const;
    int Port() const;
    bool Connected() const;
    bool isConnecting() const { return connection_ && !connected_; }

    /// Goes to another server, which also ends an attempt under way. Does nothing while connected.
    void ReConnect(const std::string& host, int port);
    /// The host is looked up each time. The answer is OnConnected or OnDisConnected, in a later frame.
    void Connect();
    /// Sends a message, packed when that is wanted and worth it; dropped without a connection.
    void Send(const Bytes& data, bool boRar);
    /// Ends the connection or the attempt; raises OnDisConnected unless `error` is SocketError::TypeNotFound.
    void CloseSocket(int error);

    using SessionEvent = Event<Ref<MyTcpClient>, int>;
    using MsgEvent = Event<Ref<MyTcpClient>, const Bytes&>;
    FIELD(SessionEvent, OnConnected);
    FIELD(SessionEvent, OnDisConnected);  // also when connecting failed; the number says why
    FIELD(MsgEvent, OnMsgParse);
    FIELD(Event<bool>, OnReceiveStateChanged);  // true: waits for bytes; false: got some, or never will

    /// Raises the events of what arrived. To be called every frame.
    void takeArrivals();

private:
    void raise(const Arrival& arrival);
    FIELD(std::string, m_host);
    FIELD(int, m_port);
    u64 connection_ = 0;  // none is 0
    bool connected_ = false;
};

}  // namespace RuduzuDedoVazire::Socket
