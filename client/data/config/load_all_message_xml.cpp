#include "load_all_message_xml.hpp"

DESCRIBE(LoadAllMessageXML::AllMessageData) {}

DESCRIBE(LoadAllMessageXML) {
    METHODS(GetAllMessageText, openBoxNeedYuanbao);
    READONLY(Instance, Instance);
}

std::string LoadAllMessageXML::GetAllMessageText(int id) {
    HOT(GetAllMessageText, id);
    logOnce("LoadAllMessageXML::GetAllMessageText isn't built yet");
    return {};
}
bool LoadAllMessageXML::openBoxNeedYuanbao(const std::string& itemid) {
    HOT(openBoxNeedYuanbao, itemid);
    logOnce("LoadAllMessageXML::openBoxNeedYuanbao isn't built yet");
    return {};
}
