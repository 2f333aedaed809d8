/*
 * Gives each caller of GetTempAvatarLoader a new part of its own, through which an actor asks for
 * its body. VyActorBase::ReLoad calls Init with the parent transform before Loader, and
 * giveBodyBack calls Despawn before it drops its reference. Parts are not shared between callers,
 * so an actor keeps its part for as long as it uses that body.
 */
#include "actor_avatar_part.hpp"

DESCRIBE(VyActorAvatarPart) { METHODS(GetTempAvatarLoader, Init, Loader, SetDefaultSprite, Despawn, Release); }

Ref<VyActorAvatarPart> VyActorAvatarPart::GetTempAvatarLoader() {
    HOT_STATIC(GetTempAvatarLoader);
    return make<VyActorAvatarPart>();
}
void VyActorAvatarPart::Init(EmMapLoadObjType type, const Ref<Transform>& parent, bool isUseDefaultSprite) {
    HOT(Init, type, parent, isUseDefaultSprite);
    logOnce("VyActorAvatarPart::Init isn't built yet");
}
void VyActorAvatarPart::Loader(u32 tempID, const std::string& strFeatureID, std::optional<bool> isUseDefaultSprite,
                               const OnFinish& aFinish, int n_LoadCount) {
    HOT(Loader, tempID, strFeatureID, isUseDefaultSprite, aFinish, n_LoadCount);
    logOnce("VyActorAvatarPart::Loader isn't built yet");
}
void VyActorAvatarPart::SetDefaultSprite(bool show) {
    HOT(SetDefaultSprite, show);
    logOnce("VyActorAvatarPart::SetDefaultSprite isn't built yet");
}
void VyActorAvatarPart::Despawn() {
    HOT(Despawn);
    logOnce("VyActorAvatarPart::Despawn isn't built yet");
}
void VyActorAvatarPart::Release() {
    HOT(Release);
    logOnce("VyActorAvatarPart::Release isn't built yet");
}
