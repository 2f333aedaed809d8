// The way into the game and back: where the client can stand, what is said there, how long and how often it tries.
#pragma once
#include "engine/core/enum.hpp"
#include "engine/core/value.hpp"

// clang-format off
/// VyNetworkEngine::enter() leads from one to another.
enum class Station : u16 {
    Start      = 1 << 0,   // nobody has logged in yet; also a connection that a script made by itself
    LoggedOut  = 1 << 1,   // only the player begins the next login
    Asking     = 1 << 2,   // the line is lost, and the player decides whether to try again
    Login      = 1 << 3,   // to a login server, until it has named the account's characters
    Return     = 1 << 4,   // the same without the player, back into the game
    Characters = 1 << 5,   // one can be chosen or made
    Choice     = 1 << 6,   // that is done, and the login server hasn't answered yet
    Order      = 1 << 7,   // to another map server, as the last one ordered
    Entry      = 1 << 8,   // to a game server, until it lets the player in
    Admitted   = 1 << 9,   // it does, and its map is still to come
    Map        = 1 << 10,  // the server has opened one, the first or another, and the hero doesn't stand there yet
    Game       = 1 << 11,  // he does, as UserInfo::WaitClientIsReady says
};
FLAGS(Station)

/// Every limit of the connection. Times are in seconds in which the program ran; what is counted is counted in a row.
namespace limit {
constexpr double
    frame    = 0.5,  // that counts at most: while the program itself stands still, nobody keeps silent
    answer   = 10,   // that a server has for the next step into the game
    reading  = 30,   // that one has for the character which it has let in, as long as it gives signs of life
    silence  = 5,    // in the game; then the server has lost us
    farewell = 1,    // from telling it so until we hang up
    change   = 0.2,  // between two servers
    pause    = 1,    // between the first tries: a server that was started again needs a moment
    patience = 10,   // between the last ones
    moment   = 1,    // that nobody needs an explanation for
    steady   = 15,   // that a line has to hold before the tries that led there are forgotten
    reminder = 3;    // between two tips that the line is being replaced
constexpr int
    gameTries    = 3,  // servers that can't be reached, before the player is asked
    departures   = 4,  // that the client decides by itself; servers that lead nowhere would else be called for ever
    questions    = 4,  // whether to try again; the next one leads back to the login screen
    silentLogins = 4;  // that lead back there; the next one logs the account out
}
// clang-format on

/// Whether the server at the other end understands such a message now.
bool maySend(Station at, u16 id);
/// Whether such an answer means anything now: servers repeat some, or send them too late.
bool mayHear(Station at, u16 id);
