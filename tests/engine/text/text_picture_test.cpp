/*
 * Lays out a mixed text nine times, one below the other, and a short story three times side by
 * side, all on one page. The page counts the pixels drawn and the collisions, so the test needs no
 * stored picture to compare with. Only if the environment variable TEXT_PICTURE holds a path is
 * the page saved.
 */
#include "tests/support/test_picture.hpp"
#include <gtest/gtest.h>

namespace {

/// Look at it: TEXT_PICTURE=page.png build/dev/tests --gtest_filter=TextPicture.*
TEST(TextPicture, CharactersAreDrawnAndDontTouch) {
    TestPicture page(1280, 1060, Color(0.13f, 0.14f, 0.18f));
    const std::string text =
        "屠龙宝刀，点击就送！“装备”【传说】（+12）攻击：120-245　恭喜玩家 Dragon Slayer 获得 <color=#ff7e15>裁决之杖"
        "</color>，<b>粗体文字 Bold</b>，<i>斜体 Italic</i>。1234567890 Wavy fijgq @#%&";
    TextStyle style;
    int y = 10;
    for (const float size : {12.f, 14.f, 16.f, 18.f, 20.f, 24.f, 30.f, 36.f, 48.f}) {
        style.size = size;
        TextLayout layout;
        layout.update(text, style, 1260, 1000);
        page.draw(layout, 10, y);
        // The next text starts below the height this one took, with a gap of 6.
        y += static_cast<int>(layout.size().y) + 6;
    }
    const std::string story =
        "<size=26>任务：<color=#ffdd23>失落的神器</color></size>\n　　老兵说：“很久以前，屠龙刀（+12）就在比奇城！”他请你去找 "
        "<color=#00db1a>Dragon Slayer</color>，奖励 1,000,000 金币。\n<size=14>剩余时间 12:59</size>";
    int x = 10;
    for (const auto horizontal : {HorizontalAlignment::Left, HorizontalAlignment::Center, HorizontalAlignment::Right}) {
        style.size = 20;
        style.horizontal = horizontal;
        TextLayout layout;
        layout.update(story, style, 300, 1000);
        page.draw(layout, x, y);
        // The stories are 300 wide, so this leaves 30 between them.
        x += 330;
    }
    EXPECT_GT(page.drawn, 40000);
    EXPECT_EQ(page.collisions, 0);
    if (const char* path = std::getenv("TEXT_PICTURE")) page.save(path);
}

}  // namespace
