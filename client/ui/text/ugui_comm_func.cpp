#include "ugui_comm_func.hpp"
#include "client/content/lua/lua_engine.hpp"
#include "client/data/config/rows/item_base.hpp"
#include "client/data/player/item.hpp"
#include "client/protocol/messages/records/shared.hpp"
#include "client/quests/auto_goto_base.hpp"
#include "engine/text/font.hpp"

DESCRIBE(UGUICommFunc) {
    METHODS(setStrColor, setNameUseTxtColor, SetColorTxtByNumber, GetPlayerIconStr, getGoodsType, setJopType,
            setSexType, ReplaceUserName, addSpace, getCurrentUIFight, GetClassName, CloneForLua, ReLoadResourceOptions,
            sendActivityRedDotMsg, RemoveCDKFlag, getEmailDetailCDK, RemoveHrefClickTags, RePlaceHtmlTags,
            RePlacePointClickTags, getSysItemstr, GetGuidItemTipstr, GetBase64ChatItem, ReplaceFaceImageFlag,
            MapTransfer, MapTransferNPC, MapTransferFindpoint, OnTaskVisitDialog, gotoListForLua, CheckInputStr,
            MatchKeyWord, MatchsKeyWord, HasCharacters, FilterMissCharacters, CheckCodeID);
    OVERLOAD(setNameColor, const std::string&, int);
    OVERLOAD(setNameColor, const Ref<ItemBase>&, int, bool);
    OVERLOAD(setNameColor, int, int, bool);
}

std::string UGUICommFunc::setStrColor(const std::string& message, FontColor color) {
    HOT_STATIC(setStrColor, message, color);
    logOnce("UGUICommFunc::setStrColor isn't built yet");
    return message;
}
std::string UGUICommFunc::setNameColor(const std::string& name, int colorIndex) {
    HOT_OVERLOAD_STATIC(setNameColor, name, colorIndex);
    logOnce("UGUICommFunc::setNameColor isn't built yet");
    return name;
}
std::string UGUICommFunc::setNameColor(const Ref<ItemBase>& item, int colorIndex, bool addBrackets) {
    HOT_OVERLOAD_STATIC(setNameColor, item, colorIndex, addBrackets);
    logOnce("UGUICommFunc::setNameColor isn't built yet");
    return {};
}
std::string UGUICommFunc::setNameColor(int itemId, int colorIndex, bool addBrackets) {
    HOT_OVERLOAD_STATIC(setNameColor, itemId, colorIndex, addBrackets);
    logOnce("UGUICommFunc::setNameColor isn't built yet");
    return {};
}
Color UGUICommFunc::setNameUseTxtColor(FontColor color) {
    HOT_STATIC(setNameUseTxtColor, color);
    logOnce("UGUICommFunc::setNameUseTxtColor isn't built yet");
    return {};
}
Color UGUICommFunc::SetColorTxtByNumber(const std::string& hex) {
    HOT_STATIC(SetColorTxtByNumber, hex);
    logOnce("UGUICommFunc::SetColorTxtByNumber isn't built yet");
    return {};
}
std::string UGUICommFunc::GetPlayerIconStr(emJobType job, emSexType sex) {
    HOT_STATIC(GetPlayerIconStr, job, sex);
    logOnce("UGUICommFunc::GetPlayerIconStr isn't built yet");
    return {};
}
std::string UGUICommFunc::getGoodsType(const Ref<ItemBase>& item) {
    HOT_STATIC(getGoodsType, item);
    logOnce("UGUICommFunc::getGoodsType isn't built yet");
    return {};
}
std::string UGUICommFunc::setJopType(const Ref<ItemBase>& item) {
    HOT_STATIC(setJopType, item);
    logOnce("UGUICommFunc::setJopType isn't built yet");
    return {};
}
std::string UGUICommFunc::setSexType(const Ref<ItemBase>& item) {
    HOT_STATIC(setSexType, item);
    logOnce("UGUICommFunc::setSexType isn't built yet");
    return {};
}
std::string UGUICommFunc::ReplaceUserName(const std::string& name) {
    HOT_STATIC(ReplaceUserName, name);
    logOnce("UGUICommFunc::ReplaceUserName isn't built yet");
    return name;
}
std::string UGUICommFunc::addSpace(int n) {
    HOT_STATIC(addSpace, n);
    logOnce("UGUICommFunc::addSpace isn't built yet");
    return {};
}
std::string UGUICommFunc::getCurrentUIFight(const std::string& info, const std::string& separator1,
                                            const std::string& separator2) {
    HOT_STATIC(getCurrentUIFight, info, separator1, separator2);
    logOnce("UGUICommFunc::getCurrentUIFight isn't built yet");
    return {};
}
std::string UGUICommFunc::GetClassName(const Ref<Object>& obj) {
    HOT_STATIC(GetClassName, obj);
    return obj->classOf().name;
}
Ref<VyItem> UGUICommFunc::CloneForLua(const Ref<VyItem>& item) {
    HOT_STATIC(CloneForLua, item);
    logOnce("UGUICommFunc::CloneForLua isn't built yet");
    return {};
}
LoadOptions UGUICommFunc::ReLoadResourceOptions() {
    HOT_STATIC(ReLoadResourceOptions);
    return LoadOptions::LowPriority | LoadOptions::AllSprites | LoadOptions::DontAutoUnload;
}
void UGUICommFunc::sendActivityRedDotMsg() {
    HOT_STATIC(sendActivityRedDotMsg);
    VyLuaEngine::Instance()->CallLuaBridgeFunction("RequestRedDots");
}
