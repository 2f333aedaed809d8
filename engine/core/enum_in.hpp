// An enumeration that stands in a namespace, for scripts as well: ENUM_IN(Shop, Currency, int, Gold, Jade).
#pragma once
#include "enum.hpp"

#define ENUM_IN(Space, E, Raw, ...)            \
    namespace Space {                          \
    enum class E : Raw { __VA_ARGS__ };        \
    ENUM_INFO_(inline, Space::E, #__VA_ARGS__) \
    }
