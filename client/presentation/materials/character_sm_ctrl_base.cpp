/*
 * Holds what the kinds of body have in common: the switches, the tints, the drawing order and the
 * return to the usual look. A tint setter keeps its flag and passes it to set(), which writes it
 * to the block of the derived class and hands that block to the renderer. Since many setters are
 * virtual, setEnableCharacter and Clear also run what the derived class adds to them.
 */
#include "character_sm_ctrl_base.hpp"
#include "client/presentation/materials/shadow_material_param.hpp"
#include "client/presentation/string_array_extend.hpp"
#include "engine/scene/scene_object.hpp"

/// Adds a member that scripts only write: each kind of body keeps it in its own way, or not at all. Reading gives nil.
template<auto Set, class T> static void addWritten(Class& c, const char* name) {
    // The first argument is the object and the second the new value. Calling through a member
    // pointer still picks the override of the object's own class.
    const auto write = [](Call& call) { (*call.args[0].as<Ref<VyCharacterSMCtrlBase>>().*Set)(call.args[1].as<T>()); };
    c.addField({name, nullptr, 0, nullptr, [](Call&) {}, write, false, &typeid(T)});
}

DESCRIBE(VyCharacterSMCtrlBase) {
    ABSTRACT(smType, matPropertyBlock, SetBodyLayer, douliIsUp, setDouliIsUp, douliIsMiddle, setDouliIsMiddle,
             weaponIsUpAsCharacter, setWeaponIsUpAsCharacter, setFlipX, setFlipY, setAlpha);
    PROPERTY(enableWeapon, enableWeapon, setEnableWeapon);
    PROPERTY(enableDouli, enableDouli, setEnableDouli);
    PROPERTY(enableCharacter, enableCharacter, setEnableCharacter);
    addWritten<&Self::setAlpha, float>(c_, "alpha");
    addWritten<&Self::setShadowAlpha, float>(c_, "shadowAlpha");
    addWritten<&Self::setFlipX, bool>(c_, "flipX");
    addWritten<&Self::setFlipY, bool>(c_, "flipY");
    addWritten<&Self::setEnableShadow, bool>(c_, "enableShadow");
    addWritten<&Self::setEnableHitColor, bool>(c_, "enableHitColor");
    addWritten<&Self::setEnablePoisonColor, bool>(c_, "enablePoisonColor");
    addWritten<&Self::setEnableGrayColor, bool>(c_, "enableGrayColor");
    addWritten<&Self::setEnableBurnColor, bool>(c_, "enableBurnColor");
}

// Without a renderer the order isn't kept either, so set _renderer before calling this.
void VyCharacterSMCtrlBase::SetBodyOrder(int order) {
    HOT(SetBodyOrder, order);
    if (!_renderer) return;
    sortOrder = order;
    _renderer->sortingOrder = order;
}
void VyCharacterSMCtrlBase::SetBodySprite(const Ref<Sprite>& s) { HOT(SetBodySprite, s); }
void VyCharacterSMCtrlBase::SetWeaponSprite(const Ref<Sprite>& s) { HOT(SetWeaponSprite, s); }
void VyCharacterSMCtrlBase::SetDouliSprite(const Ref<Sprite>& s) { HOT(SetDouliSprite, s); }
void VyCharacterSMCtrlBase::setShadowAlpha(float value) { HOT(setShadowAlpha, value); }
void VyCharacterSMCtrlBase::resetShadowAlpha() {
    HOT(resetShadowAlpha);
    const auto block = matPropertyBlock();
    if (!block || !_renderer) return;
    // Writing a number here instead would go on hiding the material's value.
    block->remove(StringArrayExtend::shadowAlpha);  // the value of the template's material counts again
    _renderer->setProperties(block);
    // A VyShadowMaterialParam beside the renderer has an opacity of its own and writes it again,
    // provided its isUse is set.
    if (const auto own = _renderer->object()->get<VyShadowMaterialParam>()) own->Use();
}
void VyCharacterSMCtrlBase::setEnableShadow(bool value) { HOT(setEnableShadow, value); }
bool VyCharacterSMCtrlBase::enableWeapon() const {
    HOT(enableWeapon);
    return _bEnabledWeapon;
}
void VyCharacterSMCtrlBase::setEnableWeapon(bool value) {
    HOT(setEnableWeapon, value);
    _bEnabledWeapon = value;
}
bool VyCharacterSMCtrlBase::enableDouli() const {
    HOT(enableDouli);
    return _bEnabledDouli;
}
void VyCharacterSMCtrlBase::setEnableDouli(bool value) {
    HOT(setEnableDouli, value);
    _bEnabledDouli = value;
}
bool VyCharacterSMCtrlBase::enableCharacter() const {
    HOT(enableCharacter);
    return _bEnableCharacter;
}
// Switches weapon and douli along with the body, whatever they were before. To show the body
// without its weapon, call setEnableWeapon(false) after this.
void VyCharacterSMCtrlBase::setEnableCharacter(bool value) {
    HOT(setEnableCharacter, value);
    _bEnableCharacter = value;
    if (_renderer) _renderer->setEnabled(value);
    setEnableDouli(value);
    setEnableWeapon(value);
}
void VyCharacterSMCtrlBase::setEnableHitColor(bool value) {
    HOT(setEnableHitColor, value);
    _enableHitColor = value;
    set(StringArrayExtend::HitColorID, value);
}
void VyCharacterSMCtrlBase::setEnablePoisonColor(bool value) {
    HOT(setEnablePoisonColor, value);
    _enablePoisonColor = value;
    set(StringArrayExtend::PoisonColorID, value);
}
void VyCharacterSMCtrlBase::setEnableGrayColor(bool value) {
    HOT(setEnableGrayColor, value);
    _enableGrayColor = value;
    set(StringArrayExtend::GrayColorID, value);
}
void VyCharacterSMCtrlBase::setEnableBurnColor(bool value) {
    HOT(setEnableBurnColor, value);
    _enableBurnColor = value;
    set(StringArrayExtend::BurnColorID, value);
}
// Does nothing until created() has finished. The setters called here are virtual, so derived
// classes reset their own fields too.
void VyCharacterSMCtrlBase::Clear() {
    HOT(Clear);
    if (!_bIsInited) return;
    setEnablePoisonColor(false);
    setEnableGrayColor(false);
    setEnableBurnColor(false);
    setEnableHitColor(false);
    setAlpha(1);
    setShadowAlpha(0.6f);
    setEnableCharacter(true);
    setEnableDouli(true);
    setEnableWeapon(true);
}
// Changes one number and sends the whole block, so numbers written to the block earlier go along
// with it. Flags arrive as 1 or 0. Without a renderer the value waits in the block for a later
// send.
void VyCharacterSMCtrlBase::set(int property, float value) {  // C++ only
    const auto block = matPropertyBlock();
    if (!block) return;
    block->setNumber(property, value);
    if (_renderer) _renderer->setProperties(block);
}

void VyCharacterSMCtrlBase::created() {
    HOT(created);
    if (_renderer) {
        _renderer->sortingLayer = RenderLayerName;
        _renderer->sortingOrder = sortOrder;
    }
    // _bIsInited is still false here, so the base part of Clear returns at once and the switches
    // keep the values they came with. An override still does its own part.
    Clear();
    _bIsInited = true;
}
/// The body may have gone back to its pool in the middle of a fade.
void VyCharacterSMCtrlBase::recycled() {
    HOT(recycled);
    Clear();
}
void VyCharacterSMCtrlBase::destroyed() {
    HOT(destroyed);
    Clear();
}
