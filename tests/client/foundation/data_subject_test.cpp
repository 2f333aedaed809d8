/*
 * Checks how changes to data models and typed messages reach their observers, and how each model
 * is kept as a single instance. A model is handed to the manager's Notify, and every Watcher it
 * reaches writes to the shared log, which the tests compare as text. The manager outlives the
 * single test, so the fixture empties the log before each test and the manager's subjects after
 * it.
 */
#include <gmock/gmock.h>
#include "client/foundation/data_subject_manager.hpp"
#include "client/foundation/data_subjects.hpp"
#include "client/foundation/message_notify.hpp"

namespace {

struct Model : VyBaseData {
    CLASS(Model, VyBaseData);
    VyDataType dataType() const override { return VyDataType::emMapData; }
    // Adds level instead of setting a flag, so that a second run would show as 10 and not as 5.
    void InitData() override { started += level; }
    void ClearData() override { ++cleared; }
    int level = 5;
    int started = 0;
    int cleared = 0;
};
DESCRIBE(Model) {}

std::string log;  // "observer:code"

struct Watcher : Object, VyIObserver, VyMsgIObserver {
    CLASS(Watcher, Object);
    void construct(const std::string& called) { name = called; }
    void OnDataChange(const Ref<VyBaseData>& data, int type, const Value&) override {
        log += name + ":" + std::to_string(type) + " ";
        if (type == 1) VyDataSubjectManager::Instance()->RemoveOnChangedCallback(data->dataType(), this);
        if (type == 2) throw Error("refused");
    }
    void OnDataChange(VyMessageType message, int type, const Value& obj) override {
        // Packs the numbers into one: message times 100, type times 10, then the value. Type 2
        // with value 3 ends in 23; the digits stay apart only while type and value are below 10.
        log += textOf(message) + std::to_string(static_cast<int>(message) * 100 + type * 10 + obj.as<int>()) + " ";
    }
    std::string name;
};
DESCRIBE(Watcher) {}

class DataSubjectTest : public testing::Test {
protected:
    void SetUp() override { log.clear(); }
    void TearDown() override { hub->m_subjectDic.clear(); }
    Ref<VyDataSubjectManager> hub = VyDataSubjectManager::Instance();
    Ref<Watcher> a = make<Watcher>("a"), b = make<Watcher>("b");
};

TEST_F(DataSubjectTest, ObserversHearEachChangeOnceInTheOrderOfAttaching) {
    const auto model = VyDataSubjectManager::GetData<Model>();
    const VyDataType type = model->dataType();
    // Nobody is attached yet: the call must neither fail nor leave an entry for the type.
    hub->Notify(model, 0, {});
    EXPECT_FALSE(hub->m_subjectDic.has(type));
    hub->AddOnChangedCallback(type, a);
    hub->AddOnChangedCallback(type, b);
    hub->AddOnChangedCallback(type, a);  // moves to the end
    hub->Notify(model, 5, {});
    hub->Notify(model, 1, {});  // both detach meanwhile, both still hear of it
    // Both have detached by now, so the 6 leaves no trace in the log.
    hub->Notify(model, 6, {});
    EXPECT_EQ(log, "b:5 a:5 b:1 a:1 ");
    log.clear();
    hub->AddOnChangedCallback(type, a);
    hub->AddOnChangedCallback(type, b);
    // Each watcher throws after writing its entry, so seeing both entries shows that the exception
    // from a doesn't keep b from being called.
    hub->Notify(model, 2, {});
    EXPECT_EQ(log, "a:2 b:2 ");  // a failure costs a log line
}

TEST_F(DataSubjectTest, EachModelExistsOnceAndIsClearedNotReplaced) {
    const auto model = VyBaseData::GetData<Model>();
    EXPECT_EQ(model->started, 5);  // the members had their values, and it ran once
    EXPECT_EQ(VyBaseData::GetData<Model>(), model);
    // Watcher is a known class but no data model: asking for it gives null and leaves no entry,
    // while an unknown name throws.
    EXPECT_EQ(VyBaseData::GetData(Watcher::classInfo().ref()), nullptr);
    EXPECT_FALSE(VyBaseData::ContainsKey(Watcher::classInfo().ref()));
    EXPECT_THROW(VyBaseData::GetData("NoSuchClass"), Error);
    try {
        VyBaseData::DataConvert<DataLua>(model);
        FAIL();
    } catch (const Error& e) {
        EXPECT_STREQ(e.what(), "类型转换失败:源类型: Model 目标类型:DataLua");
    }
    // The model is shared with the other tests of this process, so the count is compared with its
    // value just before, not with zero.
    const int before = model->cleared;
    hub->ClearAllData();
    EXPECT_EQ(model->cleared, before + 1);
    EXPECT_EQ(VyBaseData::GetData<Model>(), model);
}

TEST_F(DataSubjectTest, TheSubjectOfTheScriptsKeepsKeyAndText) {
    const auto news = VyBaseData::GetData<DataLua>();
    hub->AddOnChangedCallback(VyDataType::emDataLua, a);
    news->Notify("VyMessageTypeHecheng", "text");
    EXPECT_EQ(news->msg, "text");
    news->Notify("VyMessageTypeHecheng", 7);
    news->Notify(3, "ignored");
    // Neither 7 nor "ignored" is kept as text: msg ends up empty while the key stays. The log
    // shows type 0 for the two calls with a key and the given 3 for the last.
    EXPECT_EQ(news->key + news->msg, "VyMessageTypeHecheng");
    EXPECT_EQ(log, "a:0 a:0 a:3 ");
}

TEST_F(DataSubjectTest, MessagesReachTheObserversOfTheirTypeOnly) {
    const Ref<VyMessageNotify> messages = VyMessageNotify::Instance();
    messages->AddOnChangedCallback(VyMessageType::emMapChange, a);
    messages->Notify(VyMessageType::emMapChange, 2, 3);
    // This message has no observer and the last one comes after the removal, so one of the three
    // leaves an entry.
    messages->Notify(VyMessageType::emHecheng, 2, 3);
    messages->RemoveOnChangedCallback(VyMessageType::emMapChange, a);
    messages->Notify(VyMessageType::emMapChange, 2, 3);
    EXPECT_EQ(log, "523 ");
}

}  // namespace
