#include "actor_buff_ctrl.hpp"
#include "client/protocol/messages/records/shared.hpp"
#include "client/world/actors/actor_base.hpp"

DESCRIBE(VyActorBuffCtrl) { METHODS(Init, CheckBuff, OnDestroy); }

void VyActorBuffCtrl::Init(const Ref<VyActorBase>& value) {
    HOT(Init, value);
    actor = value;
}
bool VyActorBuffCtrl::CheckBuff(FeatureType featureType) {
    HOT(CheckBuff, featureType);
    return actor && actor->data && actor->data->feature &&
           actor->data->feature->n_bo_AllFeature & static_cast<i64>(featureType);
}
void VyActorBuffCtrl::OnDestroy() { HOT(OnDestroy); }
