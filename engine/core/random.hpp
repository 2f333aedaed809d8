// The one random generator of the program; seeded, it repeats.
#pragma once
#include <random>

class Random {
public:
    void seed(unsigned seed) { engine_.seed(seed); }
    /// A whole number from `low` up to, but without, `high`; `low` when there is none between them.
    int below(int low, int high);
    /// A number from `low` to `high`.
    float between(float low, float high);

private:
    std::mt19937 engine_{std::random_device()()};
};

Random& theRandom();
