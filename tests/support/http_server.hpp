// A web server on this machine for tests. It sends exactly the bytes that the test wants, then closes the connection.
#pragma once
#include <atomic>
#include <functional>
#include <string>
#include <thread>

class HttpServer {
public:
    /// Runs on the server's own threads; gets everything that the client sent.
    using Answer = std::function<std::string(const std::string& request)>;
    explicit HttpServer(Answer answer);
    ~HttpServer();

    std::string url(const std::string& path = "/") const { return "http://127.0.0.1:" + std::to_string(port_) + path; }
    /// A whole answer. A larger `length` makes the connection break off before its end.
    static std::string answer(const std::string& body, int status = 200, std::size_t length = 0);
    /// Unless 0, answers come a byte at a time, after so many milliseconds each.
    std::atomic<int> pause = 0;

private:
    void serve(int connection) const;

    Answer answer_;
    int socket_;
    int port_ = 0;
    std::jthread thread_;
};
