/*
 * Times a skill's own cooldown and the public one, a static timer that all SkillTimer objects
 * share.
 */
#include "skill_timer.hpp"

DESCRIBE(SkillTimer) {}

VySafeTimer& SkillTimer::timerPublic() {
    static const auto timer = make<VySafeTimer>();
    return *timer;
}
void SkillTimer::Start(u32 id, int skillCD, int skillCDPublic) {
    HOT(Start, id, skillCD, skillCDPublic);
    skillID = id;
    if (!timer) timer = make<VySafeTimer>();
    // Milliseconds become seconds: 1500 gives 1.5.
    timerPublic().Start(static_cast<float>(skillCDPublic) / 1000);
    timer->Start(static_cast<float>(skillCD) / 1000);
}
bool SkillTimer::Checker() const {
    HOT(Checker);
    // False before the first Start, when there is no timer.
    return CheckerSkillPublic() && timer && !timer->IsSafe();
}
bool SkillTimer::CheckerSkillPublic() {
    HOT_STATIC(CheckerSkillPublic);
    return !timerPublic().IsSafe();
}
