#include "socket_thread.hpp"
#include <array>
#include <asio.hpp>
#include <mutex>
#include <thread>
#include "client/net/socket/frames.hpp"
#include "engine/core/log.hpp"

namespace {

using asio::ip::tcp;
using std::error_code;

/// The one queue to the main thread.
class Inbox {
public:
    void put(Arrival arrival) {
        const std::lock_guard lock(mutex_);
        arrivals_.push_back(std::move(arrival));
    }
    std::vector<Arrival> take() {
        const std::lock_guard lock(mutex_);
        return std::exchange(arrivals_, {});
    }

private:
    std::mutex mutex_;
    std::vector<Arrival> arrivals_;
};

/// From the look-up of the host to the end. What it waits for keeps it alive.
class Connection : public std::enable_shared_from_this<Connection> {
public:
    Connection(asio::io_context& io, Inbox& inbox, std::uint64_t number)
        : inbox_(inbox), resolver_(io), socket_(io), number_(number) {}

    std::uint64_t number() const { return number_; }
    void open(const std::string& host, std::uint16_t port);
    void send(std::string_view frame);
    void close();

private:
    // What follows when a wait ends.
    void found(error_code error, tcp::resolver::results_type places);
    void connected(error_code error, tcp::endpoint);
    void received(error_code error, std::size_t count);
    void written(error_code error, std::size_t);
    template<class... R> auto then(void (Connection::*step)(error_code, R...)) {
        return [self = shared_from_this(), step](error_code error, R... result) {
            if (!self->closed_) (self.get()->*step)(error, result...);
        };
    }

    void receive() { socket_.async_read_some(asio::buffer(received_), then(&Connection::received)); }
    void write();
    void report(Arrival::Kind kind, std::string message = {}) { inbox_.put({number_, kind, std::move(message)}); }
    void fail(int error);
    void fail(SocketError error, const std::string& why);

    Inbox& inbox_;
    tcp::resolver resolver_;
    tcp::socket socket_;
    std::uint64_t number_;
    std::uint16_t port_ = 0;
    bool closed_ = false;
    std::array<char, 65536> received_;
    FrameSplitter splitter_;
    std::string waiting_, leaving_;  // frames to send, and those being written
};

void Connection::open(const std::string& host, std::uint16_t port) {
    port_ = port;
    error_code isName;
    const tcp::endpoint place(asio::ip::make_address(host, isName), port);
    if (isName) resolver_.async_resolve(host, std::to_string(port), then(&Connection::found));
    else socket_.async_connect(place, [next = then(&Connection::connected), place](error_code e) { next(e, place); });
}
void Connection::found(error_code error, tcp::resolver::results_type places) {
    if (error) fail(static_cast<int>(SocketError::HostNotFound));
    else asio::async_connect(socket_, places, then(&Connection::connected));
}
void Connection::connected(error_code error, tcp::endpoint) {
    if (error) return fail(error.value());
    socket_.set_option(tcp::no_delay(true), error);  // a step or a blow shouldn't wait for the next one
    report(Arrival::Kind::Connected);
    receive();
}

void Connection::received(error_code error, std::size_t count) {
    if (error == asio::error::eof) return fail(SocketError::NoRecovery, "Socket异常：EndReceiveAsync 1......length=0");
    try {
        if (error) throw std::system_error(error);
        report(Arrival::Kind::Received);
        splitter_.put({received_.data(), count});
        while (auto message = splitter_.next()) report(Arrival::Kind::Message, std::move(*message));
        receive();
    } catch (const std::exception& e) {
        fail(SocketError::NoRecovery, std::string("Socket异常：EndReceiveAsync 2......") + e.what());
    }
}

void Connection::send(std::string_view frame) {
    if (closed_) return;
    waiting_ += frame;
    if (leaving_.empty()) write();
}
void Connection::write() {
    leaving_.swap(waiting_);
    if (!leaving_.empty()) asio::async_write(socket_, asio::buffer(leaving_), then(&Connection::written));
}
void Connection::written(error_code error, std::size_t) {
    if (error) return fail(SocketError::OperationAborted, "Socket异常：SendComplete=" + error.message());
    leaving_.clear();
    write();
}

void Connection::close() {
    error_code ignored;
    closed_ = true;
    resolver_.cancel();
    socket_.shutdown(tcp::socket::shutdown_both, ignored);
    socket_.close(ignored);
}
void Connection::fail(int error) {
    inbox_.put({number_, Arrival::Kind::Closed, {}, error});
    close();
}
void Connection::fail(SocketError error, const std::string& why) {
    logError(why + ", " + std::to_string(port_));
    fail(static_cast<int>(error));
}

/// Runs as long as the program.
class SocketThread {
public:
    SocketThread() {
        std::thread([this] { io_.run(); }).detach();
    }
    /// Runs `work` on the thread.
    template<class F> void post(F work) { asio::post(io_, std::move(work)); }
    void open(std::uint64_t number, const std::string& host, std::uint16_t port) {
        if (current_) current_->close();
        current_ = std::make_shared<Connection>(io_, inbox, number);
        current_->open(host, port);
    }
    /// The connection, unless another one took its place.
    Connection* find(std::uint64_t number) const {
        return current_ && current_->number() == number ? current_.get() : nullptr;
    }

    Inbox inbox;
    std::uint64_t last = 0;  // number given away; the main thread's

private:
    asio::io_context io_{1};
    asio::executor_work_guard<asio::io_context::executor_type> always_ = asio::make_work_guard(io_);
    std::shared_ptr<Connection> current_;
};
SocketThread& theThread() {
    static SocketThread& thread = *new SocketThread;
    return thread;
}

}  // namespace

std::uint64_t openConnection(const std::string& host, std::uint16_t port) {
    SocketThread& thread = theThread();
    const std::uint64_t number = ++thread.last;
    thread.post([=, &thread] { thread.open(number, host, port); });
    return number;
}
void sendFrame(std::uint64_t connection, std::string frame) {
    theThread().post([=, frame = std::move(frame)] {
        if (Connection* c = theThread().find(connection)) c->send(frame);
    });
}
void closeConnection(std::uint64_t connection) {
    theThread().post([=] {
        if (Connection* c = theThread().find(connection)) c->close();
    });
}
std::vector<Arrival> takeArrivals() { return theThread().inbox.take(); }
