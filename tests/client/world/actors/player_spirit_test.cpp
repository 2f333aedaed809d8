/*
 * Checks how a heading becomes a facing number from 0 to 7, and how a treasure report moves the
 * carrier state between creatures. The manager is a shared instance, so the second test empties it
 * at the end.
 */
#include "client/world/actors/kinds/player_spirit.hpp"
#include "client/world/actors/registry/dbqb_manager.hpp"
#include "tests/support/scene_test.hpp"

namespace {

using PlayerSpiritTest = SceneTest;

TEST_F(PlayerSpiritTest, LooksWhereItGoes) {
    const auto spirit = make<SceneObject>("spirit")->add<PlayerSpirit>();
    // Headings round to the nearest 45 degree step clockwise from up: (1, 0.4) is about 68
    // degrees, 1.52 steps, so 2. A zero heading gives 2 although the case before it left 7.
    const struct {
        Vector2 way;
        int direction;
    } cases[] = {{{0, 1}, 0},     {{1, 1}, 1},   {{1, 0.4f}, 2}, {{1, -0.5f}, 3}, {{0, -1}, 4},
                 {{1, -2.5f}, 4}, {{-1, -1}, 5}, {{-1, 0}, 6},   {{-1, 1}, 7},    {{0, 0}, 2}};
    for (const auto& c : cases) {
        spirit->UpdateDir(c.way);
        EXPECT_EQ(spirit->nowDir, c.direction) << c.way.x << " " << c.way.y;
    }
}

TEST_F(PlayerSpiritTest, OnlyTheLastCreatureCarriesTheTreasure) {
    const auto manager = VydbqbManager::Instance();
    const auto report = [&](u32 creature) {
        const auto cmd = make<msg::stCretFeatureEx>();
        cmd->dwTmpId = creature;
        for (const u32 time : {0u, 7u}) {
            const auto item = make<msg::stTmpItemInfo>();
            item->dwBaseId = 88;
            item->dwTmpTime = time;
            cmd->FeatureExArr.add(item);
        }
        manager->OnDBInfoUpdate(cmd);
    };
    // The second report alone must take the state from creature 1; nothing clears it in between.
    report(1);
    report(2);
    EXPECT_FALSE(manager->IsDBStateCheckSelf(1));
    ASSERT_TRUE(manager->IsDBStateCheckSelf(2));
    EXPECT_EQ(manager->IsDBStateCheckSelf(2)->dwTmpTime, 7u);
    manager->ClearDuoBaoState(2);
    EXPECT_FALSE(manager->IsDBStateCheckSelf(2));
    manager->ClearData();
}

}  // namespace
