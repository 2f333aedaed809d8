/*
 * Turns the socket thread's arrivals into events on the main thread. Requests go out under the
 * number in `connection_`, and answers come back through takeArrivals, which must keep being
 * called for `connected_` to become true. CloseSocket is the common end, for the caller's wish as
 * for a connection that failed.
 */
#include "tcp_client.hpp"
#include "client/net/socket/frames.hpp"
#include "client/net/socket/socket_thread.hpp"

using namespace RuduzuDedoVazire::Socket;

DESCRIBE(RuduzuDedoVazire::Socket::MyTcpClient) {
    READONLY(Host, Host);
    READONLY(Port, Port);
    READONLY(Connected, Connected);
}

void MyTcpClient::construct(const std::string& host, int port) {
    HOT(construct, host, port);
    m_host = host;
    m_port = port;
}
std::string MyTcpClient::Host() const {
    HOT(Host);
    return m_host;
}
int MyTcpClient::Port() const {
    HOT(Port);
    return m_port;
}
bool MyTcpClient::Connected() const {
    HOT(Connected);
    return connected_;
}

void MyTcpClient::ReConnect(const std::string& host, int port) {
    HOT(ReConnect, host, port);
    if (Connected()) return;
    // Not connected may still mean an attempt under way; this code ends it without raising
    // OnDisConnected. It happens before the address is checked, so a bad address ends the attempt
    // too.
    CloseSocket(static_cast<int>(SocketError::TypeNotFound));
    if (host.empty() || port < 1 || port > 0xFFFF) return;
    m_host = host;
    m_port = port;
    Connect();
}
void MyTcpClient::Connect() {
    HOT(Connect);
    if (!Connected()) connection_ = openConnection(m_host, static_cast<u16>(m_port));
}

void MyTcpClient::Send(const Bytes& data, bool boRar) {
    HOT(Send, data, boRar);
    constexpr std::size_t worthPacking = 65;
    if (Connected())
        sendFrame(connection_, boRar && data.size() >= worthPacking ? packedFrame(data) : plainFrame(data));
}

void MyTcpClient::CloseSocket(int error) {
    HOT(CloseSocket, error);
    if (!connection_) return;
    // Number and flag are reset before the event, so a listener may call Connect at once and its
    // new number stays.
    closeConnection(std::exchange(connection_, 0));
    connected_ = false;
    if (error != static_cast<int>(SocketError::TypeNotFound)) OnDisConnected(this, error);
}

void MyTcpClient::takeArrivals() {  // C++ only
    if (!connection_) return;
    for (const Arrival& arrival : ::takeArrivals())
        if (arrival.connection == connection_)  // not an older one's: a listener may just have ended it
            guarded("connection", [&] { raise(arrival); });
}
void MyTcpClient::raise(const Arrival& arrival) {
    switch (arrival.kind) {
        case Arrival::Kind::Connected:
            // Set before the events, so that listeners can already Send.
            connected_ = true;
            OnReceiveStateChanged(true);
            return OnConnected(this, static_cast<int>(SocketError::Success));
        case Arrival::Kind::Received: OnReceiveStateChanged(false); return OnReceiveStateChanged(true);
        case Arrival::Kind::Message: return OnMsgParse(this, arrival.message);
        case Arrival::Kind::Closed:
            if (!arrival.message.empty()) logError(arrival.message);
            OnReceiveStateChanged(false);
            return CloseSocket(arrival.error);
    }
}
