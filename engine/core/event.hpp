// Events: listeners called in the order of adding. Like a List, a copied Event is the same event.
#pragma once
#include "callback.hpp"

/// Any event without its argument types: what scripts add their functions to. Calling it calls the listeners.
class AnyEvent : public Callable {
public:
    const Class& classOf() const override;
    static const Class& classInfo();  // scripts see Add, AddOnce, Remove and Clear
    virtual void add(const Value& listener) = 0;
    void addOnce(const Value& listener) {
        remove(listener);
        add(listener);
    }
    virtual void remove(const Value& listener) = 0;
    virtual void clear() = 0;
    virtual bool empty() const = 0;
    /// Calls the listeners; one that fails costs a log line, and the next one runs.
    virtual void callGuarded(std::string_view what, Call& call) = 0;
};

template<class... A> class Event {
public:
    using Listener = Callback<void(A...)>;
    Event() = default;
    void add(Listener listener) const { body_.get()->edit().push_back(std::move(listener)); }
    /// Hears of everything before those that are there already.
    void addFirst(Listener listener) const {
        auto& all = body_.get()->edit();
        all.insert(all.begin(), std::move(listener));
    }
    /// One that was there already moves to the end.
    void addOnce(const Listener& listener) const {
        remove(listener);
        add(listener);
    }
    /// Removes its last occurrence.
    void remove(const Listener& listener) const {
        auto& all = body_.get()->edit();
        for (auto i = all.size(); i-- > 0;) {
            if (all[i] != listener) continue;
            all.erase(all.begin() + static_cast<std::ptrdiff_t>(i));
            return;
        }
    }
    void clear() const { body_.get()->clear(); }
    bool empty() const { return body_.get()->empty(); }
    /// Listeners added or removed meanwhile count from the next call on; those of destroyed objects are skipped.
    void operator()(A... a) const {
        const Ref<Listeners> now = body_.get()->now;
        if (!now) return;
        for (const Listener& l : now.get()->all)
            if (l.target()) l(a...);
    }
    /// The same, for whoever calls from outside: a listener that fails costs a log line, and the next one runs.
    void callGuarded(std::string_view what, A... a) const {
        const Ref<Listeners> now = body_.get()->now;
        if (!now) return;
        for (const Listener& l : now.get()->all)
            if (l.target()) guarded(what, [&] { l(a...); });
    }
    AnyEvent& untyped() const { return *body_; }
    void dropListeners() const { clear(); }

private:
    friend struct Convert<Event>;
    struct Listeners final : Object {
        std::vector<Listener> all;
    };
    struct Body final : AnyEvent {
        Ref<Listeners> now;  // none as long as nobody listens
        /// For changes: calls under way keep the list they began with. Listeners of destroyed objects end here.
        std::vector<Listener>& edit() {
            if (now.sole()) {
                std::erase_if(now.get()->all, [](const Listener& l) { return !l.target(); });
                return now.get()->all;
            }
            const Ref<Listeners> next = new Listeners;
            if (now)
                for (const Listener& l : now.get()->all)
                    if (l.target()) next.get()->all.push_back(l);
            now = next;
            return next.get()->all;
        }
        void add(const Value& l) override {
            if (l.isNil()) throwNull(typeid(Listener));
            edit().push_back(l.as<Listener>());
        }
        void remove(const Value& l) override { Event(this).remove(l.as<Listener>()); }
        void clear() override { now = nullptr; }
        bool empty() const override { return !now || now.get()->all.empty(); }
        void call(Call& c) override {
            c.args[0] = Ref<Object>(this);
            constexpr auto run = [](Object* o, A&&... a) { Event(static_cast<Body*>(o))(std::forward<A>(a)...); };
            CallIn<void(A...)>::template run<decltype(run)>(c);
        }
        struct Telling final : Object {  // carries both to the guarded function, which gets nothing but an object
            Event event;
            std::string_view what;
        };
        void callGuarded(std::string_view what, Call& c) override {
            const Ref<Telling> telling = new Telling;
            telling->event = Event(this);
            telling->what = what;
            c.args[0] = Ref<Object>(telling);
            constexpr auto run = [](Object* o, A&&... a) {
                const auto& said = static_cast<Telling&>(*o);
                said.event.callGuarded(said.what, std::forward<A>(a)...);
            };
            CallIn<void(A...)>::template run<decltype(run)>(c);
        }
    };
    explicit Event(Body* body) : body_(body) {}

    Ref<Body> body_ = new Body;
};
template<class... A> struct Convert<Event<A...>> {
    static Value to(const Event<A...>& x) { return x.body_; }
    static Event<A...> from(const Value& v) {
        if (auto* same = dynamic_cast<typename Event<A...>::Body*>(v.object())) return Event<A...>(same);
        throwCast(v, typeid(Event<A...>));
    }
};
