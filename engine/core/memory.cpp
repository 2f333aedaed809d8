/*
 * Measures the program's memory, refuses requests that would go beyond mostWithContent, and hands
 * whole pages back to the system.
 */
#include "memory.hpp"
#include <fcntl.h>
#include <sys/mman.h>
#include <unistd.h>
#include <cstdint>
#include <cstdlib>
#include <new>

long memoryInUse() {
    static const int file = open("/proc/self/statm", O_RDONLY | O_CLOEXEC);
    char text[64] = {};  // three numbers of pages: addresses in use, memory in use, and the part of that which is files
    if (pread(file, text, sizeof text - 1, 0) <= 0) return 0;
    char* next;
    std::strtol(text, &next, 10);
    // With "5000 1200 300" and pages of 4,096 bytes the result is 900 * 4,096 = 3,686,400.
    const long all = std::strtol(next, &next, 10), files = std::strtol(next, nullptr, 10);
    return (all - files) * sysconf(_SC_PAGESIZE);
}

namespace {
struct NoMemory : std::bad_alloc {
    const char* what() const noexcept override { return "the program has no memory left for this"; }
};
}  // namespace

void needMemory(std::size_t bytes) {
    // The first test keeps huge sizes out of the sum, where they could overflow a long.
    if (bytes > std::size_t{mostWithContent} || memoryInUse() + static_cast<long>(bytes) > mostWithContent)
        throw NoMemory();
}

void giveBack(void* block, std::size_t size) {
    const auto page = static_cast<std::uintptr_t>(sysconf(_SC_PAGESIZE)), at = reinterpret_cast<std::uintptr_t>(block);
    // Only pages that lie wholly inside the block: for 10,000 bytes at address 5000 that is 8192
    // to 12288, one page. Its contents are lost.
    const std::uintptr_t first = (at + page - 1) / page * page, end = (at + size) / page * page;
    if (first < end) madvise(reinterpret_cast<void*>(first), end - first, MADV_DONTNEED);
}
