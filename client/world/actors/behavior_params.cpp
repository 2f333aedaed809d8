/*
 * GetMe makes a new BehaviorParams on each call, not a shared one.
 */
#include "behavior_params.hpp"

DESCRIBE(BehaviorParams) { METHODS(GetMe, Dispose); }

Ref<BehaviorParams> BehaviorParams::GetMe() {
    HOT_STATIC(GetMe);
    return make<BehaviorParams>();
}
void BehaviorParams::Dispose() { HOT(Dispose); }
