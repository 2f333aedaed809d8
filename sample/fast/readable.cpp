/*
 * Writes out, as text, what static fields hold and the data of classes directly under VyBaseData.
 * readable() sorts the classes by name, so the order of the text doesn't hang on how Names lists
 * them, then feeds them to one Knowledge, whose read() descends through containers and members.
 * The set of visited objects is shared by the whole run: an object reached by two ways is spelled
 * out only at the first.
 */
#include "readable.hpp"
#include <algorithm>
#include <unordered_set>
#include "client/foundation/base_data.hpp"
#include "engine/core/names.hpp"
#include "engine/core/text.hpp"

namespace {

bool livesInScene(const Class* c) {
    for (; c; c = c->base)
        if (c->livesInScene) return true;
    return false;
}

class Knowledge {
public:
    void readClass(const Class& c) {
        for (const Field& f : c.fields)
            if (f.isStatic) guarded(c.name, [&] { read(c.name + '.' + f.name, f.get(nullptr), true); });
    }
    // isRoot lets a static field open an object that lives in the scene. The recursive calls leave
    // it false, so scene objects further down are only named.
    void read(const std::string& path, const Value& value, bool isRoot = false) {
        Object* const object = value.object();
        if (!object) {
            if (!value.isNil()) say(path, value.is<bool>() ? value.truth() ? "true" : "false" : value.wording());
            return;
        }
        if (auto* const items = dynamic_cast<Items*>(object)) {
            for (int i = 0; i < items->count(); ++i) read(path + '.' + std::to_string(i), items->get(i));
        } else if (auto* const keyed = dynamic_cast<Keyed*>(object)) {
            for (const Value& key : keyed->keys()) read(path + '.' + key.wording(), keyed->get(key));
        } else if (const Class& c = object->classOf(); (!isRoot && livesInScene(&c)) || dynamic_cast<Class*>(object)) {
            say(path, c.name);
        } else if (known_.insert(object).second) {
            // It entered known_ before its members are read, so a cycle a, b, a ends at the second
            // a, which writes nothing.
            held_.push_back(object);
            readMembers(path, *object, &c);
        }
    }
    std::string lines;

private:
    void readMembers(const std::string& path, Object& object, const Class* c) {
        if (!c) return;
        // The base goes first, so inherited members come before a class's own.
        readMembers(path, object, c->base);
        for (const Field& f : c->fields)
            if (!f.getter && !f.type->dropListeners) read(path + '.' + f.name, f.get(&object));
    }
    void say(const std::string& path, const std::string& value) {
        lines += path + " = " + replaced(value, "\n", " ") + '\n';
    }

    std::unordered_set<const Object*> known_;
    std::vector<Ref<Object>> held_;  // kept alive, or another object could get the same address
};

}  // namespace

std::string readable() {
    auto classes = Names::allClasses();
    std::ranges::sort(classes, {}, [](const Class* c) { return c->name; });
    Knowledge all;
    for (const Class* c : classes) {
        all.readClass(*c);
        if (c->base == &VyBaseData::classInfo()) all.read(c->name, VyBaseData::GetData(c->ref()));
    }
    return all.lines;
}
