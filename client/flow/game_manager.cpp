/*
 * Builds the main city dialog and fills the object pools when the player enters, and takes the
 * world down again when the player leaves a map or logs out. PreHandle fetches the dialog and
 * starts the preloading from its callback. ResetGameData drops what belongs to a map;
 * ClearGameData runs it first and then also clears the user, the observed data, the actors and the
 * pools. The order inside both clearing methods matters, because early steps still read what later
 * ones remove.
 */
#include "game_manager.hpp"
#include "client/combat/actor_struck_ctrl_manager.hpp"
#include "client/combat/auto_battle_manager.hpp"
#include "client/content/lua/lua_engine.hpp"
#include "client/content/pools/pool_manager_new.hpp"
#include "client/data/player/player_preference.hpp"
#include "client/data/player/user_info.hpp"
#include "client/flow/stages/scene_manager.hpp"
#include "client/foundation/character_left.hpp"
#include "client/foundation/data_subject_manager.hpp"
#include "client/foundation/messenger.hpp"
#include "client/net/engine/network_engine.hpp"
#include "client/net/requests/quest_cmd_script.hpp"
#include "client/presentation/effects/effect_gun.hpp"
#include "client/protocol/messages/records/world.hpp"
#include "client/quests/auto_goto/auto_task_manager.hpp"
#include "client/ui/dialogs/attack_tip_manager.hpp"
#include "client/ui/dialogs/ugui_dialog_base.hpp"
#include "client/ui/dialogs/ugui_helper.hpp"
#include "client/world/actors/animation/actor_loader.hpp"
#include "client/world/actors/animation/model_layer_mgr.hpp"
#include "client/world/actors/kinds/player_actor.hpp"
#include "client/world/actors/registry/actor_creater_manager.hpp"
#include "client/world/map/drops/drop_item_creater_manager.hpp"
#include "client/world/map/drops/drop_item_mian_bao.hpp"
#include "client/world/map/game_map_mgr.hpp"
#include "client/world/map/map_manager.hpp"
#include "client/world/map/tiles/map_tile_mgr.hpp"

DESCRIBE(VyGameManager) {}

/// Whether the player stands on a map that is loaded.
static bool isOnMap() {
    // All three conditions have to hold: being at the main city stage is not enough while a change
    // is running or WaitClientIsReady is still set.
    const auto scenes = VySceneManager::Instance();
    return scenes->isAt(EnumSceneType::MAINCITY_STAGE) && !scenes->IsChanging() &&
           !UserInfo::Instance()->WaitClientIsReady;
}

void VyGameManager::PreHandle() {
    HOT(PreHandle);
    const auto dialogs = VyUGUI::VyUGUIHelper::Instance();
    // Asked before GetDialog, since afterwards the dialog exists and would no longer count as new.
    const bool isNew = !dialogs->ContainsInstance("DialogMainCity");
    // The callback holds a reference to this manager, so it stays alive until the dialog arrives.
    dialogs->GetDialog(
        "DialogMainCity",
        [this, self = Ref(this), isNew](const Ref<VyUGUI::VyUGUIDialogBase>& mainCity) {
            // Without the dialog nothing is preloaded and the map isn't told that the player is
            // ready.
            if (!mainCity) return;
            PreLoadRes();
            // The dialog is only prepared here and stays hidden, without a sound.
            mainCity->ShowDlg(false, false);
            if (isNew && isOnMap()) VyMapManager::Instance()->PlayerIsReady();  // the first call came too early
        },
        "MainCity/");
}
void VyGameManager::PreLoadRes() {
    HOT(PreLoadRes);
    VyLuaEngine::Instance()->CallLuaBridgeFunction("ReLoadResource");
    using enum EmMapLoadObjType;
    const auto pools = VyPoolManagerNew::Instance();
    // A single PlayerBase is requested at high priority, ahead of the batches of 100, 100 and 200
    // at low priority. The first two requests share a type and differ only in the name of the
    // object.
    pools->AddPreload(NetWorkPlayerBase, "PlayerBase", 1, true, LoadOptions::HightPriority);
    pools->AddPreload(NetWorkPlayerBase, "NetWorkPlayerBase", 100, true, LoadOptions::LowPriority);
    pools->AddPreload(ActorMonsterBase, "MonsterBase", 100, true, LoadOptions::LowPriority);
    pools->AddPreload(MinMapTemplate, "MinMapObject", 200, true, LoadOptions::LowPriority);
    VyMapTileMgr::PreCreate();
    VyGameMapMgr::Instance()->PreLoadMapData1001();
}
void VyGameManager::ResetGameData() {
    HOT(ResetGameData);
    // There may be no player, for example when nobody has entered a map. The clearing further down
    // runs all the same.
    if (const auto player = VyPlayerActor::Instance()) {
        VyAutoBattleManager::Instance()->SetAutoBattleState(false, true);
        if (VyNetworkEngine::Instance()->Connected())  // else sending would begin a new login
            ClientQuestCmdScript::Instance()->SendQuestClientData("chengjiu_huoqusuoyou(control`10)");
        if (player->actorBindData) {
            const EFaceDir face = player->actorBindData->eFaceDir;
            UserInfo::Instance()->eFaceDir = face;  // replaces the older one that the order to leave has set
            // The preference keeps the direction beyond a logout: ClearGameData clears UserInfo
            // right after this method, but not the preference.
            PlayerPreference::Instance()->set_curPlayerDir(static_cast<int>(face));
        }
    }
    VyActorLoader::ClearAllRes();
    VyAutoTaskManager::Instance()->ResetChecker();
    VyAutoTaskManager::Instance()->ResetChecker2();
    VyDropItemCreaterManager::Instance()->OnClearAll();
    VyDropItemMianBaoManager::Instance()->OnClearAll();
    VyEffectGun::Instance()->BreakOffAllEffects();
    VyActorStruckCtrlManager::Instance()->ClearData();
    Vy3DModelLayerMgr::ClearData();
}
void VyGameManager::ClearGameData() {
    HOT(ClearGameData);
    // Comes first because it needs the player and the connection, and because it writes the face
    // direction into UserInfo. Run after the next line, it would leave that value behind in data
    // just cleared.
    ResetGameData();
    UserInfo::Instance()->ClearData();
    VyAttackTipManager::Instance()->ClearData();  // first: a tip that ended with its pool would call the next one
    VyDataSubjectManager::Instance()->ClearAllData();
    VyActorCreaterManager::Instance()->ClearData(true);
    // The pools are destroyed only after the tips and actors have been cleared.
    VyPoolManagerNew::Instance()->DestroyAll();
    characterLeft().callGuarded("what a character leaves behind");
    VyLuaEngine::Instance()->CallLuaBridgeFunction("CleanMsg");
    Messenger::Instance()->BroadCastEventMsg(MessageEventType::STR_SCNENE_SHADS, false);  // the dead see it grey
}
