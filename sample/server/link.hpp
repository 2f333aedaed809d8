// One client's connection, as the server sees it.
#pragma once
#include <asio.hpp>
#include <memory>
#include "client/net/socket/frames.hpp"
#include "client/protocol/messages/record.hpp"

namespace standin {

/// What a message says, as the client's own records have it.
u16 idOf(const Bytes& message);
template<class T> Ref<T> read(const Bytes& message) {
    const auto record = make<T>();
    int offset = 0;
    record->InitValue(record, offset, message);
    return record;
}

class Link : public std::enable_shared_from_this<Link> {
public:
    using Hear = std::function<void(const std::shared_ptr<Link>&, const Bytes& message)>;
    /// Hears, once, which link's connection has ended, by whichever side.
    using End = std::function<void(const std::shared_ptr<Link>&)>;
    explicit Link(asio::ip::tcp::socket socket) : socket_(std::move(socket)) {}

    void begin(Hear hear, End end);
    void send(const Ref<Record>& record);
    /// What was sent before still arrives.
    void hangUp();
    bool isOpen() const { return socket_.is_open() && !ending_; }

private:
    void read();
    void write();
    void close();

    asio::ip::tcp::socket socket_;
    std::array<char, 8192> received_;
    FrameSplitter splitter_;
    std::string waiting_, leaving_;
    bool ending_ = false;
    Hear hear_;
    End end_;
};

/// Takes newcomers at a port of this machine; 0 takes any free one.
class Door {
public:
    using Enter = std::function<void(asio::ip::tcp::socket)>;
    Door(asio::io_context& io, std::uint16_t port, Enter enter);
    std::uint16_t port() const { return port_; }
    /// Closed, it refuses everybody.
    void open();
    void close();

private:
    void wait();

    asio::ip::tcp::acceptor acceptor_;
    std::uint16_t port_;
    Enter enter_;
};

}  // namespace standin
