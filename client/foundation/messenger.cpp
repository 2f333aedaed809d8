/*
 * Carries events by name from whoever broadcasts to whoever listens, where the listeners of one
 * event share a signature. The typed forms and those for scripts each work out that signature and
 * then go through add(), remove(), check() or call(). signatures() maps it to a function that
 * makes a fitting list, so it has to be known before a listener can be added with it; construct()
 * sees to that for BUS_EVENTS. The first listener settles an event's signature, and another
 * becomes possible once the last has been removed.
 */
#include "messenger.hpp"
#include "client/foundation/sending.hpp"
#include "client/protocol/messages/game_values.hpp"
#include "client/protocol/messages/records/quest.hpp"
#include "client/quests/auto_goto/auto_goto_manager.hpp"
#include "client/world/actors/actor_data.hpp"
#include "engine/core/text.hpp"

/// Scripts see the exception that is returned, not thrown, as its text.
template<> struct Convert<BroadcastException> {
    static Value to(const BroadcastException& x) { return x.what(); }
    static BroadcastException from(const Value& v) { return BroadcastException(v.text()); }
};

template<class... A> struct Convert<BusEvent<A...>> {
    // The name is what m_eventDictionary is keyed by, so scripts can pass the constant wherever a
    // name is asked for.
    static Value to(const BusEvent<A...>& event) { return event.name; }
};

DESCRIBE(MessageEventType) {
// Keeps a row's name and drops its types, which the description of a constant doesn't need.
#define EVENT_CONSTANT_(name, ...) CONSTANT_(name)
    BUS_EVENTS(EVENT_CONSTANT_)
    CONSTANTS(STR_INPUT_PRESSDOWN, ClickActorEventForLua, SCRIPT_EVENT_NAMES);
}
DESCRIBE(EventChain) {}
DESCRIBE(Messenger) {
    READONLY(Instance, Instance);
    METHOD_AS(AddEventListener, addListener);
    METHOD_AS(RemoveEventListener, removeListener);
    METHOD_AS(CheckEventListener, checkListener);
    METHOD_AS(BroadCastEventMsg, broadcast);
    METHOD_AS(BroadCastEventMsgForLua, broadcastForLua);
}

namespace {

using MakeListeners = Ref<AnyEvent> (*)();
// The untyped handle lets a single map hold makers for lists with different arguments.
template<class... A> Ref<AnyEvent> makeListeners() { return &Event<A...>().untyped(); }

const std::string luaSignature = "CallbackLua";
/// How to keep the listeners of each signature.
std::map<std::string, MakeListeners>& signatures() {
    // The scripts' signature is known from the start and takes three values; the others arrive
    // through addTypes(). The map is made on first use and never destroyed, so the order of static
    // objects doesn't matter.
    static auto& known = *new std::map<std::string, MakeListeners>{{luaSignature, makeListeners<Value, Value, Value>}};
    return known;
}
// No types give "Callback", and "A,B" gives "Callback<A,B>". Listener and broadcaster are compared
// by this text, so spelling, order and blanks all count.
std::string signatureOf(const std::string& types) { return types.empty() ? "Callback" : "Callback<" + types + ">"; }

}  // namespace

Ref<Messenger> Messenger::Instance() {
    HOT_STATIC(Instance);
    static auto& instance = *new Ref<Messenger>(make<Messenger>());
    return instance;
}

/// Makes the types of all the client's events known: scripts may be the first to listen to one.
void Messenger::construct() {
    HOT(construct);
#define KNOW_TYPES_(name, ...) know(MessageEventType::name);
    BUS_EVENTS(KNOW_TYPES_)
}

// Joins the names with commas and no blanks, the form in which types have to be given elsewhere: A
// and B become "A,B", registered as Callback<A,B>. Doing so again just replaces the maker.
std::string Messenger::addTypes(const std::vector<std::string>& names, Ref<AnyEvent> (*make)()) {
    std::string types;
    for (const std::string& name : names) types += (types.empty() ? "" : ",") + name;
    signatures()[signatureOf(types)] = make;
    return types;
}

// ---- The typed forms ----

void Messenger::addListener(const std::string& name, const Value& handler, const std::string& types) {
    HOT(addListener, name, handler, types);
    add(name, handler, signatureOf(types));
}
void Messenger::removeListener(const std::string& name, const Value& handler, const std::string& types) {
    HOT(removeListener, name, handler, types);
    remove(name, handler, signatureOf(types));
}
bool Messenger::checkListener(const std::string& name, const Value& handler, const std::string& types) {
    HOT(checkListener, name, handler, types);
    return check(name, signatureOf(types));
}
void Messenger::broadcast(const std::string& name, const std::string& types, const Value& a, const Value& b,
                          const Value& c) {
    HOT(broadcast, name, types, a, b, c);
    call(name, signatureOf(types), a, b, c);
}

