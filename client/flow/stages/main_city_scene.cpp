/*
 * Runs the playable stage around one map. Init() starts the music and the automatic helpers, and
 * OnDispose() stops the music, removes the listener and clears or resets the game data. A deep
 * change enters or leaves the world as a whole, while a shallow one goes from map to map and keeps
 * the player, so many steps look at the depth.
 */
#include "main_city_scene.hpp"
#include "client/combat/auto_battle_manager.hpp"
#include "client/content/pools/pool_manager_new.hpp"
#include "client/data/config/game_db_config.hpp"
#include "client/flow/game_manager.hpp"
#include "client/foundation/data_subject_manager.hpp"
#include "client/foundation/messenger.hpp"
#include "client/net/requests/quest_cmd_script.hpp"
#include "client/panels/guide/guide_data_event.hpp"
#include "client/platform/settings/sdk_data_manager.hpp"
#include "client/presentation/screen/quality_setting.hpp"
#include "client/presentation/sound/sound_player_manager.hpp"
#include "client/quests/auto_goto/auto_state_ui.hpp"
#include "client/world/actors/kinds/player_actor.hpp"
#include "client/world/actors/registry/actor_creater_manager.hpp"
#include "client/world/map/map_manager.hpp"

DESCRIBE(MainCityScene) { READONLY(SceneType, SceneType); }

EnumSceneType MainCityScene::SceneType() const {
    HOT(SceneType);
    return EnumSceneType::MAINCITY_STAGE;
}
void MainCityScene::Init(const Ref<MapInfo>& mapInfo, bool isDeep) {
    HOT(Init, mapInfo, isDeep);
    BaseScene::Init(mapInfo, isDeep);
    // Without a map, or with a soundID of 0, no music is started.
    if (mapInfo && mapInfo->soundID != 0) VySoundPlayerManager::Instance()->PlayBGM(static_cast<int>(mapInfo->soundID));
    Messenger::Instance()->AddEventListener(MessageEventType::STR_PLAYBACKGROUNDMUSIC_UPDATE,
                                            on<&MainCityScene::OnPlayeBGM>(this));
    VyAutoStateUIManager::Instance()->Init();
    VyAutoBattleManager::Instance()->Init(isDeep);
    VyAutoFPSOrganizationGame::Instance()->Init();
    // The rest is for entering the world and isn't repeated on a change from map to map.
    if (!isDeep) return;
    onLineSendMsg();
    DisposeRes();
}
void MainCityScene::GetPreLoadResources(const List<std::string>& resourceList, const Ref<MapInfo>& mapInfo) {
    HOT(GetPreLoadResources, resourceList, mapInfo);
    // The scene manager sets bDeepLoadScene right after making the stage. Init() runs only after
    // this method, so the flag can't come from there. The paths go into the manager's own list,
    // which it preloads later.
    if (bDeepLoadScene)
        for (const auto& resource : GameDBConfig::Instance()->m_ResourceList) resourceList.add(resource->templatePath);
    BaseScene::GetPreLoadResources(resourceList, mapInfo);
}
void MainCityScene::OnLoadingCompleted(bool isDeep) {
    HOT(OnLoadingCompleted, isDeep);
    NotIndulgeFun();
}
void MainCityScene::OnDispose(bool isDeep) {
    HOT(OnDispose, isDeep);
    BaseScene::OnDispose(isDeep);
    Messenger::Instance()->RemoveEventListener(MessageEventType::STR_PLAYBACKGROUNDMUSIC_UPDATE,
                                               on<&MainCityScene::OnPlayeBGM>(this));
    VyAutoFPSOrganizationGame::Instance()->Release();
    if (!isDeep) VyActorCreaterManager::Instance()->ClearData(false);
    VyPoolManagerNew::Instance()->DestroySpawnPoolOnChangMap();
    VyDataSubjectManager::Instance()->Notify(VyBaseData::GetData<VyGuideDataEvent>(),
                                             static_cast<int>(VyGuideDataEvent::DataNotifyType::MapChange), {});
    if (const auto player = VyPlayerActor::Instance(); player && !isDeep) {
        player->SetHUDVisible(false);  // until the player has arrived
        // Guarded so that a failure here can't keep the game data and the music below from being
        // dealt with.
        guarded("the end of a fight", [&] { player->OnAttackedOrNot(false); });
    }
    if (isDeep) VyGameManager::Instance()->ClearGameData();
    else VyGameManager::Instance()->ResetGameData();
    // The next stage's Init() comes after this, so a map without a sound isn't left with the last
    // map's music.
    VySoundPlayerManager::Instance()->StopBGM();
}
void MainCityScene::OnPlayeBGM(bool b) {
    HOT(OnPlayeBGM, b);
    // Asks for the map of the moment instead of keeping the one from Init(). False stops the
    // music; true starts it only when that map has a soundID other than 0.
    const auto map = VyMapManager::Instance()->CurMapInfo();
    if (!b) VySoundPlayerManager::Instance()->StopBGM();
    else if (map && map->soundID != 0) VySoundPlayerManager::Instance()->PlayBGM(static_cast<int>(map->soundID));
}
void MainCityScene::onLineSendMsg() {
    HOT(onLineSendMsg);
    const auto script = ClientQuestCmdScript::Instance();
    script->SendQuestClientData("pingtai_sys@1");
    if (SDKDataManager::Instance()->fenbushiMode == "1") script->SendQuestClientData("open_map_change_ask");
}
// Runs at the end of a deep Init(), after the messages of onLineSendMsg(), so a patch here isn't
// reached by a shallow change.
void MainCityScene::DisposeRes() { HOT(DisposeRes); }
// Runs at each OnLoadingCompleted(), after deep and shallow changes alike.
void MainCityScene::NotIndulgeFun() { HOT(NotIndulgeFun); }
