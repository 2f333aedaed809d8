// Dictionaries of the data model, in the order of insertion. A copied Dict is the same dictionary.
#pragma once
#include <list>
#include <unordered_map>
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
    /// Says what it did: 1 = the key is new, 2 = another value was replaced, 3 = an equal one was there.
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
        for (const Entry& e : body_.get()->entries) c.set(e.first, e.second);
        return c;
    }
    /// Whether both are the same dictionary, not whether the entries are equal.
    bool operator==(const Dict& other) const { return body_ == other.body_; }
    Keyed& keyed() const { return *body_; }

    /// Walks the keys that were there at the start and skips those removed meanwhile; hands out copies.
    class Walk {
    public:
        explicit Walk(const Dict& dict) : dict_(dict) {
            keys_.reserve(static_cast<std::size_t>(dict.size()));
            for (const Entry& e : dict.body_.get()->entries) keys_.push_back(e.first);
        }
        Entry operator*() const { return {keys_[i_], dict_[keys_[i_]]}; }
        void operator++() { ++i_; }
        bool operator!=(std::nullptr_t) {
            while (i_ < keys_.size() && !dict_.has(keys_[i_])) ++i_;
            return i_ < keys_.size();
        }

    private:
        Dict dict_;
        std::vector<K> keys_;
        std::size_t i_ = 0;
    };
    Walk begin() const { return Walk(*this); }
    std::nullptr_t end() const { return nullptr; }

private:
    friend struct Convert<Dict>;
    struct Body final : Keyed {
        std::list<Entry> entries;
        std::unordered_map<K, typename std::list<Entry>::iterator> byKey;

        V* find(const K& key) const {
            const auto found = byKey.find(key);
            return found == byKey.end() ? nullptr : &found->second->second;
        }
        void put(const K& key, V value) {
            if (V* found = find(key)) *found = std::move(value);
            else byKey.emplace(key, entries.emplace(entries.end(), key, std::move(value)));
        }
        bool drop(const K& key) {
            const auto found = byKey.find(key);
            if (found == byKey.end()) return false;
            entries.erase(found->second);
            byKey.erase(found);
            return true;
        }

        int count() const override { return static_cast<int>(entries.size()); }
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
            entries.clear();
        }
        List<Value> keys() const override {
            List<Value> all;
            for (const Entry& e : entries) all.add(Value(e.first));
            return all;
        }
        Ref<Keyed> another() const override { return new Body; }
    };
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
