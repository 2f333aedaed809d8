#include "files.hpp"
#include <fcntl.h>
#include <unistd.h>
#include <cerrno>
#include <cstring>
#include <filesystem>
#include <fstream>
#include <sstream>
#include "errors.hpp"

std::string readFile(const std::string& path) {
    std::ifstream file(path, std::ios::binary);
    std::ostringstream text;
    if (file && file.peek() == std::ifstream::traits_type::eof() && !file.bad()) return "";  // << fails for nothing
    if (!file || !(text << file.rdbuf())) throw Error("can't read " + path);
    return std::move(text).str();
}

void writeFile(const std::string& path, std::string_view contents, FileAccess access) {
    const std::string aside = path + ".new";
    const auto fail = [&] { throw Error("can't write " + path + ": " + std::strerror(errno)); };

    std::error_code ignored;  // open() reports what went wrong
    std::filesystem::create_directories(std::filesystem::path(path).parent_path(), ignored);
    ::unlink(aside.c_str());  // left by a killed process, perhaps with other rights
    const int file =
        ::open(aside.c_str(), O_WRONLY | O_CREAT | O_EXCL | O_CLOEXEC, access == FileAccess::OwnerOnly ? 0600 : 0644);
    if (file < 0) fail();
    bool written = true;
    while (written && !contents.empty()) {
        const ssize_t count = ::write(file, contents.data(), contents.size());
        if (count >= 0) contents.remove_prefix(static_cast<std::size_t>(count));
        else written = errno == EINTR;
    }
    written = ::close(file) == 0 && written;
    if (!written || ::rename(aside.c_str(), path.c_str()) != 0) {
        const int reason = errno;
        ::unlink(aside.c_str());
        errno = reason;
        fail();
    }
}
