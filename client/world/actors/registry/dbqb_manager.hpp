// Who carries the treasure of the treasure hunt. The scripts feed it and ask.
#pragma once
#include "client/foundation/singleton.hpp"
#include "client/protocol/messages/records/world.hpp"

class VydbqbManager : public SingletonTemplate<VydbqbManager> {
    CLASS(VydbqbManager, SingletonTemplate<VydbqbManager>);

public:
    void OnDBInfoUpdate(const Ref<msg::stCretFeatureEx>& cmd);
    Ref<msg::stTmpItemInfo> IsDBStateCheckSelf(u32 tempID);  // the treasure that this creature carries, or none
    void ClearDuoBaoState(u32 tempID);
    void ClearLastDBFlag();  // does nothing: there to be patched
    void ClearData();

    using Items = Dict<u32, List<Ref<msg::stTmpItemInfo>>>;
    FIELD(Items, m_FeatureExArrDic);  // of the last creature that was heard of
    FIELD(u32, lastDBid);
};

/// Tells players who keep a stall why they can't walk.
class VyMsgEventProcessor : public SingletonTemplate<VyMsgEventProcessor> {
    CLASS(VyMsgEventProcessor, SingletonTemplate<VyMsgEventProcessor>);

public:
    INNER_ENUM(CustomStateType, int, BaiTan)
    void AddListener(CustomStateType state);
    void RemoveListener(CustomStateType state);
    void OnDragMoveStart();
};
