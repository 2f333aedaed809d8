/*
 * Counts the bytes that all allowances hold in one atomic total, to which each adds its share when
 * made and from which it takes it when destroyed.
 */
#include "allowance.hpp"
#include <atomic>
#include <string>
#include <vector>

static std::atomic<std::size_t> taken = 0;

Allowance::Allowance(std::size_t bytes) {
    const auto refuse = [&](const char* why) {
        throw Error("it would take " + std::to_string(bytes >> 20) + " MB of memory, " + why);
    };
    if (bytes > mostForOne) refuse("which is too much");
    if (taken.fetch_add(bytes) + bytes > mostForAll) {
        // No destructor runs when a constructor throws, so the share goes back here.
        taken -= bytes;
        refuse("and others have taken it all");
    }
    bytes_ = bytes;
}
Allowance::~Allowance() { taken -= bytes_; }

namespace {
struct Owned {
    Link<Object> asset;
    Allowance memory;
};
std::vector<Owned>& owned() {
    static auto& all = *new std::vector<Owned>;
    return all;
}
}  // namespace

void Allowance::belongTo(const Ref<Object>& asset) { owned().push_back({asset, std::move(*this)}); }

void Allowance::tidy() {
    static std::size_t enough = mostForAll / 2;
    if (taken < enough) return;
    std::erase_if(owned(), [](const Owned& o) { return !o.asset; });
    // With 600 MB still in use, the next look waits for 812.
    enough = taken + (mostForAll - taken) / 2;
}
