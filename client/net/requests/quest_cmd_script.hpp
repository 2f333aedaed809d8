// Calls the scripts on the server.
#pragma once
#include "client/foundation/singleton.hpp"

class ClientQuestCmdScript : public Singleton<ClientQuestCmdScript> {
    CLASS(ClientQuestCmdScript, Singleton<ClientQuestCmdScript>);

public:
    void SendQuestClientData(const std::string& strData);
};
