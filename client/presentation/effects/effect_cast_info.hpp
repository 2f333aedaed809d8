// One cast: who, what, where to. Whoever plays it reads everything from here.
#pragma once
#include <deque>
#include "client/world/map/face_dir.hpp"
#include "engine/scene/vector.hpp"

class Transform;

class VyEffectCastInfo : public Object {
    CLASS(VyEffectCastInfo, Object);

public:
    FIELD(u32, casterID);  // 0: an effect of the map
    FIELD(u32, objId);     // the number of this map effect
    FIELD(int, posX);      // the caster's cell; 0, 0: not known
    FIELD(int, posY);
    FIELD(u32, skillID);
    FIELD(u32, magicID);  // the effect to play; 0: none is seen
    FIELD(EFaceDir, skillDir);
    // The sorting orders that the effect's parts start from: the caster's, the target's, the effect's own.
    FIELD(int, nCasterBaseLayer);
    FIELD(int, nMasterBaseLayer);
    FIELD(int, nBaseLayer);
    FIELD(int, nActionID);
    FIELD(int, nSoundID);
    FIELD(std::optional<Vector3>, targetPos);
    FIELD(bool, isNeedDoHurt);          // shows the damage when it plays
    FIELD(Weak<Transform>, masterTrm);  // the target
    FIELD(Weak<Transform>, casterTrm);
    FIELD(int, nAtkSpeed);
    FIELD(bool, isDispose);  // in use

    /// A clean one from the pool; whoever has played it gives it back.
    static Ref<VyEffectCastInfo> GetMe();
    static void Dispose(const Ref<VyEffectCastInfo>& info);
    void Clear();

private:
    static inline std::deque<Ref<VyEffectCastInfo>> free_;
};
