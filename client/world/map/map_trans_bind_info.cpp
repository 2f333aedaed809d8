/*
 * Exposes Init, which only logs and leaves the point unused.
 */
#include "map_trans_bind_info.hpp"

DESCRIBE(VyMapTransBindInfo) { METHODS(Init); }

void VyMapTransBindInfo::Init(const Ref<MapTrans>& point) {
    HOT(Init, point);
    logOnce("VyMapTransBindInfo::Init isn't built yet");
}
