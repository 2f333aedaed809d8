/*
 * Enters the types of the client's flow, from stages and login dialogs to loading covers and
 * server list data, in the engine's table of names. It also allows three components for content.
 * Both happen in a single function that takes no input and keeps no state of its own.
 */
#include "client/classes.hpp"
#include "client/flow/game_main.hpp"
#include "client/flow/game_manager.hpp"
#include "client/flow/loading/dialog_loading_base.hpp"
#include "client/flow/loading/dialog_n_loading.hpp"
#include "client/flow/loading/dialog_n_update.hpp"
#include "client/flow/loading/show_message_dialog.hpp"
#include "client/flow/loading/show_message_mgr.hpp"
#include "client/flow/loading/welcome_ctrl.hpp"
#include "client/flow/login/dialog_fuwuqixuanze.hpp"
#include "client/flow/login/dialog_fuwuqixuanzexin.hpp"
#include "client/flow/login/dialog_login.hpp"
#include "client/flow/login/dialog_set_server_item_ctrl.hpp"
#include "client/flow/login/dialog_third_platform_login.hpp"
#include "client/flow/login/notice_go_data.hpp"
#include "client/flow/login/server_list_manager.hpp"
#include "client/flow/login/server_list_new.hpp"
#include "client/flow/login/server_list_sub_item_panel.hpp"
#include "client/flow/roles/dialog_select_hero.hpp"
#include "client/flow/roles/dialog_select_or_create_hero.hpp"
#include "client/flow/roles/func_event.hpp"
#include "client/flow/roles/name_class.hpp"
#include "client/flow/stages/base_scene.hpp"
#include "client/flow/stages/create_or_select_hero_scene.hpp"
#include "client/flow/stages/init_scene.hpp"
#include "client/flow/stages/login_scene.hpp"
#include "client/flow/stages/main_city_scene.hpp"
#include "client/flow/stages/main_scene.hpp"
#include "client/flow/stages/scene_manager.hpp"
#include "engine/core/content.hpp"
#include "engine/core/names.hpp"

// Has to run before the first lookup that relies on one of these names.
void addFlowClasses() {
    // Classes, nested list items and enums stand in one list. A nested type can be named only
    // where its outer class is fully defined, so this list depends on the dialogs' headers and not
    // on forward declarations. A new entry needs its header included above.
    Names::add<DialogThirdPlatformLogin, Dialogfuwuqixuanze, Dialogfuwuqixuanze::ItemPlathform,
               Dialogfuwuqixuanze::ItemRecent, Dialogfuwuqixuanze::ItemService, Dialogfuwuqixuanze::ViewItemBase,
               ServerListItemPanel, BaseScene, ContentData, CreateOrSelectHeroScene, Data, DialogLoadingBase,
               Dialogfuwuqixuanzexin, Dialogfuwuqixuanzexin::VyUGUIListViewItem_NoticeTitle,
               Dialogfuwuqixuanzexin::VyUGUIListViewItem_ServerGroup,
               Dialogfuwuqixuanzexin::VyUGUIListViewItem_ServerItem, DeveloperLogin, DialogLogin, DialogNLoading,
               DialogNUpdate, CreateOrSelectRoleInfo, DialogSelectHero, DialogSelectOrCreateHero, FuncEvent,
               DialogSetServerItemCtrl, EmServerState, EnumLoadType, EnumSceneType, IDList, InitScene,
               LoadingComPosUpdate, LoadLevelScript, LoginScene, MainChatClick, MainCityScene, MainScene, NameClass,
               NoticeData, NoticeGoData, ServerItemData_Ours, ServerItemInfo, ServerList, ServerListManager,
               ServerListSubItemPanel, ServerMsgData, ServerRegionInfo, ServerState, UpdateScene, VyGameMain,
               VyGameManager, VySceneManager, VyServerListNew, VyShowMessageDialog, VyShowMessageMgr, WelcomeCtrl>();
    // These three stand in both lists. DialogNLoading::Init, for one, searches the children of its
    // loaded object for a LoadingComPosUpdate and does without it if there is none, so a bar that
    // can't come with the content would be missing silently.
    Content::allow<LoadingComPosUpdate, LoadLevelScript, MainChatClick>();
}
