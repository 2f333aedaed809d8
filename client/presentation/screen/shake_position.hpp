// Makes things tremble along a line, less and less, and puts them back.
// The game itself doesn't use it: scripts and other content do.
#pragma once
#include "client/foundation/singleton.hpp"

class VyShakeInfo : public Object {
    CLASS(VyShakeInfo, Object);

public:
    FIELD(Vector3, startPos);
    FIELD(Weak<Transform>, target);
    FIELD(u32, shakeCount);  // the last step puts it back
    FIELD(float, range);
    FIELD(Vector3, normalDir);
    FIELD(u32, curCount);
    FIELD(bool, bMinus);
    FIELD(float, perTime);
    FIELD(float, curTime);
    FIELD(bool, bBreak);
};

class VyShakePosition : public Singleton<VyShakePosition> {
    CLASS(VyShakePosition, Singleton<VyShakePosition>);

public:
    /// A transform that trembles already begins anew, from where it was at first.
    void ShakePosition(const Ref<Transform>& t, u32 unShakeCount, float fRange, Vector3 direct, float fPerTime);
    /// Ends the trembling; the transform stays where it is now.
    void Break(const Ref<Transform>& t);
    void update() override;

    using Shakes = Dict<Ref<Transform>, Ref<VyShakeInfo>>;
    FIELD(List<Ref<VyShakeInfo>>, m_shakes);
    FIELD(Shakes, m_shakesDic);

private:
    static bool step(VyShakeInfo& shake);
};
