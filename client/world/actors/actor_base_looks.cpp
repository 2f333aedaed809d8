// Where an actor stands, and how it is seen there.
#include "client/combat/actor_buff_manager.hpp"
#include "client/content/bundles/resource_loader.hpp"
#include "client/data/player/player_setting_data.hpp"
#include "client/protocol/messages/records/shared.hpp"
#include "client/world/actors/actor_base.hpp"
#include "client/world/actors/animation/action_hash_code.hpp"
#include "client/world/actors/animation/model_layer_mgr.hpp"
#include "client/world/actors/registry/actor_creater_manager.hpp"
#include "client/world/map/game_map_mgr.hpp"

// Takes over the feature data and redraws what depends on it. A null feature is stored too; level,
// display and states then stay as they were, and the two effect methods return early.
void VyActorBase::RefreshFeature(const Ref<msg::stCretFeature>& feature, bool boInitFeature) {
    HOT_OVERLOAD(RefreshFeature, feature, boInitFeature);
    if (!data) return;
    data->feature = feature;
    if (const auto other = data.as<VyNetWorkActorData>()) other->OnRefreshFeature();
    if (feature) {
        // The level goes in before OnActorDataUpdate, so the display is told about the change when
        // the new value is already there.
        data->takeLevel(feature->nLevel);
        OnActorDataUpdate(SimpFeatureEventType::emSimpFeatureUpdate);
        VyActorBuffManager::Instance()->RefreshBuff(this, feature->n_bo_AllFeature, boInitFeature);
    }
    RefreshBodyEffect();
    RefreshBeiShiEffect();
}

void VyActorBase::RefreshFeature() {
    HOT_OVERLOAD(RefreshFeature);
    if (!data || !data->feature) return;
    // InitVisible runs first, so a refresh also brings back an actor that had been hidden, unless
    // its kind overrides that step.
    InitVisible();
    RefreshFeature(data->feature, false);
}

// Answers the avatar broadcast, which names a whole type of actor; the others ignore it.
void VyActorBase::RefreshFeature(emMapObjType objType) {
    HOT_OVERLOAD(RefreshFeature, objType);
    if (objType == actorType()) RefreshFeature();
}

// Kept beside the ordinary feature data. Only the display is told, and neither the states nor the
// body's effects are refreshed.
void VyActorBase::RefreshNewFeature(const Ref<msg::stFeatureExtension>& feature, bool boInitFeature) {
    HOT(RefreshNewFeature, feature, boInitFeature);
    if (!data) return;
    data->newFeature = feature;
    if (feature) OnActorDataUpdate(SimpFeatureEventType::emSimpFeatureUpdate);
}

// Turns the cell into a position and leaves the rest to the other overload, which ignores the 0
// passed for z.
void VyActorBase::WarpToPos(GridIndex grid, EFaceDir face, bool bNeedWarpPos) {
    HOT_OVERLOAD(WarpToPos, grid, face, bNeedWarpPos);
    const Vector2 centre = VyGameMapMgr::Instance()->Grid2Pos(grid);
    // An error of somebody who listens to moves neither stops our caller nor keeps the actor from standing there.
    guarded("an actor's new place", [&] { WarpToPos(Vector3(centre.x, centre.y, 0), face, bNeedWarpPos); });
}

void VyActorBase::WarpToPos(Vector3 pos, EFaceDir face, bool bNeedWarpPos) {
    HOT_OVERLOAD(WarpToPos, pos, face, bNeedWarpPos);
    // Only x and y are taken over. The z is the actor's drawing depth, which OnLayerGroupUpdate
    // sets from its row.
    if (bNeedWarpPos) transform()->setPosition({pos.x, pos.y, transform()->position().z});
    // Set before OnActorMove, because SortRenderLayer passes the facing on to the subscribers.
    actorBindData->eFaceDir = face;
    guarded("listeners to a move", [this] { OnActorMove(); });
}

// Works out the cell from the position and does nothing while it is unchanged. A step from (5, 8)
// to (6, 8) updates cell, colour and shadow but keeps depth and layer base; a step to (6, 9) is a
// new row and brings those up to date too.
void VyActorBase::OnActorMove() {
    HOT(OnActorMove);
    const GridIndex cell = VyGameMapMgr::Instance()->Pos2Grid(transform()->position());
    // A copy, because UpdateGridPos overwrites the field and SortRenderLayer still needs the old
    // row.
    const GridIndex old = actorBindData->grid;
    if (cell == old) return;
    const bool isNewRow = cell.yIndex != old.yIndex;
    // Has to come first: the depth and the layer below are read from the new row in actorBindData.
    UpdateGridPos(cell);
    if (isNewRow) OnLayerGroupUpdate();
    SortRenderLayer(old, false, isNewRow);
    SetActorTransColor(cell);
    ShowShadowOrNot();
}

