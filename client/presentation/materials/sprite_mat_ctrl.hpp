// Draws a character that is one sprite: monsters, pets, NPCs.
#pragma once
#include "client/presentation/materials/character_sm_ctrl_base.hpp"
#include "engine/render/sprite_renderer.hpp"

// Adds no renderer of its own: it works on the one in the base class, and its only field is the
// property block.
class VySpriteMatCtrl : public VyCharacterSMCtrlBase {
    CLASS(VySpriteMatCtrl, VyCharacterSMCtrlBase);

public:
    SMTYPE smType() const override;
    Ref<PropertyBlock> matPropertyBlock() override;
    void SetBodyLayer(const std::string& layer, int order) override;
    void SetBodySprite(const Ref<Sprite>& s) override;
    bool douliIsUp() const override;  // the order of the layers is fixed
    void setDouliIsUp(bool value) override;
    bool douliIsMiddle() const override;
    void setDouliIsMiddle(bool value) override;
    bool weaponIsUpAsCharacter() const override;
    void setWeaponIsUpAsCharacter(bool value) override;
    bool enableWeapon() const override;
    bool enableDouli() const override;
    void setFlipX(bool value) override;
    void setFlipY(bool value) override;
    void setAlpha(float value) override;  // fades to that value
    void Clear() override;
    void recycled() override;

private:
    // Casts on each call, so a renderer exchanged in the base class is picked up at once. The
    // result may be null, and callers check it.
    Ref<SpriteRenderer> spriteRender() const { return _renderer.get().as<SpriteRenderer>(); }
    // Made together with the controller, so matPropertyBlock() has a block to hand out from the
    // start.
    Ref<PropertyBlock> block_ = make<PropertyBlock>();
};
