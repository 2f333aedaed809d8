#include "quest_cmd_script.hpp"

DESCRIBE(ClientQuestCmdScript) {
    METHODS(SendQuestClientData);
    READONLY(Instance, Instance);
}

void ClientQuestCmdScript::SendQuestClientData(const std::string& strData) {
    HOT(SendQuestClientData, strData);
    logWarning("not sent to the server's scripts yet: " + strData);
}
