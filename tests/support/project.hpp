#pragma once
#include <filesystem>

/// The project's top folder, wherever the test that asks stands.
inline std::filesystem::path projectFolder() {
    return std::filesystem::path(__FILE__).parent_path().parent_path().parent_path();
}