void VyActorBase::UpdateGridPos(GridIndex grid) {
    HOT(UpdateGridPos, grid);
    if (grid == actorBindData->grid) return;
    const auto manager = VyActorCreaterManager::Instance();
    // The actor is taken out of its old cell before grid is overwritten, as that field is the only
    // record here of where it was entered.
    manager->SetActorGrid(actorBindData->grid, this, false);
    manager->SetActorGrid(grid, this, true);
    actorBindData->grid = grid;
    // The player's own step counts as the server's cell at once; for others that cell comes from
    // SetGridServer.
    if (actorType() == emMapObjType::CRET_PLAYER) actorBindData->gridServer = grid;
    // Listeners run before data->actorGrid is written, so they should take the new cell from the
    // event or from actorBindData.
    DispatchEvent(VyEventDispatchType::ActorMove, List<Value>{grid});
    if (data) data->actorGrid = grid;
    UpdateMinMap(emMinMapType::UpdateObject, actorType(), data);
}

void VyActorBase::SetGridServer(int ncurX, int ncurY) {
    HOT(SetGridServer, ncurX, ncurY);
    if (actorBindData && actorType() != emMapObjType::CRET_PLAYER) actorBindData->gridServer = {ncurX, ncurY};
}

Vector3 VyActorBase::PosIgnorZ() {
    HOT(PosIgnorZ);
    const Vector3 here = transform()->position();
    return {here.x, here.y, 0};
}

bool VyActorBase::InSafeZone() {
    HOT(InSafeZone);
    return VyGameMapMgr::Instance()->Check(transform()->position(), VyMapData::emMapGridType::_SafeZone_);
}

// Hiding also takes away the arrow and the taps and stops there. Showing works out layer, colour
// and colliders afresh, since cell, states or health may have changed in the meantime.
void VyActorBase::setVisible(bool visible) {
    HOT(setVisible, visible);
    m_bIsVisible = visible;
    if (mSMCtrl) mSMCtrl->setEnableCharacter(visible);
    SetHUDVisible(visible);
    if (!visible) {
        SetArrowOrNot(false);
        return SetDispatcherIsActive(false);
    }
    SetShadowOrNot(true);
    const bool isCorpse = IsDie() && actorType() != emMapObjType::CRET_NPC;  // NPCs have no life to lose
    SortRenderLayer(actorBindData->grid, isCorpse, true);
    SetActorTransColor();
    // Decides by IsDie, so a corpse that is shown still takes no taps.
    InitActorDispatcher();
}

// Sets the depth from the actor's row and keeps x and y. The dead keep the depth they have.
void VyActorBase::OnLayerGroupUpdate() {
    HOT(OnLayerGroupUpdate);
    if (IsDie()) return;
    const Vector3 here = transform()->position();
    const auto depth = static_cast<float>(Vy3DModelLayerMgr::GetLayerSelf(actorBindData->grid.yIndex));
    transform()->setPosition({here.x, here.y, depth});
}

void VyActorBase::SortRenderLayer(GridIndex oldGrid, bool boLossLayer, bool reCalcLayer) {
    HOT(SortRenderLayer, oldGrid, boLossLayer, reCalcLayer);
    const bool isPlayer = actorType() == emMapObjType::CRET_PLAYER;
    int layer = 0;
    // The base changes only if TryGetLayer returns true. With reCalcLayer false the manager isn't
    // asked, and the subscribers just hear the present facing and base again.
    if (reCalcLayer && Vy3DModelLayerMgr::TryGetLayer(actorBindData->grid.yIndex, oldGrid.yIndex,
                                                      actorBindData->sortLayerBase, !isPlayer, boLossLayer, layer))
        actorBindData->sortLayerBase = layer;
    if (!data) return;
    for (const Ref<VyActorLayerSubscribe>& subscriber : mVyActorLayerSubscribeArray)
        subscriber->SortLayer(actorBindData->eFaceDir, actorBindData->sortLayerBase, data->tempID);
}

void VyActorBase::ShowShadowOrNot() {
    HOT(ShowShadowOrNot);
    if (mSMCtrl) mSMCtrl->setEnableShadow(IsRangeIn());
}

