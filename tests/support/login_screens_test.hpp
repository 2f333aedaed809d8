// A test with the program's own dialogs, as they stand before the login. What the player sees stands in `log`.
#pragma once
#include <filesystem>
#include <thread>
#include "client/flow/loading/show_message_mgr.hpp"
#include "client/net/engine/connecter.hpp"
#include "client/ui/dialogs/tip_manager.hpp"
#include "client/ui/dialogs/ugui_helper.hpp"
#include "engine/assets/bundle.hpp"
#include "engine/device/device.hpp"
#include "engine/device/preferences.hpp"
#include "replace.hpp"
#include "tests/support/project.hpp"
#include "ui_test.hpp"

class LoginScreensTest : public UiTest {
protected:
    void SetUp() override {
        UiTest::SetUp();
        const auto project = projectFolder();
        packagedBefore_ = theDevice().packagedFolder;
        theDevice().packagedFolder = (project / "sample/packaged").lexically_normal();
        setBuiltIn(theDevice().packagedFolder + "/BuiltIn");
        builtIn()->load("Scenes/UIScene").as<SceneObject>()->clone(nullptr)->keepAcrossScenes();
        // Cleared here and again in TearDown, so that nothing stored by one test changes the
        // dialogs of another.
        thePreferences().clear();
        // The three replacements only write to the log. Each entry ends with a space, so a tip "a"
        // followed by a login reads "tip:a login ".
        replace<&TipManager::ShowTip>(
            Callback<void(std::string)>([this](const std::string& text) { log += "tip:" + text + " "; }));
        replace<&VyShowMessageMgr::ShowMe>(Callback<void(Callback<void()>, std::string)>(
            [this](const Callback<void()>&, const std::string& text) { log += "box:" + text + " "; }));
        replace<&VyConnecter::ConnectLoginServer>(Callback<void(List<int>)>([this](auto&&) { log += "login "; }));
        frames(1);
    }
    void TearDown() override {
        // The replacements hold a pointer to this fixture, so they must not outlive it.
        dropAllPatches();
        thePreferences().clear();
        theDevice().packagedFolder = packagedBefore_;
        UiTest::TearDown();
    }
    // The name must belong to a dialog of type T, since the result is used without a check.
    template<class T> Ref<T> open(const std::string& name) {
        const auto dialog = VyUGUI::VyUGUIHelper::Instance()->GetDialogFromLocal(name).as<T>();
        dialog->ShowDlg(true, false);
        frames(2);
        return dialog;
    }
    // Runs frames until the condition holds, at most 5000 times. The sleep gives other threads
    // real time to work, so giving up takes at least five seconds. The condition is asked once
    // more for the result and must bear that.
    template<class F> static bool until(F&& ready) {
        for (int i = 0; i < 5000 && !ready(); ++i) {
            frames(1, 0.001);
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
        return ready();
    }
    /// So many times within a frame.
    static void tapOn(const Ref<Component>& control, int times = 1) {
        const auto rect = rectOf(control);
        const Area area = rect->area();
        // The middle of the control in its own coordinates; it goes through the world to the
        // screen, so the control's place and scale are taken into account.
        const Vector2 middle((area.left + area.right) / 2, (area.bottom + area.top) / 2);
        for (int i = 0; i < times; ++i) tap(Canvas::around(*rect->object())->toScreen(rect->toWorld(middle)));
        frames(1);
    }
    /// What the player has seen since.
    std::string seen() { return std::exchange(log, ""); }

    std::string log;

private:
    std::string packagedBefore_;
};
