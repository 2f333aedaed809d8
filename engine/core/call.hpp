// Calls whose target is known at run time only: from scripts into methods, and from methods into the patches
// that replace them.
#pragma once
#include <tuple>
#include "dict.hpp"
#include "each.hpp"

/// One call; argument 0 is the object, nil when there is none. A T& parameter takes a value and gives one back.
struct Call {
    Value* args;
    int count;
    unsigned outs = 0;     // bit i: argument i is a T&
    bool returns = false;  // there is a result besides
    Value result = {};
    int leftOut = 0;  // so many of the last arguments weren't given: there is only room for what a T& gives back
    bool isOut(int i) const { return i < 32 && outs >> i & 1; }
};

/// Anything a Call can be made to: a script's function, or a C++ callback on its way to a script.
class Callable : public Object {
public:
    const Class& classOf() const override;
    static const Class& classInfo();
    virtual void call(Call& call) = 0;
    /// Makes a call from C++. Scripts can let events call each other without end: that throws here.
    void callOut(Call& call);
};

/// How a value struct travels: as an object holding a copy.
struct AnyBoxed : Object {};
template<class T> struct Boxed final : AnyBoxed {
    T value;
    const Class& classOf() const override { return T::classInfo(); }
};
template<class T>
concept ValueStruct = std::is_same_v<T, typename T::Self> && !std::is_base_of_v<Object, T>;
template<ValueStruct T> struct Convert<T> {
    static Value to(const T& x) {
        const Ref<Boxed<T>> box = new Boxed<T>;
        box->value = x;
        return box;
    }
    static T from(const Value& v) {
        if (auto* box = dynamic_cast<Boxed<T>*>(v.object())) return box->value;
        if (auto made = objectFrom(v, T::classInfo())) return static_cast<Boxed<T>*>(made.get())->value;
        throwCast(v, typeid(T));
    }
    static Fit fit(const Value& v) {
        return dynamic_cast<Boxed<T>*>(v.object()) ? Fit::Exact : fitsMembers(v, T::classInfo());
    }
};
/// The T that a method runs on, none for a static one; the caller has checked the class.
template<class T> T* selfOf(Object* o) {
    if constexpr (std::is_base_of_v<Object, T>) return static_cast<T*>(o);
    else return o ? &static_cast<Boxed<T>*>(o)->value : nullptr;
}

template<class M> struct SignatureT;
template<class C, class R, class... A> struct SignatureT<R (C::*)(A...)> {
    using type = R(A...);
    using owner = C;
    using result = R;
};
template<class C, class R, class... A> struct SignatureT<R (C::*)(A...) const> : SignatureT<R (C::*)(A...)> {};
template<class R, class... A> struct SignatureT<R (*)(A...)> {
    using type = R(A...);
    using result = R;
};
/// R(A...) of a method or function pointer, whatever its class.
template<auto M> using Signature = typename SignatureT<decltype(M)>::type;

template<class P>
concept OutParameter = std::is_lvalue_reference_v<P> && !std::is_const_v<std::remove_reference_t<P>>;

/// From C++ to a Callable. One instance serves all methods of a signature.
template<class S> struct CallOut;
template<class R, class... A> struct CallOut<R(A...)> {
    static_assert(!std::is_reference_v<R>, "a method that can be patched returns a value, not a reference");
    [[gnu::noinline, gnu::cold]] static R run(Callable& target, const Object* self, A... a) {
        Value args[] = {Value::ofObject(const_cast<Object*>(self)), Value(a)...};
        unsigned outs = 0, bit = 1;
        ((bit <<= 1, outs |= OutParameter<A> ? bit : 0u), ...);
        Call call{args, 1 + static_cast<int>(sizeof...(A)), outs, !std::is_void_v<R>};
        target.callOut(call);
        [[maybe_unused]] int i = 0;
        (takeBack<A>(a, args[++i]), ...);
        if constexpr (!std::is_void_v<R>) return call.result.as<std::decay_t<R>>();
    }

private:
    template<class P> static void takeBack(std::remove_reference_t<P>& a, const Value& v) {
        if constexpr (OutParameter<P>) a = v.as<std::decay_t<P>>();
    }
};

