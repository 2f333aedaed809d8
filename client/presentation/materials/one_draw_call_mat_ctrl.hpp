// Draws body, weapon and douli as one picture of three layers: R in front, then G, then B.
#pragma once
#include "client/presentation/materials/character_sm_ctrl_base.hpp"

class VyOneDrawCallMatCtrl : public VyCharacterSMCtrlBase {
    CLASS(VyOneDrawCallMatCtrl, VyCharacterSMCtrlBase);

public:
    SMTYPE smType() const override;
    Ref<PropertyBlock> matPropertyBlock() override;
    void SetBodyLayer(const std::string& layer, int order) override;
    void SetBodySprite(const Ref<Sprite>& s) override;
    void SetWeaponSprite(const Ref<Sprite>& s) override;
    void SetDouliSprite(const Ref<Sprite>& s) override;
    void SetRSprite(const Ref<Sprite>& s);
    void SetGSprite(const Ref<Sprite>& s);
    void SetBSprite(const Ref<Sprite>& s);
    bool douliIsUp() const override;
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
    void setShadowAlpha(float value) override;
    void setEnableShadow(bool value) override;
    void Clear() override;
    /// `ctrl` shows the same figure, without its shadow.
    void Clone(const Ref<VyOneDrawCallMatCtrl>& ctrl);

    FIELD(int, _singleTexSize) = 512;
    FIELD(Ref<Sprite>, body);
    FIELD(Ref<Sprite>, weapon);
    FIELD(Ref<Sprite>, douli);
    FIELD(bool, _bDouliIsUp);
    FIELD(bool, _bDouliIsMiddle);
    FIELD(bool, _bWeaponIsUpAsCharacter);
    FIELD(bool, _flipX);
    FIELD(bool, _flipY);
    FIELD(Ref<Material>, mat);  // with the shadow
    FIELD(Ref<Material>, matNoShadow);
    FIELD(std::optional<bool>, isEnableShadow);
    FIELD(float, _alpha) = 1;
    FIELD(float, _shadowAlpha);

private:
    enum Slot { R, G, B };
    void fill(Slot slot, const Ref<Sprite>& sprite);
    /// Always false: there to be patched. When it gives true, the layer keeps its texture.
    bool IsSameAsLayerTexture(const Ref<Texture>& shown, const Ref<Texture>& next);
    void MappingLayer();
    void CheckShowLayer();

    Slot bodySlot_ = R, weaponSlot_ = G, douliSlot_ = B;
    Ref<PropertyBlock> block_ = make<PropertyBlock>();
};
