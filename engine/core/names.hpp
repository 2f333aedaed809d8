// Classes and enumerations by name: for scripts, tables and content.
#pragma once
#include "describe.hpp"

class Names {
public:
    /// Called at start, once per folder: Names::add<Bag, BagItem, PoolKind>(). Two things of one name stop the start.
    template<class... T> static void add() { (addOne<T>(), ...); }

    static const Class* findClass(std::string_view name);  // null when unknown
    static const EnumInfo* findEnum(std::string_view name);
    static bool hasNamespace(const std::string& name);  // whether any name begins with "name."
    static std::vector<const Class*> allClasses();

private:
    template<class T> static void addOne() {
        if constexpr (std::is_enum_v<T>) addEnum(enumInfo(T()));
        else addClass(T::classInfo());
    }
    static void addClass(const Class& c);
    static void addEnum(const EnumInfo& e);
};
