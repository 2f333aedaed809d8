// A folder that goes with its test.
#pragma once
#include <stdlib.h>
#include <filesystem>
#include <string>

// Owns a fresh folder and removes it with all its contents when destroyed. It can't be copied,
// since the first copy to go would take the folder from the other.
class TemporaryFolder {
public:
    TemporaryFolder() {
        std::string name = std::filesystem::temp_directory_path() / "test-XXXXXX";
        // Replaces the X's in place with a name not yet taken and creates the folder, so `name` is
        // right only after this call.
        if (!mkdtemp(name.data()))
            throw std::filesystem::filesystem_error(name, std::error_code(errno, std::generic_category()));
        path_ = name;
    }
    ~TemporaryFolder() { std::filesystem::remove_all(path_); }
    TemporaryFolder(const TemporaryFolder&) = delete;
    TemporaryFolder& operator=(const TemporaryFolder&) = delete;

    std::string operator/(const std::string& name) const { return path_ + "/" + name; }
    const std::string& path() const { return path_; }

private:
    std::string path_;
};
