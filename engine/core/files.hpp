// Whole files at once.
#pragma once
#include <string>
#include <string_view>

/// Throws Error when there is none or it can't be read.
std::string readFile(const std::string& path);

enum class FileAccess { Everyone, OwnerOnly };
/// Creates or replaces the file, and the folders above it. The contents are written aside and renamed, so whoever reads
/// finds all of the old or all of the new ones, also when the program is killed meanwhile. Throws Error.
void writeFile(const std::string& path, std::string_view contents, FileAccess access = FileAccess::Everyone);
