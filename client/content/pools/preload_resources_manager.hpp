// What is loaded ahead, by id.
// The game itself doesn't use it: scripts and other content do.
#pragma once
#include "client/foundation/singleton.hpp"

// Keeps the lists apart so that ClearResList can drop the merged models without touching the rest.
// Scripts see the ids and whatever Value was stored with them.
class VyPreloadResourcesManager : public SingletonTemplate<VyPreloadResourcesManager> {
    CLASS(VyPreloadResourcesManager, SingletonTemplate<VyPreloadResourcesManager>);

public:
    INNER_ENUM(resType, int, Model, Effect);
    using Objects = Dict<u32, Value>;
    FIELD(Objects, modelList);
    FIELD(Objects, effetList);
    FIELD(Objects, networkPlayerList);
    // Models wait here until MergerModeRes moves them; CheckNeedPreloadRes doesn't look here.
    FIELD(Objects, modelLstTemp);

    void AddModelListObj(u32 id, const Value& obj);
    void AddEffectPreLoadObj(u32 id, const Value& obj);
    /// Keeps the first one.
    void AddTempRes(u32 id, const Value& obj);
    // Must run before collected models can be found.
    void MergerModeRes();
    Value CheckNeedPreloadRes(u32 id, resType type);
    void ClearResList();
};

class VyPreloadTemplateRecorder : public Component {
    CLASS(VyPreloadTemplateRecorder, Component);

public:
    static Ref<VyPreloadTemplateRecorder> Instance();
    FIELD(List<std::string>, m_PreLoadResourcePathList);
    void created() override;

private:
    // Weak, so this pointer doesn't keep the component alive. Callers of Instance() must be ready
    // for an empty Ref, also before the first one is created.
    static inline Weak<VyPreloadTemplateRecorder> instance_;
};

class VyMemorySetting : public Singleton<VyMemorySetting> {
    CLASS(VyMemorySetting, Singleton<VyMemorySetting>);

public:
    i64 MaxMemorySizeUnLoad();
};

class FileData : public Object {
    CLASS(FileData, Object);

public:
    FIELD(std::string, name);
    FIELD(std::string, path);
    FIELD(i64, length);
    FIELD(std::string, hash);
};
