/*
 * Serves HTTP on the loopback address for tests. One thread accepts connections and gives each a
 * thread of its own, which reads a request, asks answer_ for the reply, sends it and closes.
 */
#include "http_server.hpp"
#include <netinet/in.h>
#include <sys/socket.h>
#include <unistd.h>
#include <stdexcept>
#include <vector>

HttpServer::HttpServer(Answer answer) : answer_(std::move(answer)), socket_(socket(AF_INET, SOCK_STREAM, 0)) {
    sockaddr_in address{};
    address.sin_family = AF_INET;
    address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    auto* const any = reinterpret_cast<sockaddr*>(&address);
    socklen_t size = sizeof address;
    // The port was left at 0, so the system picks a free one, and getsockname reads back which.
    if (bind(socket_, any, size) != 0 || listen(socket_, 64) != 0 || getsockname(socket_, any, &size) != 0)
        throw std::runtime_error("no server for this test");
    port_ = ntohs(address.sin_port);
    thread_ = std::jthread([this] {
        // Lives inside the accepting thread, so that thread ends only after all connections are
        // joined.
        std::vector<std::jthread> connections;
        for (int c; (c = accept(socket_, nullptr, nullptr)) >= 0;) connections.emplace_back([this, c] { serve(c); });
    });
}
HttpServer::~HttpServer() {
    // Wakes the blocked accept with an error, which ends its loop. The socket is closed only after
    // the join, while nobody uses it any more.
    shutdown(socket_, SHUT_RDWR);
    thread_.join();
    close(socket_);
}

void HttpServer::serve(int connection) const {
    std::string request;
    std::size_t whole = 0;
    char bytes[4096];
    while (whole == 0 || request.size() < whole) {
        const ssize_t count = recv(connection, bytes, sizeof bytes, 0);
        if (count <= 0) break;
        request.append(bytes, static_cast<std::size_t>(count));
        const auto head = request.find("\r\n\r\n"), length = request.find("Content-Length: ");
        // Head, blank line and body together: a head of 50 bytes and a length of 10 make 64.
        if (head != std::string::npos) whole = head + 4 + (length < head ? std::stoul(request.substr(length + 16)) : 0);
    }
    const std::string reply = answer_(request);
    for (std::size_t sent = 0; sent < reply.size();) {
        const bool drips = pause && sent > 0;
        if (drips) std::this_thread::sleep_for(std::chrono::milliseconds(pause));
        // With a pause, the head goes out in one piece and the body byte by byte; without one,
        // everything left is sent at once.
        const std::size_t size = drips ? 1 : pause ? reply.find("\r\n\r\n") + 4 : reply.size() - sent;
        // Without this flag, a client that hangs up early would end the whole test program with
        // SIGPIPE.
        const ssize_t count = send(connection, reply.data() + sent, size, MSG_NOSIGNAL);
        if (count <= 0) break;
        sent += static_cast<std::size_t>(count);
    }
    close(connection);
}

std::string HttpServer::answer(const std::string& body, int status, std::size_t length) {
    return "HTTP/1.1 " + std::to_string(status) +
           " -\r\nConnection: close\r\nContent-Length: " + std::to_string(length ? length : body.size()) + "\r\n\r\n" +
           body;
}
