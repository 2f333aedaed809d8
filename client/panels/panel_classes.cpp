/*
 * Enters the classes of the panels in Names and tells Content which of them it may use. The guides
 * depend on this: the loader of guides looks up each condition and action by its class name, so
 * the names must be here before a guide file is loaded.
 */
#include "client/classes.hpp"
#include "client/panels/developer/developer_tools.hpp"
#include "client/panels/developer/dialog_gm.hpp"
#include "client/panels/dialog_explain.hpp"
#include "client/panels/dialog_main_city.hpp"
#include "client/panels/dialog_player_level_up.hpp"
#include "client/panels/guide/guide_actions.hpp"
#include "client/panels/guide/guide_events.hpp"
#include "client/panels/guide/guide_manager.hpp"
#include "client/panels/hero_attibute_change_manager.hpp"
#include "client/panels/skill_item_box.hpp"
#include "client/panels/social/chat_data.hpp"
#include "client/panels/social/chat_trans_late_data.hpp"
#include "client/panels/social/shejiao_send_msg_common.hpp"
#include "engine/core/content.hpp"
#include "engine/core/names.hpp"

using VySdkProxy::Test;

void addPanelClasses() {
    Names::add<Chat, ChatLogManger, ChatTransLateData, ShejiaoSendMsgCommon, VyChatData>();
    Names::add<DialogExplain, DialogMainCity, DialogPlayerLevelUp, emMainCityTabPanelIndex, HeroAttibuteChangeManager,
               ItemExpalinManager, ShengjidanClose, SkillItemBox>();
    Names::add<OrmGuideData, OrmGuideEvent, OrmGuideAction, VyGuideDataEvent, VyGuideManager, VyGuidePre>();
    // A new condition has to be added here as well as declared, or a guide file that names it
    // makes LoadFile() throw. Renaming one breaks the files that use the old name.
    Names::add<VyGuideEventLevel, VyGuideEventIsComplete, VyGuideMapChange, VyGuideEventIsRun, VyGuideShowDlg,
               VyGuideFunOpen, VyGuideTaskGet, VyGuideTaskComplete, VyGuideTragetIsShow, VyGuideEventIsMove,
               VyGuideEventIsDead>();
    Names::add<VyGuideActionShowGuide, VyGuideActionLua, VyGuideActionNone, VyGuideSetComplete, VyGuideActionBreakGuide,
               GuidanceLuvo, GuidanceSizeLuvo>();
    Names::add<CodeTimer, CodeWatch, DialogGM, VyOutLogTool, Test, TestChart, LuaTest, GMControl, VySKillGM>();

    // Conditions and actions are read with Origin::Content; they are entered by their two base
    // classes, not one by one as below.
    Content::allowKinds<OrmGuideAction, OrmGuideEvent>();
    Content::allow<GuidanceLuvo, GuidanceSizeLuvo, SkillItemBox, VyGuidePre, GMControl, VySKillGM, TestChart>();
}
