// Callables that can be compared: the same method of the same object, or the same script function, are equal.
#pragma once
#include "hot.hpp"

template<class S> class Callback;
template<class R, class... A> class Callback<R(A...)> {
public:
    using Invoke = R (*)(Object*, A...);
    Callback() = default;
    Callback(std::nullptr_t) {}
    Callback(Ref<Object> target, Invoke invoke) : target_(std::move(target)), invoke_(invoke) {}
    /// A lambda equals only its own copies.
    template<class F>
    requires std::is_invocable_r_v<R, F, A...> Callback(F f)
        : target_(new Closure<F>(std::move(f))), invoke_(&Closure<F>::invoke) {}

    explicit operator bool() const { return invoke_ != nullptr; }
    R operator()(A... a) const {
        if (!invoke_) throwNull(typeid(Callback));
        return invoke_(target_.get(), std::forward<A>(a)...);
    }
    bool operator==(const Callback&) const = default;
    const Ref<Object>& target() const { return target_; }
    void dropListeners() { *this = nullptr; }

private:
    template<class F> struct Closure final : Object {
        explicit Closure(F x) : f(std::move(x)) {}
        static R invoke(Object* o, A... a) { return static_cast<Closure*>(o)->f(std::forward<A>(a)...); }
        F f;
    };
    Ref<Object> target_;
    Invoke invoke_ = nullptr;
};

template<class T, auto M, class S> struct Bind;
template<class T, auto M, class R, class... A> struct Bind<T, M, R(A...)> {
    static R invoke(Object* o, A... a) { return (seenAs<T>(o)->*M)(std::forward<A>(a)...); }
};
/// Events carry plain values, also to methods that take them as const references.
template<class S> struct PlainT;
template<class R, class... A> struct PlainT<R(A...)> {
    using type = R(std::conditional_t<OutParameter<A>, A, std::decay_t<A>>...);
};
template<auto M> using PlainSignature = typename PlainT<Signature<M>>::type;

/// The callback for a method of an object: clicked.add(on<&Shop::buy>(this)); equal whether named through the base or
/// not.
template<auto M, class T> Callback<PlainSignature<M>> on(T* target) {
    return {Ref<T>(target).asObject(), &Bind<typename SignatureT<decltype(M)>::owner, M, PlainSignature<M>>::invoke};
}

/// A C++ callback in the hands of a script.
template<class S> struct Handed;
template<class R, class... A> struct Handed<R(A...)> final : Callable {
    explicit Handed(Callback<R(A...)> c) : callback(std::move(c)) {}
    Callback<R(A...)> callback;
    void call(Call& c) override {
        c.args[0] = Ref<Object>(this);
        constexpr auto run = [](Object* o, A&&... a) {
            return static_cast<Handed*>(o)->callback(std::forward<A>(a)...);
        };
        CallIn<R(A...)>::template run<decltype(run)>(c);
    }
};
template<class R, class... A> struct Convert<Callback<R(A...)>> {
    using C = Callback<R(A...)>;
    static Value to(const C& x) {
        if (!x) return {};
        if (x.target().template as<Callable>()) return x.target();
        return Ref<Object>(new Handed<R(A...)>(x));
    }
    static Fit fit(const Value& v) { return dynamic_cast<Callable*>(v.object()) ? Fit::Exact : Fit::None; }
    static C from(const Value& v) {
        if (auto* same = dynamic_cast<Handed<R(A...)>*>(v.object())) return same->callback;
        if (fit(v) == Fit::None) throwCast(v, typeid(C));
        return {v.object(), [](Object* o, A... a) -> R {
                    return CallOut<R(A...)>::run(static_cast<Callable&>(*o), nullptr, std::forward<A>(a)...);
                }};
    }
};
