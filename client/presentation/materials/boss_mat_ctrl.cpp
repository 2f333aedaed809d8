/*
 * Fills in the body interface for a model, where sprites, layers and flipping have no meaning.
 * Most setters are therefore empty and the layer questions answer false. What does work goes
 * through block_, which the base class fills and hands to the renderer.
 */
#include "boss_mat_ctrl.hpp"
#include "client/presentation/string_array_extend.hpp"

DESCRIBE(VyBossMatCtrl) {
    READONLY(smType, smType);
    READONLY(matPropertyBlock, matPropertyBlock);
    PROPERTY(douliIsUp, douliIsUp, setDouliIsUp);
    PROPERTY(douliIsMiddle, douliIsMiddle, setDouliIsMiddle);
    PROPERTY(weaponIsUpAsCharacter, weaponIsUpAsCharacter, setWeaponIsUpAsCharacter);
}

SMTYPE VyBossMatCtrl::smType() const {
    HOT(smType);
    return SMTYPE::THREED_BOSS;
}
Ref<PropertyBlock> VyBossMatCtrl::matPropertyBlock() {
    HOT(matPropertyBlock);
    return block_;
}
// Leaves RenderLayerName and sortOrder as they are; SetBodyOrder of the base still changes the
// order.
void VyBossMatCtrl::SetBodyLayer(const std::string& layer, int order) { HOT(SetBodyLayer, layer, order); }
bool VyBossMatCtrl::douliIsUp() const {
    HOT(douliIsUp);
    return false;
}
void VyBossMatCtrl::setDouliIsUp(bool value) { HOT(setDouliIsUp, value); }
bool VyBossMatCtrl::douliIsMiddle() const {
    HOT(douliIsMiddle);
    return false;
}
void VyBossMatCtrl::setDouliIsMiddle(bool value) { HOT(setDouliIsMiddle, value); }
bool VyBossMatCtrl::weaponIsUpAsCharacter() const {
    HOT(weaponIsUpAsCharacter);
    return false;
}
void VyBossMatCtrl::setWeaponIsUpAsCharacter(bool value) { HOT(setWeaponIsUpAsCharacter, value); }
// The base isn't called, so enableWeapon() doesn't follow this value; the same goes for
// setEnableDouli.
void VyBossMatCtrl::setEnableWeapon(bool value) { HOT(setEnableWeapon, value); }
void VyBossMatCtrl::setEnableDouli(bool value) { HOT(setEnableDouli, value); }
void VyBossMatCtrl::setFlipX(bool value) { HOT(setFlipX, value); }
void VyBossMatCtrl::setFlipY(bool value) { HOT(setFlipY, value); }
// Values outside 0 to 1 are cut off: 1.5 is drawn as 1.
void VyBossMatCtrl::setAlpha(float value) {
    HOT(setAlpha, value);
    set(StringArrayExtend::AlphaID, std::clamp(value, 0.0f, 1.0f));
}
