// How members travel in messages: one behind the other, nothing aligned. The type alone says how: numbers are
// little-endian, enumerations 32 bits wide, Text, Blob, Array and List as told below, and a record inside a record
// stands in its place.
#pragma once
#include <cstring>
#include "list.hpp"

/// Always N bytes in the servers' code page, filled up with zeros.
template<int N> struct Text : std::string {
    using std::string::string;
    Text(std::string text = {}) : std::string(std::move(text)) {}
};
/// Any bytes, behind their number.
struct Blob : std::string {
    using std::string::string;
    Blob(std::string bytes = {}) : std::string(std::move(bytes)) {}
};
/// A list of always N elements, defaults at first. (A List travels behind its number of elements.)
template<class Elements> struct Array;
template<class T, std::size_t N> struct Array<T[N]> : List<T> {
    using List<T>::List;
    Array() { this->resize(N); }
    Array(List<T> list) : List<T>(std::move(list)) {}
};
template<class T, std::size_t N> struct Convert<Array<T[N]>> : Convert<List<T>> {
    static Array<T[N]> from(const Value& v) { return Convert<List<T>>::from(v); }
};

/// The bytes of a message still to be read. Running out of them throws CodecError.
class Reader {
public:
    explicit Reader(std::string_view bytes) : at_(bytes.data()), end_(at_ + bytes.size()) {}
    std::size_t left() const { return static_cast<std::size_t>(end_ - at_); }
    const char* take(std::size_t size) {
        if (size > left()) throwShort();
        return std::exchange(at_, at_ + size);
    }
    /// A number of elements; throws when the bytes left can't hold so many.
    int takeCount(std::size_t leastBytesEach);

private:
    [[noreturn]] static void throwShort();
    const char* at_;
    const char* end_;
};

// What the templates below have in common.
void writeText(Bytes& out, std::string_view text, std::size_t width);
void readText(Reader& in, std::string& text, std::size_t width);
void writeMembers(Bytes& out, const Object& record, const Class& c);
void readMembers(Reader& in, Object& record, const Class& c);
std::size_t leastBytesOf(const Class& c);
void noteLongList(const std::type_info& element, int count);
[[noreturn]] void throwWrongSize(int size, std::size_t expected);

template<class T>
requires std::is_arithmetic_v<T>
struct Wire<T> {
    static std::size_t leastBytes() { return sizeof(T); }
    static void write(Bytes& out, T x) { out.append(reinterpret_cast<const char*>(&x), sizeof x); }
    static void read(Reader& in, T& x) { std::memcpy(&x, in.take(sizeof x), sizeof x); }
};
template<> struct Wire<bool> {
    static std::size_t leastBytes() { return 1; }
    static void write(Bytes& out, bool x) { out += x ? '\1' : '\0'; }
    static void read(Reader& in, bool& x) { x = *in.take(1) != 0; }
};
template<class T>
requires std::is_enum_v<T>
struct Wire<T> {
    static std::size_t leastBytes() { return sizeof(i32); }
    static void write(Bytes& out, T x) { Wire<i32>::write(out, static_cast<i32>(x)); }
    static void read(Reader& in, T& x) {
        i32 value;
        Wire<i32>::read(in, value);
        x = static_cast<T>(value);
    }
};
template<int N> struct Wire<Text<N>> {
    static std::size_t leastBytes() { return N; }
    static void write(Bytes& out, const std::string& x) { writeText(out, x, N); }
    static void read(Reader& in, std::string& x) { readText(in, x, N); }
};
template<> struct Wire<Blob> {
    static std::size_t leastBytes() { return sizeof(i32); }
    static void write(Bytes& out, const std::string& x) {
        Wire<i32>::write(out, static_cast<i32>(x.size()));
        out += x;
    }
    static void read(Reader& in, std::string& x) {
        const auto size = static_cast<std::size_t>(in.takeCount(1));
        x.assign(in.take(size), size);
    }
};

/// Records inside messages: classes with a decoded(), which is called after each reading. A record that nobody else
/// holds is read in place; a missing one is written like a new one.
template<class T>
requires requires { &T::decoded; }
struct Wire<Ref<T>> {
    static std::size_t leastBytes() { return leastBytesOf(T::classInfo()); }
    static void write(Bytes& out, const Ref<T>& x) {
        const Ref<T> written = x.get() ? x : make<T>();
        writeMembers(out, *written.get(), T::classInfo());
    }
    static void read(Reader& in, Ref<T>& x) {
        if (!x.sole()) x = make<T>();
        readMembers(in, *x.get(), T::classInfo());
        x->decoded();
    }
};

/// The elements without their number.
template<class T> struct WireItems {
    static constexpr bool plain = std::is_arithmetic_v<T> && !std::is_same_v<T, bool>;
    static void write(Bytes& out, const List<T>& x) {
        const int size = x.size();
        if constexpr (plain) {
            if (size) out.append(reinterpret_cast<const char*>(&x[0]), sizeof(T) * static_cast<std::size_t>(size));
        } else {
            for (int i = 0; i < size; ++i) Wire<T>::write(out, x[i]);
        }
    }
    static void read(Reader& in, List<T>& x, int size) {
        if (!x.sole()) x = List<T>();
        x.resize(size);
        if constexpr (plain) {
            const std::size_t bytes = sizeof(T) * static_cast<std::size_t>(size);
            if (size) std::memcpy(&x[0], in.take(bytes), bytes);
        } else {
            for (int i = 0; i < size; ++i) Wire<T>::read(in, x[i]);
        }
    }
};
template<class T>
requires requires { sizeof(Wire<T>); }
struct Wire<List<T>> {
    static std::size_t leastBytes() { return sizeof(i32); }
    static void write(Bytes& out, const List<T>& x) {
        Wire<i32>::write(out, x.size());
        WireItems<T>::write(out, x);
    }
    static void read(Reader& in, List<T>& x) {
        const int size = in.takeCount(Wire<T>::leastBytes());
        if (!WireItems<T>::plain && size >= 1000) noteLongList(typeid(T), size);
        WireItems<T>::read(in, x, size);
    }
};
template<class T, std::size_t N> struct Wire<Array<T[N]>> {
    static std::size_t leastBytes() { return N * Wire<T>::leastBytes(); }
    static void write(Bytes& out, const List<T>& x) {
        if (x.size() == N) return WireItems<T>::write(out, x);
        if (!x.empty()) throwWrongSize(x.size(), N);
        const std::size_t begin = out.size();
        Wire<T>::write(out, T());
        const Bytes first = out.substr(begin);
        for (std::size_t i = 1; i < N; ++i) out += first;
    }
    static void read(Reader& in, List<T>& x) { WireItems<T>::read(in, x, N); }
};
