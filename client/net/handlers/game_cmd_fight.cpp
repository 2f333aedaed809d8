#include "game_cmd.hpp"

bool parseFightCmd(u16, const Bytes&) { return false; }  // none is built yet
