// Small values that are kept from run to run, as readable text. Nothing secret: that belongs to the credentials.
#pragma once
#include "engine/core/describe.hpp"

class Preferences {
public:
    explicit Preferences(std::string path);

    /// Only what was set as the same kind of value is found: get<int>("level", 1).
    template<class T> T get(const std::string& key, T otherwise = T()) const {
        const Value value = values_.get(key), like = T();
        return value.kind() == like.kind() && value.is<bool>() == like.is<bool>() ? value.as<T>() : otherwise;
    }
    template<class T> void set(const std::string& key, T value) {
        if (has(key) && get<T>(key) == value && values_[key].kind() == Value(value).kind()) return;
        values_.set(key, Value(value));
        changes_.set(key, Value(value));
    }
    bool has(const std::string& key) const { return values_.has(key); }
    void remove(const std::string& key) {
        if (values_.remove(key)) changes_.set(key, {});
    }
    void clear();

    /// Writes what has changed, and takes over what other running clients have changed. It happens by itself at the end
    /// of each frame; after a failure it is tried again some seconds later.
    void save();

private:
    using Values = Dict<std::string, Value>;
    static Values parsed(const std::string& text);

    std::string path_;
    Values values_;
    Values changes_;  // not written yet; nothing for what was removed
    bool loaded_ = false;
    double nextTry_ = 0;
};

Preferences& thePreferences();
