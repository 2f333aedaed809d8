/*
 * Converts between JSON texts and records without letting a conversion error out: a failure is
 * logged as a warning and the caller gets an empty result. Callers therefore have to check for
 * nothing before they use what comes back.
 */
#include "utility.hpp"
#include "engine/core/text.hpp"

DESCRIBE(VyUtility) {
    OVERLOAD(JsonToObject, const Ref<Class>&, const std::string&);
    STATICS(VyLog);
}

static void warn(const std::string& method, const std::string& why) {
    logWarning("Convert fail: VyUtility==>" + method + ": " + why);
}

std::optional<std::string> VyUtility::ObjectToJson(const Ref<Object>& record) {
    HOT_STATIC(ObjectToJson, record);
    try {
        return toJson(record);
    } catch (const Error& e) {
        warn("ObjectToJson", e.what());
        return {};
    }
}
bool VyUtility::ToBoolean(const std::optional<std::string>& text) {
    HOT_STATIC(ToBoolean, text);
    if (!text) return true;
    if (lowerCase(*text) == "yes") return true;
    // Spaces are trimmed and case is ignored here, so " True " gives true; a word that is neither
    // true nor false warns and counts as false.
    const std::string word = lowerCase(std::string(trimmed(*text)));
    if (word != "true" && word != "false") warn("ToBoolean", "neither true nor false");
    return word == "true";
}
Ref<Object> VyUtility::JsonToObject(const Ref<Class>& type, const std::string& json) {
    HOT_OVERLOAD_STATIC(JsonToObject, type, json);
    try {
        const Value value = parseJson(json);
        // A JSON null gives a null record without a warning, unlike text that can't be parsed.
        return value.isNil() ? nullptr : objectFrom(value, *type);
    } catch (const Error&) {
        warn("JsonToObject", "not a " + type->name);  // a parser's message quotes the text, which may be personal
        return nullptr;
    }
}

std::string memberText(const Dict<std::string, Value>& members, const std::string& name) {
    const Value value = members.get(name);
    if (value.isNil()) return "";
    // Text comes back without quotes and other kinds as their JSON, so "5" and 5 both give 5.
    return value.kind() == Value::Kind::Text ? value.text() : toJson(value);
}
