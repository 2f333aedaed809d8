/*
 * Checks dispatchers that pass an event type with arguments to registered listeners, and a source
 * that keeps its listeners under codes and runs those of timer codes when polled. An Ear writes
 * what it hears as text, so one string shows order, number and content of the calls. The plain
 * dispatcher and the scene component go through the same steps in tellTwoEars, and their expected
 * strings show where they differ.
 */
#include "client/foundation/event_dispatcher.hpp"
#include "client/foundation/interval_events.hpp"
#include "tests/support/scene_test.hpp"

namespace {

using EventDispatcherTest = SceneTest;
using Kind = VyEventDispatchType;

/// Notes what it heard; answers a move with a death.
struct Ear : Object {
    CLASS(Ear, Object);
    void hear(const Ref<Object>& sender, const Ref<VyEventArgs>& args) {
        last = args;
        // Writes the number of the type and the count of arguments, with absent data counting as
        // none: a move with two arguments gives 10:2, a death without any 11:0.
        log += std::to_string(static_cast<int>(args->eventType)) + ":" +
               std::to_string(args->data.value_or(List<Value>()).size()) + " ";
        // Only the component passes the cast, so a plain dispatcher gets no answer. Answering
        // nothing but the move keeps the nested dispatch from going on forever.
        if (args->eventType == Kind::ActorMove)
            if (auto actor = sender.as<VyEventDispatcherFrameBehaviour>()) actor->DispatchEvent(Kind::ActorDeath, {});
    }
    std::string log;
    Ref<VyEventArgs> last;
};
DESCRIBE_UNNAMED(Ear) {}

// Registers a once and b twice, and takes a away before the second event, so 7:1 may appear in b's
// log only, and only once.
template<class D> void tellTwoEars(const Ref<D>& source, const std::string& first, const std::string& second) {
    const auto a = make<Ear>(), b = make<Ear>();
    source->RegistEvent(on<&Ear::hear>(a.get()));
    source->RegistEvent(on<&Ear::hear>(b.get()));
    source->RegistEvent(on<&Ear::hear>(b.get()));  // once all the same
    source->DispatchEvent(Kind::ActorMove, List<Value>{1, "x"});
    source->UnRegistEvent(on<&Ear::hear>(a.get()));
    source->DispatchEvent(Kind::EVENT_PLAY_SKILL, List<Value>{1});
    EXPECT_EQ(a->log, first);
    EXPECT_EQ(b->log, second);
    // Arguments held past the call read Max with the component but keep their type with the plain
    // dispatcher, so a listener of the component has to take what it needs during the call.
    const bool isShared = std::is_base_of_v<Component, D>;
    EXPECT_EQ(b->last->eventType, isShared ? Kind::Max : Kind::EVENT_PLAY_SKILL);
}

TEST_F(EventDispatcherTest, ListenersHearEverythingOnceAndMayDispatchThemselves) {
    tellTwoEars(make<VyEventDispatcher>(), "10:2 ", "10:2 7:1 ");
    // Both hear of the death inside the move; the second one still hears of the move as it was, and answers it, too.
    tellTwoEars(make<SceneObject>("actor")->add<VyEventDispatcherFrameBehaviour>(), "10:2 11:0 11:0 ",
                "11:0 10:2 11:0 7:1 ");
}

TEST_F(EventDispatcherTest, IntervalEventsRunWhenPolledUntilUsedUp) {
    using namespace RuduzuDedoVazire::Event;
    const auto source = make<SceneObject>("source")->add<EventDispatcher>();
    std::string log;
    const auto note = [&](const std::string& name) {
        return EventBase::EventFunction(
            [&log, name](const Ref<EventBase>& e) { log += name + e->m_objData.as<std::string>(); });
    };
    const auto click = note("click"), never = note("never");
    source->AddEventListener(UIEvent::_NOMALUIEVENT_, click, source);
    source->AddEventListener(UIEvent::_NOMALUIEVENT_, click, source);              // the same again
    source->AddEventListener(UIEvent::_NOMALUIEVENT_, never, source, 10, 1);       // not a timer's code
    source->AddEventListener(TimerEvent::_INTERVALTIMER_, never, source);          // a timer's
    source->AddEventListener(TimerEvent::_INTERVALTIMER_, never, source, 100, 0);  // no runs allowed
    source->AddEventListener(TimerEvent::_INTERVALTIMER_, note("plain "), source, 100, 1);
    source->AddEventListener(TimerEvent::_FORCEINTERVALTIMER_, note("force "), source, 0, 2);
    const auto event = make<EventBase>();
    event->m_uEventType = UIEvent::_NOMALUIEVENT_;
    // The listener puts its name in front of this text, so "clicked" shows that it was given this
    // event's data.
    event->m_objData = "ed ";
    source->DispatchEventListener(event);
    // The polls come at 0, 62.5, 125 and 187.5 ms, so the plain timer's 100 ms are over at the
    // third. The two force runs have no interval to wait for and come before it.
    for (int i = 0; i < 4; ++i) {
        source->RunTimerEventListener();
        frames(1, 0.0625);
    }
    EXPECT_EQ(log, "clicked force force plain ");
    source->RemoveEventListener(UIEvent::_NOMALUIEVENT_, click);
    frames(1, 0.0625);
    source->RunTimerEventListener();
    // Listeners were added under three codes and two entries remain. A timer that has had its runs
    // leaves an empty list behind.
    EXPECT_EQ(source->m_EventDic.size(), 2);
    EXPECT_TRUE(source->m_EventDic[TimerEvent::_INTERVALTIMER_].empty());
}

}  // namespace
