// A test of the way into the game: everything that the update tells its neighbours stands in `log`.
#pragma once
#include "client/content/bundles/asset_bundle_mgr.hpp"
#include "client/content/bundles/resource_loader.hpp"
#include "client/content/download/download_mgr.hpp"
#include "client/content/update/update_mgr.hpp"
#include "client/content/update/update_ui_mgr.hpp"
#include "client/flow/loading/show_message_mgr.hpp"
#include "client/flow/stages/scene_manager.hpp"
#include "client/foundation/data_subjects.hpp"
#include "client/net/engine/connecter.hpp"
#include "client/platform/settings/sdk_data_manager.hpp"
#include "content_network.hpp"
#include "replace.hpp"

// Runs the update components on one object and turns what they cause into words in a single
// string, in the order it happens. Data notifications arrive through a listener; login, stage
// changes and message boxes are replaced by callbacks that write to the log instead of acting. A
// test steers with tell and confirm, then checks the log. Listener and replacements capture this
// fixture, so TearDown removes them before the base is torn down.
class UpdateTest : public ContentNetworkTest {
protected:
    void SetUp() override {
        ContentNetworkTest::SetUp();
        const auto object = make<SceneObject>("updates");
        object->add<ResourceLoader>();
        object->add<DownloadMgr>();
        bundles = object->add<AssetBundleMgr>();
        updates = object->add<UpdateMgr>();
        object->add<ResourceOrCodeUpdateUIMgr>();
        // Comes before the listener and the replacements, so the log doesn't show what this first
        // frame causes.
        frames(1);

        VyDataSubjectManager::Instance()->m_subjectDic[VyDataType::DataUpdate].add(heard_);
        replace<&VyConnecter::ConnectLoginServer>(Callback<void(Value)>([this](const Value&) { log += "login "; }));
        // The cast fixes the exact member signature that is replaced.
        replace<static_cast<ChangeScene>(&VySceneManager::ChangeScene)>(
            Callback<void(Ref<Class>, Value, int, int)>([this](const Ref<Class>& stage, const Value&, int, int ratio) {
                log += stage->name + std::to_string(ratio) + " ";
            }));
        replace<&VyShowMessageMgr::ShowMe>(Callback<void(Callback<void()>, std::string)>(
            [this](const Callback<void()>& onConfirm, const std::string& text) {
                log += "box:" + text + " ";
                // The box is answered only when the test calls this; a later box overwrites it.
                confirm = onConfirm;
            }));
        replace<&VyShowMessageMgr::ShowMe2>(Callback<void(Callback<void()>, Value, std::string)>(
            [this](const Callback<void()>& onConfirm, const Value&, const std::string& text) {
                log += "box:" + text + " ";
                confirm = onConfirm;
            }));
    }
    void TearDown() override {
        dropAllPatches();
        confirm = nullptr;
        VyDataSubjectManager::Instance()->m_subjectDic[VyDataType::DataUpdate].remove(heard_);
        // Lives in a singleton, so a test's change would otherwise reach the next test.
        SDKDataManager::Instance()->fenbushiMode = "0";
        ContentNetworkTest::TearDown();
    }

    /// What the update's screen says.
    static void tell(DataUpdate::EventType event) {
        VyDataSubjectManager::Instance()->Notify(VyBaseData::GetData<DataUpdate>(), static_cast<int>(event), {});
    }
    // Entries end in a space, which belongs in the argument; "5 " also matches after "15 ".
    bool ends(const std::string& end) const { return log.ends_with(end); }

    std::string log;
    Callback<void()> confirm;  // of the last question
    Ref<AssetBundleMgr> bundles;
    Ref<UpdateMgr> updates;

private:
    using ChangeScene = void (VySceneManager::*)(const Ref<Class>&, const Ref<MapInfo>&, EnumLoadType, int, bool);
    // Kept as a member so that SetUp and TearDown hand over the same callback. Type 3 with the
    // text "a" logs "3:a ", without a value "3 ".
    const Callback<void(Ref<VyBaseData>, int, Value)> heard_ = [this](const Ref<VyBaseData>&, int type,
                                                                      const Value& what) {
        log += std::to_string(type) + (what.isNil() ? "" : ":" + what.text()) + " ";
    };
};
