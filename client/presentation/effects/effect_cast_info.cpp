/*
 * Recycles cast records: GetMe hands out a clean one, and Dispose clears it and queues it for
 * reuse.
 */
#include "effect_cast_info.hpp"
#include "engine/scene/transform.hpp"

DESCRIBE(VyEffectCastInfo) {}

Ref<VyEffectCastInfo> VyEffectCastInfo::GetMe() {
    HOT_STATIC(GetMe);
    Ref<VyEffectCastInfo> info;
    while (!free_.empty() && !info.sole()) {  // a record that somebody still holds is left to them
        info = std::move(free_.front());
        free_.pop_front();
    }
    if (!info.sole()) info = make<VyEffectCastInfo>();
    info->isDispose = true;
    return info;
}
void VyEffectCastInfo::Dispose(const Ref<VyEffectCastInfo>& info) {
    HOT_STATIC(Dispose, info);
    // A record given back has the flag off, so a second Dispose does nothing and can't queue it
    // twice.
    if (!info || !info->isDispose) return;
    info->Clear();
    info->isDispose = false;
    free_.push_back(info);
}
void VyEffectCastInfo::Clear() {
    HOT(Clear);
    // resetMembers would wipe this flag too.
    const bool isInUse = isDispose;
    resetMembers(*this);
    isDispose = isInUse;
}
