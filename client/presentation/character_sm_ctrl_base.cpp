/*
 * Gives the controllers that draw a character a common set of members for scripts and derived
 * classes. The weapon and the douli each have a stored switch, which the setter writes and the
 * getter reads back; switching them touches no sprite here. The setters for sprites and the shadow
 * keep nothing of what they are given.
 */
#include "character_sm_ctrl_base.hpp"

DESCRIBE(VyCharacterSMCtrlBase) {
    // These have no body below: a derived class has to bring them.
    ABSTRACT(smType, matPropertyBlock, SetBodyLayer, douliIsUp, setDouliIsUp, douliIsMiddle, setDouliIsMiddle,
             weaponIsUpAsCharacter, setWeaponIsUpAsCharacter, setFlipX, setFlipY, setAlpha);
    METHODS(SetBodyOrder, SetBodySprite, SetWeaponSprite, SetDouliSprite, setShadowAlpha, setEnableShadow,
            setEnableHitColor, setEnablePoisonColor, setEnableGrayColor, setEnableBurnColor, Clear);
    // Each property names its reader first and its writer second, so a script's assignment takes
    // the same way as a call of the setter.
    PROPERTY(enableWeapon, enableWeapon, setEnableWeapon);
    PROPERTY(enableDouli, enableDouli, setEnableDouli);
    PROPERTY(enableCharacter, enableCharacter, setEnableCharacter);
}

void VyCharacterSMCtrlBase::SetBodyOrder(int order) {
    HOT(SetBodyOrder, order);
    logOnce("VyCharacterSMCtrlBase::SetBodyOrder isn't built yet");
}
// This and the next four setters take their value without storing it, so nothing can be read back
// from here later. A class that shows these parts has to do the work itself.
void VyCharacterSMCtrlBase::SetBodySprite(const Ref<Sprite>& s) { HOT(SetBodySprite, s); }
void VyCharacterSMCtrlBase::SetWeaponSprite(const Ref<Sprite>& s) { HOT(SetWeaponSprite, s); }
void VyCharacterSMCtrlBase::SetDouliSprite(const Ref<Sprite>& s) { HOT(SetDouliSprite, s); }
void VyCharacterSMCtrlBase::setShadowAlpha(float value) { HOT(setShadowAlpha, value); }
void VyCharacterSMCtrlBase::setEnableShadow(bool value) { HOT(setEnableShadow, value); }
bool VyCharacterSMCtrlBase::enableWeapon() const {
    HOT(enableWeapon);
    return _bEnabledWeapon;
}
// Changes the flag alone. Whoever draws the weapon must ask enableWeapon() or act on the change
// itself.
void VyCharacterSMCtrlBase::setEnableWeapon(bool value) {
    HOT(setEnableWeapon, value);
    _bEnabledWeapon = value;
}
bool VyCharacterSMCtrlBase::enableDouli() const {
    HOT(enableDouli);
    return _bEnabledDouli;
}
// Independent of the weapon's switch: turning one off leaves the other as it was.
void VyCharacterSMCtrlBase::setEnableDouli(bool value) {
    HOT(setEnableDouli, value);
    _bEnabledDouli = value;
}
bool VyCharacterSMCtrlBase::enableCharacter() const {
    HOT(enableCharacter);
    return _bEnableCharacter;
}
void VyCharacterSMCtrlBase::setEnableCharacter(bool value) {
    HOT(setEnableCharacter, value);
    logOnce("VyCharacterSMCtrlBase::setEnableCharacter isn't built yet");
}
void VyCharacterSMCtrlBase::setEnableHitColor(bool value) {
    HOT(setEnableHitColor, value);
    logOnce("VyCharacterSMCtrlBase::setEnableHitColor isn't built yet");
}
void VyCharacterSMCtrlBase::setEnablePoisonColor(bool value) {
    HOT(setEnablePoisonColor, value);
    logOnce("VyCharacterSMCtrlBase::setEnablePoisonColor isn't built yet");
}
void VyCharacterSMCtrlBase::setEnableGrayColor(bool value) {
    HOT(setEnableGrayColor, value);
    logOnce("VyCharacterSMCtrlBase::setEnableGrayColor isn't built yet");
}
void VyCharacterSMCtrlBase::setEnableBurnColor(bool value) {
    HOT(setEnableBurnColor, value);
    logOnce("VyCharacterSMCtrlBase::setEnableBurnColor isn't built yet");
}
void VyCharacterSMCtrlBase::Clear() {
    HOT(Clear);
    logOnce("VyCharacterSMCtrlBase::Clear isn't built yet");
}
