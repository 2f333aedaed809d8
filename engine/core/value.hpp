// One value of any kind: what scripts, untyped events, JSON and access by name have in common.
#pragma once
#include <cmath>
#include <limits>
#include <optional>
#include <typeinfo>
#include <variant>
#include "object.hpp"

using i8 = std::int8_t;
using u8 = std::uint8_t;
using i16 = std::int16_t;
using u16 = std::uint16_t;
using i32 = std::int32_t;
using u32 = std::uint32_t;
using i64 = std::int64_t;
using u64 = std::uint64_t;

/// How a C++ type becomes a Value and back; types without one can't be stored in a Value or handed to scripts.
template<class T> struct Convert;
template<class T>
concept Convertible = requires {
    sizeof(Convert<T>);
};

/// How well a value suits a type: what decides between methods of one name.
enum class Fit : u8 { None, Converted, Close, Exact };

class Value {
public:
    enum class Kind : u8 { Nil, Integer, Number, Text, Object };

    Value() = default;
    Value(std::nullptr_t) {}
    Value(const char* text);
    // Not inline: the variant's would be compiled again in every file.
    Value(const Value& other);
    Value(Value&& other) noexcept;
    Value& operator=(const Value& other);
    Value& operator=(Value&& other) noexcept;
    ~Value();
    template<Convertible T> Value(const T& x) : Value(Convert<T>::to(x)) {}

    /// The value as a T; nil gives T's default, an unfit kind throws CastError.
    template<class T> [[gnu::noinline]] T as() const { return isNil() ? T() : Convert<T>::from(*this); }
    /// Whether it was made from exactly a T: int, u32 and every enumeration are different.
    template<class T> bool is() const { return *type_ == typeid(T); }
    bool isNil() const { return kind() == Kind::Nil; }
    /// The same number, text or object, whatever C++ type it came from.
    bool operator==(const Value& other) const;
    Kind kind() const { return static_cast<Kind>(data_.index()); }
    const std::type_info& type() const { return *type_; }

    static Value ofInteger(i64 x, const std::type_info& type);
    static Value ofNumber(double x, const std::type_info& type);
    static Value ofText(std::string x);
    static Value ofObject(Ref<Object> x);  // none gives nil

    /// The same value, but strict, for texts that others wrote: 1 isn't true, 5.0 is no integer, and a number that is
    /// too large for its type is refused, not cut.
    Value exact() &&;
    bool isExact() const { return exact_; }

    i64 integer() const;  // these throw CastError when the kind doesn't fit
    i64 integer(i64 least, u64 most, const std::type_info& wanted) const;
    bool truth() const;
    double number() const;
    const std::string& text() const;
    std::string wording() const;  // the text, or a number as scripts write it
    /// The object, or none for every other kind.
    Object* object() const;
    Fit fitsInteger(i64 least, u64 most) const;

private:
    std::variant<std::monostate, i64, double, std::string, Ref<Object>> data_;
    const std::type_info* type_ = &typeid(void);
    bool exact_ = false;
};

template<> struct Convert<Value> {
    static Fit fit(const Value&) { return Fit::Close; }
    static const Value& to(const Value& x) { return x; }
    static const Value& from(const Value& v) { return v; }
};

/// A type's name as messages to people show it: "bool", "uint", "List<string>", "BagItem".
std::string typeName(const std::type_info& type);

[[noreturn]] void throwCast(const Value& from, const std::type_info& to);
struct EnumInfo;
/// The member's value, when the text names one.
std::optional<i64> enumValue(const Value& from, const EnumInfo& info);
/// A new object of the class, filled from a dictionary or a script's table; nothing when `from` is neither.
Ref<Object> objectFrom(const Value& from, const Class& klass);
Fit fitsMembers(const Value& from, const Class& klass);  // how well objectFrom() would work

template<class T>
requires std::is_integral_v<T> || std::is_enum_v<T>
struct Convert<T> {
    using Raw = std::numeric_limits<
        typename std::conditional_t<std::is_enum_v<T>, std::underlying_type<T>, std::type_identity<T>>::type>;
    static constexpr i64 least = static_cast<i64>(Raw::min());
    static constexpr u64 most = static_cast<u64>(Raw::max());

    static Value to(T x) { return Value::ofInteger(static_cast<i64>(x), typeid(T)); }
    static T from(const Value& v) {
        if constexpr (std::is_same_v<T, bool>) return v.truth();
        if constexpr (std::is_enum_v<T> && requires { enumInfo(T()); })
            if (const std::optional<i64> named = enumValue(v, enumInfo(T()))) return static_cast<T>(*named);
        return static_cast<T>(v.integer(least, most, typeid(T)));
    }
    static Fit fit(const Value& v) {
        if constexpr (std::is_same_v<T, bool>) return v.is<bool>() ? Fit::Exact : Fit::None;
        if constexpr (std::is_enum_v<T> && requires { enumInfo(T()); })
            if (v.kind() == Value::Kind::Text) return enumInfo(T()).find(v.text()) ? Fit::Close : Fit::None;
        return v.fitsInteger(least, most);
    }
};
/// A text of one character; its code will do, too.
template<> struct Convert<char32_t> {
    static Value to(char32_t x);
    static char32_t from(const Value& v);
    static Fit fit(const Value& v);
};
template<class T>
requires std::is_floating_point_v<T>
struct Convert<T> {
    static Value to(T x) { return Value::ofNumber(static_cast<double>(x), typeid(T)); }
    static T from(const Value& v) {
        const T x = static_cast<T>(v.number());
        if (v.isExact() && std::isinf(x)) throwCast(v, typeid(T));
        return x;
    }
    static Fit fit(const Value& v) {
        if (v.kind() == Value::Kind::Number) return Fit::Exact;
        return v.kind() == Value::Kind::Integer && !v.is<bool>() ? Fit::Close : Fit::None;
    }
};
template<class T>
requires std::derived_from<T, std::string>
struct Convert<T> {
    static Value to(const std::string& x) { return Value::ofText(x); }
    static T from(const Value& v) { return T(v.wording()); }
    static Fit fit(const Value& v) {
        if (v.kind() == Value::Kind::Text) return Fit::Exact;
        return v.kind() == Value::Kind::Object || v.is<bool>() ? Fit::None : Fit::Converted;
    }
};
template<class T> struct Convert<std::optional<T>> {
    static Value to(const std::optional<T>& x) { return x ? Value(*x) : Value(); }
    static std::optional<T> from(const Value& v) { return v.as<T>(); }
    static Fit fit(const Value& v) { return Convert<T>::fit(v); }
};
template<class T> struct Convert<Ref<T>> {
    static Value to(const Ref<T>& x) { return Value::ofObject(x.asObject()); }
    static Ref<T> from(const Value& v) {
        if (T* object = dynamic_cast<T*>(v.object())) return object;
        if constexpr (requires { T::classInfo(); })
            if (T* made = dynamic_cast<T*>(objectFrom(v, T::classInfo()).get())) return made;
        throwCast(v, typeid(T));
    }
    static Fit fit(const Value& v) {
        if (dynamic_cast<T*>(v.object())) return Fit::Exact;
        if constexpr (requires { T::classInfo(); }) return fitsMembers(v, T::classInfo());
        else return Fit::None;
    }
};
template<class T, bool AnyUse> struct Convert<Weak<T, AnyUse>> {
    static Value to(const Weak<T, AnyUse>& x) { return x.get(); }
    static Weak<T, AnyUse> from(const Value& v) { return v.as<Ref<T>>(); }
    static Fit fit(const Value& v) { return Convert<Ref<T>>::fit(v); }
};
