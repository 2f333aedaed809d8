// A list or a text that grows without end shows first in the blocks that it wants.
#include <cstdlib>
#include <new>
#include "engine/core/memory.hpp"

void* operator new(std::size_t size) {
    constexpr std::size_t large = 64 << 20;
    if (size >= large) needMemory(size);
    if (void* const block = std::malloc(size)) return block;
    throw std::bad_alloc();
}
// All other forms have to use malloc and free, too: memory from one may be given back to another.
void* operator new(std::size_t size, const std::nothrow_t&) noexcept { return std::malloc(size); }
void operator delete(void* block) noexcept { std::free(block); }
void operator delete(void* block, std::size_t) noexcept { std::free(block); }
void operator delete(void* block, const std::nothrow_t&) noexcept { std::free(block); }
