#include "hot.hpp"
#include <algorithm>
#include <unordered_map>
#include "describe.hpp"

namespace {
thread_local bool mainThread = false;
HotSlot* passing = nullptr;

/// Stands in for a method that is patched for some classes only, or in different ways.
class Patches final : public Callable {
public:
    struct Patch {
        const Class* of;  // whose objects; null for all
        Ref<Callable> call;
        const Object* owner;
    };
    std::vector<Patch> all;  // of several owners' patches the last one counts, until its owner ends it
    const Method* method = nullptr;

    Patch* find(const Class* of) {
        const auto found = std::find_if(all.rbegin(), all.rend(), [&](const Patch& p) { return p.of == of; });
        return found == all.rend() ? nullptr : &*found;
    }
    void call(Call& call) override {
        const Object* const self = call.args[0].object();  // static methods have none
        for (const Class* c = self ? &self->classOf() : method->owner; c != method->owner; c = c->base)
            if (const Patch* patch = find(c)) return Ref(patch->call)->call(call);
        if (const Patch* patch = find(nullptr)) return Ref(patch->call)->call(call);
        const PassPatch pass(method->hot);
        method->run(call);
    }
};
/// Owns the patches: slots have only plain pointers to them, so that looking at a slot is one load.
auto& patched = *new std::unordered_map<HotSlot*, Ref<Patches>>;

void refresh(HotSlot& slot, Patches& patches) {
    const bool simple = patches.all.size() == 1 && !patches.all[0].of;
    slot.patch = patches.all.empty() ? nullptr : simple ? patches.all[0].call.get() : &patches;
}

void setPatch(HotSlot& slot, const Method* method, const Class* of, const Ref<Callable>& call, const Object* owner) {
    Ref<Patches>& patches = patched[&slot];
    if (!patches.get()) patches = new Patches;
    if (method) patches->method = method;
    std::erase_if(patches->all, [&](const Patches::Patch& p) { return p.of == of && p.owner == owner; });
    if (call) patches->all.push_back({of, call, owner});
    refresh(slot, *patches);
}
}  // namespace

void thisIsTheMainThread() { mainThread = true; }

bool HotSlot::enter() {
    if (!mainThread) return false;
    if (passing != this) return true;
    passing = nullptr;
    return false;
}

void setPatch(HotSlot& slot, const Ref<Callable>& patch, const Object* owner) {
    setPatch(slot, nullptr, nullptr, patch, owner);
}

const Method& setPatch(const Class& c, const std::string& name, const Ref<Callable>& patch, const Object* owner) {
    const Method* method = c.method(name);
    if (!method) throw IndexError(c.name + " has no method " + name);
    if (name == "construct" && method->owner != &c) {  // a class without a construct() of its own: patches its creation
        setPatch(c.created, patch, owner);
        return *method;
    }
    std::vector<const Method*> reached;  // the class's overloads, and the base's that it doesn't override
    for (const Method* m = method; m; m = m->next) {
        const bool overridden = std::ranges::any_of(reached, [&](const Method* r) { return r->fit == m->fit; });
        if (m->hot->hasLine && (!m->isStatic || m->owner == &c) && !overridden) reached.push_back(m);
    }
    const std::string where = method->owner->name;
    if (reached.empty() && method->isStatic && method->owner != &c)
        throw Error(c.name + " has no " + name + " of its own: patch that of " + where);
    if (reached.empty()) throw Error(where + "." + name + " can't be patched");
    for (const Method* m : reached) setPatch(*m->hot, m, m->owner == &c ? nullptr : &c, patch, owner);
    return *method;
}

void dropPatches(const Object* owner) {
    for (const auto& [slot, patches] : patched) {
        std::erase_if(patches->all, [&](const Patches::Patch& p) { return p.owner == owner; });
        refresh(*slot, *patches);
    }
}

void dropAllPatches() {
    for (const auto& [slot, patches] : patched) slot->patch = nullptr;
    patched.clear();
}

PassPatch::PassPatch(HotSlot* slot) : before_(std::exchange(passing, slot)) {}
PassPatch::~PassPatch() { passing = before_; }
