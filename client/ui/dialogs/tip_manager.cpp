#include "tip_manager.hpp"

DESCRIBE(TipManager) {
    METHODS(ShowTip, ShowTipForlua, showTipFromXML, InitComontips);
    READONLY(Instance, Instance);
    ENUMS(MessageItemType);
}

void TipManager::ShowTip(const std::string& tips, MessageItemType msessageType, FontColor fontColor, bool fromLocal) {
    HOT(ShowTip, tips, msessageType, fontColor, fromLocal);
    if (msessageType == MessageItemType::Common && !tips.empty()) InitComontips(tips, fromLocal);
    static_cast<void>(fontColor);
}
void TipManager::ShowTipForlua(const std::string& tips) {
    HOT(ShowTipForlua, tips);
    InitComontips(tips, false);
}
void TipManager::showTipFromXML(int id, MessageItemType msessageType, FontColor fontColor) {
    HOT(showTipFromXML, id, msessageType, fontColor);
    logOnce("TipManager::showTipFromXML isn't built yet");
}
void TipManager::InitComontips(const std::string& tipsmsg, bool fromLocal) {
    HOT(InitComontips, tipsmsg, fromLocal);
    static_cast<void>(fromLocal);
    logInfo("tip: " + tipsmsg);
}
