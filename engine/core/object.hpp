// Objects, references and creation. Main thread only: the counts are plain numbers.
#pragma once
#include <concepts>
#include <cstdint>
#include <functional>
#include <type_traits>
#include <utility>
#include "errors.hpp"

class Class;
class Object;
template<class T> class Ref;

/// What the weak references of one object share; it outlives the object.
struct Life {
    Object* object;
    std::uint32_t holders;
};

/// Base of everything that is shared, seen by scripts or found by name. Only make<T>() creates one.
class Object {
public:
    Object() = default;
    Object(const Object&) = delete;
    Object& operator=(const Object&) = delete;
    virtual ~Object();

    virtual const Class& classOf() const;
    static const Class& classInfo();

    /// The constructor's body. It runs on the finished object, so virtual calls reach the most derived class.
    void construct() {}
    /// Whether construct() has run. Scripts can't run it again.
    bool isConstructed() const { return constructed_; }
    void endConstruction() { constructed_ = true; }

    /// Turns the object absent: references to it test as false, its members stay readable. `hooks` run before, with
    /// the object still alive; its listeners are dropped after. Destroying it again, from a hook too, does nothing.
    template<class F> void destroy(F&& hooks) {
        if (!beginEnd()) return;
        guarded("while destroying", std::forward<F>(hooks));
        finishEnd();
    }
    void destroy() {
        destroy([] {});
    }
    // The two halves of destroy(), for ending a whole tree. beginEnd() is false when the end has already begun.
    bool beginEnd() {
        if (ending_) return false;
        ending_ = true;
        return true;
    }
    void finishEnd();
    bool isDestroyed() const { return destroyed_; }
    bool isEnding() const { return ending_; }  // destroyed, or about to be
    /// Ends this use of a pooled object: weak references taken so far are dead.
    void endUse() { ++use_; }

    /// Deletes what nobody refers to any more. Called between frames only, so `this` never dies under a running method.
    static void sweep();
    /// Does a part of that in each frame: all that a crowd leaves behind would take too long for one.
    static void sweepSome();

private:
    template<class> friend class Ref;
    template<class, bool> friend class Weak;
    static void retire(Object* object);
    static void sweep(std::size_t most);

    std::uint32_t refs_ = 0;
    std::uint32_t use_ = 0;
    Life* life_ = nullptr;
    bool constructed_ = false;
    bool ending_ = false;
    bool destroyed_ = false;
    bool retired_ = false;
};

[[noreturn]] void throwNull(const std::type_info& expected);

/// The object as a T, which may be an interface that only some classes have.
template<class T> T* seenAs(Object* object) {
    if constexpr (std::is_base_of_v<Object, T>) return static_cast<T*>(object);
    else return dynamic_cast<T*>(object);
}

/// Refers to an object and owns it, as all Refs do. T may be an interface, and incomplete until the Ref is followed.
template<class T> class Ref {
public:
    Ref() = default;
    Ref(std::nullptr_t) {}
    Ref(T* object) : object_(objectOf(object)) { retain(); }
    Ref(const Ref& other) : object_(other.object_) { retain(); }
    Ref(Ref&& other) noexcept : object_(std::exchange(other.object_, nullptr)) {}
    template<class U>
    requires std::convertible_to<U*, T*> Ref(const Ref<U>& other) : object_(other.object_) { retain(); }
    ~Ref() {
        if (object_ && --object_->refs_ == 0) Object::retire(object_);
    }
    Ref& operator=(Ref other) noexcept {
        std::swap(object_, other.object_);
        return *this;
    }

    T* operator->() const { return &**this; }
    T& operator*() const {
        if (!object_) throwNull(typeid(T));
        return *get();
    }
    /// The object, also when it is destroyed; null when there is none.
    T* get() const { return seenAs<T>(object_); }
    explicit operator bool() const { return object_ && !object_->destroyed_; }
    bool operator==(const Ref& other) const { return object_ == other.object_; }
    bool operator==(std::nullptr_t) const { return !*this; }
    /// Whether nobody else holds it.
    bool sole() const { return object_ && object_->refs_ == 1; }

    /// The same object seen as a U, or nothing when it isn't one.
    template<class U> Ref<U> as() const { return dynamic_cast<U*>(object_); }
    Ref<Object> asObject() const { return object_; }

private:
    template<class> friend class Ref;
    template<class, bool> friend class Weak;
    static Object* objectOf(T* seen) {
        if constexpr (std::is_base_of_v<Object, T>) return seen;
        else return dynamic_cast<Object*>(seen);
    }
    void retain() {
        if (object_) ++object_->refs_;
    }

    Object* object_ = nullptr;
};

template<class T> struct std::hash<Ref<T>> {
    std::size_t operator()(const Ref<T>& ref) const { return std::hash<Object*>()(ref.asObject().get()); }
};

/// Refers without owning; gives nothing once the object is destroyed, deleted or, unless AnyUse, in another use.
template<class T, bool AnyUse = false> class Weak {
public:
    Weak() = default;
    Weak(std::nullptr_t) {}
    Weak(T* object) : Weak(Ref<T>(object)) {}
    Weak(const Ref<T>& ref) {
        Object* o = ref.object_;
        if (!o) return;
        if (!o->life_) o->life_ = new Life{o, 1};
        life_ = o->life_;
        use_ = o->use_;
        ++life_->holders;
    }
    Weak(const Weak& other) : life_(other.life_), use_(other.use_) {
        if (life_) ++life_->holders;
    }
    Weak(Weak&& other) noexcept : life_(std::exchange(other.life_, nullptr)), use_(other.use_) {}
    Weak& operator=(Weak other) noexcept {
        std::swap(life_, other.life_);
        std::swap(use_, other.use_);
        return *this;
    }
    ~Weak() {
        if (life_ && --life_->holders == 0) delete life_;
    }

    Ref<T> get() const {
        Ref<T> ref;
        Object* o = life_ ? life_->object : nullptr;
        if (!o || o->destroyed_ || (!AnyUse && o->use_ != use_)) return ref;
        ref.object_ = o;
        ref.retain();
        return ref;
    }
    explicit operator bool() const { return static_cast<bool>(get()); }
    Ref<T> operator->() const { return get(); }

private:
    Life* life_ = nullptr;
    std::uint32_t use_ = 0;
};

/// Within one pooled tree (child to parent, component to its object): survives the tree's reuse.
template<class T> using Link = Weak<T, true>;

/// Creates a T and runs its construct(args...).
template<class T, class... A> Ref<T> make(A&&... args);
