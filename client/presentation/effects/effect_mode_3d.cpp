/*
 * Places effect parts in depth, turns them like an actor and sorts their renderers by its facing.
 * Reset gathers the layer groups and finds the points of caster and target; SetStartPoint then
 * puts the part there, and SetLayer hands the actor's facing to the groups. FollowTarget reuses
 * the z that SetStartPoint stored in fUseZ, so the part must have been placed first.
 */
#include "effect_mode_3d.hpp"
#include "client/combat/skill_ids.hpp"
#include "client/world/actors/movement/actor_bind_data.hpp"
#include "client/world/map/common_hander.hpp"

DESCRIBE_ALL(LayerSubscribeInfo, VyNormalEffect3DBase)

// ---- Orders by facing ----

DESCRIBE(VyEffectLayerMgr) {}

void VyEffectLayerMgr::created() {
    HOT(created);
    particleSystemArray = {};
    orderInLayer = {};
    for (const Ref<Renderer>& one : object()->getInChildren<Renderer>(true)) {
        // Both lists grow together, since SetLayer matches a renderer with its template order by
        // index.
        particleSystemArray.add(one);
        orderInLayer.add(one->sortingOrder);
    }
}
std::optional<LayerSubscribeInfo> VyEffectLayerMgr::GetSubscribeInfoByEFaceDir(EFaceDir dir) {
    HOT(GetSubscribeInfoByEFaceDir, dir);
    // If a facing is listed twice, the first entry counts.
    for (const LayerSubscribeInfo& info : mLayerSubscribeInfoList)
        if (info.eFaceDir == dir) return info;
    return {};
}
void VyEffectLayerMgr::SetLayer(EFaceDir dir) {
    HOT(SetLayer, dir);
    const auto listed = GetSubscribeInfoByEFaceDir(dir);
    // With 20 listed for a facing, renderers of template orders 3 and 5 both get 20; for a facing
    // that isn't listed they return to 3 and 5.
    for (int i = 0; i < particleSystemArray.size(); ++i)
        if (particleSystemArray[i]) particleSystemArray[i]->sortingOrder = listed ? listed->value : orderInLayer[i];
}

// ---- The part ----

DESCRIBE(VyEffectMode3DBase) {}

void VyEffectMode3DBase::Reset(const Ref<VyEffectCastInfo>& info) {
    HOT(Reset, info);
    VyEffectBase::Reset(info);
    layerMgr = {};
    for (const auto& group : object()->getInChildren<VyEffectLayerMgr>(false)) layerMgr.add(group);
    castInfo = info;
    if (const auto caster = info->casterTrm.get()) {
        const auto places = placesOf(caster);
        // Uses the body3d point, where the sprite parts take the attack point.
        trmCaster = places && places->body3d ? places->body3d.get() : caster;
    }
    if (const auto master = info->masterTrm.get()) trmTarget = pointOf(master);
    SetStartPoint();
    SetLayer();
}
void VyEffectMode3DBase::place(Vector3 at, Vector3 offset) {
    // Here layerOffset shifts the part in depth instead of changing a sorting order: an offset of
    // 2 adds 2 to z.
    transform()->setPosition(at + offset + Vector3(0, 0, static_cast<float>(layerOffset)));
}
void VyEffectMode3DBase::SetStartPoint() {
    HOT(SetStartPoint);
    const bool isAtTarget = referMode == ReFerMode::Master;
    const Vector3 offset = isAtTarget ? m_OffsetEnd : m_OffsetStart;
    if (const auto point = isAtTarget ? trmTarget.get() : trmCaster.get()) {
        fUseZ = point->position().z;
        place(point->position(), offset);
        transform()->setRotation(point->rotation());
    } else if (isAtTarget && castInfo->targetPos) {
        // A bare position has no rotation to copy, so the part keeps the one it has.
        place(*castInfo->targetPos, offset);
    } else {
        return;
    }
    startPos = transform()->position();
}
void VyEffectMode3DBase::FollowTarget() {
    HOT(FollowTarget);
    const auto caster = trmCaster.get(), target = trmTarget.get();
    if (!bFllowTarget) return;
    if (target) {
        place(VyCommonHander::GetPosForceZ(target, fUseZ), m_OffsetEnd);
        // The part moves with the target but turns with the caster.
        if (caster) transform()->setRotation(caster->rotation());
    } else if (caster && castInfo && castInfo->skillID == SkillId::charge) {
        transform()->setPosition(VyCommonHander::GetPosForceZ(caster, fUseZ) + m_OffsetEnd);
    }
}
void VyEffectMode3DBase::SetLayer() {
    HOT(SetLayer);
    // The facing that counts is that of the actor the part begins at.
    const auto point = referMode == ReFerMode::Master ? trmTarget.get() : trmCaster.get();
    const auto actor = point ? point->object()->getComponentInParent(VyActorBindData::classInfo().ref()) : nullptr;
    // Without bind data above the point no facing is known, and the orders stay as they are.
    if (!actor) return;
    for (const Link<VyEffectLayerMgr>& group : layerMgr)
        if (group) group->SetLayer(actor.as<VyActorBindData>()->eFaceDir);
}
void VyEffectMode3DBase::SetEnable(bool value) {
    HOT(SetEnable, value);
    object()->setActive(value);
}
void VyEffectMode3DBase::OnDispose() {
    HOT(OnDispose);
    trmTarget = trmCaster = nullptr;
    VyEffectBase::OnDispose();
}
