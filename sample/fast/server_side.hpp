// What a script can do to the player at the server, and what the server knows of it.
#pragma once
#include "app/trial.hpp"
#include "companion.hpp"
#include "sample/server/stand_in.hpp"

/// Something that happens only every so many seconds.
struct Beat {
    bool isDue();
    double seconds = 0, next = 0;
};

/// The server for the one player of this program. The script finds:
///
///     hero()              -- the character that plays now, as store.hpp has it; nil while nobody does
///     beings()            -- a line for each on its map, itself first: number, kind, x, y, health, mana
///     push(x, y)          -- by so many cells, as far as there is room
///     strikeDown()
///     hangUp()
///     meet()              -- another player comes, who says yes to everything
///     askToTrade()        -- asks that one, and
///     inviteIntoTeam()
///     answerEvery(0.3)    -- seconds; what the client asks has to wait for the next time
class ServerSide {
public:
    ServerSide(standin::StandIn& server, Trial& trial);
    /// Once a frame.
    void step();

private:
    standin::Player* player() const;
    std::string beings() const;
    void push(int x, int y);

    standin::StandIn& server_;
    Companion companion_;
    Beat beat_;
};
