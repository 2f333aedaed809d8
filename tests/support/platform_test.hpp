// A test with a channel's SDK and an operator's web services that say what the test wants. What the player sees stands
// in `log`.
#pragma once
#include <map>
#include <mutex>
#include "client/flow/loading/show_message_mgr.hpp"
#include "client/flow/stages/scene_manager.hpp"
#include "client/net/engine/network_engine.hpp"
#include "client/platform/sdk/sdk_function.hpp"
#include "client/platform/settings/sdk_data_manager.hpp"
#include "client/platform/web/www_post_requests.hpp"
#include "client/ui/dialogs/tip_manager.hpp"
#include "client/ui/dialogs/ugui_helper.hpp"
#include "fake_host.hpp"
#include "http_server.hpp"
#include "replace.hpp"
#include "scene_test.hpp"

// A stage whose kind a test can change through `type` at any moment.
struct AnyStage : BaseScene {
    CLASS(AnyStage, BaseScene);
    EnumSceneType SceneType() const override { return type; }
    EnumSceneType type = EnumSceneType::MAIN_STAGE;
};

// SetUp() installs a fake host, points the web requests at `server` and patches the dialog
// functions so that they write to `log`. A test sets replies with answers(), acts, runs frames,
// and then compares takeLog() and asked().
class PlatformTest : public SceneTest {
protected:
    void SetUp() override {
        SceneTest::SetUp();
        // Has to be read before the fake host goes in, since TearDown() puts this one back.
        before_ = theNativeHost();
        host = FakeHost::install();
        VySceneManager::Instance()->m_CurScene = stage;
        // These singletons outlive the test while `server` belongs to it, so the addresses are set
        // anew each time.
        WWWPostNotice::Instance()->url = server.url("/notice");
        WWWPostResource::Instance()->url = server.url("/update");
        WWWPostServerOurs::Instance()->url = server.url("/list");
        WWWPostRealNameInspect::Instance()->url = server.url("/identity");
        WWWPostPay::Instance()->url = server.url("/pay");

        using Action = Callback<void()>;
        // No box opens: its text goes to `log` and its action waits in `confirm` until the test
        // calls it.
        replace<&VyShowMessageMgr::ShowMe>(
            Callback<void(Action, std::string)>([this](const Action& action, const std::string& text) {
                log += "box:" + text + " ";
                confirm = action;
            }));
        // Of the two actions just the first is kept; the second is dropped.
        replace<&VyShowMessageMgr::ShowMe2>(Callback<void(Action, Action, std::string)>(
            [this](const Action& action, const Action&, const std::string& text) {
                log += "box:" + text + " ";
                confirm = action;
            }));
        replace<&VyUGUI::VyUGUIHelper::GetDialogFromLocal>(
            Callback<Value(std::string, std::string)>([this](const std::string& name, const std::string&) {
                log += name + " ";
                return Value();
            }));
        replace<&VyNetworkEngine::GoLoginStage>(Callback<void()>([this] { log += "login stage "; }));
        replace<&TipManager::ShowTip>(
            Callback<void(std::string)>([this](const std::string& text) { log += "tip:" + text + " "; }));
    }
    void TearDown() override {
        // The patches capture `this`, so they must be gone before the fixture is.
        dropAllPatches();
        confirm = nullptr;
        VySceneManager::Instance()->m_CurScene = nullptr;
        SDKDataManager::Instance()->platformId = Platform::Normal;
        theNativeHost() = before_;
        SceneTest::TearDown();
    }
    /// The answer of /notice, /list and so on; without one it is 404.
    void answers(const std::string& service, const std::string& text) {
        const std::lock_guard lock(mutex_);
        // "list" is stored as "/list", the form in which answer() looks it up.
        answers_["/" + service] = text;
    }
    /// What was asked so far, with all values.
    std::string asked() {
        const std::lock_guard lock(mutex_);
        return asked_;
    }
    // Empties the log too, so the next call returns just what came after this one.
    std::string takeLog() { return std::exchange(log, ""); }

    Ref<FakeHost> host;
    Ref<AnyStage> stage = make<AnyStage>();
    std::string log;
    Callback<void()> confirm;  // of the last box

private:
    std::string answer(const std::string& request) {
        // From "GET /list?a=1 HTTP/1.1" this cuts "/list?a=1", which goes to `asked_` whole; the
        // lookup below stops at the '?' and finds "/list". Without a '?' the whole path is looked
        // up.
        const std::size_t begin = request.find(' ') + 1;
        const std::string path = request.substr(begin, request.find(" HTTP") - begin);
        const std::lock_guard lock(mutex_);
        asked_ += path + " ";
        const auto found = answers_.find(path.substr(0, path.find('?')));
        return found == answers_.end() ? HttpServer::answer("", 404) : HttpServer::answer(found->second);
    }

    Ref<NativeHost> before_;
    std::mutex mutex_;
    std::map<std::string, std::string> answers_;
    std::string asked_;

protected:
    // Declared after the mutex and the maps that answer() uses, so it starts after them and is
    // destroyed before them.
    HttpServer server{[this](const std::string& request) { return answer(request); }};
};
