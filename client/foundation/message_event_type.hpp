// The events of the bus: their names, which scripts know too, and what their listeners take.
#pragma once
#include "engine/core/describe.hpp"

// What events carry; messenger.cpp includes them.
class VyActorDataBase;
// A declaration is enough here, because a BusEvent names its types only as template arguments and
// stores none of them.
class VyAutoParam;
// The underlying type has to be the same as in the full definition, or the two declarations
// conflict.
enum class emMapObjType : int;
enum class emTaskState : int;
namespace msg {
struct stQuestInfo;
}

/// An event whose listeners take an A...
template<class... A> struct BusEvent { const char* name; };
/// Three values of any kind, as scripts prefer it.
struct Anything {};
using ScriptEvent = BusEvent<Anything>;

// clang-format off
#define BUS_EVENTS(event) \
    event(OnSceneAllReady) \
    event(STR_LOAD100DISABLE) \
    event(STR_SCENE_CHANGE) \
    event(STR_SCNENE_FADE) \
    event(STR_SCNENE_SHADS, bool) \
    event(STR_PLAYER_ISREADY) \
    event(STR_PLAYER_ISREADYForlua, Anything) \
    event(KeyBoardEventMoudleInit) \
    event(strMapPreloadProcessForLua2, Anything) \
    event(STR_INPUT_PRESSUP) \
    event(STR_INPUT_CLICKDOUBLEDOWN) \
    event(VyMessageTypeGroundClick) \
    event(VyMessageTypeGroundClickForLua, Anything) \
    event(STR_DRAGMOVE_START) \
    event(STR_ACTORMOVE_UPDATE) \
    event(STR_ACTORMOVE_UPDATEFORLUA, Anything) \
    event(MiniMapEventTypeForLua, Anything) \
    event(SelectPlayerEventForLua, Anything) \
    event(STR_SKILL_CAST, Anything) \
    event(STR_STRUCK_UPDATE, bool, emMapObjType, Ref<VyActorDataBase>) \
    event(STR_STRUCK_UPDATEForLua, Anything) \
    event(STR_AVATAR_UPDATE, emMapObjType) \
    event(STR_LAYERGROUP_UPDATE) \
    event(STR_ANIMATIONPLAYOVER, Anything) \
    event(STR_SKILL1002STORAGE_UPDATE, bool) \
    event(STR_DISAGREEDISPLAY2004EFFECT, bool) \
    event(STR_UPDATEMonsterGuiShu, Anything) \
    event(STR_DROPITEM_UPDATE) \
    event(STR_UPDATEITEMCOUNTCHANGE, Anything) \
    event(STR_FightChange, Anything) \
    event(strFightNumberChange, Anything) \
    event(STR_AUTOSTATE_UPDATE, bool) \
    event(STR_AUTOUISTATE_UPDATE, Anything) \
    event(STR_AUTONAVGATIONSTATE, bool, Ref<VyAutoParam>) \
    event(STR_StopAUTONAVGATIONSTATE) \
    event(STR_YABIAO_UPDATE, Anything) \
    event(STR_QUEST_CREATE, Ref<msg::stQuestInfo>) \
    event(STR_QUESTSTATE_UPDATE, emTaskState) \
    event(STR_CHUMOTIPSSTATE) \
    event(STR_CLOSETASKBATTLEGUIDE) \
    event(STR_CLOSETASKCHOOSEPANEL) \
    event(STR_CLOSESHENGJIDANDLG) \
    event(STR_SETNEWSERVER_UPDATE) \
    event(STR_VIEWSCALEVALUE_EVENT) \
    event(STR_PLAYBACKGROUNDMUSIC_UPDATE, bool) \
    event(PlayerSettingValueChange, Anything) \
    event(PlayerPickSettingValueChange, Anything) \
    event(PlayerSettingChangeSkillModel, Anything) \
    event(MainCityActiveMsg, Anything) \
    event(DialogOpenFunction, Anything) \
    event(STR_AUTOBATTLEGUIDE) \
    event(STR_MAINTASKGUIDE) \
    event(ConvenientWarehouseBtnClickCallBack, Anything) \
    event(ConvenientRecoveryBtnClickCallBack, Anything)
// clang-format on

/// Only scripts tell of these.
#define SCRIPT_EVENT_NAMES                                                                                        \
    VyMessageTypeMapChange, STR_MAP_CHANGE, STR_SKILL_SETTING, STR_SKILL_READY, STR_SCENEISREADY_ISREADY,         \
        STR_MAPOBJ_UPDATE, STR_MAPOBJ_CREATE, STR_MAPINITOBJ_UPDATE, STR_DBQB_UPDATE, STR_UPDATEDRUGBUFFLIST,     \
        STR_SAFEZONETYPE_UPDATE, STR_CHATSYSTEMCLICKPLAYER_UPDATE, STR_NORMALATTACKUP_UPDATE, STR_REMOVEFROMMAP,  \
        STR_FUNCTIONREDOTSTATE, STR_MAPCHANGE, STR_REALNAME_SUCCESS, STR_UPDATEREDDOTSTATE, STR_MOBAICHENGZHURET, \
        STR_DISAGREEDISPLAY3001EFFECT, OpenActivePanel, STR_OpenEmailTabPanel, STR_OpenTeamTabPanel,              \
        MainCityBtnOpenBagPackage, DialogRecoveryExpEffectExp, MianCitySetChatPanelActive, OpenGuidDlgRedMoney,   \
        OpenAddNewFriendListForLua, ChangePKModelForLua, strMapPreloadProcessForLua

// Turns a row of BUS_EVENTS into a constant: the row STR_AVATAR_UPDATE, emMapObjType becomes a
// BusEvent<emMapObjType> whose name is the text STR_AVATAR_UPDATE. A row with a name alone gives
// BusEvent<>, whose listeners take nothing.
#define BUS_EVENT_(name, ...) static constexpr BusEvent<__VA_ARGS__> name{#name};
// Plain text without listener types, so Messenger::construct(), which goes through BUS_EVENTS,
// makes no signature known for these.
#define SCRIPT_EVENT_NAME_(name) static constexpr const char* name = #name;

// C++ code reads the listeners' types from a constant's template arguments, while scripts receive
// just the name, through Convert in messenger.cpp. Listeners are kept under that text, so changing
// it cuts off whoever spells it out. DESCRIBE(MessageEventType) takes its names from the same two
// lists; a constant written out by hand in this class has to be added there by hand, too.
class MessageEventType : public Object {
    CLASS(MessageEventType, Object);

public:
    // DESCRIBE(MessageEventType) and Messenger::construct() expand the same list with macros of
    // their own, so a new row reaches all three places.
    BUS_EVENTS(BUS_EVENT_)
    static constexpr BusEvent<> STR_INPUT_PRESSDOWN{"STR_INPUTPRESSDOWN"};
    // Written out because the macro makes constant and text from one word, and here they differ:
    // listeners are found under ClickPlayerEventForLua, not under the constant's name.
    static constexpr ScriptEvent ClickActorEventForLua{"ClickPlayerEventForLua"};
    // Here constant and text are the same word: STR_MAP_CHANGE holds "STR_MAP_CHANGE".
    EACH(SCRIPT_EVENT_NAME_, SCRIPT_EVENT_NAMES)
};
