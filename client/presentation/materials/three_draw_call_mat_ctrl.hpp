// Draws body, weapon and douli with a sprite renderer each.
// The game itself doesn't use it: scripts and other content do.
#pragma once
#include "client/presentation/materials/character_sm_ctrl_base.hpp"
#include "engine/render/sprite_renderer.hpp"

class VyThreeDrawCallMatCtrl : public VyCharacterSMCtrlBase {
    CLASS(VyThreeDrawCallMatCtrl, VyCharacterSMCtrlBase);

public:
    SMTYPE smType() const override;
    Ref<PropertyBlock> matPropertyBlock() override;  // none
    void SetBodyLayer(const std::string& layer, int order) override;
    void SetBodySprite(const Ref<Sprite>& s) override;
    void SetWeaponSprite(const Ref<Sprite>& s) override;
    void SetDouliSprite(const Ref<Sprite>& s) override;
    bool douliIsUp() const override;  // the order of the layers is fixed
    void setDouliIsUp(bool value) override;
    bool douliIsMiddle() const override;
    void setDouliIsMiddle(bool value) override;
    bool weaponIsUpAsCharacter() const override;
    void setWeaponIsUpAsCharacter(bool value) override;
    void setEnableWeapon(bool value) override;
    void setEnableDouli(bool value) override;
    void setFlipX(bool value) override;
    void setFlipY(bool value) override;
    void setAlpha(float value) override;
    void Clear() override;

    FIELD(Link<SpriteRenderer>, _spriteWeaponRenderer);
    FIELD(Link<SpriteRenderer>, _spriteDouliRenderer);

private:
    Ref<SpriteRenderer> body() const { return _renderer.get().as<SpriteRenderer>(); }
    template<class F> void each(F&& change);
};
