#include "idle_cmds.hpp"

DESCRIBE(doClientScenesCmd) { METHODS(msgParse); }
DESCRIBE(doClientShopCmd) { METHODS(msgParse); }
DESCRIBE(doClientBattleCmd) {
    METHODS(msgParse);
    READONLY(Instance, Instance);
}

void doClientScenesCmd::msgParse(const Bytes& payload) { HOT(msgParse, payload); }
void doClientShopCmd::msgParse(const Bytes& payload) { HOT(msgParse, payload); }
void doClientBattleCmd::msgParse(const Bytes& payload) { HOT(msgParse, payload); }