void VyActorBase::OnSkill1002StorageUpdate(bool b) {
    HOT(OnSkill1002StorageUpdate, b);
    // The flag is shared, and each listening actor writes the same value before it repaints
    // itself, so the order in which they hear of it doesn't matter.
    isSkill1002Storage = b;
    SetActorTransColor();
}

void VyActorBase::SetActorTransColor() {
    HOT_OVERLOAD(SetActorTransColor);
    SetActorTransColor(VyGameMapMgr::Instance()->Pos2Grid(transform()->position()));
}

void VyActorBase::SetActorTransColor(GridIndex grid) {
    HOT_OVERLOAD(SetActorTransColor, grid);
    const bool isHidden = buffCtrl && buffCtrl->CheckBuff(FeatureType::STATE_Yinshen);
    const bool isOther = actorType() != emMapObjType::CRET_PLAYER;
    // One reason is enough to turn half transparent. The player is spared by the shared flag, but
    // the hidden state and a transparent cell affect him as well.
    ShowColor(isHidden || (isSkill1002Storage && isOther) ||
              VyGameMapMgr::Instance()->Check(grid, VyMapData::emMapGridType::_TranSparent_));
}

void VyActorBase::ShowColor(bool isTrans) {
    HOT(ShowColor, isTrans);
    if (mSMCtrl) mSMCtrl->setAlpha(isTrans ? 0.5f : 1);
}

void VyActorBase::SetMaterialLightColor(bool value) {
    HOT(SetMaterialLightColor, value);
    if (mSMCtrl) mSMCtrl->setEnableHitColor(value);
}

void VyActorBase::RefreshBodyEffect() {
    HOT(RefreshBodyEffect);
    if (!data || !data->feature || !trmBindData || !trmBindData->body_effect_Animator ||
        !trmBindData->body_effect_Animator2)
        return;
    const bool isOn = isSettingOn(PlayerGameSettingType::BodyEffect, true);
    const auto show = [isOn](Animator& effect, u32 number) {
        effect.object()->setActive(number && isOn);
        if (number) effect.play(Animator::hash("itemtexiao_" + std::to_string(number)), 0);
    };
    // For example, 1200034 / 100000 is 12 for the first animator and 1200034 % 100000 is 34 for
    // the second. A plain 34 gives 0 and 34, so the first one is switched off.
    constexpr u32 second = 100000;  // two effects in one number
    show(*trmBindData->body_effect_Animator.get(), data->feature->dwLightEffect / second);
    show(*trmBindData->body_effect_Animator2.get(), data->feature->dwLightEffect % second);
}

void VyActorBase::RefreshBeiShiEffect() {
    HOT(RefreshBeiShiEffect);
    if (!data || !data->feature || !data->feature->siFeature || !trmBindData || !trmBindData->m_BeiShi_Animator) return;
    const u32 number = data->feature->siFeature->beishi;
    const auto ornament = trmBindData->m_BeiShi_Animator.get();
    ornament->object()->setActive(number && !isSettingOn(PlayerGameSettingType::ShowBeiShi, true));
    if (!number) return;
    const std::string name = "beishi_" + std::to_string(number);
    // Holds the actor weakly and remembers the number it was asked for, so that a late answer can
    // be compared with what the actor wears by then.
    const auto wear = [self = Weak<VyActorBase>(this), number](const Ref<LoadedRes>& res, const Value&) {
        const auto controller = res ? res->obj.as<AnimationController>() : nullptr;
        const auto looks = self && self->data && self->data->feature ? self->data->feature->siFeature : nullptr;
        // If ornament 3 was requested and the actor has since changed to 5, the answer for 3 is
        // dropped. The same goes for an actor that has lost its data or body.
        if (!controller || !looks || looks->beishi != number || !self->trmBindData) return;
        if (const auto& worn = self->trmBindData->m_BeiShi_Animator) worn->controller = controller;
        // With the controller exchanged, the standing pose has to be started again for the actor's
        // facing.
        self->RefreshBeiShiToward(self->data->eFaceDir);
    };
    ResourceLoader::Get()->LoadResource("resourcesab/animationclip/beishi/" + name + ".controller", name, wear);
}

void VyActorBase::RefreshBeiShiToward(EFaceDir face) {
    HOT(RefreshBeiShiToward, face);
    if (trmBindData && trmBindData->m_BeiShi_Animator)
        trmBindData->m_BeiShi_Animator->play(Animator::hash(ActionHashCode::GetStandFrameByEFaceDir(face)), 0);
}
