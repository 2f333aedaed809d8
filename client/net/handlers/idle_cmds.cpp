/*
 * Three handlers that do nothing with a message beyond offering it to HOT.
 */
#include "idle_cmds.hpp"

DESCRIBE(doClientScenesCmd) {}
DESCRIBE(doClientShopCmd) {}
DESCRIBE(doClientBattleCmd) {}

void doClientScenesCmd::msgParse(const Bytes& payload) { HOT(msgParse, payload); }
void doClientShopCmd::msgParse(const Bytes& payload) { HOT(msgParse, payload); }
void doClientBattleCmd::msgParse(const Bytes& payload) { HOT(msgParse, payload); }
