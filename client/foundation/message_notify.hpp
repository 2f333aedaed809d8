// News without a model behind them: like the data subjects, by a message type of its own.
#pragma once
#include "client/foundation/singleton.hpp"

ENUM(VyMessageType, int, emHecheng, emEquipAnalyze, emEquipXilianMove, emLianti, emMoshi, emMapChange, emModel,
     emUpgradeReward)

class VyMsgIObserver {
public:
    // Virtual, so that deleting an observer through this interface also runs the destructor of its
    // real class.
    virtual ~VyMsgIObserver() = default;
    virtual void OnDataChange(VyMessageType messageType, int type, const Value& obj) = 0;
};

class VyMessageNotify : public SingletonTemplate<VyMessageNotify> {
    CLASS(VyMessageNotify, SingletonTemplate<VyMessageNotify>);

public:
    void AddOnChangedCallback(VyMessageType messageType, const Ref<VyMsgIObserver>& observer);
    void RemoveOnChangedCallback(VyMessageType messageType, const Ref<VyMsgIObserver>& observer);
    void Notify(VyMessageType messageType, int type, const Value& obj);

    using Subject = Event<VyMessageType, int, Value>;
    using Subjects = Dict<VyMessageType, Subject>;
    // The first observer of a type creates its entry, which stays when the last one is removed;
    // Notify() then sends to an empty event.
    FIELD(Subjects, m_subjectDic);
};
