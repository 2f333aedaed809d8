// The choice of a character and what it sets off.
#include <fstream>
#include "client/data/player/user_info.hpp"
#include "client/data/player/user_role_data.hpp"
#include "client/flow/dialog_select_hero.hpp"
#include "client/flow/name_class.hpp"
#include "client/flow/welcome_ctrl.hpp"
#include "client/foundation/data_subjects.hpp"
#include "client/protocol/messages/records/player.hpp"
#include "tests/support/login_screens_test.hpp"

namespace {

class HeroDialogsTest : public LoginScreensTest {};

TEST_F(HeroDialogsTest, NamesAreMadeOfTheTablesOnes) {
    const auto names = NameClass::Instance();
    // The names are shared by the whole program, so the old ones are put back at the end.
    const std::string before[] = {names->xing, names->nan, names->nv};
    names->xing = "A|A";
    names->nan = "b";
    names->nv = "c|c|c";
    // Both parts of "A|A" are equal, which makes the random choice predictable. Kind 1 joins xing
    // and nan to "Ab", kind 2 joins xing and nv to "Ac", and 0 and 3 give nothing.
    EXPECT_EQ(names->GetRandomName(1) + names->GetRandomName(2) + names->GetRandomName(0) + names->GetRandomName(3),
              "AbAc");
    names->xing = names->nan = names->nv = "";
    EXPECT_EQ(names->GetRandomName(1), "");
    names->xing = before[0], names->nan = before[1], names->nv = before[2];
}

TEST_F(HeroDialogsTest, AWelcomeWithoutPicturesIsOverAtOnce) {
    const auto door = make<SceneObject>("door")->add<WelcomeCtrl>();
    int over = 0;
    const Callback<void()> count = [&] { ++over; };
    // Without an animation the callback runs inside StartPlay itself.
    door->StartPlay(count);
    EXPECT_EQ(over, 1);
    const auto pictures = make<SceneObject>("pictures");
    pictures->transform()->setParent(door->transform(), false);
    door->ui_Animat = pictures->add<UIAnimation>();
    door->ui_Animat->AutoHide = true;
    door->ui_Animat->lstFrames = {make<Sprite>(), make<Sprite>()};
    // With pictures the callback waits for the last one, so the count is still 1 right after the
    // start and 2 after the frames have run. AutoHide then switches the pictures off.
    door->StartPlay(count);
    EXPECT_EQ(over, 1);
    frames(30);
    EXPECT_EQ(over, 2);
    EXPECT_FALSE(pictures->isActive());
}

}  // namespace
