// Finds the pictures of what an actor wears in an animation.
#pragma once
#include "client/foundation/singleton.hpp"
#include "client/world/actors/animation/anim_frame_info.hpp"

class VyActorLoader : public Singleton<VyActorLoader> {
    CLASS(VyActorLoader, Singleton<VyActorLoader>);

public:
    static inline const std::string STR_CLOTHTYPE = "CLOTHTYPE", STR_WEAPONTYPE = "WEAPONTYPE", STR_DOULI = "DOULI";

    using OnFound = Callback<void(Ref<VyAnimFrameInfo>)>;  // called at once; nothing when there are no such pictures
    void Loader(const std::string& strFeatureID, emSexType sexType, emMapObjType actorType,
                const std::string& strFeatureType, const std::string& strAnimatioName, LoadOptions options,
                const OnFound& aFinishedCallBack, bool bNeedDisposeRes);
    Ref<VyAnimFrameInfo> GetFrameInfo(const std::string& strFeatureID, emSexType sexType, emMapObjType actorType,
                                      const std::string& strFeatureType, const std::string& strAnimationName);
    static void ClearAllRes();
};
