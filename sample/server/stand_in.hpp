// A small server for one machine: what a player needs of the operator's, and no more.
#pragma once
#include "game.hpp"
#include "web.hpp"

namespace standin {

struct Setup {
    Ports ports{0, 0, 0};  // 0: any free one
    int toldPorts = 0;     // how much higher those are that clients are told, for tests that stand between
    std::string content;   // what "/cdn/" gives
    std::string world;     // the same before it is packed: tables and maps
    std::string saved;     // the file with accounts and characters
    Secrets secrets;
    std::map<std::string, std::string> passwords;  // of accounts of our own
};

class StandIn {
public:
    explicit StandIn(const Setup& setup);
    /// Does what has arrived and what is due. Tests call it once a frame.
    void step();
    /// The same, but waits up to a tenth of a second for something to do.
    void wait();

    const Ports& ports() const { return ports_; }
    /// How many clients are connected to the login or the game server.
    std::size_t guests();
    World& world() { return gameDesk_.world; }
    Fights& fights() { return gameDesk_.fights; }
    /// For tests that begin in the world: keeps a new character, and returns the token that lets it in.
    Ref<msg::stUserUpdateToken> admit(const Ref<Character>& character);
    /// For tests: ends all connections.
    void hangUp();

private:
    std::shared_ptr<Link> take(asio::ip::tcp::socket socket);

    asio::io_context io_{1};
    Ref<Store> store_;
    std::string content_;
    Tokens tokens_;
    LoginDesk loginDesk_;
    GameDesk gameDesk_;
    std::vector<std::weak_ptr<Link>> links_;

public:
    // Closing one makes it refuse everybody.
    Door web, login, game;

private:
    Ports ports_;
};

}  // namespace standin
