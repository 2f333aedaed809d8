// Shows hits when they land: numbers, and who is hurt. Numbers wait in a queue, one for each frame; a long one loses
// its oldest.
#pragma once
#include "client/foundation/singleton.hpp"

class SkillBaseData;
class VyActorBase;
namespace VyGameData {
class StruckInfo;
}
namespace msg {
struct stCretAttackRet;
struct stCretChuanNeiGongAddExp;
struct stCretExpChanged;
struct stCretOnStruck;
}  // namespace msg

/// A number that waits. Actors that have left meanwhile count as absent.
struct CreateStruckInfo {
    STRUCT(CreateStruckInfo);
    FIELD(Weak<VyActorBase>, beAttacker);
    FIELD(Weak<VyActorBase>, attacker);  // may be none
    FIELD(int, nDamageType);
    FIELD(int, nDamageValue);
};

class VyActorStruckCtrlManager : public Singleton<VyActorStruckCtrlManager> {
    CLASS(VyActorStruckCtrlManager, Singleton<VyActorStruckCtrlManager>);

public:
    // ---- The player's attacks: the reply comes first, the blow lands later ----
    /// Keeps the reply until the cast's effect hits; it never goes back to the pool meanwhile.
    void SetDamageDic(const Ref<msg::stCretAttackRet>& ret);
    /// Step -1: all at once; 0 and 1: the halves of a split attack.
    void OnCastSkillDamageDelay(u32 attackerID, const Ref<SkillBaseData>& skillData, int step);
    /// The rest of a split attack is shown at once when its second half can't follow.
    void OnDeath(u32 victimID);
    void DamageDelay(u32 attackerID, u32 beAttackerID, const Ref<msg::stCretAttackRet>& ret, int idx,
                     const Ref<SkillBaseData>& skillData, int step);

    // ---- Everything else that hurts ----
    void OnActorStruck(const Ref<VyActorBase>& attacker, const Ref<VyActorBase>& beAttacker,
                       const Ref<msg::stCretOnStruck>& struck, bool needBeaten);
    /// Whether it is about the own player: as victim, attacker, or the attacking pet's master.
    bool Checker(const Ref<VyActorBase>& attacker, const Ref<VyActorBase>& beAttacker);
    void OnDamage(const Ref<VyActorBase>& Attacker, const Ref<VyActorBase>& beAttacker, int nDamageType,
                  int nDamageValue);
    void BeatenDo(const Ref<VyActorBase>& attacker, const Ref<VyActorBase>& beAttacker, int nDamageType);
    void DamageDo(const CreateStruckInfo& s_info);
    /// At once.
    void DamageDo(const Ref<VyActorBase>& attacker, const Ref<VyActorBase>& beAttacker, int nDamageType,
                  int nDamageValue);

    // ---- What the player gains ----
    void OnActorExpChange(const Ref<msg::stCretExpChanged>& change);
    void OnActorNeiGongExpChange(const Ref<msg::stCretChuanNeiGongAddExp>& change);
    void DoExpChange(const Ref<msg::stCretExpChanged>& change);
    void DoNeigongExp(const Ref<msg::stCretChuanNeiGongAddExp>& change);

    void ClearData();
    static void SetMaxStruckCount(int nMaxCount);
    bool ShowNumberDamageHUD();
    bool ShowNumberRestoreHUD();

    void created() override;
    void update() override;

    static inline float fExpOffset = 0.3f;  // seconds between two gains
    static inline int n_MaxStruckCount = 20;
    using Replies = Dict<u32, Ref<msg::stCretAttackRet>>;
    FIELD(Replies, m_stCretAttackHurtArray);  // by attacker
    FIELD(List<Ref<msg::stCretExpChanged>>, m_stCretExpChanged);
    FIELD(List<Ref<msg::stCretChuanNeiGongAddExp>>, m_stCretChuanNeiGongAddExp);
    FIELD(bool, bIsExpChangeState) = true;  // the next gain may be shown
    FIELD(bool, bIsNeiGongAdd) = true;
    FIELD(std::optional<bool>, bShowNumberDamageHUD);  // empty until it is asked for
    FIELD(std::optional<bool>, bShowNumberRestoreHUD);
    FIELD(List<CreateStruckInfo>, m_sInfo);
    FIELD(Ref<VyGameData::StruckInfo>, info);  // how the last number looked

private:
    void OnSettingChange(const Value& index, const Value& value, const Value& other);
    void showRest();

    Ref<msg::stCretAttackRet> halfShown_;
};
