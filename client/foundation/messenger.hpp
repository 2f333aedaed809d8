// The event bus: everybody may broadcast under a name, and listen to it. One name carries one signature.
// A listener that fails costs a log line; who broadcasts and the other listeners never notice.
#pragma once
#include <map>
#include "client/foundation/message_event_type.hpp"

/// Named listeners; the first one decides what they take.
class EventChain : public Object {
    CLASS(EventChain, Object);

public:
    FIELD(std::string, signature);  // "Callback<bool>"
    FIELD(Ref<AnyEvent>, listeners);
    bool isEmpty() const { return !listeners || listeners->empty(); }
};

struct ListenerException : Error {
    using Error::Error;
};
struct BroadcastException : Error {
    explicit BroadcastException(const std::string& text = "") : Error(text) {}
};

class Messenger : public Object {
    CLASS(Messenger, Object);

public:
    using CallbackLua = Callback<void(Value, Value, Value)>;
    template<class... A> using Handler = std::type_identity_t<Callback<void(A...)>>;  // the event decides
    static Ref<Messenger> Instance();
    void construct();

    template<class... A> void AddEventListener(const BusEvent<A...>& event, const Handler<A...>& handler) {
        addListener(event.name, handler, typesOf<A...>());
    }
    void AddEventListener(const ScriptEvent& event, const CallbackLua& handler) {  // C++ only
        AddEventListenerForLua(event.name, handler);
    }
    /// Removes one occurrence; nothing happens when there is none.
    template<class... A> void RemoveEventListener(const BusEvent<A...>& event, const Handler<A...>& handler) {
        removeListener(event.name, handler, typesOf<A...>());
    }
    void RemoveEventListener(const ScriptEvent& event, const CallbackLua& handler) {  // C++ only
        RemoveEventListenerForLua(event.name, handler);
    }
    template<class... A> void BroadCastEventMsg(const BusEvent<A...>& event, std::type_identity_t<A>... a) {
        const Value args[3] = {Value(a)...};
        guarded("BroadCastEventMsg", [&] { broadcast(event.name, typesOf<A...>(), args[0], args[1], args[2]); });
    }
    void BroadCastEventMsg(const ScriptEvent& event, const Value& a = {}, const Value& b = {},
                           const Value& c = {}) {  // C++ only
        guarded("BroadCastEventMsgForLua", [&] { broadcastForLua(event.name, a, b, c); });
    }

    // ---- The scripts' forms ----
    void AddEventListenerForLua(const std::string& name, const CallbackLua& handler);
    void RemoveEventListenerForLua(const std::string& name, const CallbackLua& handler);
    bool CheckEventListenerForLua(const std::string& name, const CallbackLua& handler);
    void broadcastForLua(const std::string& name, const Value& a, const Value& b, const Value& c);

    BroadcastException CreateBroadcastSignatureException(const std::string& name);
    void Cleanup();
    void Log();  // does nothing: there to be patched

    using Chains = Dict<std::string, Ref<EventChain>>;
    FIELD(Chains, m_eventDictionary);

private:
    // What scripts see under the names above: AddEventListener(name, f, "bool"), BroadCastEventMsg(name, "bool", true).
    // They hear of a wrong signature; the client's own work goes on when a script came first with one.
    void addListener(const std::string& name, const Value& handler, const std::string& types);
    void removeListener(const std::string& name, const Value& handler, const std::string& types);
    bool checkListener(const std::string& name, const Value& handler, const std::string& types);
    void broadcast(const std::string& name, const std::string& types, const Value& a, const Value& b, const Value& c);

    /// "bool,emMapObjType" for those types; from then on scripts may use them, too.
    template<class... A> static const std::string& typesOf() {
        static_assert((std::is_same_v<A, std::decay_t<A>> && ...), "listeners take plain values, not references");
        static const std::string types =
            addTypes({typeName(typeid(A))...}, [] { return Ref<AnyEvent>(&Event<A...>().untyped()); });
        return types;
    }
    template<class... A> void know(const BusEvent<A...>& event) { types_[event.name] = typesOf<A...>(); }
    void know(const ScriptEvent& event) { types_[event.name] = anything; }
    static std::string addTypes(const std::vector<std::string>& names, Ref<AnyEvent> (*makeListeners)());

    void warnOfFirst(const std::string& name, const std::string& signature) const;
    void add(const std::string& name, const Value& handler, const std::string& signature);
    void remove(const std::string& name, const Value& handler, const std::string& signature);
    bool check(const std::string& name, const std::string& signature) const;
    void call(const std::string& name, const std::string& signature, const Value& a, const Value& b, const Value& c);

    static constexpr const char* anything = "Anything";
    std::map<std::string, std::string> types_;  // of the client's own events
};
