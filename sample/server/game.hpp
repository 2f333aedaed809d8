// The game server: whoever has a token from the login server plays here.
#pragma once
#include "client/protocol/messages/records/login.hpp"
#include "login.hpp"

namespace standin {

class GameDesk {
public:
    GameDesk(const Ref<Store>& store, Tokens& tokens) : store_(store), tokens_(tokens) {}
    void serve(const std::shared_ptr<Link>& link);
    /// What is due: the server speaks by itself, so that clients know the line is alive.
    void step();

private:
    struct Player {
        std::shared_ptr<Link> link;
        Ref<Character> character;
        u32 number = 0;  // dwTmpId, new at each entry into a map
    };
    void hear(const std::shared_ptr<Link>& link, const Bytes& message);
    void logIn(const std::shared_ptr<Link>& link, const msg::stUserReLoginGameSvr& request);
    void enterMap(Player& player);
    void leave(const std::shared_ptr<Link>& link);

    Ref<Store> store_;
    Tokens& tokens_;
    std::vector<Player> players_;
    u32 lastNumber_ = 1000;
    double nextSign_ = 0;
};

}  // namespace standin
