/*
 * Checks the message bus through which client and scripts call each other by event name. The first
 * listener fixes the signature of a name, and whatever doesn't match is refused. Listeners write
 * to log, and sinks collect the logged complaints in errors. The bus outlives the single test, so
 * the fixture cleans it afterwards.
 */
#include "client/foundation/messenger.hpp"
#include <gmock/gmock.h>
#include "engine/script/environment.hpp"

namespace {

using testing::ElementsAre;

ENUM(Mood, int, Calm, Angry)

constexpr auto shades = MessageEventType::STR_SCNENE_SHADS;

class MessengerTest : public testing::Test {
protected:
    void TearDown() override { bus->Cleanup(); }
    // Gives the message of the Error that f throws, or a fixed text if none comes, so that a
    // missing error shows up as a plain difference of strings. Other exceptions pass through.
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
    std::vector<std::string> errors;
};

TEST_F(MessengerTest, CallsListenersInOrderAndForgetsANameWithItsLastOne) {
    const Callback<void(bool)> a = [&](bool x) { log += x ? "a1 " : "a0 "; }, b = [&](bool) { log += "b "; };
    bus->BroadCastEventMsg(shades, true);  // nobody listens
    bus->AddEventListener(shades, a);
    bus->AddEventListener(shades, b);
    bus->AddEventListener(shades, a);
    bus->BroadCastEventMsg(shades, true);
    EXPECT_EQ(log, "a1 b a1 ");
    // The list is a, b, a, and the removal takes the last a. Taking the first would leave b ahead
    // of a and turn the expected "a0 b " around.
    bus->RemoveEventListener(shades, a);
    log.clear();
    bus->BroadCastEventMsg(shades, false);
    EXPECT_EQ(log, "a0 b ");
    bus->RemoveEventListener(shades, a);
    bus->RemoveEventListener(shades, b);
    EXPECT_FALSE(bus->m_eventDictionary.has("STR_SCNENE_SHADS"));
}

TEST_F(MessengerTest, OneNameCarriesOneSignature) {
    static constexpr const char* name = "STR_QUESTSTATE_UPDATE";
    // Two events with the same text but different types. The first listener ties the name to Mood,
    // and int is then refused although it is Mood's underlying type.
    const BusEvent<Mood> moods{name};
    const BusEvent<int> numbers{name};
    bus->AddEventListener(moods, [&](Mood m) { log += std::to_string(int(m)); });
    EXPECT_EQ(
        errorOf([&] { bus->AddEventListener(numbers, [](int) {}); }),
        "Attempting to add listener with inconsistent signature for event type STR_QUESTSTATE_UPDATE. Current "
        "listeners have type Callback<(anonymous namespace).Mood> and listener being added has type Callback<int>");
    const std::string refused =
        "Broadcasting message \"STR_QUESTSTATE_UPDATE\" but listeners have a different signature than the broadcaster.";
    // Adding with the wrong signature throws, but broadcasting with it only logs here. The prefix
    // tells the client's form from the one for scripts.
    const LogSinkHandle sink([&](LogLevel, const std::string& text) { errors.push_back(text); });
    bus->BroadCastEventMsg(numbers, 1);
    bus->BroadCastEventMsg(ScriptEvent{name}, 1);
    EXPECT_THAT(errors, ElementsAre("BroadCastEventMsg: " + refused, "BroadCastEventMsgForLua: " + refused));
    // The refusals have left the first listener in place; Angry is the second value and so is
    // written as 1.
    bus->BroadCastEventMsg(moods, Mood::Angry);
    EXPECT_EQ(log, "1");
}

TEST_F(MessengerTest, ListenersMayComeGoAndFailDuringABroadcast) {
    const Callback<void()> newcomer = [&] { log += "new "; };
    const Callback<void()> neighbour = [&] { log += "neighbour "; };
    // Declared before it gets its value, because the lambda captures it by reference to remove
    // itself.
    Callback<void()> restless;
    restless = [&] {
        log += "restless ";
        bus->AddEventListener(MessageEventType::STR_SCENE_CHANGE, newcomer);
        bus->RemoveEventListener(MessageEventType::STR_SCENE_CHANGE, neighbour);
        bus->RemoveEventListener(MessageEventType::STR_SCENE_CHANGE, restless);
    };
    bus->AddEventListener(MessageEventType::STR_SCENE_CHANGE, restless);
    bus->AddEventListener(MessageEventType::STR_SCENE_CHANGE, neighbour);
    bus->BroadCastEventMsg(MessageEventType::STR_SCENE_CHANGE);
    EXPECT_EQ(log, "restless neighbour ");  // all that counts from the next one on
    // Only newcomer is left at this point, so the list becomes newcomer, the one that throws,
    // neighbour. Both of the others must be heard, and the failure is logged with the name of the
    // event.
    bus->AddEventListener(MessageEventType::STR_SCENE_CHANGE, Callback<void()>([] { throw Error("refused"); }));
    bus->AddEventListener(MessageEventType::STR_SCENE_CHANGE, neighbour);
    log.clear();
    const LogSinkHandle sink([&](LogLevel, const std::string& text) { errors.push_back(text); });
    bus->BroadCastEventMsg(MessageEventType::STR_SCENE_CHANGE);
    EXPECT_EQ(log, "new neighbour ");
    EXPECT_THAT(errors, ElementsAre("a listener to STR_SCENE_CHANGE: refused"));
}

TEST_F(MessengerTest, SendingWithoutEndEndsEarlyAndHarmsNothingLater) {
    int calls = 0;
    const Callback<void()> again = [&] {
        // The limit only ends the test should the bus not stop the nesting; the expected count is
        // far below it.
        if (++calls < 100'000) bus->BroadCastEventMsg(MessageEventType::STR_SCENE_CHANGE);
    };
    // With two listeners the calls double at each level. Cutting off the depth alone, at 20 for
    // instance, would still allow 2 + 4 + ... + 2^20, about two million calls, so staying below
    // 1000 needs the whole broadcast to be given up.
    for (int i = 0; i < 2; ++i) bus->AddEventListener(MessageEventType::STR_SCENE_CHANGE, again);
    const LogSinkHandle sink([&](LogLevel, const std::string& text) { errors.push_back(text); });
    for (std::size_t round = 1; round <= 2; ++round) {
        calls = 0;
        bus->BroadCastEventMsg(MessageEventType::STR_SCENE_CHANGE);
        EXPECT_GT(calls, 100);
        EXPECT_LT(calls, 1000);
        // The errors aren't cleared between the rounds, so one complaint per round makes the size
        // equal to round. The second round shows that giving up the first one has left nothing
        // behind.
        EXPECT_EQ(errors.size(), round);
    }
}

TEST_F(MessengerTest, TheSameFromScripts) {
    const auto scripts = make<ScriptEnvironment>();
    // Plays the broadcast with changes and failures again in Lua, where the signature is a text
    // such as 'emTaskState'. The same function under another signature counts as not attached. A
    // mismatched broadcast raises an error in the script instead of only logging, and so does one
    // to a name whose only listener is nil.
    scripts->run(R"(
        local bus, name, log = Messenger.Instance, 'STR_QUESTSTATE_UPDATE', ''
        local function newcomer(state) log = log .. 'new' .. state .. ' ' end
        local function neighbour(state) log = log .. 'neighbour' .. state .. ' ' end
        local function restless(state)
            log = log .. 'restless' .. state .. ' '
            bus:AddEventListener(name, newcomer, 'emTaskState')
            bus:RemoveEventListener(name, neighbour, 'emTaskState')
            bus:RemoveEventListener(name, restless, 'emTaskState')
        end
        bus:AddEventListener(name, restless, 'emTaskState')
        bus:AddEventListener(name, neighbour, 'emTaskState')
        bus:BroadCastEventMsg(name, 'emTaskState', 2)
        assert(log == 'restless2 neighbour2 ', log)
        bus:AddEventListener(name, function() error('refused') end, 'emTaskState')
        bus:AddEventListener(name, neighbour, 'emTaskState')
        log = ''
        bus:BroadCastEventMsg(name, 'emTaskState', 0)
        assert(log == 'new0 neighbour0 ', log)  -- whoever fails costs the others nothing
        assert(bus:CheckEventListener(name, newcomer, 'emTaskState') and not bus:CheckEventListener(name, newcomer, ''))
        bus:AddEventListener('empty', nil, '')
        for _, broadcast in ipairs({{name, 'bool', true}, {'empty', ''}}) do
            local ok, why = pcall(bus.BroadCastEventMsg, bus, table.unpack(broadcast))
            assert(not ok and tostring(why):find('Broadcasting message "' .. broadcast[1] .. '" but listeners have'), why)
        end
        bus:AddEventListener('STR_STRUCK_UPDATE', function() end, 'bool,emMapObjType,VyActorDataBase')  -- as the client's own
    )",
                 "test");
    // Has to come before close(), since the bus still holds functions of this script; the
    // fixture's own cleanup would run too late for that.
    bus->Cleanup();
    scripts->close();
}

TEST_F(MessengerTest, AScriptThatComesFirstInAnotherFormIsTold) {
    const LogSinkHandle sink([&](LogLevel, const std::string& text) { errors.push_back(text); });
    const auto scripts = make<ScriptEnvironment>();
    // Each listener here is the first for its name and so fixes its form. Three of them use a form
    // that differs from the client's: they are added all the same, but an error names the call
    // that would fit. The next two fit, and the last name is the scripts' own, so these stay
    // silent.
    scripts->run(R"(
        local bus, events, f = Messenger.Instance, MessageEventType, function() end
        bus:AddEventListenerForLua(events.STR_AUTONAVGATIONSTATE, f)
        bus:AddEventListener(events.STR_SKILL_CAST, f, 'bool')
        bus:AddEventListenerForLua(events.STR_INPUT_PRESSUP, f)
        bus:AddEventListener(events.STR_SCENE_CHANGE, f, '')
        bus:AddEventListenerForLua(events.STR_FightChange, f)
        bus:AddEventListener('of their own', f, 'bool')
    )",
                 "test");
    const std::string about = "a script's listener to ", why = " keeps others away: it has to be added by ";
    EXPECT_THAT(errors,
                ElementsAre(about + "STR_AUTONAVGATIONSTATE" + why + "AddEventListener(name, f, 'bool,VyAutoParam')",
                            about + "STR_SKILL_CAST" + why + "AddEventListenerForLua(name, f)",
                            about + "STR_INPUT_PRESSUP" + why + "AddEventListener(name, f, '')"));
    bus->Cleanup();
    scripts->close();
}

