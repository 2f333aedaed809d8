// The pictures of what actors wear: each atlas is loaded once, for all who wear it.
#pragma once
#include "client/world/actors/animation/anim_frame_info.hpp"

class VySpriteAtlas;

/// One atlas.
class ActorFeatureResCollect : public Object {
    CLASS(ActorFeatureResCollect, Object);

public:
    using OnAtlas = Callback<void(Ref<VySpriteAtlas>)>;  // none when it can't be had
    void construct(const std::string& atlas, const std::string& strFeatureID, emMapObjType type,
                   LoadOptions loadOptions, bool mayGo);
    void Load(const Ref<VyAnimFrameInfo>& user, const OnAtlas& a);
    void OnUse(const Ref<VyAnimFrameInfo>& user);
    bool Dispose(bool boForceDispose);  // false: the atlas stays, since it is still loading or may not go
    void Dispose();
    u32 FeatureID() const;
    i64 Memory() const;

    FIELD(u32, featureID);
    FIELD(emMapObjType, actorType);
    FIELD(std::string, strBundleName);
    FIELD(std::string, strAtlasName);
    FIELD(bool, needDisposeRes);
    FIELD(LoadOptions, options);
    FIELD(bool, isOnLoad);
    FIELD(i64, memory);  // pixels, of players only
    FIELD(Ref<VySpriteAtlas>, sprites);

private:
    void arrive(const Ref<VySpriteAtlas>& atlas);
    List<OnAtlas> m_OnLoadOKQueue;
    List<Ref<VyAnimFrameInfo>> m_FrameInfoList;
};

class VyActorFeatureResManager : public Object {
    CLASS(VyActorFeatureResManager, Object);

public:
    using OnAtlas = ActorFeatureResCollect::OnAtlas;
    static void OnGet(const std::string& atlas, const std::string& strFeatureID, emMapObjType actorType,
                      const Ref<VyAnimFrameInfo>& user, bool needDisposeRes, LoadOptions options, const OnAtlas& a);
    static void OnUse(const std::string& atlas, const Ref<VyAnimFrameInfo>& user);
    static void ClearRes();

    // ---- The pictures of players who have left go when the device's share of memory is used up ----
    static void Init();
    static void MemoryCheck();
    static bool OnDispose();
    static i64 MemoryTotal();
    static bool IsContains(const List<u32>& worn, u32 featureID);

    static inline int N_ActorMemoryTotalLow = 100 * 1024 * 1024;  // pixels
    static inline int N_ActorMemoryTotalNormal = 200 * 1024 * 1024;
    static inline int N_ActorMemoryTotalHigh = 400 * 1024 * 1024;
    static inline int N_ActorMemoryTotal = N_ActorMemoryTotalLow;

private:
    static inline Dict<std::string, Ref<ActorFeatureResCollect>> m_ActorFeatureResCollectDic;
};
