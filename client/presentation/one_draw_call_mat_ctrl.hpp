// Draws body, weapon and douli as one picture.
#pragma once
#include "client/presentation/character_sm_ctrl_base.hpp"

// Unlike the controllers with separate sprites, it keeps the order of douli and weapon as data, in
// three flags, and holds its materials itself.
class VyOneDrawCallMatCtrl : public VyCharacterSMCtrlBase {
    CLASS(VyOneDrawCallMatCtrl, VyCharacterSMCtrlBase);

public:
    SMTYPE smType() const override;
    Ref<PropertyBlock> matPropertyBlock() override;
    void SetBodyLayer(const std::string& layer, int order) override;
    bool douliIsUp() const override;
    void setDouliIsUp(bool value) override;
    bool douliIsMiddle() const override;
    void setDouliIsMiddle(bool value) override;
    bool weaponIsUpAsCharacter() const override;
    void setWeaponIsUpAsCharacter(bool value) override;
    void setFlipX(bool value) override;
    void setFlipY(bool value) override;
    void setAlpha(float value) override;
    void Clone(const Ref<VyOneDrawCallMatCtrl>& ctrl);

    FIELD(int, _singleTexSize) = 512;
    // This flag and the next two are what the getters of the same meaning return. The setters
    // don't write them, so their values come from whoever fills the fields.
    FIELD(bool, _bDouliIsUp);
    FIELD(bool, _bDouliIsMiddle);
    FIELD(bool, _bWeaponIsUpAsCharacter);
    FIELD(Ref<Material>, mat);  // with the shadow
    FIELD(Ref<Material>, matNoShadow);
};
