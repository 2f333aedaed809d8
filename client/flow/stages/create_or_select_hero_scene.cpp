/*
 * Runs the stage where a hero is chosen or made. Init() starts the music, and OnLoadingCompleted()
 * asks for the dialogs, announces the stage and queues two actor templates for preloading. The
 * dialogs arrive through callbacks, so nothing after the requests may count on them being open.
 */
#include "create_or_select_hero_scene.hpp"
#include "client/content/pools/pool_manager_new.hpp"
#include "client/data/player/user_role_data.hpp"
#include "client/flow/roles/dialog_select_or_create_hero.hpp"
#include "client/foundation/frame_event.hpp"
#include "client/foundation/messenger.hpp"
#include "client/presentation/sound/sound_player_manager.hpp"
#include "client/ui/dialogs/ugui_helper.hpp"

DESCRIBE(CreateOrSelectHeroScene) { READONLY(SceneType, SceneType); }

EnumSceneType CreateOrSelectHeroScene::SceneType() const {
    HOT(SceneType);
    return EnumSceneType::CREATEORSELECTHERO_STAGE;
}
void CreateOrSelectHeroScene::Init(const Ref<MapInfo>& mapInfo, bool isDeep) {
    HOT(Init, mapInfo, isDeep);
    BaseScene::Init(mapInfo, isDeep);
    VySoundPlayerManager::Instance()->PlayBGM(10002);
}
void CreateOrSelectHeroScene::OnLoadingCompleted(bool isDeep) {
    HOT(OnLoadingCompleted, isDeep);
    // A missing list counts like an empty one: both lead to creating a hero, and one role or more
    // leads to the selection. The choice is fixed here, before the dialog is requested, and
    // doesn't follow later changes to the list.
    const auto roles = VyBaseData::GetData<VyUserRoleData>()->mRoleArray;
    VyUGUI::VyUGUIHelper::Instance()->GetDialog(
        "DialogSelectOrCreateHero", [isNew = !roles || roles->empty()](const Ref<VyUGUI::VyUGUIDialogBase>& dialog) {
            const auto hero = dialog.as<DialogSelectOrCreateHero>();
            if (!hero) return;
            if (isNew) hero->ShowCreateHeroDlg();
            else hero->ShowSelectHeroDlg();
        });
    FrameEvent::Instance()->EngineTimer(0, [] {
        VyUGUI::VyUGUIHelper::Instance()->GetDialog(
            "DialogMainCity",
            [](const Ref<VyUGUI::VyUGUIDialogBase>& dialog) {
                if (dialog) dialog->ShowDlg(false, false);
            },
            "MainCity/");
    });
    Messenger::Instance()->BroadCastEventMsg(MessageEventType::OnSceneAllReady);
    OnCreateNetWorkTemplate();
}
void CreateOrSelectHeroScene::OnDispose(bool isDeep) {
    HOT(OnDispose, isDeep);
    // Passes true whatever the caller said, so the dialogs are told of a scene change even when
    // the change is shallow.
    BaseScene::OnDispose(true);
}
void CreateOrSelectHeroScene::OnCreateNetWorkTemplate() {
    HOT(OnCreateNetWorkTemplate);
    using enum EmMapLoadObjType;
    const auto pools = VyPoolManagerNew::Instance();
    pools->AddPreload(NetWorkPlayerBase, "NetWorkPlayerBase", 30, true, LoadOptions::LowPriority);
    pools->AddPreload(ActorMonsterBase, "MonsterBase", 100, true, LoadOptions::LowPriority);
}
