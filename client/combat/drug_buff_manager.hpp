// The buffs that the own player has.
#pragma once
#include "client/foundation/singleton.hpp"

namespace msg {
struct stCretBuffState;
}

class VyDrugBuffManager : public SingletonTemplate<VyDrugBuffManager> {
    CLASS(VyDrugBuffManager, SingletonTemplate<VyDrugBuffManager>);

public:
    using Buffs = Dict<u32, Ref<msg::stCretBuffState>>;
    void construct();
    void OnCretBuffStateUpdate(const Ref<msg::stCretBuffState>& cmd);
    bool IsBuffExsit(u32 buffID);
    int GetBuffLevel(u32 buffID);  // 0: none
    Buffs GetDrugBuffDic();
    void ClearData();

    FIELD(Buffs, m_BuffStateDic);  // by skill
    FIELD(Buffs, m_DrugBuffDic);   // filled by the scripts
};
