/*
 * Spreads a character over up to three sprite renderers: the body's from the base class, and one
 * each for weapon and douli. Sprites and visibility are set per part, while flips, alpha and
 * clearing go through each(), which visits the renderers that are there. A missing renderer is
 * skipped, so a character without weapon or douli needs no special case. The order of the parts
 * can't be changed here: its getters answer false and its setters do nothing.
 */
#include "three_draw_call_mat_ctrl.hpp"

DESCRIBE(VyThreeDrawCallMatCtrl) {
    READONLY(smType, smType);
    READONLY(matPropertyBlock, matPropertyBlock);
    PROPERTY(douliIsUp, douliIsUp, setDouliIsUp);
    PROPERTY(douliIsMiddle, douliIsMiddle, setDouliIsMiddle);
    PROPERTY(weaponIsUpAsCharacter, weaponIsUpAsCharacter, setWeaponIsUpAsCharacter);
}

// Runs the change on body, weapon and douli in that order and passes over the null ones. What must
// stay the same on all parts, such as a flip, belongs in here.
template<class F> void VyThreeDrawCallMatCtrl::each(F&& change) {  // C++ only
    for (const Ref<SpriteRenderer>& r : {body(), _spriteWeaponRenderer.get(), _spriteDouliRenderer.get()})
        if (r) change(*r);
}

SMTYPE VyThreeDrawCallMatCtrl::smType() const {
    HOT(smType);
    return SMTYPE::THREE_DRAWCALL;
}
Ref<PropertyBlock> VyThreeDrawCallMatCtrl::matPropertyBlock() {
    HOT(matPropertyBlock);
    return nullptr;
}
void VyThreeDrawCallMatCtrl::SetBodyLayer(const std::string& layer, int order) {
    HOT(SetBodyLayer, layer, order);
    // Moves the body alone: the renderers of weapon and douli keep the layer and order they have.
    if (!_renderer) return;
    _renderer->sortingLayer = layer;
    _renderer->sortingOrder = order;
}
void VyThreeDrawCallMatCtrl::SetBodySprite(const Ref<Sprite>& s) {
    HOT(SetBodySprite, s);
    if (const auto renderer = body()) renderer->sprite = s;
}
void VyThreeDrawCallMatCtrl::SetWeaponSprite(const Ref<Sprite>& s) {
    HOT(SetWeaponSprite, s);
    if (_spriteWeaponRenderer) _spriteWeaponRenderer->sprite = s;
}
void VyThreeDrawCallMatCtrl::SetDouliSprite(const Ref<Sprite>& s) {
    HOT(SetDouliSprite, s);
    if (_spriteDouliRenderer) _spriteDouliRenderer->sprite = s;
}
bool VyThreeDrawCallMatCtrl::douliIsUp() const {
    HOT(douliIsUp);
    return false;
}
void VyThreeDrawCallMatCtrl::setDouliIsUp(bool value) { HOT(setDouliIsUp, value); }
bool VyThreeDrawCallMatCtrl::douliIsMiddle() const {
    HOT(douliIsMiddle);
    return false;
}
void VyThreeDrawCallMatCtrl::setDouliIsMiddle(bool value) { HOT(setDouliIsMiddle, value); }
bool VyThreeDrawCallMatCtrl::weaponIsUpAsCharacter() const {
    HOT(weaponIsUpAsCharacter);
    return false;
}
void VyThreeDrawCallMatCtrl::setWeaponIsUpAsCharacter(bool value) { HOT(setWeaponIsUpAsCharacter, value); }
// The base class is told as well as the renderer, since enableWeapon() isn't overridden here and
// its answer comes from there. The douli works the same way.
void VyThreeDrawCallMatCtrl::setEnableWeapon(bool value) {
    HOT(setEnableWeapon, value);
    VyCharacterSMCtrlBase::setEnableWeapon(value);
    if (_spriteWeaponRenderer) _spriteWeaponRenderer->setEnabled(value);
}
void VyThreeDrawCallMatCtrl::setEnableDouli(bool value) {
    HOT(setEnableDouli, value);
    VyCharacterSMCtrlBase::setEnableDouli(value);
    if (_spriteDouliRenderer) _spriteDouliRenderer->setEnabled(value);
}
void VyThreeDrawCallMatCtrl::setFlipX(bool value) {
    HOT(setFlipX, value);
    each([value](SpriteRenderer& r) { r.flipX = value; });
}
void VyThreeDrawCallMatCtrl::setFlipY(bool value) {
    HOT(setFlipY, value);
    each([value](SpriteRenderer& r) { r.flipY = value; });
}
void VyThreeDrawCallMatCtrl::setAlpha(float value) {
    HOT(setAlpha, value);
    // Takes effect at once, without a fade, and is held within 0 and 1: 1.4 becomes 1 and -0.2
    // becomes 0.
    each([value](SpriteRenderer& r) { r.color.a = std::clamp(value, 0.0f, 1.0f); });
}
void VyThreeDrawCallMatCtrl::Clear() {
    HOT(Clear);
    VyCharacterSMCtrlBase::Clear();
    // Takes the pictures away and leaves the renderers, with their flips and alpha, for the next
    // character.
    each([](SpriteRenderer& r) { r.sprite = nullptr; });
}
