#include "quest_cmd.hpp"

DESCRIBE(doClientQuestCmd) { METHODS(msgParse); }

void doClientQuestCmd::msgParse(const Bytes& payload) {
    HOT(msgParse, payload);
    logOnce("doClientQuestCmd doesn't handle message " + std::to_string(idOf(payload)) + " yet");
}
