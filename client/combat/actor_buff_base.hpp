// What an actor shows of one of its states, and what such displays have in common.
#pragma once
#include "client/combat/feature_type.hpp"
#include "client/world/actors/actor_base.hpp"

class VyActorBuffBase : public Object {
    CLASS(VyActorBuffBase, Object);

public:
    static constexpr Vector3 vv10000{10000, 10000, 0};  // where nobody sees it

    FeatureType featureType() const;  // with its class, in actor_buff_kinds.cpp
    virtual void Init(const Ref<VyActorBase>& value);
    /// boInitFeature: the actor was in this state when it appeared.
    virtual void AddBuff(bool boInitFeature);
    virtual void RemoveBuff();
    virtual void OnDestroy();
    Ref<VyCharacterSMCtrlBase> smCtrl() const;

    FIELD(Weak<SceneObject>, buff);  // its effect
    FIELD(List<Link<SpriteRenderer>>, sr);
    FIELD(List<Link<VyActorLayerSubscribe>>, layer);
    FIELD(bool, boBuffState);
    FIELD(Weak<VyActorBase>, actor);
    FIELD(Link<VyCharacterSMCtrlBase>, _smCtrl);
};

/// Draws an effect so far in front of an actor.
void sortEffect(const List<Link<SpriteRenderer>>& sr, const List<Link<VyActorLayerSubscribe>>& layer, int base,
                int inFront);

/// Has an effect that goes with the actor.
class EffectBuff : public VyActorBuffBase {
    CLASS(EffectBuff, VyActorBuffBase);

public:
    void OnLateUpdate();
    FIELD(bool, bIsLoading);

protected:
    /// Fetches the effect, unless it is there or on its way.
    void load(bool isQuiet);
    void giveBack();
    void restart();  // its animation

    virtual bool isWanted() const { return boBuffState; }  // else the effect goes back to its pool as soon as it comes
    virtual bool isShown() const { return true; }
    virtual int inFront() const { return 99; }  // of the actor
    virtual void arrived(bool isQuiet);

private:
    void take(const Ref<SceneObject>& effect, bool isQuiet);
    bool follows_ = false;  // the actor, each frame
};

/// There as long as the state is.
class LastingBuff : public EffectBuff {
    CLASS(LastingBuff, EffectBuff);

public:
    void AddBuff(bool boInitFeature) override;
    void RemoveBuff() override;
};

/// Plays once whenever the server mentions the state.
class OneShotBuff : public VyActorBuffBase {
    CLASS(OneShotBuff, VyActorBuffBase);

public:
    void AddBuff(bool boInitFeature) override;
};

/// Lets the actor glow.
class BurnBuff : public VyActorBuffBase {
    CLASS(BurnBuff, VyActorBuffBase);

public:
    void AddBuff(bool boInitFeature) override;
    void RemoveBuff() override;
    void UpdateBuffState();
};