TEST_F(MessengerTest, ScriptsAndClientTalkToEachOther) {
    const auto scripts = make<ScriptEnvironment>();
    // Lets scripts write to the same log as the client's listener, so one string shows the order
    // across both sides.
    scripts->setGlobal("note", Callback<void(std::string)>([&](const std::string& text) { log += text + " "; }));
    // bus and shaded are globals because the second script below needs them again, to remove the
    // very same function. The constants are plain texts that can differ from their field names,
    // and a signature with an unknown type is refused.
    scripts->run(R"(
        bus = Messenger.Instance
        function shaded(on) note('shaded ' .. tostring(on)) end
        bus:AddEventListener(MessageEventType.STR_SCNENE_SHADS, shaded, 'bool')
        bus:AddEventListenerForLua('ClickPlayerEventForLua', function(a, b, c) note(a .. tostring(b) .. tostring(c)) end)
        assert(MessageEventType.STR_INPUT_PRESSDOWN == 'STR_INPUTPRESSDOWN')
        assert(not pcall(bus.AddEventListener, bus, 'new', shaded, 'Nonsense'))
    )",
                 "test");
    bus->AddEventListener(shades, [&](bool) { log += "client "; });
    bus->BroadCastEventMsg(shades, true);
    // Two arguments reach a function that takes three, so the last is nil and the entry reads
    // hero7nil.
    bus->BroadCastEventMsg(MessageEventType::ClickActorEventForLua, "hero", 7);
    // The plain text names the same event as the constant did when shaded was added. With shaded
    // gone, only the client's listener hears the script's broadcast.
    scripts->run(
        "bus:RemoveEventListener('STR_SCNENE_SHADS', shaded, 'bool') bus:BroadCastEventMsg('STR_SCNENE_SHADS', 'bool', false)",
        "test");
    EXPECT_EQ(log, "shaded true client hero7nil client ");
    bus->Cleanup();
    scripts->close();
}

}  // namespace
