/*
 * Holds one value in a variant, beside the C++ type it was made from. The of...() functions set
 * both together; the getters look at what the variant holds and end in throwCast() when it doesn't
 * suit. A strict value, marked by exact(), is refused where others would be converted. Convert
 * builds on these getters, and its fit() rates a value beforehand. The variant's alternatives must
 * stay in the order of Kind, because kind() is a cast of the index.
 */
#include "value.hpp"
#include <cxxabi.h>
#include <cmath>
#include <cstdio>
#include <cstdlib>
#include <memory>
#include "describe.hpp"
#include "text.hpp"

Value::Value(const char* text) : Value(ofText(text)) {}
Value::Value(const Value&) = default;
Value::Value(Value&&) noexcept = default;
Value& Value::operator=(const Value&) = default;
Value& Value::operator=(Value&&) noexcept = default;
Value::~Value() = default;
// Neither the type nor strictness counts, but the alternative does: the integer 1 and the number
// 1.0 differ.
bool Value::operator==(const Value& other) const { return data_ == other.data_; }

// A u64 from 2^63 on arrives as the negative integer with the same bits; only the type tells them
// apart, so getters ask is<u64>().
Value Value::ofInteger(i64 x, const std::type_info& type) {
    Value v;
    v.data_ = x;
    v.type_ = &type;
    return v;
}
Value Value::ofNumber(double x, const std::type_info& type) {
    Value v;
    v.data_ = x;
    v.type_ = &type;
    return v;
}
Value Value::ofText(std::string x) {
    Value v;
    v.data_ = std::move(x);
    v.type_ = &typeid(std::string);
    return v;
}
Value Value::ofObject(Ref<Object> x) {
    Value v;
    const Object* object = x.get();
    if (!object) return v;
    // The object's real class, not Object. A destroyed object is kept like any other, since get()
    // still returns it.
    v.type_ = &typeid(*object);
    v.data_ = std::move(x);
    return v;
}

// Strictness is copied and moved along with the value.
Value Value::exact() && {
    exact_ = true;
    return std::move(*this);
}

i64 Value::integer() const {
    // true and false are stored as integers 1 and 0, so a strict value must be asked for its type
    // as well.
    if (auto* x = std::get_if<i64>(&data_); x && !(exact_ && is<bool>())) return *x;
    // A script's 10 / 2 is the number 5.0. Both bounds are exact doubles.
    if (auto* x = std::get_if<double>(&data_); x && !exact_ && *x == std::trunc(*x) && *x >= -0x1p63 && *x < 0x1p63)
        return static_cast<i64>(*x);
    throwCast(*this, typeid(i64));
}
i64 Value::integer(i64 least, u64 most, const std::type_info& wanted) const {
    const i64 x = integer();
    // Negative integers are held against `least`, all others, as unsigned, against `most`. For a
    // u8, -1 and 300 don't fit; unless strict they are returned as they are, and the cast in
    // Convert cuts 300 to 44.
    const bool fits = x < 0 && !is<u64>() ? x >= least : static_cast<u64>(x) <= most;
    if (exact_ && !fits) throw CastError(typeName(wanted) + " expected, got an integer beyond its range");
    return x;
}
bool Value::truth() const {
    if (exact_ && !is<bool>()) throwCast(*this, typeid(bool));
    // A strict bool is read directly, because integer() would refuse it. Otherwise any integer but
    // 0 is true.
    return exact_ ? std::get<i64>(data_) : integer();
}
double Value::number() const {
    if (auto* x = std::get_if<double>(&data_)) return *x;
    if (auto* x = std::get_if<i64>(&data_); x && !(exact_ && is<bool>()))
        return is<u64>() ? static_cast<double>(static_cast<u64>(*x)) : static_cast<double>(*x);
    throwCast(*this, typeid(double));
}
const std::string& Value::text() const {
    if (auto* x = std::get_if<std::string>(&data_)) return *x;
    throwCast(*this, typeid(std::string));
}
std::string Value::wording() const {
    // text() throws for all of these but a text: objects, bools and strict numbers have no
    // wording. Nil gets as far as number() and throws there.
    if (kind() == Kind::Text || kind() == Kind::Object || exact_ || is<bool>()) return text();
    if (kind() == Kind::Integer)
        return is<u64>() ? std::to_string(static_cast<u64>(integer())) : std::to_string(integer());
    char buffer[32];
    std::snprintf(buffer, sizeof buffer, "%.14g", number());
    const std::string_view digits = buffer;
    // A number that looks like an integer gets ".0": 5 becomes "5.0", while "0.5" and "1e+20"
    // stay.
    return std::string(digits) + (digits.find_first_not_of("-0123456789") == digits.npos ? ".0" : "");
}
Fit Value::fitsInteger(i64 least, u64 most) const {
    const auto* number = std::get_if<double>(&data_);
    // For an i8 that isn't strict, 5 is Exact and 5.0 is Converted, while 5.5 and 200 are None.
    // NaN equals nothing, so it isn't whole.
    const bool whole = number ? *number == std::trunc(*number) && std::abs(*number) < 0x1p63 : kind() == Kind::Integer;
    if (!whole || is<bool>()) return Fit::None;
    const i64 x = integer();
    // Scripts have no unsigned integers: those from 2^63 on come as negative ones.
    const bool inRange = most == std::numeric_limits<u64>::max() || (x < 0 ? x >= least : static_cast<u64>(x) <= most);
    return !inRange ? Fit::None : number ? Fit::Converted : Fit::Exact;
}
Object* Value::object() const {
    auto* x = std::get_if<Ref<Object>>(&data_);
    // The pointer is borrowed: the Ref inside the value goes on owning the object.
    return x ? x->get() : nullptr;
}

