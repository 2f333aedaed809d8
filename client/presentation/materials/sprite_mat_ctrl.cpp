/*
 * Passes body settings on to the single renderer that the base class holds. Layer and order are
 * set on it directly, while sprite, flips and alpha need it as a sprite renderer and are dropped
 * when spriteRender() gives none. Questions about douli and weapon are answered with false, and
 * the matching setters change nothing. Alpha is the one setting that takes time: it runs as a
 * tween owned by this controller.
 */
#include "sprite_mat_ctrl.hpp"
#include "client/presentation/string_array_extend.hpp"
#include "engine/animation/tweens.hpp"
#include "engine/scene/scene_object.hpp"

DESCRIBE(VySpriteMatCtrl) {
    READONLY(enableWeapon, enableWeapon);
    READONLY(enableDouli, enableDouli);
    READONLY(smType, smType);
    READONLY(matPropertyBlock, matPropertyBlock);
    PROPERTY(douliIsUp, douliIsUp, setDouliIsUp);
    PROPERTY(douliIsMiddle, douliIsMiddle, setDouliIsMiddle);
    PROPERTY(weaponIsUpAsCharacter, weaponIsUpAsCharacter, setWeaponIsUpAsCharacter);
}

SMTYPE VySpriteMatCtrl::smType() const {
    HOT(smType);
    return SMTYPE::SINGLE_SPRITE;
}
Ref<PropertyBlock> VySpriteMatCtrl::matPropertyBlock() {
    HOT(matPropertyBlock);
    return block_;
}
void VySpriteMatCtrl::SetBodyLayer(const std::string& layer, int order) {
    HOT(SetBodyLayer, layer, order);
    // Sorting belongs to the renderer in general, so no cast to a sprite renderer is needed here.
    if (!_renderer) return;
    _renderer->sortingLayer = layer;
    _renderer->sortingOrder = order;
}
void VySpriteMatCtrl::SetBodySprite(const Ref<Sprite>& s) {
    HOT(SetBodySprite, s);
    if (const auto renderer = spriteRender()) renderer->sprite = s;
}
bool VySpriteMatCtrl::douliIsUp() const {
    HOT(douliIsUp);
    return false;
}
void VySpriteMatCtrl::setDouliIsUp(bool value) { HOT(setDouliIsUp, value); }
bool VySpriteMatCtrl::douliIsMiddle() const {
    HOT(douliIsMiddle);
    return false;
}
void VySpriteMatCtrl::setDouliIsMiddle(bool value) { HOT(setDouliIsMiddle, value); }
bool VySpriteMatCtrl::weaponIsUpAsCharacter() const {
    HOT(weaponIsUpAsCharacter);
    return false;
}
void VySpriteMatCtrl::setWeaponIsUpAsCharacter(bool value) { HOT(setWeaponIsUpAsCharacter, value); }
bool VySpriteMatCtrl::enableWeapon() const {
    HOT(enableWeapon);
    return false;
}
bool VySpriteMatCtrl::enableDouli() const {
    HOT(enableDouli);
    return false;
}
void VySpriteMatCtrl::setFlipX(bool value) {
    HOT(setFlipX, value);
    if (const auto renderer = spriteRender()) renderer->flipX = value;
}
void VySpriteMatCtrl::setFlipY(bool value) {
    HOT(setFlipY, value);
    if (const auto renderer = spriteRender()) renderer->flipY = value;
}
void VySpriteMatCtrl::setAlpha(float value) {
    HOT(setAlpha, value);
    const auto renderer = spriteRender();
    if (!renderer) return;
    // The earlier fade has to end first, or two tweens would write the same alpha. The new one
    // starts from the alpha reached so far: if a fade from 1 to 0 is interrupted at 0.5, the next
    // begins at 0.5 without a jump.
    theTweens().kill(this);
    // The tween holds the renderer weakly, because the renderer can go away within the quarter of
    // a second.
    theTweens().start(this, renderer->color.a, value, 0.25f, [renderer = Weak<SpriteRenderer>(renderer)](float alpha) {
        if (renderer) renderer->color.a = alpha;
    });
}
void VySpriteMatCtrl::recycled() {
    HOT(recycled);
    theTweens().kill(this);
    VyCharacterSMCtrlBase::recycled();
    theTweens().complete(this);
}
void VySpriteMatCtrl::Clear() {
    HOT(Clear);
    VyCharacterSMCtrlBase::Clear();
    // A null sprite leaves the renderer in place with nothing to draw.
    SetBodySprite(nullptr);
}