// ---- The untyped form, which the scripts prefer ----

void Messenger::AddEventListenerForLua(const std::string& name, const CallbackLua& handler) {
    HOT(AddEventListenerForLua, name, handler);
    add(name, handler, luaSignature);
}
void Messenger::RemoveEventListenerForLua(const std::string& name, const CallbackLua& handler) {
    HOT(RemoveEventListenerForLua, name, handler);
    remove(name, handler, luaSignature);
}
bool Messenger::CheckEventListenerForLua(const std::string& name, const CallbackLua& handler) {
    HOT(CheckEventListenerForLua, name, handler);
    return check(name, luaSignature);
}
void Messenger::broadcastForLua(const std::string& name, const Value& a, const Value& b, const Value& c) {
    HOT(broadcastForLua, name, a, b, c);
    call(name, luaSignature, a, b, c);
}

// ---- What all of them do ----

/// Whoever listens in another form keeps away the client's own listeners that come later.
void Messenger::warnOfFirst(const std::string& name, const std::string& signature) const {
    const auto known = types_.find(name);
    // Without known types for the event there is no expected form to compare with, so nothing is
    // logged.
    if (known == types_.end()) return;
    const bool isAnything = known->second == anything;
    if (signature == (isAnything ? luaSignature : signatureOf(known->second))) return;
    logOnce("a script's listener to " + name + " keeps others away: it has to be added by " +
            (isAnything ? "AddEventListenerForLua(name, f)" : "AddEventListener(name, f, '" + known->second + "')"));
}

void Messenger::add(const std::string& name, const Value& handler, const std::string& signature) {
    const auto make = signatures().find(signature);
    // Checked before the dictionary is touched, so a refused signature leaves no entry behind.
    if (make == signatures().end()) throw ListenerException("no event has listeners of type " + signature);
    if (!m_eventDictionary.has(name)) m_eventDictionary.set(name, ::make<EventChain>());
    const Ref<EventChain> chain = m_eventDictionary[name];
    // Only a chain with listeners insists on its signature. While one added with "A" is there,
    // adding another with "B" or in the scripts' form throws.
    if (!chain->isEmpty() && chain->signature != signature)
        throw ListenerException(
            formatText("Attempting to add listener with inconsistent signature for event type {0}. Current "
                       "listeners have type {1} and listener being added has type {2}",
                       {name, chain->signature, signature}));
    if (handler.isNil()) return;
    // The first listener decides which kind of list is made, and the signature is stored with it
    // for later comparisons.
    if (chain->isEmpty()) {
        warnOfFirst(name, signature);
        chain->listeners = make->second();
        chain->signature = signature;
    }
    chain->listeners->add(handler);
}

void Messenger::remove(const std::string& name, const Value& handler, const std::string& signature) {
    // Removing with another signature, or where nobody listens, does nothing and isn't an error.
    if (!check(name, signature)) return;
    const Ref<EventChain> chain = m_eventDictionary[name];
    if (!handler.isNil()) chain->listeners->remove(handler);
    // Without the entry call() returns quietly; an entry with no listeners would fail its check()
    // and throw. The name is also free for another signature again.
    if (chain->isEmpty()) m_eventDictionary.remove(name);
}

bool Messenger::check(const std::string& name, const std::string& signature) const {
    const Ref<EventChain> chain = m_eventDictionary.get(name);
    return chain && !chain->isEmpty() && chain->signature == signature;
}

void Messenger::call(const std::string& name, const std::string& signature, const Value& a, const Value& b,
                     const Value& c) {
    // Broadcasting an event that has no entry is normal; a signature other than that of its
    // listeners throws.
    if (!m_eventDictionary.has(name)) return;
    if (!check(name, signature)) throw CreateBroadcastSignatureException(name);
    // This Ref keeps the list alive during the sending, even if a listener removes the last one or
    // calls Cleanup() and the entry goes.
    const Ref<AnyEvent> listeners = m_eventDictionary[name]->listeners;
    // Slot 0 stays empty and the values follow in 1 to 3, hence the count of 4, also for events
    // with fewer types.
    Value args[] = {Value(), a, b, c};
    Call toAll{args, 4};
    sendTo(*listeners, "a listener to " + name, toAll);
}

BroadcastException Messenger::CreateBroadcastSignatureException(const std::string& name) {
    HOT(CreateBroadcastSignatureException, name);
    return BroadcastException(formatText(
        "Broadcasting message \"{0}\" but listeners have a different signature than the broadcaster.", {name}));
}

void Messenger::Cleanup() {
    HOT(Cleanup);
    // Settled signatures go with the entries, so the next listener may choose anew; what
    // signatures() knows stays.
    m_eventDictionary.clear();
}
void Messenger::Log() { HOT(Log); }
