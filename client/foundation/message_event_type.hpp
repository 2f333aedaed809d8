// The names of the events on the bus. Scripts know them, too.
#pragma once
#include "engine/core/describe.hpp"

#define EVENT_NAMES_                                                                                                   \
    OnSceneAllReady, STR_DROPITEM_UPDATE, STR_LOAD100DISABLE, STR_SCNENE_FADE, STR_SCNENE_SHADS, STR_SCENE_CHANGE,     \
        STR_SKILL_CAST, STR_PLAYER_ISREADY, STR_PLAYER_ISREADYForlua, STR_AUTOSTATE_UPDATE, STR_AUTOUISTATE_UPDATE,    \
        STR_PLAYBACKGROUNDMUSIC_UPDATE, STR_AUTONAVGATIONSTATE, STR_StopAUTONAVGATIONSTATE, STR_ACTORMOVE_UPDATE,      \
        STR_ACTORMOVE_UPDATEFORLUA, STR_DRAGMOVE_START, STR_QUESTSTATE_UPDATE, STR_YABIAO_UPDATE,                      \
        STR_ANIMATIONPLAYOVER, STR_CLOSESHENGJIDANDLG, STR_UPDATEITEMCOUNTCHANGE, STR_STRUCK_UPDATE,                   \
        STR_INPUT_PRESSUP, STR_INPUT_CLICKDOUBLEDOWN, STR_QUEST_CREATE, STR_AVATAR_UPDATE, STR_FightChange,            \
        STR_CHUMOTIPSSTATE, STR_MAINTASKGUIDE, STR_AUTOBATTLEGUIDE, STR_CLOSETASKBATTLEGUIDE, STR_LAYERGROUP_UPDATE,   \
        STR_SKILL1002STORAGE_UPDATE, STR_UPDATEMonsterGuiShu, STR_CLOSETASKCHOOSEPANEL, STR_DISAGREEDISPLAY2004EFFECT, \
        STR_SETNEWSERVER_UPDATE, STR_VIEWSCALEVALUE_EVENT, MainCityActiveMsg, DialogOpenFunction,                      \
        ConvenientWarehouseBtnClickCallBack, ConvenientRecoveryBtnClickCallBack, VyMessageTypeMapChange,               \
        PlayerSettingValueChange, PlayerPickSettingValueChange, PlayerSettingChangeSkillModel,                         \
        VyMessageTypeGroundClick, VyMessageTypeGroundClickForLua, MiniMapEventTypeForLua, KeyBoardEventMoudleInit,     \
        SelectPlayerEventForLua, strFightNumberChange, strMapPreloadProcessForLua2, STR_MAP_CHANGE, STR_SKILL_SETTING, \
        STR_SKILL_READY, STR_SCENEISREADY_ISREADY, STR_MAPOBJ_UPDATE, STR_MAPOBJ_CREATE, STR_MAPINITOBJ_UPDATE,        \
        STR_DBQB_UPDATE, STR_UPDATEDRUGBUFFLIST, STR_SAFEZONETYPE_UPDATE, STR_CHATSYSTEMCLICKPLAYER_UPDATE,            \
        STR_NORMALATTACKUP_UPDATE, STR_REMOVEFROMMAP, STR_FUNCTIONREDOTSTATE, STR_MAPCHANGE, STR_REALNAME_SUCCESS,     \
        STR_UPDATEREDDOTSTATE, STR_MOBAICHENGZHURET, STR_DISAGREEDISPLAY3001EFFECT, OpenActivePanel,                   \
        STR_OpenEmailTabPanel, STR_OpenTeamTabPanel, MainCityBtnOpenBagPackage, DialogRecoveryExpEffectExp,            \
        MianCitySetChatPanelActive, OpenGuidDlgRedMoney, OpenAddNewFriendListForLua, ChangePKModelForLua,              \
        strMapPreloadProcessForLua
#define EVENT_NAME_(name) static constexpr const char* name = #name;

class MessageEventType : public Object {
    CLASS(MessageEventType, Object);

public:
    EACH(EVENT_NAME_, EVENT_NAMES_)
    static constexpr const char* STR_INPUT_PRESSDOWN = "STR_INPUTPRESSDOWN";
    static constexpr const char* ClickActorEventForLua = "ClickPlayerEventForLua";
};
