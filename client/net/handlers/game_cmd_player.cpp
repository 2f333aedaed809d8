#include "game_cmd.hpp"

bool parsePlayerCmd(u16, const Bytes&) { return false; }  // none is built yet
