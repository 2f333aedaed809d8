/*
 * Draws the figure with one renderer whose material has three texture layers. The setters for
 * body, weapon and douli keep the sprite and pass it to fill(), which writes its texture, edges,
 * size and offset for the layer that part has now. The flags for what is in front change that
 * mapping through MappingLayer(), and CheckShowLayer() then switches the layers on or off. All of
 * it ends up in block_, which has to be handed to the renderer after a change to be seen.
 */
#include "one_draw_call_mat_ctrl.hpp"
#include "client/presentation/string_array_extend.hpp"

using Ids = StringArrayExtend;

DESCRIBE(VyOneDrawCallMatCtrl) {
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
    return block_;
}
// Keeps both values even without a renderer, so that created() can apply them later.
void VyOneDrawCallMatCtrl::SetBodyLayer(const std::string& layer, int order) {
    HOT(SetBodyLayer, layer, order);
    RenderLayerName = layer;
    sortOrder = order;
    if (!_renderer) return;
    _renderer->sortingLayer = layer;
    _renderer->sortingOrder = order;
}

// ---- Sprites ----

void VyOneDrawCallMatCtrl::SetBodySprite(const Ref<Sprite>& s) {
    HOT(SetBodySprite, s);
    // Kept for Clone(), which hands the sprite on to the copy.
    body = s;
    fill(bodySlot_, s);
}
void VyOneDrawCallMatCtrl::SetWeaponSprite(const Ref<Sprite>& s) {
    HOT(SetWeaponSprite, s);
    weapon = s;
    fill(weaponSlot_, s);
}
void VyOneDrawCallMatCtrl::SetDouliSprite(const Ref<Sprite>& s) {
    HOT(SetDouliSprite, s);
    douli = s;
    fill(douliSlot_, s);
}
// This and the next two fill a layer directly and leave body, weapon and douli alone, so Clone()
// doesn't pass such a sprite on.
void VyOneDrawCallMatCtrl::SetRSprite(const Ref<Sprite>& s) {
    HOT(SetRSprite, s);
    fill(R, s);
}
void VyOneDrawCallMatCtrl::SetGSprite(const Ref<Sprite>& s) {
    HOT(SetGSprite, s);
    fill(G, s);
}
void VyOneDrawCallMatCtrl::SetBSprite(const Ref<Sprite>& s) {
    HOT(SetBSprite, s);
    fill(B, s);
}
bool VyOneDrawCallMatCtrl::IsSameAsLayerTexture(const Ref<Texture>& shown, const Ref<Texture>& next) {
    HOT(IsSameAsLayerTexture, shown, next);
    return false;
}
void VyOneDrawCallMatCtrl::fill(Slot slot, const Ref<Sprite>& sprite) {
    // The rows stand in the order of the enum Slot, which is the index here.
    static const struct {
        int texture, edges, scaleX, scaleY, offsetX, offsetY;
    } slots[] = {
        {Ids::TexRID, Ids::UvRectTexRID, Ids::ScaleTexRXID, Ids::ScaleTexRYID, Ids::PosOffsetTexRXID,
         Ids::PosOffsetTexRYID},
        {Ids::TexGID, Ids::UvRectTexGID, Ids::ScaleTexGXID, Ids::ScaleTexGYID, Ids::PosOffsetTexGXID,
         Ids::PosOffsetTexGYID},
        {Ids::TexBID, Ids::UvRectTexBID, Ids::ScaleTexBXID, Ids::ScaleTexBYID, Ids::PosOffsetTexBXID,
         Ids::PosOffsetTexBYID},
    };
    const auto& ids = slots[slot];
    // A sprite without a texture counts as no sprite.
    const auto texture = sprite ? sprite->texture : nullptr;
    if (!texture) {
        // Replaces the old texture, which the layer would otherwise go on holding.
        block_->setTexture(ids.texture, Ids::NullTexure());
        block_->setNumber(ids.scaleX, 0);  // an empty layer takes no room
    } else {
        if (!IsSameAsLayerTexture(block_->texture(ids.texture), texture)) block_->setTexture(ids.texture, texture);
        const auto width = static_cast<float>(texture->width()), height = static_cast<float>(texture->height());
        const auto whole = static_cast<float>(_singleTexSize);
        // The far edges come first, then the near ones, as parts of the texture. A sprite of 128
        // by 64 at (256, 0) in a texture of 1024 by 1024 gives 0.375, 0.0625, 0.25 and 0.
        block_->setColor(ids.edges, Color((sprite->x + sprite->width) / width, (sprite->y + sprite->height) / height,
                                          sprite->x / width, sprite->y / height));
        // Size is measured against _singleTexSize: a width of 128 with the usual 512 gives 0.25.
        block_->setNumber(ids.scaleX, sprite->width / whole);
        block_->setNumber(ids.scaleY, sprite->height / whole);
        // The way from the pivot to the middle of the sprite, in units. With a width of 128 and a
        // pivot at 32 that is 32 pixels; a pivot in the middle gives 0.
        block_->setNumber(ids.offsetX, (sprite->width / 2 - sprite->pivot.x) / Sprite::pixelsPerUnit);
        block_->setNumber(ids.offsetY, (sprite->height / 2 - sprite->pivot.y) / Sprite::pixelsPerUnit);
    }
    if (_renderer) _renderer->setProperties(block_);
}

// ---- What lies in front of what ----

