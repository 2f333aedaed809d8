// JSON text from and to values. Integers keep all their 64 bits.
#pragma once
#include "describe.hpp"

enum class JsonMembers : u8 { Fields, FieldsAndProperties };

/// An object becomes its described members in the order of declaration, a base's first; lists and dictionaries become
/// arrays and objects. Throws Error for what JSON can't hold.
std::string toJson(const Value& value, JsonMembers members = JsonMembers::Fields);

/// Arrays come as List<Value>, objects as Dict<std::string, Value>: value.as<List<int>>() or
/// value.as<Ref<Item>>() turns them into what is expected. What isn't mentioned keeps its default, null is nothing, and
/// an unknown member or any other kind of value is a CastError or IndexError (Value::exact()).
/// Throws Error for broken text or absurd nesting.
Value parseJson(std::string_view text);
