#include "engine/device/device.hpp"
#include <signal.h>
#include <sys/stat.h>
#include <sys/wait.h>
#include <unistd.h>
#include "engine/core/files.hpp"
#include "engine/device/credentials.hpp"
#include "engine/device/native_host.hpp"
#include "engine/device/preferences.hpp"
#include "engine/scene/application.hpp"
#include "tests/support/scene_test.hpp"
#include "tests/support/temporary_folder.hpp"

namespace {

struct StorageTest : SceneTest {
    TemporaryFolder folder;
    const std::string path = folder / "new/preferences.json";
};

TEST_F(StorageTest, PreferencesKeepTheirKinds) {
    {
        Preferences p(path);
        p.set("int", -5);
        p.set("float", 1.0f);
        p.set("third", 0.1f);
        p.set<std::string>("text", "你好\n\"x\"");
        p.set("gone", 1);
        p.set("changed", 1);
        p.set<std::string>("changed", "1");
        p.remove("gone");
        p.save();
    }
    const Preferences p(path);
    EXPECT_EQ(p.get<int>("int"), -5);
    EXPECT_EQ(p.get<float>("float"), 1);
    EXPECT_EQ(p.get<float>("third"), 0.1f);
    EXPECT_EQ(p.get<std::string>("text"), "你好\n\"x\"");
    EXPECT_EQ(p.get<std::string>("changed"), "1");
    EXPECT_FALSE(p.has("gone"));
    EXPECT_EQ(p.get<int>("float", 7), 7);
    EXPECT_EQ(p.get<std::string>("int", "none"), "none");
}

TEST_F(StorageTest, BrokenPreferencesAreSetAside) {
    writeFile(path, "{\"a\": 1");
    Preferences p(path);
    EXPECT_FALSE(p.has("a"));
    p.set("b", 2);
    p.save();
    EXPECT_EQ(Preferences(path).get<int>("b"), 2);
    EXPECT_EQ(readFile(path + ".broken"), "{\"a\": 1");
}

TEST_F(StorageTest, SavesWithTheFrameAndBeforeAPause) {
    const std::string file = theDevice().persistentFolder + "/preferences.json";
    const auto saved = [&] { return Preferences(file).get<int>("level"); };
    thePreferences().set("level", 3);
    EXPECT_EQ(saved(), 0);
    frames(1);
    EXPECT_EQ(saved(), 3);
    thePreferences().set("level", 4);
    theApplication().pause(true);
    EXPECT_EQ(saved(), 4);
    thePreferences().clear();
}

TEST_F(StorageTest, AKilledProcessLosesNothingThatWasSaved) {
    for (int i = 0; i < 15; ++i) {
        int saved[2];
        ASSERT_EQ(pipe(saved), 0);
        const pid_t child = fork();
        if (child == 0) {
            Preferences p(path);
            for (int n = p.get<int>("n") + 1;; ++n) {
                p.set("n", n);
                p.save();
                if (write(saved[1], &n, sizeof n) < 0) _exit(1);
            }
        }
        close(saved[1]);
        int last = 0;
        ASSERT_EQ(read(saved[0], &last, sizeof last), static_cast<ssize_t>(sizeof last));
        usleep(static_cast<useconds_t>(i * 97));
        kill(child, SIGKILL);
        while (read(saved[0], &last, sizeof last) > 0) {}
        close(saved[0]);
        waitpid(child, nullptr, 0);

        const Preferences p(path);
        EXPECT_GE(p.get<int>("n"), last);
    }
}

TEST_F(StorageTest, CredentialsAreEncryptedAndPrivate) {
    Credentials(folder.path()).set("account", "open sesame");
    Credentials(folder.path()).set("other", "1");
    EXPECT_EQ(Credentials(folder.path()).get("account"), "open sesame");
    EXPECT_EQ(Credentials(folder.path()).get("nobody"), "");
    for (const char* name : {"credentials", "credentials.key"}) {
        struct stat file;
        ASSERT_EQ(stat((folder / name).c_str(), &file), 0);
        EXPECT_EQ(file.st_mode & 0777, 0600u) << name;
        EXPECT_EQ(readFile(folder / name).find("sesame"), std::string::npos);
    }
    Credentials(folder.path()).set("other", "");
    EXPECT_EQ(Credentials(folder.path()).get("other"), "");

    // Changed by somebody else, cut off, or without their key: forgotten, and new ones can be kept.
    const std::string good = readFile(folder / "credentials");
    std::string changed = good;
    changed.back() ^= 1;
    for (const std::string& file : {changed, good.substr(0, 10), std::string()}) {
        writeFile(folder / "credentials", file);
        EXPECT_EQ(Credentials(folder.path()).get("account"), "");
    }
    writeFile(folder / "credentials", good);
    std::filesystem::remove(folder / "credentials.key");
    Credentials(folder.path()).set("account", "new");
    EXPECT_EQ(Credentials(folder.path()).get("account"), "new");
}

TEST_F(StorageTest, ADeviceKeepsItsId) {
    const std::string id = theDevice().id();
    EXPECT_EQ(id.size(), 32u);
    EXPECT_EQ(theDevice().id(), id);
    std::filesystem::remove(theDevice().persistentFolder + "/device-id");
    EXPECT_NE(theDevice().id(), id);
}

TEST(DeviceTest, OpensNoFilesOrPrograms) {
    for (const char* address : {"", "/bin/sh", "file:///etc/passwd", "FILE://x", "--help", "a b://c", "://x"})
        EXPECT_THROW(theDevice().openAddress(address), Error) << address;
}

TEST_F(StorageTest, TheDesktopAnswersTheClientsCallsInALaterFrame) {
    std::string messages, opened, clipboard;
    const Device before = theDevice();
    theDevice().openAddress = [&](const std::string& address) { opened = address; };
    theDevice().clipboard = [&] { return clipboard; };
    theDevice().setClipboard = [&](const std::string& text) { clipboard = text; };
    theDevice().battery = [] { return 42.0; };
    theDevice().reachability = [] { return Reachability::CarrierNetwork; };
    theNativeHost()->onMessage = [&](const std::string& message) { messages += message + "\n"; };

    theNativeHost()->call("OpenUrl", "https://example.org");
    theNativeHost()->call("SetPasteboard", "copied \"text\"");
    for (const char* operation : {"SdkInit", "Logout", "ExitGame", "ShowFloat", "GetPasteboard", "GetDeviceStatus",
                                  "GetNetWorkChanged", "Login"})
        theNativeHost()->call(operation, {});
    EXPECT_EQ(messages, "");
    frames(2);
    EXPECT_EQ(opened, "https://example.org");
    EXPECT_EQ(messages, R"({"funcName":"SdkInit","strData":"YES"}
{"funcName":"Logout","strData":"YES"}
{"funcName":"ExitGame","strData":"false"}
{"funcName":"GetPasteboard","strData":"copied \"text\""}
{"funcName":"GetDeviceStatus","strData":"{\"Power\":42.0}"}
{"funcName":"GetNetWorkChanged","strData":"1"}
{"funcName":"Login","strData":"{\"IsSuccess\":false}"}
)");
    theNativeHost()->onMessage = nullptr;
    theDevice() = before;
}

}  // namespace
