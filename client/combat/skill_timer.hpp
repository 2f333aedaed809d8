// How long a skill can't be used again.
#pragma once
#include "client/foundation/safe_timer.hpp"

class SkillTimer : public Object {
    CLASS(SkillTimer, Object);

public:
    /// In milliseconds. Each start begins the public cooldown anew, too, even with none.
    void Start(u32 skillID, int skillCD, int skillCDPublic);
    bool Checker() const;              // over
    static bool CheckerSkillPublic();  // of all skills together

    FIELD(u32, skillID);
    FIELD(Ref<VySafeTimer>, timer);

private:
    static VySafeTimer& timerPublic();
};
