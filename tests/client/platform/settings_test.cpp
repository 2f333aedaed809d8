/*
 * Writes a PlatformSettings.txt into the packaged folder, lets an SDKDataManager load it and
 * checks the resulting members. Loading answers through a callback, so `read` waits for it before
 * handing the settings out. The number of errors logged meanwhile is part of what the tests
 * expect.
 */
#include <gtest/gtest.h>
#include "client/platform/settings/sdk_data_manager.hpp"
#include "engine/core/files.hpp"
#include "tests/support/content_network.hpp"

namespace {

class PlatformSettingsTest : public ContentNetworkTest {
protected:
    /// What is there after reading this file.
    Ref<SDKDataManager> read(const std::string& file) {
        const auto settings = make<SDKDataManager>();
        writeFile(theDevice().packagedFolder + "/PlatformSettings.txt", file);
        return read(settings);
    }
    static Ref<SDKDataManager> read(const Ref<SDKDataManager>& settings) {
        int answers = 0;
        settings->GetPlatformSettings([&] { ++answers; });
        // The answer must not come from within the call itself, only during the waiting below.
        EXPECT_EQ(answers, 0);
        waitFor([&] { return answers > 0; });
        return settings;
    }
    // `channel` is pasted in as raw JSON, so a caller chooses between a number and a quoted
    // string. `end` is either empty or starts with a comma.
    static std::string file(const std::string& channel, const std::string& end) {
        return R"({"platformid": )" + channel + R"(, "accountflag": "pf", "resourceMode": 2, "mapResourceMode": "1",
                   "postGetUpdate": "a", "postPay": "b", "postServer": "c", "postNotice": "d")" +
               end + "}";
    }
    int errors = 0;
    LogSinkHandle sink{[this](LogLevel level, const std::string&) { errors += level == LogLevel::Error; }};
};

TEST_F(PlatformSettingsTest, AreReadMemberByMember) {
    for (const char* channel : {"1002", "\"1002\""}) {
        const auto settings = read(file(channel, R"(, "fenbushiMode": "1", "more": {})"));
        EXPECT_EQ(settings->platformId, Platform::_Pellan);
        EXPECT_EQ(settings->resourceMode, "2");
        EXPECT_EQ(settings->postNotice, "d");
        EXPECT_EQ(settings->fenbushiMode, "1");
    }
    EXPECT_EQ(errors, 0);
    // Without `fenbushiMode` the file costs one error, yet the members before it are kept and the
    // missing one is "0".
    const auto partly = read(file("5", ""));
    EXPECT_EQ(static_cast<int>(partly->platformId), 5);
    EXPECT_EQ(partly->postNotice, "d");
    EXPECT_EQ(partly->fenbushiMode, "0");
    EXPECT_EQ(errors, 1);
}

TEST_F(PlatformSettingsTest, WithoutThemTheClientIsItsOwnChannel) {
    // No file has been written yet, which is a normal case and logs nothing.
    EXPECT_EQ(read(make<SDKDataManager>())->platformId, Platform::Normal);
    EXPECT_EQ(errors, 0);
    for (const std::string& bad : {file("\"x\"", ""), file("\"\"", ""), file("-1", ""), file("1.5", ""),
                                   std::string("[]"), std::string("{"), std::string()}) {
        errors = 0;
        const auto settings = read(bad);
        EXPECT_EQ(settings->platformId, Platform::Normal) << bad;
        // The files with a bad channel do hold "pf" here, so one unusable `platformid` means that
        // this member isn't taken over either.
        EXPECT_EQ(settings->accountFlag, "") << bad;
        EXPECT_EQ(errors, 1) << bad;
    }
}

}  // namespace
