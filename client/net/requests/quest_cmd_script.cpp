/*
 * Passes text to the server's scripts as a stQuestClientData record of type 1.
 * ClientQuestCmdGlobal's guild calls, such as BackGuildHouse, come through here with their script
 * call already composed.
 */
#include "quest_cmd_script.hpp"
#include "client/net/requests/new_request.hpp"
#include "client/net/socket/msg_process.hpp"
#include "client/protocol/messages/records/quest.hpp"

DESCRIBE(ClientQuestCmdScript) {}

void ClientQuestCmdScript::SendQuestClientData(const std::string& strData) {
    HOT(SendQuestClientData, strData);
    const auto request = newRequest<msg::stQuestClientData>();
    request->type = 1;  // a call
    request->data = RuduzuDedoVazire::Socket::MsgProcess::StringToBytes(strData, nullptr);
    CMDFunc::Send(request, true);
}
