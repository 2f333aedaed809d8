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
    Login      = 1 << 3,   // on the way to a login server, until it has named the account's characters
    Return     = 1 << 4,   // the same without asking the player, who was in the game and is led back there
    Characters = 1 << 5,   // one can be chosen or made
    Choice     = 1 << 6,   // a character was chosen or made, and the login server hasn't answered yet
    Order      = 1 << 7,   // on the way to another map server, as the last one ordered
    Entry      = 1 << 8,   // on the way to a game server, until it lets the player in
    Admitted   = 1 << 9,   // the game server has let the player in, and its map is still to come
    Map        = 1 << 10,  // the server has opened one, the first or another, and the hero doesn't stand there yet
    Game       = 1 << 11,  // the hero stands on the map, as UserInfo::WaitClientIsReady says
};
FLAGS(Station)

/// Every limit of the connection. Times are in seconds in which the program ran; what is counted is counted in a row.
namespace limit {
constexpr double
    frame    = 0.5,  // more of a frame never counts: while the program stands still, no server is late
    answer   = 10,   // that a server has for the next step into the game
    reading  = 30,   // that a game server has to load the character, as long as it gives signs of life
    silence  = 5,    // without a word in the game: then the server has lost the client
    farewell = 1,    // from telling the server so until the client hangs up
    change   = 0.2,  // between two servers
    pause    = 1,    // between the first tries: a server that was started again needs a moment
    patience = 10,   // between the last ones
    moment   = 1,    // a wait that needs no explanation on the screen
    steady   = 15,   // that a line has to hold before the tries that led there are forgotten
    reminder = 3;    // between two tips that the line is being replaced
constexpr int
    gameTries    = 3,  // failures to reach a game server, before the player is asked
    departures   = 4,  // tries that the client makes by itself: else it would call servers that lead nowhere for ever
    questions    = 4,  // to the player, whether to try again; the next one leads back to the login screen
    silentLogins = 4;  // unanswered logins that lead back to the login screen; the next one logs the account out
}
// clang-format on

/// Whether the server at the other end understands such a message now.
bool maySend(Station at, u16 id);
/// Whether such an answer means anything now: servers repeat some, or send them too late.
bool mayHear(Station at, u16 id);
