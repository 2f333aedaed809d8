/*
 * Hands a message to the handler of its group, the low byte of its id. Without one VyXmlCmdBase
 * tries it, and what that refuses is reported.
 */
#include "msg_reciveer.hpp"
#include "client/net/dispatch/client_cmd_manager.hpp"
#include "client/protocol/messages/xml_cmd_base.hpp"

DESCRIBE(MsgReciveer) {}

void MsgReciveer::OnReceiveMsg(const Bytes& bytes) {
    HOT(OnReceiveMsg, bytes);
    const auto group = static_cast<u8>(ClientCmdBase::idOf(bytes));
    if (const auto handler = ClientCmdManager::Instance()->GetClientCmd(group)) handler->msgParse(bytes);
    else if (!VyXmlCmdBase::Instance()->Parser(bytes)) ClientCmdBase::unknown(bytes);
}
