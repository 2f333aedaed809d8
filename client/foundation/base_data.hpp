// The models of the player's side: one shared instance per class, made when it's first asked for.
#pragma once
#include "engine/core/describe.hpp"

// clang-format off
ENUM(VyDataType, int,
    emUserRoleData, emSimpFeatureData, DataEvent, emMapData, emPackageData, emChatData, playerBaseData, emSkillData,
    emTask, emPlayerSettingData, emMainCityData, emDailyTaskData, emFubenData, emGuideEventData, DataCustom, DataUpdate,
    emToStrong, emDataLua)
// clang-format on

class VyBaseData : public Object {
    CLASS(VyBaseData, Object);

public:
    void construct();
    /// Fills in what the class starts with; runs once.
    virtual void InitData();
    virtual VyDataType dataType() const = 0;
    /// Back to empty, at logout: the instance and its observers stay.
    virtual void ClearData();

    template<class T> static Ref<T> GetData() { return GetData(T::classInfo().ref()).template as<T>(); }
    /// Nothing for a class that isn't a model.
    static Ref<VyBaseData> GetData(const Ref<Class>& what);
    static Ref<VyBaseData> GetData(const std::string& dataName);  // throws for an unknown name
    /// The data as a T; throws when it is something else.
    template<class T> static Ref<T> DataConvert(const Ref<VyBaseData>& data) {
        return DataConvert(data, T::classInfo().ref()).template as<T>();
    }
    static Ref<VyBaseData> DataConvert(const Ref<VyBaseData>& data, const Ref<Class>& target);
    static bool ContainsKey(const Ref<Class>& what);
    /// Takes the place of the class's instance.
    static void AddData(const Ref<VyBaseData>& data);
    static void ClearAllData();
};
