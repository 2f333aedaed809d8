#include "game_cmd.hpp"

bool parseMapCmd(u16, const Bytes&) { return false; }  // none is built yet
