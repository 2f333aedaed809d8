#include "client/foundation/messenger.hpp"
#include <gmock/gmock.h>
#include "engine/core/names.hpp"
#include "engine/script/environment.hpp"

namespace {

ENUM(Mood, int, Calm, Angry)

class MessengerTest : public testing::Test {
protected:
    static void SetUpTestSuite() { Names::add<EventChain, MessageEventType, Messenger>(); }
    void TearDown() override { bus->Cleanup(); }
    template<class F> static std::string errorOf(F&& f) {
        try {
            f();
        } catch (const Error& e) {
            return e.what();
        }
        return "no error";
    }
    Ref<Messenger> bus = Messenger::Instance();
    std::string log;
};

TEST_F(MessengerTest, CallsListenersInOrderAndForgetsANameWithItsLastOne) {
    const Callback<void(bool)> a = [&](bool x) { log += x ? "a1 " : "a0 "; }, b = [&](bool) { log += "b "; };
    bus->BroadCastEventMsg<bool>("STR_SCNENE_SHADS", true);  // nobody listens
    bus->AddEventListener("STR_SCNENE_SHADS", a);
    bus->AddEventListener("STR_SCNENE_SHADS", b);
    bus->AddEventListener("STR_SCNENE_SHADS", a);
    bus->BroadCastEventMsg<bool>("STR_SCNENE_SHADS", true);
    EXPECT_EQ(log, "a1 b a1 ");
    bus->RemoveEventListener("STR_SCNENE_SHADS", a);
    EXPECT_TRUE(bus->CheckEventListener("STR_SCNENE_SHADS", Callback<void(bool)>([](bool) {})));
    EXPECT_FALSE(bus->CheckEventListener("STR_SCNENE_SHADS", Callback<void()>([] {})));
    log.clear();
    bus->BroadCastEventMsg<bool>("STR_SCNENE_SHADS", false);
    EXPECT_EQ(log, "a0 b ");
    bus->RemoveEventListener("STR_SCNENE_SHADS", a);
    bus->RemoveEventListener("STR_SCNENE_SHADS", b);
    EXPECT_FALSE(bus->m_eventDictionary.has("STR_SCNENE_SHADS"));
}

TEST_F(MessengerTest, OneNameCarriesOneSignature) {
    bus->AddEventListener("STR_QUESTSTATE_UPDATE",
                          Callback<void(Mood)>([&](Mood m) { log += std::to_string(int(m)); }));
    EXPECT_EQ(
        errorOf([&] { bus->AddEventListener("STR_QUESTSTATE_UPDATE", Callback<void(int)>([](int) {})); }),
        "Attempting to add listener with inconsistent signature for event type STR_QUESTSTATE_UPDATE. Current "
        "listeners have type Callback<(anonymous namespace).Mood> and listener being added has type Callback<int>");
    const std::string refused =
        "Broadcasting message \"STR_QUESTSTATE_UPDATE\" but listeners have a different signature than the broadcaster.";
    EXPECT_EQ(errorOf([&] { bus->BroadCastEventMsg<int>("STR_QUESTSTATE_UPDATE", 1); }), refused);
    EXPECT_EQ(errorOf([&] { bus->BroadCastEventMsgForLua("STR_QUESTSTATE_UPDATE", 1, {}, {}); }), refused);
    bus->BroadCastEventMsg<Mood>("STR_QUESTSTATE_UPDATE", Mood::Angry);
    EXPECT_EQ(log, "1");
    bus->AddEventListener("empty", Callback<void()>());
    EXPECT_EQ(errorOf([&] { bus->BroadCastEventMsg<>("empty"); }),
              "Broadcasting message \"empty\" but listeners have a different signature than the broadcaster.");
}

TEST_F(MessengerTest, ScriptsAndClientTalkToEachOther) {
    const auto scripts = make<ScriptEnvironment>();
    scripts->setGlobal("note", Callback<void(std::string)>([&](const std::string& text) { log += text + " "; }));
    scripts->run(R"(
        bus = Messenger.Instance
        function shaded(on) note('shaded ' .. tostring(on)) end
        bus:AddEventListener(MessageEventType.STR_SCNENE_SHADS, shaded, 'bool')
        bus:AddEventListenerForLua('ClickPlayerEventForLua', function(a, b, c) note(a .. tostring(b) .. tostring(c)) end)
        assert(MessageEventType.STR_INPUT_PRESSDOWN == 'STR_INPUTPRESSDOWN')
        assert(not pcall(bus.AddEventListener, bus, 'new', shaded, 'Nonsense'))
    )",
                 "test");
    bus->AddEventListener("STR_SCNENE_SHADS", Callback<void(bool)>([&](bool) { log += "client "; }));
    bus->BroadCastEventMsg<bool>("STR_SCNENE_SHADS", true);
    bus->BroadCastEventMsgForLua(MessageEventType::ClickActorEventForLua, "hero", 7, {});
    scripts->run(
        "bus:RemoveEventListener('STR_SCNENE_SHADS', shaded, 'bool') bus:BroadCastEventMsg('STR_SCNENE_SHADS', 'bool', false)",
        "test");
    EXPECT_EQ(log, "shaded true client hero7nil client ");
    bus->Cleanup();
    scripts->close();
}

}  // namespace
