// Curves that content draws: a value over time.
#pragma once
#include "engine/core/describe.hpp"

/// One point of a curve. A side without a slope runs straight towards its neighbour.
struct CurveKey {
    STRUCT(CurveKey);
    FIELD(float, time);
    FIELD(float, value);
    FIELD(std::optional<float>, slopeBefore);
    FIELD(std::optional<float>, slopeAfter);
};

/// {"keys": [{"time": 0, "value": 0}, {"time": 1, "value": 5}]}
struct Curve {
    STRUCT(Curve);
    FIELD(List<CurveKey>, keys);  // in order of time

    /// The value at this time: before the first key that key's, after the last one the last one's. 0 without keys.
    float at(float time) const;
    /// Another curve with the same keys.
    Curve copy() const;
};
