// What all of the interface does with texts. One source file for each of the groups below.
#pragma once
#include "client/content/bundles/load_options.hpp"
#include "client/foundation/common_func.hpp"
#include "client/protocol/messages/game_values.hpp"
#include "client/ui/text/font_color.hpp"
#include "client/world/map/grid_index.hpp"

class Font;
class ItemBase;
class VyAutoGotoBase;
class VyItem;
namespace msg {
struct stChatItemMsgStr;
}

class UGUICommFunc : public Object {
    CLASS(UGUICommFunc, Object);

public:
    // ---- Colours and names ----
    static std::string setStrColor(const std::string& message, FontColor color);
    /// The opening tags of the item table's colours. Built on first use.
    static void InitItemNameColors();
    static inline Dict<int, std::string> dicItemNameColor;
    // An item's name. Colours are those of the item table; 0 is the item's own.
    static std::string setNameColor(const std::string& name, int colorIndex);
    static std::string setNameColor(const Ref<ItemBase>& item, int colorIndex, bool addBrackets);
    static std::string setNameColor(int itemId, int colorIndex, bool addBrackets);
    static Color setNameUseTxtColor(FontColor color);
    static Color SetColorTxtByNumber(const std::string& hex);
    static std::string GetPlayerIconStr(emJobType job, emSexType sex);
    static std::string getGoodsType(const Ref<ItemBase>& item);
    static std::string setJopType(const Ref<ItemBase>& item);
    static std::string setSexType(const Ref<ItemBase>& item);
    /// Without the marks of servers: "[12区]".
    static std::string ReplaceUserName(const std::string& name);
    static std::string addSpace(int n);  // wide ones, up to six
    static std::string getCurrentUIFight(const std::string& info, const std::string& separator1,
                                         const std::string& separator2);
    static DateTime GetDateTime(u32 timeStamp);  // of the clock on the wall
    static std::string GetClassName(const Ref<Object>& obj);
    static Ref<VyItem> CloneForLua(const Ref<VyItem>& item);
    static LoadOptions ReLoadResourceOptions();
    static void sendActivityRedDotMsg();

    // ---- The servers' notation ----
    static std::string RemoveCDKFlag(const std::string& message);
    static std::string getEmailDetailCDK(const std::string& message);
    static std::string RemoveHrefClickTags(const std::string& message);
    static std::string RePlaceHtmlTags(const std::string& message, bool noBreak);
    static std::string RePlacePointClickTags(const std::string& message, bool noBreak);
    static std::string getSysItemstr(const std::string& message);
    static std::string GetGuidItemTipstr(const std::string& message);
    static Ref<msg::stChatItemMsgStr> GetBase64ChatItem(const std::string& text);  // nothing for a broken one
    static std::string ReplaceFaceImageFlag(const std::string& text);

    // ---- Ways through the world ----
    // Ask the server to take the player there. boForce: also when it is near already.
    static void MapTransfer(u32 mapId, int x, int y, u32 questId, bool boUseStone, bool boForce);
    static void MapTransferNPC(u32 mapId, int x, int y, int npcId, bool boUseStone, bool boForce, bool boAnywhere);
    static void MapTransferFindpoint(int mapId, GridIndex grid, int returnMapId, GridIndex returnGrid);
    /// Steps through dialogs, as JSON.
    static void OnTaskVisitDialog(const std::string& json);
    static List<Ref<VyAutoGotoBase>> gotoListForLua();

    // ---- What players type ----
    /// Only the characters that can be shown.
    static std::string CheckInputStr(const std::string& text);
    /// The first: whether the whole text is a forbidden word. The second: whether any is in it, and which.
    static bool MatchKeyWord(const std::string& text, std::string& keyword);
    static bool MatchsKeyWord(const std::string& text, List<std::string>& keywords);
    static bool HasCharacters(const Ref<Font>& font, const std::string& text);
    static std::string FilterMissCharacters(const Ref<Font>& font, const std::string& text);
    static bool CheckCodeID(const std::string& text);  // the form of an identity card's number
};
