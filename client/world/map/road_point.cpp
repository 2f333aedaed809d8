#include "road_point.hpp"

DESCRIBE(stARoadPoint) { METHODS(Normalize); }

void stARoadPoint::Normalize() {
    HOT(Normalize);
    logOnce("stARoadPoint::Normalize isn't built yet");
}
