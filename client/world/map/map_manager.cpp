#include "map_manager.hpp"
#include "client/combat/skill_helper.hpp"
#include "client/data/config/game_db_config.hpp"
#include "client/data/player/user_info.hpp"
#include "client/flow/stages/main_city_scene.hpp"
#include "client/flow/stages/scene_manager.hpp"
#include "client/foundation/data_subjects.hpp"
#include "client/foundation/message_notify.hpp"
#include "client/foundation/messenger.hpp"
#include "client/net/handlers/game_cmd.hpp"
#include "client/net/requests/quest_cmd_global.hpp"
#include "client/net/requests/quest_cmd_script.hpp"
#include "client/presentation/sound/sound_player_manager.hpp"
#include "client/quests/task_main.hpp"
#include "client/ui/base/ugui_tools.hpp"
#include "client/ui/dialogs/tip_manager.hpp"
#include "client/ui/dialogs/ugui_dialog_base.hpp"
#include "client/ui/dialogs/ugui_helper.hpp"
#include "client/world/actors/kinds/player_actor.hpp"
#include "client/world/actors/registry/actor_creater_manager.hpp"
#include "client/world/camera/camera_ctrl.hpp"
#include "client/world/map/common_hander.hpp"
#include "client/world/map/game_map_mgr.hpp"
#include "engine/render/camera.hpp"

DESCRIBE(VyMapManager) {
    READONLY(IsCanLoadMap, IsCanLoadMap);
    READONLY(CurMapInfo, CurMapInfo);
    READONLY(CurMapID, CurMapID);
    READONLY(IsOrdinaryFeatureMap, IsOrdinaryFeatureMap);
    READONLY(IsMysticFacesMap, IsMysticFacesMap);
}

void VyMapManager::created() {
    HOT(created);
    Messenger::Instance()->AddEventListener(MessageEventType::STR_PLAYER_ISREADY,
                                            on<&VyMapManager::PlayerIsReady>(this));
}

// ---- Another map ----

void VyMapManager::MapChange(u32 mapID) {
    HOT(MapChange, mapID);
    guarded("a picture of the last map", [] { VyGameMapMgr::Instance()->CaptureCurMap(); });
    SetCurMapInfo(mapID);
    // An unknown map never waits in the queue: as long as one waits there, the player can't enter the map before it.
    if (IsCanLoadMap() || !m_CurMapInfo) MapChange2(mapID);
    else m_MapLoadQueue.add(mapID);
}
void VyMapManager::SetCurMapInfo(u32 mapID) {
    HOT(SetCurMapInfo, mapID);
    m_CurMapInfo = GetMapInfoByID(mapID);
    // Guarded one by one: an observer that fails keeps neither the others from hearing of it nor the map from changing.
    guarded("a map's observers", [] { VyMessageNotify::Instance()->Notify(VyMessageType::emMapChange, 0, {}); });
    guarded("a map's observers",
            [this] { VyBaseData::GetData<DataLua>()->Notify("VyMessageTypeMapChange", m_CurMapInfo); });
}
void VyMapManager::update() {
    HOT(update);
    if (m_MapLoadQueue.empty() || !IsCanLoadMap()) return;
    const u32 next = m_MapLoadQueue[0];
    m_MapLoadQueue.removeAt(0);
    MapChange2(next);
}
bool VyMapManager::IsCanLoadMap() const {
    HOT(IsCanLoadMap);
    return !VySceneManager::Instance()->IsChanging();
}
bool VyMapManager::isLoading() const {  // C++ only
    return !m_MapLoadQueue.empty() || VyGameMapMgr::Instance()->M_bIsLoadingMap;
}
void VyMapManager::MapChange2(u32 mapID) {
    HOT(MapChange2, mapID);
    const Ref<MapInfo> map = GetMapInfoByID(mapID);
    if (!map) return TipManager::Instance()->ShowTip("找不到该地图，无法完成传送, 地图id == " + std::to_string(mapID));
    const auto stages = VySceneManager::Instance();
    const bool fromElsewhere = !stages->isAt(EnumSceneType::MAINCITY_STAGE);
    stages->ChangeScene<MainCityScene>(map, EnumLoadType::NONE, 0, fromElsewhere);
    VyGameMapMgr::Instance()->MapChange(map, VyCameraCtrl::Instance()->MainCamera(), [this] {
        VyCameraCtrl::Instance()->InitBounds();
        // The server is told of the newest map only: it shows who is there just once.
        if (m_MapLoadQueue.empty()) OnMapLoadOK();
    });
}

/// An error of some script never cuts the arrival short.
template<class... A> static void tell(const BusEvent<A...>& event) {
    guarded(event.name, [&] { Messenger::Instance()->BroadCastEventMsg(event); });
}
void VyMapManager::announcePlayer() {  // C++ only
    tell(MessageEventType::STR_PLAYER_ISREADY);
    tell(MessageEventType::STR_PLAYER_ISREADYForlua);
}

