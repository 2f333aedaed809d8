/*
 * Evaluates a curve piece by piece between neighbouring keys, and copies curves together with
 * their key lists.
 */
#include "curve.hpp"

DESCRIBE(CurveKey) {}
DESCRIBE(Curve) { METHODS(at, copy); }

float Curve::at(float time) const {
    if (keys.empty()) return 0;
    int next = 0;
    while (next < keys.size() && keys[next].time <= time) ++next;
    if (next == 0) return keys[0].value;
    const CurveKey& a = keys[next - 1];
    if (next == keys.size()) return a.value;
    const CurveKey& b = keys[next];

    // The cubic through both points with both slopes.
    const float span = b.time - a.time, t = (time - a.time) / span, rest = 1 - t;
    const float straight = (b.value - a.value) / span;
    // Slopes are value per time; multiplied by the span they fit t, which runs from 0 to 1. From
    // (0, 0) to (2, 4) without slopes both are 4, and time 1 gives 2.
    const float out = a.slopeAfter.value_or(straight) * span, in = b.slopeBefore.value_or(straight) * span;
    return a.value * (1 + 2 * t) * rest * rest + out * t * rest * rest + b.value * t * t * (3 - 2 * t) -
           in * t * t * rest;
}

Curve Curve::copy() const {
    Curve c;
    c.keys = keys.copy();
    return c;
}
