#include "socket_thread.hpp"
#include <algorithm>
#include <array>
#include <asio.hpp>
#include <atomic>
#include <deque>
#include <future>
#include <mutex>
#include <thread>
#include "client/net/socket/frames.hpp"

namespace {

using asio::ip::tcp;
using std::error_code;

/// The one queue to the main thread.
class Inbox {
public:
    /// False when the inbox is full: the connection has to stop reading, and the next take() says that it did.
    bool put(Arrival arrival) {
        const std::lock_guard lock(mutex_);
        bytes_ += arrival.message.size();
        arrivals_.push_back(std::move(arrival));
        return hasRoomLocked();
    }
    bool hasRoom() {
        const std::lock_guard lock(mutex_);
        return hasRoomLocked();
    }
    struct Taken {
        std::vector<Arrival> arrivals;
        bool stopped;
    };
    Taken take() {
        const std::lock_guard lock(mutex_);
        bytes_ = 0;
        Taken taken{std::exchange(arrivals_, {}), std::exchange(stopped_, false)};
        if (endsBehindMessages(taken.arrivals)) {
            arrivals_.push_back(std::move(taken.arrivals.back()));
            taken.arrivals.pop_back();
        }
        return taken;
    }

private:
    static bool endsBehindMessages(const std::vector<Arrival>& all) {
        return !all.empty() && all.back().kind == Arrival::Kind::Closed &&
               std::ranges::find(all, Arrival::Kind::Message, &Arrival::kind) != all.end();
    }
    bool hasRoomLocked() {
        constexpr std::size_t most = 1 << 14, mostBytes = 4 << 20;
        const bool room = arrivals_.size() < most && bytes_ < mostBytes;
        stopped_ |= !room;
        return room;
    }
    std::mutex mutex_;
    std::vector<Arrival> arrivals_;
    std::size_t bytes_ = 0;
    bool stopped_ = false;
};

std::atomic<int> closing = 0;  // connections that still have something to send

/// From the look-up of the host to the end. What it waits for keeps it alive.
class Connection : public std::enable_shared_from_this<Connection> {
public:
    Connection(asio::io_context& io, Inbox& inbox, std::uint64_t number)
        : inbox_(inbox), resolver_(io), socket_(io), patience_(io), number_(number) {}

    std::uint64_t number() const { return number_; }
    void open(const std::string& host, std::uint16_t port);
    void send(std::string_view frame);
    /// Nobody hears of it any more, but what was sent before still goes out.
    void close();
    /// Goes on where a full inbox made it stop.
    void goOn() {
        if (!stopped_) return;
        stopped_ = false;
        handOver();
    }

private:
    // What follows when a wait ends.
    void found(error_code error, tcp::resolver::results_type places);
    void connected(error_code error);
    void received(error_code error, std::size_t count);
    void written(error_code error, std::size_t);
    void outOfPatience(error_code error);
    template<class... R> auto then(void (Connection::*step)(error_code, R...)) {
        return [self = shared_from_this(), step](error_code error, R... result) {
            if (self->state_ != State::Ended) (self.get()->*step)(error, result...);
        };
    }

    void connectToNext();
    void receive() { socket_.async_read_some(asio::buffer(received_), then(&Connection::received)); }
    void write();
    void handOver();
    void sayGoodbye();
    void end();
    bool report(Arrival::Kind kind, std::string message = {}) {
        return inbox_.put({number_, kind, std::move(message)});
    }
    void fail(int error, std::string why = {});
    void fail(SocketError error, const std::string& why);

