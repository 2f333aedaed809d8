// The observer of the scripts: hears of models and of messages.
#pragma once
#include "client/foundation/data_subject_manager.hpp"
#include "client/foundation/message_notify.hpp"

class VyLuaObserver : public Object, public VyIObserver, public VyMsgIObserver {
    CLASS(VyLuaObserver, Object);

public:
    using DataChange = Callback<void(Value, int, Value)>;
    FIELD(DataChange, onDataChange);  // gets the model or the VyMessageType, the code and what came with it
    void OnDataChange(const Ref<VyBaseData>& eventData, int type, const Value& obj) override;
    void OnDataChange(VyMessageType messageType, int type, const Value& obj) override;
};
