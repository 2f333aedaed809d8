/*
 * Turns values into JSON text and back, with a tree of the JSON library in between. On the way out
 * jsonOf() walks the value recursively and toJson() prints the tree. On the way in parseJsonTree()
 * checks the bare text against the limits before it parses, and valueOf() makes lists and
 * dictionaries of the tree. Both ways share the limit of depth.
 */
#include "json.hpp"
#include <climits>
#include "json_tree.hpp"
#include "text.hpp"

namespace {

using Json = JsonTree;
constexpr int deepest = 200;
constexpr i64 mostComparisons = 200'000'000;  // each member is compared with those before it in its object
constexpr int mostValues = 4'000'000;         // a value takes up to fifty times as much memory as its text

void refuseDepth(int depth) {
    if (depth > deepest) throw Error("nested too deeply for JSON, or inside itself");
}

Json jsonOf(const Value& value, JsonMembers which, int depth);

// Getters are written only on request and never when static; events and callbacks, whose types
// have dropListeners, are left out.
bool isWritten(const Field& f, JsonMembers which) {
    if (f.getter) return which == JsonMembers::FieldsAndProperties && !f.isStatic;
    return !f.type->dropListeners;
}
// The base's members go into the same JSON object, hence the same depth. A name that the derived
// class declares again keeps the base's place but gets the derived value.
void addMembers(Json& to, Object& object, const Class& c, JsonMembers which, int depth) {
    if (c.base) addMembers(to, object, *c.base, which, depth);
    for (const Field& f : c.fields)
        if (isWritten(f, which)) to[f.name] = jsonOf(f.get(&object), which, depth + 1);
}

Json jsonOf(const Value& value, JsonMembers which, int depth) {
    refuseDepth(depth);
    switch (value.kind()) {
        case Value::Kind::Nil: return nullptr;
        case Value::Kind::Integer:
            // bool and u64 are of this kind too, so they are asked for first; otherwise true would
            // be written as 1.
            if (value.is<bool>()) return value.integer() != 0;
            if (value.is<u64>()) return value.as<u64>();
            return value.integer();
        case Value::Kind::Number:
            // A float gets its own shortest text, 0.1, not that of the double it is stored as.
            if (value.is<float>()) return std::stod(numberText(value.as<float>()));
            return value.number();
        case Value::Kind::Text: return value.text();
        case Value::Kind::Object: break;
    }
    Object* object = value.object();
    if (auto* items = dynamic_cast<Items*>(object)) {
        Json array = Json::array();
        for (int i = 0; i < items->count(); ++i) array.push_back(jsonOf(items->get(i), which, depth + 1));
        return array;
    }
    Json members = Json::object();
    if (auto* keyed = dynamic_cast<Keyed*>(object)) {
        for (const Value& key : keyed->keys())
            members[key.kind() == Value::Kind::Integer ? std::to_string(key.integer()) : key.text()] =
                jsonOf(keyed->get(key), which, depth + 1);
    } else {
        addMembers(members, *object, object->classOf(), which, depth);
    }
    return members;
}

/// Refuses texts that would take too much time or memory. It looks at the bare text: once that is parsed it's too late.
void refuseAbsurd(std::string_view text) {
    // An object starts at 1 and each comma adds the new count, so three members cost 2 + 3 = 5. A
    // single object can have 19,999 members; the comma before the 20,000th brings the sum to
    // 200,009,999, above the limit.
    std::vector<int> members;  // how many members each open object has so far
    i64 comparisons = 0;
    int values = 0;
    for (std::size_t i = 0; i < text.size(); ++i) {
        const char c = text[i];
        if ((c == '{' || c == '[' || c == ',') && ++values > mostValues) throw Error("too many values for JSON");
        if (c == '"') {
            // Brackets and commas inside a string don't count. A backslash skips the character
            // behind it, so an escaped quote doesn't end the string.
            while (++i < text.size() && text[i] != '"')
                if (text[i] == '\\') ++i;
        } else if (c == '{' || c == '[') {
            // A list starts so low that mostValues commas can't lift it above 0, so it adds no
            // comparisons.
            members.push_back(c == '{' ? 1 : INT_MIN);  // lists may be long
            refuseDepth(static_cast<int>(members.size()));
        } else if (members.empty()) {
            // Also keeps a stray closing bracket from popping an empty vector; the parser refuses
            // such text later.
            continue;
        } else if (c == '}' || c == ']') {
            members.pop_back();
        } else if (c == ',') {
            comparisons += std::max(0, ++members.back());
            if (comparisons > mostComparisons) throw Error("too many members in JSON objects");
        }
    }
}

}  // namespace

std::string toJson(const Value& value, JsonMembers members) {
    // Bytes that aren't valid UTF-8 become the replacement character instead of an exception.
    return jsonOf(value, members, 0).dump(-1, ' ', false, Json::error_handler_t::replace);
}

JsonTree parseJsonTree(std::string_view text, const JsonTree::parser_callback_t& keeps) {
    refuseAbsurd(text);
    try {
        return Json::parse(text, keeps);
    } catch (const Json::exception& e) {
        throw Error(e.what());
    }
}

Value valueOf(const JsonTree& json) {
    switch (json.type()) {
        case Json::value_t::boolean: return Value(json.get<bool>()).exact();
        case Json::value_t::number_integer: return Value(json.get<i64>()).exact();
        // The parser gives this type to integers without a minus sign, so 5 comes here and becomes
        // an i64; only from 9223372036854775808 on does it stay a u64.
        case Json::value_t::number_unsigned: {
            const u64 x = json.get<u64>();
            return (x > INT64_MAX ? Value(x) : Value(static_cast<i64>(x))).exact();
        }
        case Json::value_t::number_float: return Value(json.get<double>()).exact();
        case Json::value_t::string: return json.get_ref<const std::string&>();
        case Json::value_t::array: {
            const List<Value> items;
            for (const Json& item : json) items.add(valueOf(item));
            return items;
        }
        case Json::value_t::object: {
            const Dict<std::string, Value> members;
            for (const auto& [key, item] : json.items()) members.set(key, valueOf(item));
            return members;
        }
        default: return {};
    }
}

Value parseJson(std::string_view text) { return valueOf(parseJsonTree(text)); }
