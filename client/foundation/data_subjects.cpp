/*
 * Names the data type under which each of four subjects is observed, and sends the news of
 * DataCustom and DataLua through VyDataSubjectManager to the observers of that type. The other two
 * only report their type here.
 */
#include "data_subjects.hpp"
#include "client/foundation/data_subject_manager.hpp"

DESCRIBE(DataEvent) {
    READONLY(dataType, dataType);
    ENUMS(EventType);
}
VyDataType DataEvent::dataType() const {
    HOT(dataType);
    return VyDataType::DataEvent;
}

DESCRIBE(DataUpdate) {
    READONLY(dataType, dataType);
    ENUMS(EventType);
}
VyDataType DataUpdate::dataType() const {
    HOT(dataType);
    return VyDataType::DataUpdate;
}

DESCRIBE(DataCustom) {
    READONLY(dataType, dataType);
    ENUMS(NotifyType);
}
VyDataType DataCustom::dataType() const {
    HOT(dataType);
    return VyDataType::DataCustom;
}
void DataCustom::RefreshGuide() {
    HOT(RefreshGuide);
    VyDataSubjectManager::Instance()->Notify(this, static_cast<int>(NotifyType::Refresh), {});
}

DESCRIBE(DataLua) {
    READONLY(dataType, dataType);
    OVERLOAD(Notify, int, const Value&);
    OVERLOAD(Notify, const std::string&, const Value&);
}
VyDataType DataLua::dataType() const {
    HOT(dataType);
    return VyDataType::emDataLua;
}
void DataLua::ClearData() {
    HOT(ClearData);
    key.clear();
    msg.clear();
}
void DataLua::Notify(const std::string& newKey, const Value& obj) {
    HOT_OVERLOAD(Notify, newKey, obj);
    // Key and payload are stored before the news goes out, so observers can read them from the
    // subject during the call. A payload that isn't text empties msg instead of leaving the old
    // one there.
    key = newKey;
    msg = obj.kind() == Value::Kind::Text ? obj.text() : "";
    Notify(0, obj);
}
void DataLua::Notify(int type, const Value& obj) {
    HOT_OVERLOAD(Notify, type, obj);
    VyDataSubjectManager::Instance()->Notify(this, type, obj);
}