/// Sprites that are shown already stay in their layer; the next ones go into the new layers.
void VyOneDrawCallMatCtrl::MappingLayer() {
    HOT(MappingLayer);
    // The douli takes its layer first, and body and weapon share the other two. With the douli up,
    // those are G and B; with it in the middle, R and B; otherwise R and G. The weapon gets the
    // front one of the pair only if _bWeaponIsUpAsCharacter is set, so the three parts never share
    // a layer.
    douliSlot_ = _bDouliIsUp ? R : _bDouliIsMiddle ? G : B;
    const Slot front = _bDouliIsUp ? G : R, back = _bDouliIsUp || _bDouliIsMiddle ? B : G;
    weaponSlot_ = _bWeaponIsUpAsCharacter ? front : back;
    bodySlot_ = _bWeaponIsUpAsCharacter ? back : front;
}
/// The layer that the body has now may still be hidden, if something else was in it.
void VyOneDrawCallMatCtrl::CheckShowLayer() {
    HOT(CheckShowLayer);
    static const int shows[] = {Ids::RShowToggleID, Ids::GShowToggleID, Ids::BShowToggleID};
    // This line and the next only fill the block; the set() after them sends all three switches to
    // the renderer together.
    block_->setNumber(shows[bodySlot_], 1);
    block_->setNumber(shows[weaponSlot_], enableWeapon());
    set(shows[douliSlot_], enableDouli());
}
bool VyOneDrawCallMatCtrl::douliIsUp() const {
    HOT(douliIsUp);
    return _bDouliIsUp;
}
void VyOneDrawCallMatCtrl::setDouliIsUp(bool value) {
    HOT(setDouliIsUp, value);
    // Up and middle exclude each other, so turning one on turns the other off. Turning one off
    // leaves the other as it is.
    if (value) _bDouliIsMiddle = false;
    _bDouliIsUp = value;
    MappingLayer();
    CheckShowLayer();
}
bool VyOneDrawCallMatCtrl::douliIsMiddle() const {
    HOT(douliIsMiddle);
    return _bDouliIsMiddle;
}
void VyOneDrawCallMatCtrl::setDouliIsMiddle(bool value) {
    HOT(setDouliIsMiddle, value);
    if (value) _bDouliIsUp = false;
    _bDouliIsMiddle = value;
    MappingLayer();
    CheckShowLayer();
}
bool VyOneDrawCallMatCtrl::weaponIsUpAsCharacter() const {
    HOT(weaponIsUpAsCharacter);
    return _bWeaponIsUpAsCharacter;
}
void VyOneDrawCallMatCtrl::setWeaponIsUpAsCharacter(bool value) {
    HOT(setWeaponIsUpAsCharacter, value);
    _bWeaponIsUpAsCharacter = value;
    MappingLayer();
    CheckShowLayer();
}
void VyOneDrawCallMatCtrl::setEnableWeapon(bool value) {
    HOT(setEnableWeapon, value);
    // CheckShowLayer() reads the switch back through enableWeapon(), so the base has to store it
    // first.
    VyCharacterSMCtrlBase::setEnableWeapon(value);
    CheckShowLayer();
}
void VyOneDrawCallMatCtrl::setEnableDouli(bool value) {
    HOT(setEnableDouli, value);
    VyCharacterSMCtrlBase::setEnableDouli(value);
    CheckShowLayer();
}

// ---- The whole ----

void VyOneDrawCallMatCtrl::setFlipX(bool value) {
    HOT(setFlipX, value);
    _flipX = value;
    set(Ids::FlipXID, value);
}
void VyOneDrawCallMatCtrl::setFlipY(bool value) {
    HOT(setFlipY, value);
    _flipY = value;
    set(Ids::FlipYID, value);
}
void VyOneDrawCallMatCtrl::setAlpha(float value) {
    HOT(setAlpha, value);
    // The field keeps the value as given, and only the drawn one is cut to 0 to 1. GhostItem
    // starts its fade from this field.
    _alpha = value;
    set(Ids::AlphaID, std::clamp(value, 0.0f, 1.0f));
}
void VyOneDrawCallMatCtrl::setShadowAlpha(float value) {
    HOT(setShadowAlpha, value);
    _shadowAlpha = value;
    set(Ids::shadowAlpha, std::clamp(value, 0.0f, 1.0f));
}
void VyOneDrawCallMatCtrl::setEnableShadow(bool value) {
    HOT(setEnableShadow, value);
    // An empty isEnableShadow differs from both true and false, so the first call after Clear()
    // always sets the material.
    if (_renderer && isEnableShadow != value) _renderer->material = value ? mat : matNoShadow;
    isEnableShadow = value;
}
void VyOneDrawCallMatCtrl::Clear() {
    HOT(Clear);
    VyCharacterSMCtrlBase::Clear();
    isEnableShadow.reset();
    // Comes after the base has reset the fields, since its setters write to this block too.
    // Emptying it also drops textures and layer switches, while the sprite fields stay.
    block_->clear();
    if (_renderer) _renderer->setProperties(block_);
}
void VyOneDrawCallMatCtrl::Clone(const Ref<VyOneDrawCallMatCtrl>& ctrl) {
    HOT(Clone, ctrl);
    // Both materials must be there before setEnableShadow(false) below chooses matNoShadow.
    ctrl->mat = mat;
    ctrl->matNoShadow = matNoShadow;
    // The setters are used rather than the fields, so that the copy's own block and renderer are
    // brought up to date as well.
    ctrl->SetBodySprite(body);
    ctrl->SetWeaponSprite(weapon);
    ctrl->SetDouliSprite(douli);
    ctrl->setFlipX(_flipX);
    ctrl->setFlipY(_flipY);
    ctrl->setEnableCharacter(_bEnableCharacter);
    ctrl->setEnableShadow(false);
    ctrl->setAlpha(_alpha);
    ctrl->setEnableHitColor(_enableHitColor);
    ctrl->setEnablePoisonColor(_enablePoisonColor);
    ctrl->setEnableGrayColor(_enableGrayColor);
    ctrl->setEnableBurnColor(_enableBurnColor);
}
