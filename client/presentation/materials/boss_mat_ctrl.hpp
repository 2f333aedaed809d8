// Draws a boss that is a model.
// The game itself doesn't use it: scripts and other content do.
#pragma once
#include "client/presentation/materials/character_sm_ctrl_base.hpp"

class VyBossMatCtrl : public VyCharacterSMCtrlBase {
    CLASS(VyBossMatCtrl, VyCharacterSMCtrlBase);

public:
    SMTYPE smType() const override;
    Ref<PropertyBlock> matPropertyBlock() override;
    void SetBodyLayer(const std::string& layer, int order) override;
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

private:
    Ref<PropertyBlock> block_ = make<PropertyBlock>();
};
