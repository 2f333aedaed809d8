// A cast of a float that fits no integer is undefined, and files, servers and scripts may say any float.
#pragma once
#include <cmath>
#include <concepts>
#include <limits>

/// Without its fraction, like a cast. What is beyond the type's range becomes the end of it, NaN becomes 0.
template<std::integral T, std::floating_point F> T saturated(F x) {
    using Range = std::numeric_limits<T>;
    if (std::isnan(x)) return 0;
    if (x <= static_cast<F>(Range::min())) return Range::min();
    if (x >= static_cast<F>(Range::max())) return Range::max();  // as a float it may be one more
    return static_cast<T>(x);
}
