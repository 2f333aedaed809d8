#include "client/net/handlers/to_scripts.hpp"
#include "client/protocol/messages/records/player.hpp"
#include "game_cmd.hpp"

bool parsePlayerCmd(u16 id, const Bytes& payload) {
    if (id != msg::stCretClientSet::__value) return false;  // the others aren't built yet
    toScripts(id, payload);
    return true;
}
