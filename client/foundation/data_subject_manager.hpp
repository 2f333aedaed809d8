// Who is told when a model changes. Everybody who observes a model hears of each change, at once.
#pragma once
#include "client/foundation/base_data.hpp"
#include "client/foundation/singleton.hpp"

class VyIObserver {
public:
    virtual ~VyIObserver() = default;
    /// What `type` and `obj` mean is the model's affair.
    virtual void OnDataChange(const Ref<VyBaseData>& eventData, int type, const Value& obj) = 0;
};

class VyDataSubjectManager : public SingletonTemplate<VyDataSubjectManager> {
    CLASS(VyDataSubjectManager, SingletonTemplate<VyDataSubjectManager>);

public:
    /// An observer that is there already moves to the end.
    void AddOnChangedCallback(VyDataType dataType, const Ref<VyIObserver>& observer);
    void RemoveOnChangedCallback(VyDataType dataType, const Ref<VyIObserver>& observer);
    void Notify(const Ref<VyBaseData>& data, int type, const Value& obj);
    void ClearAllData();

    template<class T> static Ref<T> GetData() { return VyBaseData::GetData<T>(); }
    static Ref<VyBaseData> GetData(const Ref<Class>& what);
    static Ref<VyBaseData> GetData(const std::string& dataName);

    using Subject = Event<Ref<VyBaseData>, int, Value>;
    using Subjects = Dict<VyDataType, Subject>;
    FIELD(Subjects, m_subjectDic);
};
