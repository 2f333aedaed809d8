// Turns what the channel's SDK and the operator's web services say into values, and the other way round.
#pragma once
#include "engine/core/json.hpp"

class VyUtility : public Object {
    CLASS(VyUtility, Object);

public:
    /// Nothing for what JSON can't hold.
    static std::optional<std::string> ObjectToJson(const Ref<Object>& record);
    /// "YES", "true", or no text at all.
    static bool ToBoolean(const std::optional<std::string>& text);
    /// Strict; nothing for what isn't as the class says.
    static Ref<Object> JsonToObject(const Ref<Class>& type, const std::string& json);
    template<class T> static Ref<T> JsonToObject(const std::string& json) {
        return JsonToObject(T::classInfo().ref(), json).template as<T>();
    }

    static inline Value VyLog;  // only kept, for scripts
};

/// A member of a JSON object as text, whatever it is there; empty when there is none.
std::string memberText(const Dict<std::string, Value>& members, const std::string& name);
