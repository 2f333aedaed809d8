// The thread that owns the socket. It knows bytes only. There is one connection at a time; the main thread refers to it
// by number, so that what an older one still had to say can be told apart.
#pragma once
#include <vector>
#include "engine/core/enum.hpp"

// clang-format off
/// Why a connection ended, besides the system's own numbers, which are lower.
ENUM(SocketError, int,
    Success,
    OperationAborted = 995,    // while sending
    HostNotFound     = 11001,
    NoRecovery       = 11003,  // while receiving; the server closed it; it sent nonsense
    TypeNotFound     = 10109)  // we closed it, and nobody needs to be told
// clang-format on

/// What came from a connection.
struct Arrival {
    enum class Kind { Connected, Received, Message, Closed };  // Received: some bytes, whether or not a message ended
    std::uint64_t connection;
    Kind kind;
    std::string message = {};  // of Closed: a line for the log, if there is more to say than the number
    int error = 0;             // why it closed
};

/// Looks the host up and connects; gives the new connection's number at once. Ends the one before.
std::uint64_t openConnection(const std::string& host, std::uint16_t port);
void sendFrame(std::uint64_t connection, std::string frame);
/// Ends it. What it had to tell before may still arrive, and frames sent before still go out, within a second.
void closeConnection(std::uint64_t connection);
/// Waits until the frames of closed connections are out: the program is about to end.
void finishClosing();
/// What came since the last call, in order. While much waits here nothing more is read from the server.
/// The end never comes in one call with messages: they may be a reason to close, and then nobody hears of it.
std::vector<Arrival> takeArrivals();
