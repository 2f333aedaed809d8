/*
 * Lends out cast infos from a free list and takes them back cleared.
 */
#include "effect_cast_info.hpp"
#include "engine/scene/transform.hpp"

DESCRIBE(VyEffectCastInfo) { METHODS(GetMe, Dispose, Clear); }

Ref<VyEffectCastInfo> VyEffectCastInfo::GetMe() {
    HOT_STATIC(GetMe);
    Ref<VyEffectCastInfo> info;
    if (free_.empty()) {
        info = make<VyEffectCastInfo>();
    } else {
        info = free_[free_.size() - 1];
        free_.removeAt(free_.size() - 1);
    }
    // Marks an info as handed out, despite the name: Dispose ignores one without this mark, so
    // that it isn't put on the free list.
    info->isDispose = true;
    return info;
}
void VyEffectCastInfo::Dispose(const Ref<VyEffectCastInfo>& info) {
    HOT_STATIC(Dispose, info);
    if (!info || !info->isDispose) return;
    info->Clear();
    free_.add(info);
}
void VyEffectCastInfo::Clear() {
    HOT(Clear);
    resetMembers(*this);
}