/// Moves the player's character, which is there already, to where the server said. The server hears of it whatever
/// scripts do meanwhile: until then it tells of nobody else on the map.
static void bringPlayer(const Ref<VyPlayerActor>& player) {
    guarded("the end of a fight", [&] { player->OnAttackedOrNot(false); });
    const auto user = UserInfo::Instance();
    if (const auto data = player->data) {
        data->tempID = user->m_uTempID;
        data->actorGrid = user->playerGrid;
        data->eFaceDir = user->eFaceDir;
    }
    player->lastTmepID = 0;
    guarded("the player's arrival", [&] {
        player->mVyActorGridMoveCtrl->FinishAll();  // a push ends with its map
        // Forgotten, so that the player is entered on the new map even if its cell there has the same numbers.
        player->ActorBindData()->grid.Clear();
        player->WarpToPos(user->playerGrid, user->eFaceDir, true);
        VyCameraCtrl::Instance()->WarpPos();
        // A player who died and lives again gets up, whichever message brought it back to life.
        if (player->BIsDeadState() && !player->IsDie()) getUp(player);
        else player->ResetAllComponent();
        player->OnConvey();
    });
    guarded("the player's display", [&] { player->SetHUDVisible(player->Visible()); });
    ClientQuestCmdGlobal::stClientIsReady();
    VyMapManager::announcePlayer();
    guarded("a quest on another map", [] { VyTaskMain::Instance()->NavMain()->ExecuteOnArriveOfCache(); });
}
void VyMapManager::OnMapLoadOK() {
    HOT(OnMapLoadOK);
    PlayMapBGM();
    VyActorCreaterManager::Instance()->Init();
    if (const auto player = VyPlayerActor::Instance()) bringPlayer(player);
    else VyActorCreaterManager::Instance()->CreatePlayerProcess({}, true);
    if (const auto tools = VyUGUITools::Instance()) tools->OnMapLoadOK();
}
void VyMapManager::PlayerIsReady() {
    HOT(PlayerIsReady);
    VyUGUI::VyUGUIHelper::Instance()->GetDialog(
        "DialogMainCity",
        [](const Ref<VyUGUI::VyUGUIDialogBase>& dialog) {
            if (!dialog) return;
            dialog->ShowDlg(true, true);
            tell(MessageEventType::OnSceneAllReady);
            tell(MessageEventType::KeyBoardEventMoudleInit);
        },
        "MainCity/");
    VySkillHelper::Instance()->InitData();
}
void VyMapManager::PlayMapBGM() {
    HOT(PlayMapBGM);
    const auto player = VySoundPlayerManager::Instance();
    if (m_CurMapInfo && m_CurMapInfo->soundID > 0) player->PlayBGM(m_CurMapInfo->soundID);
    else player->StopBGM();
}
void VyMapManager::PreLoadMapRes(const std::string& transationId, u32 mapID) {
    HOT(PreLoadMapRes, transationId, mapID);
    ClientQuestCmdScript::Instance()->SendQuestClientData("allow_change_map@" + transationId);
}

// ---- What is near ----

/// Where the player stands.
static bool isNear(GridIndex grid, int range) {
    const auto player = VyPlayerActor::Instance();
    return player && player->actorBindData &&
           VyCommonHander::IsInRange(player->actorBindData->grid, grid, range, false);
}
bool VyMapManager::IsNearMapTrans(u32 mapID, int range) {
    HOT(IsNearMapTrans, mapID, range);
    if (!m_CurMapInfo || m_CurMapInfo->mapID != mapID) return false;
    for (const auto& point : m_CurMapInfo->MapTranses())
        if (isNear(point->ToGrid(), range)) return true;
    return false;
}
bool VyMapManager::IsNearTarget(u32 mapID, GridIndex grid, int range) {
    HOT(IsNearTarget, mapID, grid, range);
    return m_CurMapInfo && m_CurMapInfo->mapID == mapID && isNear(grid, range);
}

Ref<MapInfo> VyMapManager::GetMapInfoByID(u32 mapID) {
    HOT(GetMapInfoByID, mapID);
    return GameDBConfig::Instance()->GetMapInfo(mapID);
}
Ref<MapInfo> VyMapManager::CurMapInfo() const {
    HOT(CurMapInfo);
    return m_CurMapInfo;
}
u32 VyMapManager::CurMapID() const {
    HOT(CurMapID);
    return m_CurMapInfo ? m_CurMapInfo->mapID : 0;
}
bool VyMapManager::IsOrdinaryFeatureMap() const {
    HOT(IsOrdinaryFeatureMap);
    return m_CurMapInfo && m_CurMapInfo->isOrdinary;
}
bool VyMapManager::IsMysticFacesMap() const {
    HOT(IsMysticFacesMap);
    return m_CurMapInfo && m_CurMapInfo->isMysticFaces;
}
