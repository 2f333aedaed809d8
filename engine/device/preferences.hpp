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
        changed_ = true;
    }
    bool has(const std::string& key) const { return values_.has(key); }
    void remove(const std::string& key) { changed_ = values_.remove(key) || changed_; }
    void clear();

    /// Writes what has changed. It happens by itself at the end of each frame.
    void save();

private:
    std::string path_;
    Dict<std::string, Value> values_;
    bool changed_ = false;
};

Preferences& thePreferences();
