/*
 * Keeps a table from class to the one model of that class, which lookups fill on demand. GetData
 * by name finds the class and passes on to GetData by class, which makes and stores a missing
 * model. AddData puts a ready model into the same table, and ClearAllData calls ClearData on the
 * models but leaves their entries.
 */
#include "base_data.hpp"
#include "engine/core/names.hpp"
#include "engine/core/text.hpp"

DESCRIBE(VyBaseData) {
    OVERLOAD(GetData, const Ref<Class>&);
    OVERLOAD(GetData, const std::string&);
    OVERLOAD(DataConvert, const Ref<VyBaseData>&, const Ref<Class>&);
}

/// In the order of their making.
static auto& s_uiDataByInstanceTypeDic = *new Dict<Ref<Class>, Ref<VyBaseData>>;

void VyBaseData::construct() {
    HOT(construct);
    // construct() is an ordinary method, not a C++ constructor, so this virtual call can reach a
    // subclass's InitData.
    InitData();
}
void VyBaseData::InitData() { HOT(InitData); }
void VyBaseData::ClearData() { HOT(ClearData); }

Ref<VyBaseData> VyBaseData::GetData(const Ref<Class>& what) {
    HOT_OVERLOAD_STATIC(GetData, what);
    if (s_uiDataByInstanceTypeDic.has(what)) return s_uiDataByInstanceTypeDic[what];
    if (!what->isA(classInfo())) return nullptr;
    const auto made = what->make().as<VyBaseData>();
    // Stored only after make() has returned: code that runs inside it mustn't ask for the same
    // class, as it isn't found yet.
    s_uiDataByInstanceTypeDic.set(what, made);
    return made;
}
Ref<VyBaseData> VyBaseData::GetData(const std::string& dataName) {
    HOT_OVERLOAD_STATIC(GetData, dataName);
    const Class* what = Names::findClass(dataName);
    if (!what) throw Error("no class is named " + dataName);
    return GetData(what->ref());
}

Ref<VyBaseData> VyBaseData::DataConvert(const Ref<VyBaseData>& data, const Ref<Class>& target) {
    HOT_OVERLOAD_STATIC(DataConvert, data, target);
    if (!data->classOf().isA(*target))
        throw CastError(formatText("类型转换失败:源类型: {0} 目标类型:{1}", {data->classOf().name, target->name}));
    return data;
}

bool VyBaseData::ContainsKey(const Ref<Class>& what) {
    HOT_STATIC(ContainsKey, what);
    return s_uiDataByInstanceTypeDic.has(what);
}
void VyBaseData::AddData(const Ref<VyBaseData>& data) {
    HOT_STATIC(AddData, data);
    // The key is the object's own class: an instance of a subclass isn't found under its base.
    s_uiDataByInstanceTypeDic.set(data->classOf().ref(), data);
}
void VyBaseData::ClearAllData() {
    HOT_STATIC(ClearAllData);
    for (const auto& [what, data] : s_uiDataByInstanceTypeDic) data->ClearData();
}
