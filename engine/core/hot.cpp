#include "hot.hpp"
#include <unordered_map>

namespace {
thread_local bool mainThread = false;
HotSlot* passing = nullptr;
// Slots hold plain pointers to stay one load; the owners stand here.
auto& patches = *new std::unordered_map<HotSlot*, Ref<Callable>>;
}  // namespace

void thisIsTheMainThread() { mainThread = true; }

bool HotSlot::enter() {
    if (!mainThread) return false;
    if (passing != this) return true;
    passing = nullptr;
    return false;
}

void setPatch(HotSlot& slot, Ref<Callable> patch) {
    slot.patch = patch.get();
    if (patch) patches[&slot] = std::move(patch);
    else patches.erase(&slot);
}

void dropAllPatches() {
    for (const auto& [slot, patch] : patches) slot->patch = nullptr;
    patches.clear();
}

PassPatch::PassPatch(HotSlot* slot) : before_(std::exchange(passing, slot)) {}
PassPatch::~PassPatch() { passing = before_; }
