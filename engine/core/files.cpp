#include "files.hpp"
#include <fcntl.h>
#include <sys/file.h>
#include <sys/stat.h>
#include <unistd.h>
#include <cerrno>
#include <cstdio>
#include <cstring>
#include <filesystem>
#include <utility>
#include "errors.hpp"

// ---- Reading ----

std::optional<std::string> readFileIfThere(const std::string& path) {
    std::FILE* const file = std::fopen(path.c_str(), "rbe");
    if (!file && errno == ENOENT) return {};
    std::string text;
    char bytes[65536];
    while (const std::size_t count = file ? std::fread(bytes, 1, sizeof bytes, file) : 0) text.append(bytes, count);
    const bool fine = file && !std::ferror(file);
    const int reason = errno;
    if (file) std::fclose(file);
    if (!fine) throw Error("can't read " + path + ": " + std::strerror(reason));
    return text;
}

std::string readFile(const std::string& path) {
    if (auto text = readFileIfThere(path)) return std::move(*text);
    throw Error("there is no file " + path);
}

// ---- Writing ----

void writeFile(const std::string& path, std::string_view contents, FileAccess access) {
    NewFile file(path, access);
    file.write(contents);
    file.finish();
}

NewFile::NewFile(std::string path, FileAccess access) : path_(std::move(path)) {
    std::error_code ignored;  // open() reports what went wrong
    std::filesystem::create_directories(std::filesystem::path(path_).parent_path(), ignored);
    for (int i = 1; i <= 20 && file_ < 0; ++i) {
        aside_ = path_ + ".new" + std::to_string(i);
        if (!openAside(access) && file_ >= 0) ::close(std::exchange(file_, -1));
    }
    if (file_ < 0) fail();
}

/// Opens and locks the file that is written aside. One without a lock was left by a killed program and is used again,
/// unless another program has just given it its final name.
bool NewFile::openAside(FileAccess access) {
    const mode_t rights = access == FileAccess::OwnerOnly ? 0600 : 0644;
    file_ = ::open(aside_.c_str(), O_WRONLY | O_CREAT | O_CLOEXEC | O_NOFOLLOW, rights);
    if (file_ < 0 || (::flock(file_, LOCK_EX | LOCK_NB) != 0 && errno == EWOULDBLOCK)) return false;
    struct stat opened, named;
    return ::fstat(file_, &opened) == 0 && ::stat(aside_.c_str(), &named) == 0 && opened.st_ino == named.st_ino &&
           ::fchmod(file_, rights) == 0 && ::ftruncate(file_, 0) == 0;
}

NewFile::~NewFile() {
    if (file_ < 0) return;
    ::unlink(aside_.c_str());
    ::close(file_);
}

void NewFile::write(std::string_view bytes) {
    while (!bytes.empty()) {
        const ssize_t count = ::write(file_, bytes.data(), bytes.size());
        if (count >= 0) bytes.remove_prefix(static_cast<std::size_t>(count));
        else if (errno != EINTR) fail();
    }
}

void NewFile::finish() {
    // Some file systems say only at a close() that writing failed. A copy is closed, as the lock is still needed.
    if (::close(::dup(file_)) != 0 || ::rename(aside_.c_str(), path_.c_str()) != 0) fail();
    ::close(std::exchange(file_, -1));
}

void NewFile::fail() const { throw WriteError("can't write " + path_ + ": " + std::strerror(errno)); }

// ---- Together with others ----

FolderLock::FolderLock(const std::string& folder) {
    std::error_code ignored;
    std::filesystem::create_directories(folder, ignored);
    const std::string path = folder + "/.lock";
    file_ = ::open(path.c_str(), O_RDWR | O_CREAT | O_CLOEXEC, 0600);
    if (file_ < 0) throw Error("can't write " + path + ": " + std::strerror(errno));
    while (::flock(file_, LOCK_EX) != 0 && errno == EINTR) {}  // where there are no locks we go on without
}
FolderLock::~FolderLock() { ::close(file_); }
