/*
 * Checks the exact text of the debug log by catching its lines in a sink and comparing them in
 * order, and feeds GetCodeLocation a signature directly.
 */
#include "client/foundation/game_debug_log.hpp"
#include <gmock/gmock.h>
#include "engine/core/clock.hpp"

namespace {

struct Talker {
    // The number of the line below, where talk() logs; the two lines have to stay next to each
    // other.
    static constexpr int line = __LINE__ + 1;
    static void talk() { GameDebugLog::LogError("broken"); }
};

TEST(GameDebugLog, WritesThePlaceOfItsCaller) {
    std::vector<std::string> lines;
    const LogSinkHandle sink([&](LogLevel, const std::string& line) { lines.push_back(line); });
    Talker::talk();
    // The placeholder isn't filled in: "here" goes behind the arrow.
    GameDebugLog::Log("a{0}", true, "here");
    GameDebugLog::Assert(true);
    GameDebugLog::Assert(false);
    GameDebugLog::PrintTime("load", true);
    theClock().advance(1.5);
    GameDebugLog::PrintTime("load", false);
    theClock().advance(0.25);
    // Gives 0.25 and not 1.75, since each reading starts the measurement anew.
    GameDebugLog::PrintTime("load", false);
    using testing::MatchesRegex;
    EXPECT_THAT(lines, testing::ElementsAre(
                           MatchesRegex("broken---->类:.*,函数:talk,行号:" + std::to_string(Talker::line)),
                           "<color=green>a{0}---->here</color>", "断言失败!", "<color=green>开始计时load</color>",
                           "<color=green>load 经历时间==1.5秒</color>", "<color=green>load 经历时间==0.25秒</color>"));
    // Return type, parameters and const are dropped, and the scopes are joined by dots.
    EXPECT_EQ(GameDebugLog::GetCodeLocation("List<int> SDK::Shop::sell(int) const", 3), "类:SDK.Shop,函数:sell,行号:3");
    EXPECT_EQ(GameDebugLog::GetCodeLocation("", 0), "");
}

}  // namespace
