#include "memory.hpp"
#include <fcntl.h>
#include <unistd.h>
#include <cstdlib>

long memoryInUse() {
    static const int file = open("/proc/self/statm", O_RDONLY | O_CLOEXEC);
    char text[64] = {};  // in pages: the addresses in use, then the memory
    if (pread(file, text, sizeof text - 1, 0) <= 0) return 0;
    char* next;
    std::strtol(text, &next, 10);
    return std::strtol(next, nullptr, 10) * sysconf(_SC_PAGESIZE);
}
