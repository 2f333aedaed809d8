/*
 * Scales the raw 32-bit output of one shared generator to a range with plain arithmetic.
 */
#include "random.hpp"

// The standard's distributions may differ between libraries; these repeat everywhere.
int Random::below(int low, int high) {
    if (high <= low) return low;
    // In 64 bits neither the difference nor the product overflows. From 2 to 5 the count is 3; an
    // output of 0x80000000 gives 1, so 3.
    const auto count = static_cast<std::uint64_t>(static_cast<std::int64_t>(high) - low);
    return static_cast<int>(low + static_cast<std::int64_t>(engine_() * count >> 32));
}
float Random::between(float low, float high) {
    return static_cast<float>(low + (static_cast<double>(high) - low) * static_cast<double>(engine_()) / 0xFFFFFFFFu);
}

Random& theRandom() {
    static Random random;
    return random;
}
