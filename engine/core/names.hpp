// Classes and enumerations by name: for scripts, tables and content. Each DESCRIBE and each ENUM adds its own.
#pragma once
#include "describe.hpp"

namespace Names {
const Class* findClass(std::string_view name);  // null when unknown
const EnumInfo* findEnum(std::string_view name);
bool hasNamespace(const std::string& name);  // whether any name begins with "name."
std::vector<const Class*> allClasses();
}  // namespace Names
