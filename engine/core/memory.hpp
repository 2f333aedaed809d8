// The program's memory as it is. What a file or a number in it will take can't be told beforehand, so this looks at
// what is taken.
#pragma once
#include <cstddef>

/// What the program really takes now, in bytes, whichever allocator serves it.
long memoryInUse();

/// Far more than the game needs: beyond it no script goes on. Content leaves some for those.
constexpr long mostOfAll = 2816L << 20, mostWithContent = 2560L << 20;

/// Throws an exception when the program would take more than that with so many bytes more. Whoever makes objects or
/// wants a large block passes here anyway; others ask before libraries take what content wants.
void needMemory(std::size_t bytes = 0);

/// For a large block that is of no use any more and that another thread has taken: when it is freed, the allocator
/// keeps it for that thread. Its memory goes back at once, whatever stood there is lost.
void giveBack(void* block, std::size_t size);
