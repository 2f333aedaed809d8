/*
 * Tests what the engine keeps on the device and what it asks of it: preferences, credentials, the
 * device's id, and the native host that answers calls with JSON messages. The storage tests spoil
 * files on purpose or run several processes by fork, then open the same file with a new object, so
 * that they see what is really on disk. theDevice, thePreferences and theNativeHost outlive a
 * single test, so tests undo what they set there. frames moves the engine on where saving or
 * answering waits for a later frame.
 */
#include "engine/device/device.hpp"
#include <signal.h>
#include <sys/stat.h>
#include <sys/wait.h>
#include <unistd.h>
#include "engine/core/files.hpp"
#include "engine/device/credentials.hpp"
#include "engine/device/native_host.hpp"
#include "engine/device/preferences.hpp"
#include "engine/device/web_view.hpp"
#include "engine/input/input.hpp"
#include "engine/scene/application.hpp"
#include "tests/support/scene_test.hpp"
#include "tests/support/temporary_folder.hpp"

namespace {

struct StorageTest : SceneTest {
    TemporaryFolder folder;
    // Built from folder, which must stay declared before it. The folder new doesn't exist yet, so
    // saving has to create it.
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
    // A value is given only as the kind it was stored with: 1.0 would fit an int, but the default
    // comes back.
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
    // The unreadable text is kept under another name, so saving b doesn't overwrite it.
    EXPECT_EQ(readFile(path + ".broken"), "{\"a\": 1");
}

TEST_F(StorageTest, PreferencesOutliveBadMoments) {
    Preferences before(path);
    before.set("a", 1);
    before.save();
    const std::string away = folder / "away";

    // It can't be read when the program starts, nor written for a while.
    std::filesystem::rename(path, away);
    // A folder in the file's place can be neither read as a file nor replaced by one.
    std::filesystem::create_directory(path);
    Preferences unlucky(path);
    unlucky.set("b", 2);
    EXPECT_THROW(unlucky.save(), Error);
    std::filesystem::remove(path);
    std::filesystem::rename(away, path);
    unlucky.save();  // too early: a full disk isn't tried in every frame
    EXPECT_FALSE(Preferences(path).has("b"));
    frames(1, 10);
    unlucky.save();
    // unlucky couldn't read a when it started; it has it now because a save takes in what the file
    // holds instead of replacing it.
    EXPECT_EQ(unlucky.get<int>("a"), 1);
    EXPECT_EQ(Preferences(path).get<int>("b"), 2);
    EXPECT_EQ(Preferences(path).get<int>("a"), 1);
}

/// Runs it in several programs at once; false when one of them failed.
template<class F> bool inSeveralPrograms(int count, F&& work) {
    int start[2];
    if (pipe(start) != 0) return false;
    std::vector<pid_t> children;
    for (int i = 0; i < count; ++i) {
        if (const pid_t child = fork()) {
            children.push_back(child);
            continue;
        }
        // read returns 0 once every copy of the writing end is closed. Each child therefore closes
        // its own, and the parent closes the last one after all are forked.
        close(start[1]);
        char none;
        const bool fine = read(start[0], &none, 1) == 0 && guarded("child", [&] { work(i); });  // all begin together
        // _exit keeps the child from returning into the test and from running the exit handlers it
        // inherited from the parent.
        _exit(fine ? 0 : 1);
    }
    close(start[0]);
    close(start[1]);
    bool fine = true;
    for (const pid_t child : children) {
        int status = 0;
        waitpid(child, &status, 0);
        fine &= status == 0;
    }
    return fine;
}

TEST_F(StorageTest, SeveralClientsOnOneInstallationLoseNothing) {
    EXPECT_TRUE(inSeveralPrograms(8, [&](int i) {
        const std::string name = std::to_string(i);
        Credentials(folder.path()).set(name, "secret " + name);
        Preferences p(path);
        // Eight programs save into one file 20 times each. A program that wrote just its own view
        // would wipe out the others' newer numbers.
        for (int n = 1; n <= 20; ++n) {
            p.set(name, n);
            p.save();
            writeFile(folder / "same", std::string(100'000, static_cast<char>('0' + i)));
        }
    }));
    const Preferences p(path);
    for (int i = 0; i < 8; ++i) {
        EXPECT_EQ(p.get<int>(std::to_string(i)), 20);
        EXPECT_EQ(Credentials(folder.path()).get(std::to_string(i)), "secret " + std::to_string(i));
    }
    const std::string same = readFile(folder / "same");
    // Whichever program wrote last, the text must come from it alone, without a mixture of digits
    // or a missing end.
    EXPECT_EQ(same, std::string(100'000, same[0]));
}

TEST_F(StorageTest, SavesWithTheFrameAndBeforeAPause) {
    const std::string file = theDevice().persistentFolder + "/preferences.json";
    const auto saved = [&] { return Preferences(file).get<int>("level"); };
    thePreferences().set("level", 3);
    // Reading the file afresh still gives the default 0: set alone writes nothing.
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
                // Reported only after save has returned, so the parent learns of numbers that must
                // be on disk.
                if (write(saved[1], &n, sizeof n) < 0) _exit(1);
            }
        }
        // Otherwise the reading loop below would never see the end of the pipe, as the parent
        // itself could still write into it.
        close(saved[1]);
        int last = 0;
        ASSERT_EQ(read(saved[0], &last, sizeof last), static_cast<ssize_t>(sizeof last));
        // Waits from 0 to 14 * 97 = 1358 microseconds, to strike at different points of the
        // child's work.
        usleep(static_cast<useconds_t>(i * 97));
        kill(child, SIGKILL);
        while (read(saved[0], &last, sizeof last) > 0) {}
        close(saved[0]);
        waitpid(child, nullptr, 0);

        const Preferences p(path);
        // The child may have been killed between saving and reporting, so the file can be ahead of
        // last but never behind.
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

    // The disk is full for a while.
    Credentials unlucky(folder / "later");
    // An empty file where the folder should be keeps it from being created. set doesn't throw; the
    // value stays in memory until a later save succeeds.
    writeFile(folder / "later", "");
    unlucky.set("account", "kept");
    EXPECT_EQ(unlucky.get("account"), "kept");
    std::filesystem::remove(folder / "later");
    frames(1, 10);
    unlucky.save();
    EXPECT_EQ(Credentials(folder / "later").get("account"), "kept");

    // Changed by somebody else, cut off, or without their key: forgotten, and new ones can be kept.
    const std::string good = readFile(folder / "credentials");
    std::string changed = good;
    changed.back() ^= 1;
    for (const std::string& file : {changed, good.substr(0, 10), std::string()}) {
        writeFile(folder / "credentials", file);
        EXPECT_EQ(Credentials(folder.path()).get("account"), "");
    }
    for (const char* key : {"", "too short"}) {
        // The round before has written new credentials, so the good ones are put back for each
        // key.
        writeFile(folder / "credentials", good);
        writeFile(folder / "credentials.key", key);
        Credentials(folder.path()).set("account", "new");
        EXPECT_EQ(Credentials(folder.path()).get("account"), "new");
    }
}

TEST_F(StorageTest, ADeviceKeepsItsId) {
    const std::string id = theDevice().id();
    EXPECT_EQ(id.size(), 32u);
    EXPECT_EQ(theDevice().id(), id);
    std::filesystem::remove(theDevice().persistentFolder + "/device-id");
    // The id follows the file at each call, so removing the file gives a new one.
    EXPECT_NE(theDevice().id(), id);

    const std::string before = std::exchange(theDevice().persistentFolder, folder / "file/data");
    writeFile(folder / "file", "nothing can be written below it");
    const std::string unsaved = theDevice().id();
    EXPECT_EQ(unsaved.size(), 32u);
    EXPECT_EQ(theDevice().id(), unsaved);
    std::filesystem::remove(folder / "file");
    // Now the folder can be made, so the id held in memory is written instead of a new one.
    EXPECT_EQ(theDevice().id(), unsaved);
    EXPECT_EQ(readFile(folder / "file/data/device-id"), unsaved);
    theDevice().persistentFolder = before;
}

TEST(DeviceTest, OpensNoFilesOrPrograms) {
    for (const char* address : {"", "/bin/sh", "file:///etc/passwd", "FILE://x", "--help", "a b://c", "://x",
                                "--manual://x", "ssh://-oProxyCommand=x", "httpx://x"})
        EXPECT_THROW(theDevice().openAddress(address), Error) << address;
}

TEST_F(StorageTest, EscapeIsTheBackKeyWhenNobodyElseWantsIt) {
    int messages = 0;
    theNativeHost()->onMessage = [&](const std::string& message) {
        // The right message counts 1 and another 100, so a total of 1 means exactly one message
        // and the right one.
        messages += message == R"({"funcName":"BackPressedEvent","strData":""})" ? 1 : 100;
    };
    const auto press = [](bool repeated) {
        InputEvent e;
        e.kind = InputKind::KeyDown;
        e.key = Key::Escape;
        e.repeated = repeated;
        theInput().add(e);
        frames(2);
    };
    press(false);
    press(true);
    EXPECT_EQ(messages, 1);
    const Callback<void(InputEvent&)> panel = [](InputEvent& e) { e.used = true; };
    theInput().events.add(panel);
    press(false);
    EXPECT_EQ(messages, 1);
    theInput().events.remove(panel);
    theNativeHost()->onMessage = nullptr;
}

TEST_F(StorageTest, TheDesktopAnswersTheClientsCallsInALaterFrame) {
    std::string messages, opened, clipboard;
    const Device before = theDevice();
    theDevice().openAddress = [&](const std::string& address) { opened = address; };
    theDevice().clipboard = [&] { return clipboard; };
    theDevice().setClipboard = [&](const std::string& text) { clipboard = text; };
    theDevice().battery = [] { return 42.0; };
    theDevice().user = "player";
    theDevice().reachability = [] { return Reachability::CarrierNetwork; };
    theNativeHost()->onMessage = [&](const std::string& message) { messages += message + "\n"; };

    theNativeHost()->call("OpenUrl", "https://example.org");
    theNativeHost()->call("SetPasteboard", "copied \"text\"");
    // ShowFloat gets no answer below, nor do OpenUrl and SetPasteboard; GetPasteboard returns what
    // SetPasteboard put there.
    for (const char* operation : {"SdkInit", "Logout", "ExitGame", "ShowFloat", "GetPasteboard", "GetDeviceStatus",
                                  "GetNetWorkChanged", "Login"})
        theNativeHost()->call(operation, {});
    EXPECT_EQ(messages, "");
    frames(2);
    EXPECT_EQ(opened, "https://example.org");
    newWebView()()->load("https://example.org/news");
    EXPECT_EQ(opened, "https://example.org/news");
    EXPECT_EQ(messages, R"({"funcName":"SdkInit","strData":"YES"}
{"funcName":"Logout","strData":"YES"}
{"funcName":"ExitGame","strData":"false"}
{"funcName":"GetPasteboard","strData":"copied \"text\""}
{"funcName":"GetDeviceStatus","strData":"{\"Power\":42.0}"}
{"funcName":"GetNetWorkChanged","strData":"1"}
{"funcName":"Login","strData":"{\"IsSuccess\":true,\"Uid\":\"player\"}"}
)");
    theNativeHost()->onMessage = nullptr;
    // Takes away the functions that refer to local variables of this test.
    theDevice() = before;
}

}  // namespace
