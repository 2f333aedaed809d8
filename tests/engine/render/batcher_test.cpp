#include "engine/render/batcher.hpp"
#include <gtest/gtest.h>
#include <ctime>

namespace {

TEST(Batcher, LooksAtFewOfThousandsThatCoverTheView) {
    constexpr std::size_t count = 20'000;  // minutes for who compares each with all before it
    const auto a = make<Texture>(), b = make<Texture>();
    const struct {
        Area other;  // every second thing, which looks different
        std::size_t calls;
    } cases[] = {{{0, 0, 90, 100}, count}, {{95, 0, 100, 100}, 2}};
    for (const auto& [other, calls] : cases) {
        DrawList::Batch large{}, second{};
        large.texture = a;
        large.bounds = {0, 0, 90, 100};
        second.texture = b;
        second.bounds = other;
        std::vector<DrawList::Batch> things;
        for (std::size_t i = 0; i < count; ++i) things.push_back(i % 2 ? second : large);
        Batcher batcher;
        const std::clock_t before = std::clock();  // only the own work counts
        batcher.join({}, things, {0, 0, 100, 100}, 0);
        EXPECT_LT(std::clock() - before, 5 * CLOCKS_PER_SEC);
        EXPECT_EQ(batcher.calls().size(), calls);
    }
}

}  // namespace
