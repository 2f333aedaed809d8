// Dictionaries of the data model, in the order of insertion. A copied Dict is the same dictionary.
#pragma once
#include <list>
#include <unordered_set>
#include "list.hpp"

/// Anything with keys, without their C++ type: a dictionary, or a script's table.
class Keyed : public Object {
public:
    const Class& classOf() const override;
    /// Scripts see Count, Get, Set, Remove, ContainsKey, Keys and Clear, and the last three as Insert, GetValue and
    /// TryGValue.
    static const Class& classInfo();
    virtual int count() const = 0;
    virtual Value get(const Value& key) const = 0;  // nil when there is none
    virtual void set(const Value& key, const Value& value) = 0;
    virtual bool remove(const Value& key) = 0;
    virtual bool has(const Value& key) const = 0;
    virtual void clear() = 0;
    virtual List<Value> keys() const = 0;
    /// Sets it. Returns what that did: 1 = the key is new, 2 = another value was replaced, 3 = an equal one was there.
    int insert(const Value& key, const Value& value);
    virtual Value getOrDefault(const Value& key) const { return get(key); }
    bool tryGet(const Value& key, Value& value) const;
    virtual Ref<Keyed> another() const = 0;  // an empty one for the same types
};

[[noreturn]] void throwKey(const Value& key);
/// Fills `to` with the entries of any dictionary or script table; throws CastError for anything else.
void copyEntries(const Value& from, Keyed& to);

template<class K, class V> class Dict {
public:
    using Entry = std::pair<const K, V>;

private:
    struct Node {
        Entry entry;
        bool isGone = false;  // removed while somebody walks here
    };
    using Place = typename std::list<Node>::iterator;
    struct HashOfKey {
        using is_transparent = void;
        std::size_t operator()(const K& key) const { return std::hash<K>()(key); }
        std::size_t operator()(Place place) const { return (*this)(place->entry.first); }
    };
    struct SameKey {
        using is_transparent = void;
        static const K& keyOf(const K& key) { return key; }
        static const K& keyOf(const Place& place) { return place->entry.first; }
        bool operator()(const auto& a, const auto& b) const { return keyOf(a) == keyOf(b); }
    };

    struct Body final : Keyed {
        std::list<Node> nodes;
        std::unordered_set<Place, HashOfKey, SameKey> byKey;
        int walks = 0;
        bool hasGone = false;

        V* find(const K& key) const {
            const auto found = byKey.find(key);
            return found == byKey.end() ? nullptr : &(*found)->entry.second;
        }
        void put(const K& key, V value) {
            if (V* found = find(key)) *found = std::move(value);
            else byKey.insert(nodes.insert(nodes.end(), Node{Entry(key, std::move(value))}));
        }
        bool drop(const K& key) {
            const auto found = byKey.find(key);
            if (found == byKey.end()) return false;
            const Place place = *found;
            byKey.erase(found);
            if (walks) place->isGone = hasGone = true;
            else nodes.erase(place);
            return true;
        }
        void forgetGone() {
            hasGone = false;
            nodes.remove_if([](const Node& n) { return n.isGone; });
        }

        int count() const override { return static_cast<int>(byKey.size()); }
        Value get(const Value& key) const override {
            V* found = find(key.as<K>());
            return found ? Value(*found) : Value();
        }
        Value getOrDefault(const Value& key) const override {
            V* found = find(key.as<K>());
            return found ? Value(*found) : Value(V());
        }
        void set(const Value& key, const Value& value) override { put(key.as<K>(), value.as<V>()); }
        bool remove(const Value& key) override { return drop(key.as<K>()); }
        bool has(const Value& key) const override { return find(key.as<K>()); }
        void clear() override {
            byKey.clear();
            if (!walks) return nodes.clear();
            for (Node& n : nodes) n.isGone = true;
            hasGone = true;
        }
        List<Value> keys() const override {
            List<Value> all;
            for (const Node& n : nodes)
                if (!n.isGone) all.add(Value(n.entry.first));
            return all;
        }
        Ref<Keyed> another() const override { return new Body; }
    };

public:
    int size() const { return body_.get()->count(); }
    bool empty() const { return size() == 0; }
    bool has(const K& key) const { return body_.get()->find(key); }
    V& operator[](const K& key) const {  // throws IndexError when there is none
        if (V* found = body_.get()->find(key)) return *found;
        throwKey(Value(key));
    }
    /// The value, or V's default when there is none.
    V get(const K& key) const {
        V* found = body_.get()->find(key);
        return found ? *found : V();
    }
    void set(const K& key, V value) const { body_.get()->put(key, std::move(value)); }
    bool remove(const K& key) const { return body_.get()->drop(key); }
    void clear() const { body_.get()->clear(); }
    Dict copy() const {
        Dict c;
        c.reserve(size());
        for (const Node& n : body_.get()->nodes)
            if (!n.isGone) c.set(n.entry.first, n.entry.second);
        return c;
    }
    void reserve(int count) const { body_.get()->byKey.reserve(static_cast<std::size_t>(count)); }
    /// Whether both are the same dictionary, not whether the entries are equal.
    bool operator==(const Dict& other) const { return body_ == other.body_; }
    Keyed& keyed() const { return *body_; }

    /// Walks the keys that were there at the start and skips those removed meanwhile; hands out copies.
    class Walk {
    public:
        explicit Walk(const Dict& dict) : body_(dict.body_), at_(body_->nodes.begin()), left_(body_->nodes.size()) {
            ++body_->walks;
        }
        ~Walk() {
            if (--body_->walks == 0 && body_->hasGone) body_->forgetGone();
        }
        Walk(const Walk&) = delete;
        Walk& operator=(const Walk&) = delete;
        Entry operator*() const { return at_->entry; }
        void operator++() { ++at_, --left_; }
        bool operator!=(std::nullptr_t) {
            while (left_ && at_->isGone) ++*this;
            return left_;
        }

    private:
        Ref<Body> body_;
        Place at_;
        std::size_t left_;
    };
    Walk begin() const { return Walk(*this); }
    std::nullptr_t end() const { return nullptr; }

private:
    friend struct Convert<Dict>;
    Ref<Body> body_ = new Body;
};

template<class K, class V> struct Convert<Dict<K, V>> {
    static Value to(const Dict<K, V>& x) { return x.body_; }
    static Dict<K, V> from(const Value& v) {
        Dict<K, V> dict;
        if (auto* same = dynamic_cast<typename Dict<K, V>::Body*>(v.object())) dict.body_ = same;
        else copyEntries(v, dict.keyed());
        return dict;
    }
    static Fit fit(const Value& v) { return dynamic_cast<Keyed*>(v.object()) ? Fit::Exact : Fit::None; }
};
