// One class for each state that is seen on actors or asked for.
#pragma once
#include "client/combat/actor_buff_base.hpp"

class Routine;
class VyEffectAnimaStateBindInfo;

// Those that differ only in their state and effect.
#define KIND(Name, Base)       \
    class Name : public Base { \
        CLASS(Name, Base);     \
    }
KIND(VyActorViscosityBuff, VyActorBuffBase);
KIND(VyActorJinZhongZhaoBuff, VyActorBuffBase);
KIND(VyActorFireBuff, BurnBuff);
KIND(VyActorYuShiJuFenBuff, BurnBuff);
KIND(VyActorBingDongBuff, LastingBuff);
KIND(VyActorXueJiZhiRenBuff, LastingBuff);
KIND(VyActorJingGangHuTiBuff, LastingBuff);
KIND(VyActorJinHunZhiLiBuff, LastingBuff);
KIND(VyActorXieWangBiZhangBuff, LastingBuff);
KIND(VyActorFeiXueZhiMaoBuff, LastingBuff);
KIND(VyActorKuangZhanShiZhiXueBuff, LastingBuff);
KIND(VyActorRenZheWuDiBuff, OneShotBuff);
KIND(VyActorWuJiZhiLiBuff, OneShotBuff);
#undef KIND

/// Nobody is ever in these two states: they are over at once.
class VyActorBreakBuff : public OneShotBuff {
    CLASS(VyActorBreakBuff, OneShotBuff);

public:
    void AddBuff(bool boInitFeature) override;
};
class VyActorBlockBuff : public OneShotBuff {
    CLASS(VyActorBlockBuff, OneShotBuff);

public:
    void AddBuff(bool boInitFeature) override;
};

class VyActorPoisonBuff : public VyActorBuffBase {
    CLASS(VyActorPoisonBuff, VyActorBuffBase);

public:
    void AddBuff(bool boInitFeature) override;
    void RemoveBuff() override;
    void UpdateBuffState();
    void OnPlayerSettingValueChange(const Value& o1, const Value& o2, const Value& o3);
};

class VyActorPetrificationBuff : public VyActorBuffBase {
    CLASS(VyActorPetrificationBuff, VyActorBuffBase);

public:
    void AddBuff(bool boInitFeature) override;
    void RemoveBuff() override;
    void SetGray(bool b);
    void DoIdle();
};

class VyActorStealthBuff : public VyActorBuffBase {
    CLASS(VyActorStealthBuff, VyActorBuffBase);

public:
    void AddBuff(bool boInitFeature) override;
    void RemoveBuff() override;
    void SetStealth(bool b);
};

class VyActorMagicShieldBuff : public LastingBuff {
    CLASS(VyActorMagicShieldBuff, LastingBuff);

public:
    void Init(const Ref<VyActorBase>& value) override;
    void AddBuff(bool boInitFeature) override;
    void RemoveBuff() override;
    void OnSettingChange(bool b);
    FIELD(Link<VyEffectAnimaStateBindInfo>, bindInfo);
    FIELD(bool, bNormalShow);

protected:
    bool isShown() const override { return bNormalShow; }
    int inFront() const override { return 1; }
    void arrived(bool isQuiet) override;
};

/// Flashes when it comes and when it goes; its effect is there in between, too.
class VyActorBodyShieldBuff : public EffectBuff {
    CLASS(VyActorBodyShieldBuff, EffectBuff);

public:
    void Init(const Ref<VyActorBase>& value) override;
    void AddBuff(bool boInitFeature) override;
    void RemoveBuff() override;
    void OnDestroy() override;
    void OnPlay(bool isDespawn);
    void Despawn();
    FIELD(bool, bNormalShow) = true;
    FIELD(bool, bNeedPlayOnLoadOK);  // a flash waits for the effect

protected:
    bool isWanted() const override { return static_cast<bool>(actor); }
    int inFront() const override { return 10; }
    void arrived(bool isQuiet) override;

private:
    void keep();
    Ref<Routine> return_;
};

/// A new display for the state; nothing when there is none.
Ref<VyActorBuffBase> displayOf(FeatureType state);
/// The template of its effect.
const char* effectOf(FeatureType state);