    Inbox& inbox_;
    tcp::resolver resolver_;
    tcp::socket socket_;
    asio::steady_timer patience_;               // limits the wait for a silent address, and that for the goodbye
    std::deque<tcp::endpoint> places_;          // still to be tried
    static inline asio::ip::address answered_;  // the address that answered last, to any connection
    std::uint64_t number_;
    std::uint16_t port_ = 0;
    enum class State { Connecting, Connected, Closing, Ended } state_ = State::Connecting;
    bool stopped_ = false;   // reads nothing before the main thread has caught up
    error_code writeError_;  // told once everything is read that the server said before
    std::array<char, 65536> received_;
    FrameSplitter splitter_;
    std::string waiting_, leaving_;  // frames to send, and those being written
};

void Connection::open(const std::string& host, std::uint16_t port) {
    port_ = port;
    error_code isName;
    places_ = {{asio::ip::make_address(host, isName), port}};
    if (isName) resolver_.async_resolve(host, std::to_string(port), then(&Connection::found));
    else connectToNext();
}
void Connection::found(error_code error, tcp::resolver::results_type places) {
    if (error) return fail(static_cast<int>(SocketError::HostNotFound));
    places_.assign(places.begin(), places.end());
    // The game server is looked for where the login server was: it needn't be at the host's other addresses.
    std::ranges::stable_partition(places_, [](const tcp::endpoint& p) { return p.address() == answered_; });
    connectToNext();
}
/// A host may have addresses that lead nowhere from here.
void Connection::connectToNext() {
    const tcp::endpoint place = places_.front();
    places_.pop_front();
    if (!places_.empty()) {
        patience_.expires_after(std::chrono::seconds(2));
        patience_.async_wait(then(&Connection::outOfPatience));
    }
    socket_.async_connect(place, then(&Connection::connected));
}
void Connection::outOfPatience(error_code error) {
    if (error) return;                                      // it isn't needed any more
    if (state_ == State::Connecting) socket_.close(error);  // which ends the attempt
    else end();
}
void Connection::connected(error_code error) {
    patience_.cancel();
    if (error && !places_.empty()) {
        socket_.close(error);
        return connectToNext();
    }
    if (error) return fail(error.value());
    answered_ = socket_.remote_endpoint(error).address();
    socket_.set_option(tcp::no_delay(true), error);  // a step or a blow shouldn't wait for the next one
    state_ = State::Connected;
    report(Arrival::Kind::Connected);
    receive();
}

void Connection::received(error_code error, std::size_t count) {
    if (state_ == State::Closing) return error ? end() : receive();
    if (error && writeError_)
        return fail(SocketError::OperationAborted, "Socket异常：SendComplete=" + writeError_.message());
    if (error == asio::error::eof) return fail(SocketError::NoRecovery, "Socket异常：EndReceiveAsync 1......length=0");
    if (error) return fail(SocketError::NoRecovery, "Socket异常：EndReceiveAsync 2......" + error.message());
    report(Arrival::Kind::Received);
    splitter_.put({received_.data(), count});
    handOver();
}
void Connection::handOver() {
    try {
        for (bool room = inbox_.hasRoom(); room;) {
            auto message = splitter_.next();
            if (!message) return receive();
            room = report(Arrival::Kind::Message, std::move(*message));
        }
        stopped_ = true;
    } catch (const std::exception& e) {
        fail(SocketError::NoRecovery, std::string("Socket异常：EndReceiveAsync 2......") + e.what());
    }
}

void Connection::send(std::string_view frame) {
    if (state_ != State::Connected) return;
    waiting_ += frame;
    if (leaving_.empty()) write();
}
void Connection::write() {
    leaving_.swap(waiting_);
    if (!leaving_.empty()) asio::async_write(socket_, asio::buffer(leaving_), then(&Connection::written));
    else if (state_ == State::Closing) sayGoodbye();
}
void Connection::written(error_code error, std::size_t) {
    writeError_ = error;
    if (error) return;  // reading ends, too
    leaving_.clear();
    write();
}

void Connection::close() {
    if (state_ == State::Connecting) end();
    if (state_ != State::Connected) return;
    state_ = State::Closing;
    ++closing;
    patience_.expires_after(std::chrono::seconds(1));
    patience_.async_wait(then(&Connection::outOfPatience));
    if (stopped_) {
        stopped_ = false;
        receive();
    }
    if (leaving_.empty()) write();
}
/// The server hangs up in turn once it has read everything. Closing before that could destroy what is on its way.
void Connection::sayGoodbye() {
    error_code ignored;
    socket_.shutdown(tcp::socket::shutdown_send, ignored);
}
void Connection::end() {
    error_code ignored;
    const State before = state_;
    state_ = State::Ended;
    if (before == State::Closing) {
        --closing;
        closing.notify_all();
    }
    resolver_.cancel();
    patience_.cancel();
    socket_.close(ignored);
}
void Connection::fail(int error, std::string why) {
    inbox_.put({number_, Arrival::Kind::Closed, std::move(why), error});
    end();
}
void Connection::fail(SocketError error, const std::string& why) {
    if (state_ == State::Closing) return end();
    fail(static_cast<int>(error), why + ", " + std::to_string(port_));
}

/// Runs as long as the program.
class SocketThread {
public:
    void stop() {
        io_.stop();
        thread_.join();
    }
    /// Runs `work` on the thread.
    template<class F> void post(F work) { asio::post(io_, std::move(work)); }
    void open(std::uint64_t number, const std::string& host, std::uint16_t port) {
        if (current_) current_->close();
        current_ = std::make_shared<Connection>(io_, inbox, number);
        current_->open(host, port);
    }
    void goOn() {
        if (current_) current_->goOn();
    }
    /// The connection, unless another one took its place.
    Connection* find(std::uint64_t number) const {
        return current_ && current_->number() == number ? current_.get() : nullptr;
    }

    Inbox inbox;
    std::uint64_t last = 0;  // the newest connection's number; only the main thread uses it

private:
    asio::io_context io_{1};
    asio::executor_work_guard<asio::io_context::executor_type> always_ = asio::make_work_guard(io_);
    std::shared_ptr<Connection> current_;
    std::thread thread_{[this] { io_.run(); }};
};
SocketThread& theThread() {
    static SocketThread& thread = *new SocketThread;
    static const struct End {
        ~End() { thread.stop(); }  // what the thread uses is gone soon after
    } atExit;
    return thread;
}

}  // namespace

std::uint64_t openConnection(const std::string& host, std::uint16_t port) {
    SocketThread& thread = theThread();
    const std::uint64_t number = ++thread.last;
    thread.inbox.take();  // nobody asks for what older connections said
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
void finishClosing() {
    std::promise<void> begun;
    theThread().post([&] { begun.set_value(); });
    begun.get_future().wait();
    for (int count; (count = closing) > 0;) closing.wait(count);
}
std::vector<Arrival> takeArrivals() {
    Inbox::Taken taken = theThread().inbox.take();
    if (taken.stopped) theThread().post([] { theThread().goOn(); });
    return std::move(taken.arrivals);
}
