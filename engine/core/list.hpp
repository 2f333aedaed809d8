// Members and elements without their C++ type, and the lists of the data model.
// A copied List is the same list, for C++ and scripts alike.
#pragma once
#include <algorithm>
#include <deque>
#include <vector>
#include "text.hpp"
#include "value.hpp"

/// Bytes of a message.
using Bytes = std::string;
class Reader;
/// How a T travels; defined for the types that do.
template<class T> struct Wire;

/// Everything that can be done with a member or element of one C++ type.
struct Type {
    const std::type_info& cpp;
    Value (*get)(const void* x);
    void (*set)(void* x, const Value& value);       // nil sets the type's default
    void (*dropListeners)(void* x);                 // null for everything but events and callbacks
    bool (*parse)(void* x, std::string_view cell);  // like parseText(); null for what no cell of a table can hold
    void (*copy)(void* to, const void* from);       // null for what may refer to objects
    // As part of a message, see wire.hpp; null when the type doesn't travel.
    void (*write)(Bytes& out, const void* x) = nullptr;
    void (*read)(Reader& in, void* x) = nullptr;
    std::size_t (*leastBytes)() = nullptr;
};

template<class T> struct TypeOf {
    static Value get(const void* x) { return Value(*static_cast<const T*>(x)); }
    static void set(void* x, const Value& v) { *static_cast<T*>(x) = v.as<T>(); }
    static constexpr auto dropper() -> void (*)(void*) {
        if constexpr (requires(T x) { x.dropListeners(); }) return [](void* x) { static_cast<T*>(x)->dropListeners(); };
        else return nullptr;
    }
    static constexpr auto parser() -> bool (*)(void*, std::string_view) {
        if constexpr (requires(T x) { parseText("", x); })
            return [](void* x, std::string_view cell) { return parseText(cell, *static_cast<T*>(x)); };
        else return nullptr;
    }
    static constexpr auto copier() -> void (*)(void*, const void*) {
        if constexpr (std::is_trivially_copyable_v<T> || std::derived_from<T, std::string>)
            return [](void* to, const void* from) { *static_cast<T*>(to) = *static_cast<const T*>(from); };
        else return nullptr;
    }
    static constexpr Type make() {
        Type made{typeid(T), get, set, dropper(), parser(), copier()};
        if constexpr (requires { sizeof(Wire<T>); }) {
            made.write = [](Bytes& out, const void* x) { Wire<T>::write(out, *static_cast<const T*>(x)); };
            made.read = [](Reader& in, void* x) { Wire<T>::read(in, *static_cast<T*>(x)); };
            made.leastBytes = Wire<T>::leastBytes;
        }
        return made;
    }
    static inline constexpr Type type = make();
};

[[noreturn]] void throwIndex(int index, int count);

/// Any list without its element type: what scripts, messages and JSON work with.
class Items : public Object {
public:
    const Class& classOf() const override;
    static const Class& classInfo();  // scripts see Count, Add, RemoveAt, Clear and [i]
    virtual const Type& itemType() const = 0;
    virtual int count() const = 0;
    virtual void* at(int index) = 0;  // throws IndexError, as do the next two
    virtual void set(int index, const Value& value) = 0;
    virtual void remove(int index) = 0;
    virtual void add(const Value& value) = 0;
    virtual void clear() = 0;

    Value get(int index) { return itemType().get(at(index)); }
};

/// Fills `to` with the elements of any list or script table; throws CastError for anything else.
void copyItems(const Value& from, Items& to);
Fit fitsItems(const Value& from);

template<class T> class List {
public:
    List() : body_(new Body) {}
    List(std::initializer_list<T> items) : List() { body_.get()->items = items; }

    int size() const { return static_cast<int>(body_.get()->items.size()); }
    bool empty() const { return size() == 0; }
    T& operator[](int i) const { return body_.get()->item(i); }  // throws IndexError
    void add(T x) const { body_.get()->items.push_back(std::move(x)); }
    /// Puts x before the element that is there now; throws IndexError beyond the end.
    void insert(int i, T x) const {
        if (i < 0 || i > size()) throwIndex(i, size());
        auto& all = body_.get()->items;
        all.insert(all.begin() + i, std::move(x));
    }
    void removeAt(int i) const { body_.get()->remove(i); }
    /// Its place, or -1.
    int indexOf(const T& x) const {
        const auto& all = body_.get()->items;
        const auto found = std::find(all.begin(), all.end(), x);
        return found == all.end() ? -1 : static_cast<int>(found - all.begin());
    }
    /// Removes its last occurrence; false when there is none.
    bool removeLast(const T& x) const {
        for (int i = size(); i-- > 0;) {
            if (!((*this)[i] == x)) continue;
            removeAt(i);
            return true;
        }
        return false;
    }
    void clear() const { body_.get()->clear(); }
    void resize(int n) const { body_.get()->items.resize(static_cast<std::size_t>(n)); }
    /// Another list with the same elements.
    List copy() const {
        List c;
        c.body_.get()->items = body_.get()->items;
        return c;
    }
    /// Whether both are the same list, not whether the elements are equal.
    bool operator==(const List& other) const { return body_ == other.body_; }
    Items& items() const { return *body_; }
    /// Whether nobody else has this list.
    bool sole() const { return body_.sole(); }

    /// Walks by index and hands out copies, so the loop's body may change the list.
    struct Walk {
        List list;
        int i;
        T operator*() const { return list[i]; }
        void operator++() { ++i; }
        bool operator!=(std::nullptr_t) const { return i < list.size(); }
    };
    Walk begin() const { return {*this, 0}; }
    std::nullptr_t end() const { return nullptr; }

private:
    friend struct Convert<List>;
    struct Body final : Items {
        std::conditional_t<std::is_same_v<T, bool>, std::deque<T>, std::vector<T>> items;
        T& item(int i) {
            if (static_cast<std::size_t>(i) >= items.size()) throwIndex(i, count());
            return items[static_cast<std::size_t>(i)];
        }
        const Type& itemType() const override { return TypeOf<T>::type; }
        int count() const override { return static_cast<int>(items.size()); }
        void* at(int i) override { return &item(i); }
        /// Making one may run a script, which may change this list.
        static T itemOf(const Value& value) {
            T item{};
            TypeOf<T>::type.set(&item, value);
            return item;
        }
        void set(int i, const Value& value) override {
            T made = itemOf(value);
            item(i) = std::move(made);
        }
        void add(const Value& value) override { items.push_back(itemOf(value)); }
        void remove(int i) override {
            item(i);
            items.erase(items.begin() + i);
        }
        void clear() override { items.clear(); }
    };
    Ref<Body> body_;
};

template<class T> struct Convert<List<T>> {
    static Value to(const List<T>& x) { return x.body_; }
    static List<T> from(const Value& v) {
        List<T> list;
        if (auto* same = dynamic_cast<typename List<T>::Body*>(v.object())) list.body_ = same;
        else copyItems(v, list.items());
        return list;
    }
    static Fit fit(const Value& v) { return fitsItems(v); }
};

#include "wire.hpp"  // whoever describes a member needs to know whether it travels