/// Stands for an argument of just this type, so that a method's other forms can't take it.
template<class P> struct Exactly {
    Exactly(const Exactly&) = delete;  // nor a template
    template<class T>
    requires std::same_as<std::remove_const_t<T>, std::decay_t<P>>
    operator T&() const;
};

/// From a Call to a C++ function F(Object*, A...). Arguments that are left out are the default arguments of its
/// declaration, or else the type's default. All that doesn't depend on F is compiled once for each signature.
template<class S> struct CallIn;
template<class R, class... A> struct CallIn<R(A...)> {
    static constexpr int parameters = sizeof...(A);
    template<class F> [[gnu::cold]] static void run(Call& call) { convert(call, &invoke<F>, Places()); }

private:
    using Places = std::index_sequence_for<A...>;
    using Invoke = R (*)(Object*, int given, A&&...);

    template<std::size_t... I>
    [[gnu::noinline, gnu::cold]] static void convert(Call& call, Invoke target, std::index_sequence<I...>) {
        Object* self = call.args[0].object();
        const int given = call.count - 1 - call.leftOut;
        std::tuple<std::decay_t<A>...> values{argument<std::decay_t<A>>(call, I + 1)...};
        if constexpr (std::is_void_v<R>) {
            target(self, given, static_cast<A&&>(std::get<I>(values))...);
        } else {
            call.returns = true;
            call.result = Value(target(self, given, static_cast<A&&>(std::get<I>(values))...));
        }
        (giveBack<A>(call, I + 1, std::get<I>(values)), ...);
    }
    template<class T> static T argument(const Call& call, int i) { return i < call.count ? call.args[i].as<T>() : T(); }
    template<class P> static void giveBack(Call& call, int i, const std::decay_t<P>& x) {
        if constexpr (OutParameter<P>) {
            if (i >= call.count) return;
            call.args[i] = Value(x);
            call.outs |= 1u << i;
        }
    }

    template<class F> static R invoke(Object* self, [[maybe_unused]] int given, A&&... a) {
        if constexpr (parameters > 0) {
            using Fewer = std::make_index_sequence<parameters - 1>;
            if constexpr (takes<F>(static_cast<Fewer*>(nullptr)))
                if (given < parameters)
                    return withoutLast<F>(self, given, std::forward_as_tuple(static_cast<A&&>(a)...), Fewer());
        }
        return F()(self, static_cast<A&&>(a)...);
    }
    template<std::size_t I> using Parameter = std::tuple_element_t<I, std::tuple<A...>>;
    template<class F, std::size_t... I> static consteval bool takes(std::index_sequence<I...>*) {
        return requires {
            requires std::same_as < R, std::invoke_result_t < F, Object*, Exactly<Parameter<I>>
            &... >> ;
        };
    }
    template<class F, std::size_t... I>
    static R withoutLast(Object* self, int given, [[maybe_unused]] std::tuple<A&&...> a, std::index_sequence<I...>) {
        return CallIn<R(Parameter<I>...)>::template invoke<F>(self, given, std::get<I>(std::move(a))...);
    }
    template<class> friend struct CallIn;
};

template<class T> Fit fitOf(const Value& v) {
    if (v.isNil()) return std::is_arithmetic_v<T> || std::is_enum_v<T> ? Fit::Converted : Fit::Exact;
    if constexpr (requires { Convert<T>::fit(v); }) return Convert<T>::fit(v);
    else return v.kind() == Value::Kind::Object ? Fit::Converted : Fit::None;
}
/// How well a call's arguments suit these parameters; 0: not at all. All methods with the same ones share it.
template<class... A> int fitOfAll([[maybe_unused]] const Call& call) {
    int sum = 1;
    [[maybe_unused]] int i = 0;
    [[maybe_unused]] const auto count = [&](Fit fit) {
        sum += static_cast<int>(fit);
        return fit != Fit::None;
    };
    return ((++i >= call.count || count(fitOf<A>(call.args[i]))) && ...) ? sum : 0;
}
template<class S> struct FitOf;
template<class R, class... A> struct FitOf<R(A...)> {
    static constexpr auto function = &fitOfAll<std::decay_t<A>...>;
    static constexpr const std::type_info* types[] = {&typeid(A)..., nullptr};
};
