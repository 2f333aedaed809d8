// Which files scripts may touch. They arrive with downloaded content, and beside it lie passwords.
#pragma once
#include <string>

/// Throws Error unless the file or folder lies in the cache: nothing else is written for scripts.
void mustBeInCache(const std::string& path);
/// Whether a file lies in the cache or the installation. Scripts can change the table of bundles and the folders.
bool isOpenToScripts(const std::string& path);
/// Throws Error for the address of a file that is neither in the cache nor part of the installation.
void mustBeOpenToScripts(const std::string& address);
