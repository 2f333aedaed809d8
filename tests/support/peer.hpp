// A server on this machine. It shares nothing with the client's own connection: bytes in and out of a plain socket.
#pragma once
#include <arpa/inet.h>
#include <netinet/tcp.h>
#include <poll.h>
#include <sys/ioctl.h>
#include <sys/socket.h>
#include <unistd.h>
#include <sstream>
#include <stdexcept>
#include <string>

/// bytesOf("02 1E 00") is those three.
inline std::string bytesOf(const std::string& hexadecimal) {
    std::istringstream digits(hexadecimal);
    std::string bytes;
    for (unsigned byte; digits >> std::hex >> byte;) bytes += static_cast<char>(byte);
    return bytes;
}

class Peer {
public:
    /// One that refuses newcomers doesn't answer any that wants to connect. Of a port each 127.0.0.x has its own.
    explicit Peer(bool refusesNewcomers = false, unsigned x = 1, int wantedPort = 0) {
        sockaddr_in any{};
        any.sin_family = AF_INET;
        any.sin_addr.s_addr = htonl(INADDR_LOOPBACK + x - 1);
        any.sin_port = htons(static_cast<std::uint16_t>(wantedPort));
        socklen_t size = sizeof any;
        check(bind(listening_, reinterpret_cast<sockaddr*>(&any), size));
        check(listen(listening_, refusesNewcomers ? 0 : 8));
        check(getsockname(listening_, reinterpret_cast<sockaddr*>(&any), &size));
        port = ntohs(any.sin_port);
        if (refusesNewcomers) {  // its queue is full
            check(::connect(client_ = socket(AF_INET, SOCK_STREAM, 0), reinterpret_cast<sockaddr*>(&any), size));
        }
        const timeval patience{10, 0};
        setsockopt(listening_, SOL_SOCKET, SO_RCVTIMEO, &patience, sizeof patience);
    }
    ~Peer() {
        hangUp();
        close(listening_);
    }
    Peer(const Peer&) = delete;
    Peer& operator=(const Peer&) = delete;

    void accept() {
        hangUp();
        check(client_ = ::accept(listening_, nullptr, nullptr));
        const int atOnce = 1;
        setsockopt(client_, IPPROTO_TCP, TCP_NODELAY, &atOnce, sizeof atOnce);
        const timeval patience{10, 0};
        setsockopt(client_, SOL_SOCKET, SO_RCVTIMEO, &patience, sizeof patience);
    }
    void send(const std::string& bytes) {
        for (std::size_t sent = 0; sent < bytes.size();) {
            const ssize_t count = ::send(client_, bytes.data() + sent, bytes.size() - sent, MSG_NOSIGNAL);
            check(count);
            sent += static_cast<std::size_t>(count);
        }
    }
    /// Exactly so many bytes; fewer when the client closed before.
    std::string receive(std::size_t count) {
        std::string bytes(count, '\0');
        const ssize_t got = recv(client_, bytes.data(), count, MSG_WAITALL);
        check(got);
        bytes.resize(static_cast<std::size_t>(got));
        return bytes;
    }
    /// Waits until the client's machine has everything: hanging up destroys what is still on its way.
    void flush() {
        for (int waiting = 0; ioctl(client_, TIOCOUTQ, &waiting) == 0 && waiting > 0;) usleep(1000);
    }
    /// Whether accept() would return at once.
    bool isCalled() const {
        pollfd door{listening_, POLLIN, 0};
        return poll(&door, 1, 0) > 0;
    }
    /// Whether the client has said something.
    bool hasMail() const {
        pollfd line{client_, POLLIN, 0};
        return poll(&line, 1, 0) > 0;
    }
    void hangUp() {
        if (client_ >= 0) close(client_);
        client_ = -1;
    }

    int port = 0;

private:
    static void check(ssize_t result) {
        if (result < 0) throw std::runtime_error("the test's server failed");
    }
    int listening_ = socket(AF_INET, SOCK_STREAM, 0);
    int client_ = -1;
};
