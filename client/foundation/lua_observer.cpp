/*
 * Passes news of models and of messages to the one callback onDataChange, whose first argument
 * tells the two apart; while no callback is set, the news is ignored.
 */
#include "lua_observer.hpp"

DESCRIBE(VyLuaObserver) {
    OVERLOAD(OnDataChange, const Ref<VyBaseData>&, int, const Value&);
    OVERLOAD(OnDataChange, VyMessageType, int, const Value&);
}

void VyLuaObserver::OnDataChange(const Ref<VyBaseData>& eventData, int type, const Value& obj) {
    HOT_OVERLOAD(OnDataChange, eventData, type, obj);
    if (onDataChange) onDataChange(eventData, type, obj);
}
void VyLuaObserver::OnDataChange(VyMessageType messageType, int type, const Value& obj) {
    HOT_OVERLOAD(OnDataChange, messageType, type, obj);
    if (onDataChange) onDataChange(messageType, type, obj);
}
