/*
 * Runs three listening doors, for web, login and game, on one io_context and hands each accepted
 * socket to what serves it. Network work is done inside step and wait, so the owner has to keep
 * calling one of them. The list of links holds weak pointers, so it can count and close
 * connections without keeping them alive.
 */
#include "stand_in.hpp"

namespace standin {

using asio::ip::tcp;

StandIn::StandIn(const Setup& setup)
    : store_(Store::read(setup.saved)),
      content_(setup.content),
      loginDesk_(store_, tokens_, setup.secrets, setup.passwords),
      gameDesk_(setup.world, store_, tokens_),
      web(io_, setup.ports.web,
          [this](tcp::socket s) {
              answerWeb(std::move(s), [this](const std::string& path) { return servicePage(path, ports_, content_); });
          }),
      login(io_, setup.ports.login, [this](tcp::socket s) { loginDesk_.serve(take(std::move(s))); }),
      game(io_, setup.ports.game, [this](tcp::socket s) { gameDesk_.serve(take(std::move(s))); }),
      ports_{web.port(), login.port(), game.port()} {
    // The ports are declared after the doors, so they already hold what was really bound. A web
    // door on 8000 with toldPorts 100 is announced as 8100, and the desks below get the shifted
    // game port too.
    for (std::uint16_t* port : {&ports_.web, &ports_.login, &ports_.game})
        *port = static_cast<std::uint16_t>(*port + setup.toldPorts);
    loginDesk_.gamePort = gameDesk_.port = ports_.game;
}

std::shared_ptr<Link> StandIn::take(tcp::socket socket) {
    const auto link = std::make_shared<Link>(std::move(socket));
    guests();  // forgets who has left
    links_.push_back(link);
    return link;
}

void StandIn::step() {
    io_.poll();
    gameDesk_.step();
}
void StandIn::wait() {
    // Sleeps until one handler has run or the time is up; step then does the rest that is ready.
    io_.run_one_for(std::chrono::milliseconds(100));
    step();
}

std::size_t StandIn::guests() {
    std::erase_if(links_, [](const auto& l) { return l.expired(); });
    return links_.size();
}

Ref<msg::stUserUpdateToken> StandIn::admit(const Ref<Character>& character) {
    // The id comes first, since the token is made from it. The account bears the character's name
    // and is created if missing.
    character->id = store_->newId();
    store_->account(character->name)->characters.add(character);
    return tokens_.give(character->id);
}

void StandIn::hangUp() {
    for (const auto& l : links_)
        if (const auto link = l.lock()) link->hangUp();
}

}  // namespace standin
