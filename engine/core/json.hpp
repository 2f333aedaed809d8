// JSON text from and to values. Integers keep all their 64 bits.
#pragma once
#include "describe.hpp"

/// An object becomes its described members in the order of declaration, a base's first; lists and dictionaries become
/// arrays and objects. Throws Error for what JSON can't hold.
std::string toJson(const Value& value);

/// Arrays come as List<Value>, objects as Dict<std::string, Value>: value.as<List<int>>() or
/// value.as<Ref<Item>>() turns them into what is expected. Throws Error for broken text or absurd nesting.
Value parseJson(std::string_view text);
