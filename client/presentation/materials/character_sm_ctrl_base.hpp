// How an actor's body is drawn: its sprites, its tints, its shadow.
#pragma once
#include "engine/render/renderer.hpp"
#include "engine/render/sprite.hpp"

// Tells which class draws the body, as smType() reports it.
ENUM(SMTYPE, int, UNKNOW, ONE_DRAWCALL, SINGLE_SPRITE, THREE_DRAWCALL, THREED_BOSS)

class VyCharacterSMCtrlBase : public Component {
    CLASS(VyCharacterSMCtrlBase, Component);

public:
    virtual SMTYPE smType() const = 0;
    // May give null: the base class checks for that before it writes.
    virtual Ref<PropertyBlock> matPropertyBlock() = 0;
    virtual void SetBodyLayer(const std::string& layer, int order) = 0;
    // Changes the order alone, while SetBodyLayer takes the layer as well.
    virtual void SetBodyOrder(int order);
    // These three do nothing here; a class that draws sprites overrides them.
    virtual void SetBodySprite(const Ref<Sprite>& s);
    virtual void SetWeaponSprite(const Ref<Sprite>& s);
    virtual void SetDouliSprite(const Ref<Sprite>& s);
    // Which of body, weapon and douli is drawn before which.
    virtual bool douliIsUp() const = 0;
    virtual void setDouliIsUp(bool value) = 0;
    virtual bool douliIsMiddle() const = 0;
    virtual void setDouliIsMiddle(bool value) = 0;
    virtual bool weaponIsUpAsCharacter() const = 0;
    virtual void setWeaponIsUpAsCharacter(bool value) = 0;
    virtual void setFlipX(bool value) = 0;
    virtual void setFlipY(bool value) = 0;
    virtual void setAlpha(float value) = 0;
    // Empty here, as is setEnableShadow, for bodies without a shadow of this kind.
    virtual void setShadowAlpha(float value);
    void resetShadowAlpha();  // as the template has it
    virtual void setEnableShadow(bool value);
    virtual bool enableWeapon() const;
    virtual void setEnableWeapon(bool value);
    virtual bool enableDouli() const;
    virtual void setEnableDouli(bool value);
    virtual bool enableCharacter() const;
    // Sets the weapon and douli switches to the same value.
    virtual void setEnableCharacter(bool value);
    virtual void setEnableHitColor(bool value);
    virtual void setEnablePoisonColor(bool value);
    virtual void setEnableGrayColor(bool value);
    virtual void setEnableBurnColor(bool value);
    /// The usual look.
    virtual void Clear();

    void created() override;
    void recycled() override;
    void destroyed() override;

    // Given to the renderer in created(), together with sortOrder.
    FIELD(std::string, RenderLayerName) = "Actor";
    FIELD(int, sortOrder) = 1;
    // May be empty; the code that draws checks it first.
    FIELD(Link<Renderer>, _renderer);
    FIELD(bool, _bEnabledWeapon);
    FIELD(bool, _bEnabledDouli);
    FIELD(bool, _bEnableCharacter);
    // Set at the end of created(); until then the base Clear() does nothing.
    FIELD(bool, _bIsInited);
    // The four tint flags repeat what was last written to the block, so that a copy of the figure
    // can be given the same tints.
    FIELD(bool, _enableHitColor);
    FIELD(bool, _enablePoisonColor);
    FIELD(bool, _enableGrayColor);
    FIELD(bool, _enableBurnColor);

protected:
    // Writes one number to the block and sends the block to the renderer, if both are there.
    void set(int property, float value);
};
