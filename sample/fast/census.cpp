#include "census.hpp"
#include <cstdint>
#include <cstdlib>
#include <mutex>
#include <new>
#include <typeinfo>
#include <utility>
#include <vector>
#include "engine/core/value.hpp"

extern "C" const char __executable_start, _end;  // the linker knows where the program lies

namespace {

/// Stands before each block of memory, so that all of them can be visited.
struct alignas(16) Block {
    Block* next;
    Block* previous;
};
Block all{&all, &all};
std::mutex& lock() {
    static std::mutex& mutex = *new (std::malloc(sizeof(std::mutex))) std::mutex;
    return mutex;
}

bool isOurs(std::uintptr_t address) {
    return address % 8 == 0 && address >= reinterpret_cast<std::uintptr_t>(&__executable_start) &&
           address < reinterpret_cast<std::uintptr_t>(&_end);
}
/// The class of what lies there, when it has virtual methods; else nothing. It reads before tables and between them.
__attribute__((no_sanitize("address"))) const std::type_info* classOf(const Block& block) {
    const auto table = *reinterpret_cast<const std::uintptr_t*>(&block + 1);
    if (!isOurs(table)) return nullptr;
    const auto* entries = reinterpret_cast<const std::uintptr_t*>(table);
    const bool isTable = entries[-2] == 0 && isOurs(entries[-1]);
    return isTable ? reinterpret_cast<const std::type_info*>(entries[-1]) : nullptr;
}

}  // namespace

void* operator new(std::size_t size) {
    auto* const block = static_cast<Block*>(std::malloc(sizeof(Block) + std::max<std::size_t>(size, 8)));
    if (!block) throw std::bad_alloc();
    *reinterpret_cast<std::uintptr_t*>(block + 1) = 0;
    const std::lock_guard guard(lock());
    block->next = &all;
    block->previous = std::exchange(all.previous, block);
    block->previous->next = block;
    return block + 1;
}
void* operator new(std::size_t size, const std::nothrow_t&) noexcept {  // its memory comes back to the same `delete`
    try {
        return operator new(size);
    } catch (const std::bad_alloc&) {
        return nullptr;
    }
}
void operator delete(void* memory) noexcept {
    if (!memory) return;
    auto* const block = static_cast<Block*>(memory) - 1;
    {
        const std::lock_guard guard(lock());
        block->next->previous = block->previous;
        block->previous->next = block->next;
    }
    std::free(block);
}
void operator delete(void* memory, std::size_t) noexcept { operator delete(memory); }

std::map<std::string, long> census() {
    std::vector<const std::type_info*> found;
    long blocks = 0;
    found.reserve(10'000'000);  // within the lock there is no more memory to be had
    {
        const std::lock_guard guard(lock());
        for (const Block* block = all.next; block != &all && found.size() < found.capacity();
             block = block->next, ++blocks)
            if (const auto* const type = classOf(*block)) found.push_back(type);
    }
    std::map<std::string, long> counts{{"all blocks of memory", blocks}};
    for (const std::type_info* type : found) ++counts[typeName(*type)];
    return counts;
}
