/*
 * Reads message ids and keeps the table from a message's first byte to its handler. construct()
 * makes 256 places, one for each u8, before InitAllCmd() fills those whose class is found. The
 * others stay empty, and GetClientCmd() needs no range check.
 */
#include "client_cmd_manager.hpp"
#include <bitset>
#include <cstdio>
#include "engine/core/names.hpp"

DESCRIBE(ClientCmdBase) { ABSTRACT(msgParse); }
DESCRIBE(ClientCmdManager) {}

u16 ClientCmdBase::idOf(const Bytes& bytes) {  // C++ only
    if (bytes.size() < 2) throw IndexError("a message without an id");
    // Low byte first: the bytes 02 01 give 0x0102, so the group is the low byte.
    return static_cast<u16>(static_cast<u8>(bytes[0]) | static_cast<u8>(bytes[1]) << 8);
}
void ClientCmdBase::unknown(const Bytes& bytes) {  // C++ only
    static std::bitset<0x10000> said;
    const u16 id = idOf(bytes);
    if (said[id]) return;
    said[id] = true;
    char text[40];
    std::snprintf(text, sizeof text, "nobody handles message 0x%04X", id);
    logWarning(text);
}

void ClientCmdManager::construct() {
    HOT(construct);
    m_ClientCmds.resize(256);
    InitAllCmd();
}
void ClientCmdManager::InitAllCmd() {
    HOT(InitAllCmd);
    for (const EnumInfo::Member& group : enumInfo(ECmdType()).members) {
        // The text of each member is a class name, looked up at run time.
        const Class* handler = Names::findClass(group.text);
        if (handler) m_ClientCmds[static_cast<int>(group.value)] = handler->make().as<ClientCmdBase>();
        else logWarning("nothing handles the messages of " + group.name + " yet");
    }
}
Ref<ClientCmdBase> ClientCmdManager::GetClientCmd(u8 cmd) const {
    HOT(GetClientCmd, cmd);
    return m_ClientCmds[cmd];
}
