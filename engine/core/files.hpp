// Whole files at once, and several programs at work in the same folder.
#pragma once
#include <optional>
#include <string>
#include <string_view>
#include "errors.hpp"

/// The disk is full, or the player has no right to write there.
struct WriteError : Error {
    using Error::Error;
};

/// Throws Error when there is none or it can't be read.
std::string readFile(const std::string& path);
/// Nothing when there is none. Throws Error for a file that is there but can't be read, if only for a moment.
std::optional<std::string> readFileIfThere(const std::string& path);

enum class FileAccess { Everyone, OwnerOnly };
/// Creates or replaces the file, and the folders above it: a NewFile with all of its contents. Throws Error.
void writeFile(const std::string& path, std::string_view contents, FileAccess access = FileAccess::Everyone);

/// A file that grows aside and appears under its name when it is complete, so whoever reads finds all of the old or all
/// of the new contents, also when the program is killed meanwhile. Several writers don't get in each other's way: the
/// last one to finish wins. Whatever goes wrong is a WriteError.
class NewFile {
public:
    explicit NewFile(std::string path, FileAccess access = FileAccess::Everyone);
    /// Without finish() nothing is left of it.
    ~NewFile();
    NewFile(const NewFile&) = delete;
    NewFile& operator=(const NewFile&) = delete;

    void write(std::string_view bytes);
    void finish();

private:
    bool openAside(FileAccess access);
    [[noreturn]] void fail() const;

    std::string path_, aside_;
    int file_ = -1;
};

/// While it lives, others who lock the folder, also other programs, wait until they may change its files. To lock a
/// folder twice at a time would take for ever.
class FolderLock {
public:
    explicit FolderLock(const std::string& folder);
    ~FolderLock();
    FolderLock(const FolderLock&) = delete;
    FolderLock& operator=(const FolderLock&) = delete;

private:
    int file_;
};
