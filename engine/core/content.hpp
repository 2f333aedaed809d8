// What content may make. Nobody signs it, so a class that isn't allowed here is refused.
#pragma once
#include "describe.hpp"

class Content {
public:
    /// Takes a list of what is allowed, before main() begins; it is read when content first asks.
    static bool say(void (*list)());
    /// For classes whose members and hooks decide nothing about what is loaded, checked or reached. What derives from
    /// them is not allowed by this.
    template<class... T> static void allow() { (allow(T::classInfo()), ...); }
    static void allow(const Class& c);
    /// These and what derives from them, except managers: classes with an `Instance` or a `Get()`.
    template<class... T> static void allowKinds() { (allowKind(T::classInfo()), ...); }

    /// Throws Error for all other classes.
    static void mustAllow(const Class& c);

    struct MemberName : std::string {
        MemberName() = default;
        MemberName(std::string name) : std::string(std::move(name)) {}
    };
    /// Members as content wrote them. Wherever they end up, they become only an object of an allowed class.
    using Members = Dict<MemberName, Value>;
    static bool wrote(const Value& members);

private:
    static void allowKind(const Class& c);
};

template<> struct std::hash<Content::MemberName> : std::hash<std::string> {};
