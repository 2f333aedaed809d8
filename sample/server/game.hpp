// The game server: whoever has a token from the login server plays here.
#pragma once
#include "fights.hpp"
#include "login.hpp"
#include "world.hpp"

namespace standin {

class GameDesk {
public:
    GameDesk(const std::string& content, const Ref<Store>& store, Tokens& tokens);
    void serve(const std::shared_ptr<Link>& link);
    /// What is due: the server speaks by itself, so that clients know the line is alive.
    void step();

    /// Orders a player to the game server at that port. `kind` is the order's changesvr_type: 0 for another game
    /// server, 1 for one with another map, anything else for a first entry.
    void sendOn(const Player& player, std::uint16_t port, int kind);

    std::uint16_t port = 0;  // as clients are told
    World world;
    Fights fights{world};

private:
    void hear(const std::shared_ptr<Link>& link, const Bytes& message);
    void hearScript(Player& player, const std::string& text);
    void logIn(const std::shared_ptr<Link>& link, const msg::stUserReLoginGameSvr& request);
    void leave(const PlayerRef& player);

    Ref<Store> store_;
    Tokens& tokens_;
    double nextSign_ = 0;
};

}  // namespace standin
