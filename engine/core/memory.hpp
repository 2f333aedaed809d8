// The program's memory as it is. What a file or a number in it will take can't be told beforehand, so this looks at
// what is taken.
#pragma once
#include <cstddef>

/// What the program really takes now, in bytes, whichever allocator serves it.
long memoryInUse();

/// Far more than the game needs: where scripts are stopped, and where content is refused, which leaves some to them.
constexpr long mostOfAll = 2816L << 20, mostWithContent = 2560L << 20;

/// Throws an exception when `bytes` more would take the program beyond the limit for content. Making objects and large
/// blocks asks by itself; call it before a library takes memory for content.
void needMemory(std::size_t bytes = 0);

/// For a large block that another thread has allocated and nobody needs any more. The allocator would keep its memory
/// for that thread; this gives it back at once. What stood in the block is lost.
void giveBack(void* block, std::size_t size);
