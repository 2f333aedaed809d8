// Patches: scripts can replace the body of any method whose first line is HOT(name, parameters...).
#pragma once
#include "call.hpp"

struct Method;

/// One per method, empty until a script patches it.
struct HotSlot {
    Callable* patch = nullptr;
    bool hasLine = false;  // the method can be patched
    bool enter();          // false: this one call wants the method's own body
};
template<auto Method> inline constinit HotSlot hot{};
/// Whoever names this variable marks the method as one with a HOT line, before main() begins.
template<auto Method> inline const bool hotLine = hot<Method>.hasLine = true;
template<auto Method> [[gnu::always_inline]] inline HotSlot& slotOfLine() {
    static_cast<void>(&hotLine<Method>);
    return hot<Method>;
}

/// What the HOT lines of a class say about their methods.
struct HotLine {
    void (*describe)(Class& c);
    const HotLine* next;
};
template<class C> inline constinit const HotLine* hotLines = nullptr;
template<auto Method, class F> void describeMethod(Class& c, const char* name, F call);  // in describe.hpp
/// F calls the method, N gives its name.
template<class C, auto Method, class F, class N> struct HotLineOf {
    static void describe(Class& c) { describeMethod<Method>(c, N()(), F()); }
    static inline constinit HotLine line{&describe, nullptr};
    static inline const bool isSaid = [] {
        line.next = std::exchange(hotLines<C>, &line);
        return hot<Method>.hasLine = true;
    }();
};
template<class C, auto Method, class F, class N>
[[gnu::always_inline]] inline HotSlot& slotOfLine(F, N) {  // no match: a name with overloads wants HOT_OVERLOAD
    static_cast<void>(&HotLineOf<C, Method, F, N>::isSaid);
    return hot<Method>;
}

/// Replaces a method's body from now on; without `patch` that ends. dropPatches() ends all patches of an owner.
void setPatch(HotSlot& slot, const Ref<Callable>& patch, const Object* owner = nullptr);
/// The same by name, for all overloads together. A method that the class inherits is replaced only for objects of this
/// class. Returns the method; throws for one that can't be patched.
const Method& setPatch(const Class& c, const std::string& method, const Ref<Callable>& patch, const Object* owner);
void dropPatches(const Object* owner);
void dropAllPatches();
/// While it lives, the next entry of exactly this method passes by its patch: the way to the original.
class PassPatch {
public:
    explicit PassPatch(HotSlot* slot);
    ~PassPatch();
    PassPatch(const PassPatch&) = delete;
    PassPatch& operator=(const PassPatch&) = delete;

private:
    HotSlot* before_;
};
/// To be called on the main thread, where patches run; on all other threads methods run their own bodies.
void thisIsTheMainThread();

/// The object that a patch gets: for a value struct a copy of it.
struct Caller {
    const Object* object;
    const Object* get() const { return object; }
};
inline Caller caller(const Object* self) { return {self}; }
template<ValueStruct T> Ref<Object> caller(const T* self) { return Convert<T>::to(*self).object(); }

/// One of several methods of a name, by the types of its parameters: OVERLOAD_OF(add, int). Templates of that name
/// don't disturb.
#define OVERLOAD_OF(name, ...)                                                                    \
    ([]<class R, class... P>(OverloadTypes<R, P...>) consteval {                                  \
        if constexpr (requires { static_cast<R (Self::*)(P...)>(&Self::name); })                  \
            return static_cast<R (Self::*)(P...)>(&Self::name);                                   \
        else if constexpr (requires { static_cast<R (Self::*)(P...) const>(&Self::name); })       \
            return static_cast<R (Self::*)(P...) const>(&Self::name);                             \
        else return static_cast<R (*)(P...)>(&Self::name);                                        \
    }([]<class... P>(std::type_identity<void(P...)>) {                                            \
        return OverloadTypes<decltype(std::declval<Self&>().name(std::declval<P>()...)), P...>(); \
    }(std::type_identity<void(__VA_ARGS__)>())))
template<class R, class... P> struct OverloadTypes {};

/// First line of every method: HOT(name, parameters...); of a static one: HOT_STATIC(name, parameters...).
#define HOT(name, ...) HOT_AT_(this, &Self::name, HOT_SLOT_(name) __VA_OPT__(, ) __VA_ARGS__)
#define HOT_STATIC(name, ...) HOT_AT_(nullptr, &Self::name, HOT_SLOT_(name) __VA_OPT__(, ) __VA_ARGS__)
#define HOT_SLOT_(name) (slotOfLine<Self, &Self::name>(CALL_(name), [] { return #name; }))
/// The same for a name that has overloads.
#define HOT_OVERLOAD_STATIC(name, ...) \
    HOT_(nullptr, HOT_PICK(name __VA_OPT__(, ) __VA_ARGS__) __VA_OPT__(, ) __VA_ARGS__)
#define HOT_OVERLOAD(name, ...) HOT_(this, HOT_PICK(name __VA_OPT__(, ) __VA_ARGS__) __VA_OPT__(, ) __VA_ARGS__)

#define HOT_(self, method, ...) HOT_AT_(self, method, slotOfLine<method>() __VA_OPT__(, ) __VA_ARGS__)
#define HOT_AT_(self, method, slot, ...)                                  \
    if (HotSlot& slot_ = slot; slot_.patch && slot_.enter()) [[unlikely]] \
    return CallOut<Signature<method>>::run(*slot_.patch, caller(self).get() __VA_OPT__(, ) __VA_ARGS__)

#define HOT_PICK(name, ...) OVERLOAD_OF(name, HOT_TYPES(__VA_ARGS__))
#define HOT_TYPES(...) __VA_OPT__(HOT_TYPES_(__VA_ARGS__))
#define HOT_TYPES_(x, ...) std::remove_const_t<decltype(x)> EACH(HOT_TYPE, __VA_ARGS__)
#define HOT_TYPE(x) , std::remove_const_t<decltype(x)>
