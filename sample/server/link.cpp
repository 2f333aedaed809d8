/*
 * Carries framed messages between one client and a desk over an asynchronous socket, and accepts
 * new sockets at a loopback port. begin() has to come first: it stores the handlers and starts a
 * chain of reads, each started by the one before, until an error or a hang-up ends it and the end
 * handler is told. Outgoing frames gather in one string while another is being written, so writes
 * don't overlap.
 */
#include "link.hpp"
#include "engine/core/errors.hpp"

namespace standin {

using asio::ip::tcp;
using std::error_code;

u16 idOf(const Bytes& message) {
    u16 id;
    std::memcpy(&id, Reader(message).take(sizeof id), sizeof id);
    return id;
}

void Link::begin(Hear hear, End end) {
    hear_ = std::move(hear);
    end_ = std::move(end);
    error_code ignored;
    socket_.set_option(tcp::no_delay(true), ignored);
    read();
}

void Link::read() {
    socket_.async_read_some(asio::buffer(received_), [self = shared_from_this()](error_code error, std::size_t count) {
        if (!self->isOpen()) return self->end_(self);
        // The inner guard's result is ignored, so one failing message doesn't end the connection;
        // a failure in splitting the stream does.
        const bool fine = !error && guarded("a client's messages", [&] {
            self->splitter_.put({self->received_.data(), count});
            while (const auto message = self->splitter_.next())
                if (self->isOpen()) guarded("a client's message", [&] { self->hear_(self, *message); });
        });
        if (fine) return self->read();
        self->close();
        self->end_(self);
    });
}

void Link::send(const Ref<Record>& record) {
    if (!isOpen()) return;
    waiting_ += plainFrame(record->GetBytes());
    if (leaving_.empty()) write();
}

void Link::write() {
    // The string in flight has to stay unchanged until asio is done with it, hence the second one.
    leaving_ = std::exchange(waiting_, {});
    if (leaving_.empty()) {
        if (ending_) close();
        return;
    }
    asio::async_write(socket_, asio::buffer(leaving_), [self = shared_from_this()](error_code error, std::size_t) {
        self->leaving_.clear();
        if (!error) self->write();
    });
}

void Link::hangUp() {
    ending_ = true;
    if (leaving_.empty()) close();
}

void Link::close() {
    error_code ignored;
    socket_.shutdown(tcp::socket::shutdown_both, ignored);
    socket_.close(ignored);
}

// ---- Newcomers ----

Door::Door(asio::io_context& io, std::uint16_t port, Enter enter)
    : acceptor_(io), port_(port), enter_(std::move(enter)) {
    open();
}

void Door::open() {
    if (acceptor_.is_open()) return;
    const tcp::endpoint place(asio::ip::address_v4::loopback(), port_);
    acceptor_.open(place.protocol());
    acceptor_.set_option(tcp::acceptor::reuse_address(true));
    acceptor_.bind(place);
    acceptor_.listen();
    // With port 0 the system has chosen one; keeping it lets a later open() use the same port
    // again.
    port_ = acceptor_.local_endpoint().port();
    wait();
}

void Door::close() {
    error_code ignored;
    acceptor_.close(ignored);
}

void Door::wait() {
    acceptor_.async_accept([this](error_code error, tcp::socket socket) {
        if (!error) enter_(std::move(socket));
        if (acceptor_.is_open()) wait();
    });
}

}  // namespace standin
