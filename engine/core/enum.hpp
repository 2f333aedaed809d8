// Enumerations known by name, with a text at each member that has one:
//   ENUM(PoolKind, int,
//       None,
//       Player  = 4  TEXT("PlayerPool"),           // other players, too
//       Monster      TEXT("MonsterPool"))
// Values are plain numbers: the whole text is read when the enumeration is first used.
#pragma once
#include <cstdint>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

struct EnumInfo {
    struct Member {
        std::string name;
        std::int64_t value;
        std::string text;
    };
    EnumInfo(const char* name, std::string_view declaration);
    const Member* find(std::int64_t value) const;  // the first of that value; null when there is none
    const Member* find(std::string_view name) const;

    std::string name;
    std::vector<Member> members;  // in the order of declaration
};

bool nameEnum(const EnumInfo& (*info)());  // in names.cpp

#define TEXT(text)  // nothing to the compiler, but part of the declaration's text
#define ENUM(E, Raw, ...)               \
    enum class E : Raw { __VA_ARGS__ }; \
    ENUM_INFO_(inline, E, #__VA_ARGS__) \
    ENUM_NAMED_(E)
/// The same inside a class; ENUMS(E) in its DESCRIBE block makes it known as Class.E.
#define INNER_ENUM(E, Raw, ...)         \
    enum class E : Raw { __VA_ARGS__ }; \
    ENUM_INFO_(friend, E, #__VA_ARGS__)
/// The same in a namespace, for scripts as well: ENUM_IN(Shop, Currency, int, Gold, Jade).
#define ENUM_IN(Space, E, Raw, ...)            \
    namespace Space {                          \
    enum class E : Raw { __VA_ARGS__ };        \
    ENUM_INFO_(inline, Space::E, #__VA_ARGS__) \
    ENUM_NAMED_(E)                             \
    }
#define ENUM_NAMED_(E) inline const bool knownByName_##E = nameEnum([]() -> const EnumInfo& { return enumInfo(E()); });
#define ENUM_INFO_(how, E, text)                               \
    [[maybe_unused]] how const EnumInfo& enumInfo(E) {         \
        static const EnumInfo& info = *new EnumInfo(#E, text); \
        return info;                                           \
    }

/// The text at this member; empty when the value has no member or the member no text.
template<class E>
requires std::is_enum_v<E> std::string textOf(E value) {
    const EnumInfo::Member* member = enumInfo(value).find(static_cast<std::int64_t>(value));
    return member ? member->text : "";
}

/// After an ENUM whose members are bits.
#define FLAGS(E)                                                                                                      \
    constexpr E operator|(E a, E b) {                                                                                 \
        return static_cast<E>(static_cast<std::underlying_type_t<E>>(a) | static_cast<std::underlying_type_t<E>>(b)); \
    }                                                                                                                 \
    constexpr E operator&(E a, E b) {                                                                                 \
        return static_cast<E>(static_cast<std::underlying_type_t<E>>(a) & static_cast<std::underlying_type_t<E>>(b)); \
    }                                                                                                                 \
    constexpr bool has(E set, E flag) { return (set & flag) == flag; }
