// Shows hits when they land: numbers, and who is hurt.
#pragma once
#include "client/foundation/singleton.hpp"

class SkillBaseData;
class VyActorBase;
namespace msg {
struct stCretAttackRet;
struct stCretChuanNeiGongAddExp;
struct stCretExpChanged;
struct stCretOnStruck;
}  // namespace msg

class VyActorStruckCtrlManager : public Singleton<VyActorStruckCtrlManager> {
    CLASS(VyActorStruckCtrlManager, Singleton<VyActorStruckCtrlManager>);

public:
    /// Keeps the reply until the cast's effect hits; it never goes back to the pool meanwhile.
    void SetDamageDic(const Ref<msg::stCretAttackRet>& ret);
    void OnCastSkillDamageDelay(u32 attackerID, const Ref<SkillBaseData>& skillData, int step);
    void OnActorStruck(const Ref<VyActorBase>& attacker, const Ref<VyActorBase>& beAttacker,
                       const Ref<msg::stCretOnStruck>& struck, bool needBeaten);
    void DamageDo(const Ref<VyActorBase>& attacker, const Ref<VyActorBase>& beAttacker, int nDamageType,
                  int nDamageValue);
    void OnActorExpChange(const Ref<msg::stCretExpChanged>& change);
    void OnActorNeiGongExpChange(const Ref<msg::stCretChuanNeiGongAddExp>& change);
    void ClearData();
};
