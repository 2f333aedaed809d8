/*
 * Answers for a character whose parts share one picture. The type is fixed, and the three
 * questions about the order of douli and weapon are answered from fields. The other calls write a
 * log message and leave fields and renderer as they were, so a caller can't read back a value it
 * has just set.
 */
#include "one_draw_call_mat_ctrl.hpp"

DESCRIBE(VyOneDrawCallMatCtrl) {
    METHODS(SetBodyLayer, setFlipX, setFlipY, setAlpha, Clone);
    READONLY(smType, smType);
    READONLY(matPropertyBlock, matPropertyBlock);
    PROPERTY(douliIsUp, douliIsUp, setDouliIsUp);
    PROPERTY(douliIsMiddle, douliIsMiddle, setDouliIsMiddle);
    PROPERTY(weaponIsUpAsCharacter, weaponIsUpAsCharacter, setWeaponIsUpAsCharacter);
}

SMTYPE VyOneDrawCallMatCtrl::smType() const {
    HOT(smType);
    return SMTYPE::ONE_DRAWCALL;
}
Ref<PropertyBlock> VyOneDrawCallMatCtrl::matPropertyBlock() {
    HOT(matPropertyBlock);
    logOnce("VyOneDrawCallMatCtrl::matPropertyBlock isn't built yet");
    // The reference is empty, so a caller has to check it before use.
    return {};
}
void VyOneDrawCallMatCtrl::SetBodyLayer(const std::string& layer, int order) {
    HOT(SetBodyLayer, layer, order);
    logOnce("VyOneDrawCallMatCtrl::SetBodyLayer isn't built yet");
}
bool VyOneDrawCallMatCtrl::douliIsUp() const {
    HOT(douliIsUp);
    // Reads the field as it stands; a call of setDouliIsUp() makes no difference to it.
    return _bDouliIsUp;
}
void VyOneDrawCallMatCtrl::setDouliIsUp(bool value) {
    HOT(setDouliIsUp, value);
    logOnce("VyOneDrawCallMatCtrl::setDouliIsUp isn't built yet");
}
bool VyOneDrawCallMatCtrl::douliIsMiddle() const {
    HOT(douliIsMiddle);
    return _bDouliIsMiddle;
}
void VyOneDrawCallMatCtrl::setDouliIsMiddle(bool value) {
    HOT(setDouliIsMiddle, value);
    logOnce("VyOneDrawCallMatCtrl::setDouliIsMiddle isn't built yet");
}
bool VyOneDrawCallMatCtrl::weaponIsUpAsCharacter() const {
    HOT(weaponIsUpAsCharacter);
    return _bWeaponIsUpAsCharacter;
}
void VyOneDrawCallMatCtrl::setWeaponIsUpAsCharacter(bool value) {
    HOT(setWeaponIsUpAsCharacter, value);
    logOnce("VyOneDrawCallMatCtrl::setWeaponIsUpAsCharacter isn't built yet");
}
void VyOneDrawCallMatCtrl::setFlipX(bool value) {
    HOT(setFlipX, value);
    logOnce("VyOneDrawCallMatCtrl::setFlipX isn't built yet");
}
void VyOneDrawCallMatCtrl::setFlipY(bool value) {
    HOT(setFlipY, value);
    logOnce("VyOneDrawCallMatCtrl::setFlipY isn't built yet");
}
void VyOneDrawCallMatCtrl::setAlpha(float value) {
    HOT(setAlpha, value);
    logOnce("VyOneDrawCallMatCtrl::setAlpha isn't built yet");
}
void VyOneDrawCallMatCtrl::Clone(const Ref<VyOneDrawCallMatCtrl>& ctrl) {
    HOT(Clone, ctrl);
    logOnce("VyOneDrawCallMatCtrl::Clone isn't built yet");
}