Value Convert<char32_t>::to(char32_t x) {
    std::string text;
    appendCharacter(text, x);
    return Value::ofText(std::move(text));
}
char32_t Convert<char32_t>::from(const Value& v) {
    if (v.kind() == Value::Kind::Integer) return static_cast<char32_t>(v.integer());
    std::string_view text = v.text();
    // Only the first character is taken and the rest ignored; fit() is what turns longer texts
    // away.
    return text.empty() ? U'\0' : takeCharacter(text);
}
Fit Convert<char32_t>::fit(const Value& v) {
    if (v.kind() != Value::Kind::Text) return v.fitsInteger(0, 0x10FFFF);
    std::string_view text = v.text();
    if (text.empty()) return Fit::None;
    takeCharacter(text);
    // Nothing left means it was exactly one character. Close, not Exact, lets a method that takes
    // a string win.
    return text.empty() ? Fit::Close : Fit::None;
}

std::optional<i64> enumValue(const Value& from, const EnumInfo& info) {
    // Empty, not an error: Convert then tries the value as an integer. An unknown name throws
    // instead.
    if (from.kind() != Value::Kind::Text) return {};
    const EnumInfo::Member* member = info.find(from.text());
    if (!member) throw CastError(info.name + " has no member " + from.text());
    return member->value;
}

std::string typeName(const std::type_info& type) {
    // The demangled name comes from malloc(), hence free(). It is null on failure, and the raw
    // name is used.
    const std::unique_ptr<char, void (*)(void*)> demangled(abi::__cxa_demangle(type.name(), nullptr, nullptr, nullptr),
                                                           std::free);
    std::string name = demangled ? demangled.get() : type.name();
    // Applied from top to bottom, so order matters: the long string name must go before "::" is
    // changed within it, and "unsigned char" before "signed char", which it contains.
    static constexpr std::pair<std::string_view, std::string_view> shorter[] = {
        {"std::__cxx11::basic_string<char, std::char_traits<char>, std::allocator<char> >", "string"},
        {"unsigned long", "ulong"},
        {"unsigned int", "uint"},
        {"unsigned short", "ushort"},
        {"unsigned char", "byte"},
        {"signed char", "sbyte"},
        {"char32_t", "char"},
        {"msg::", ""},  // records have a namespace of their own in C++ only
        {"::", "."},
        {" >", ">"},
    };
    for (const auto& [from, to] : shorter)
        for (std::size_t at = 0; (at = name.find(from, at)) != std::string::npos; at += to.size())
            name.replace(at, from.size(), to);
    for (std::size_t at; (at = name.find("Ref<")) != std::string::npos;) {  // a reference is named after its class
        const std::size_t end = name.find('>', at);
        // The closing bracket goes first, as erasing at the front would shift it:
        // "List<Ref<BagItem>>" becomes "List<BagItem>".
        name.erase(end, 1).erase(at, 4);
    }
    return name;
}

void throwCast(const Value& from, const std::type_info& to) {
    std::string what;
    // The getters report their failures through this function, so only those that can't fail for
    // the kind at hand may be called here.
    switch (from.kind()) {
        case Value::Kind::Nil: what = "nothing"; break;
        case Value::Kind::Integer: what = from.is<bool>() ? "true or false" : "an integer"; break;
        case Value::Kind::Number: what = "the number " + std::to_string(from.number()); break;
        case Value::Kind::Text: what = "a text"; break;
        case Value::Kind::Object: what = "a " + from.object()->classOf().name; break;
    }
    throw CastError(typeName(to) + " expected, got " + what);
}
