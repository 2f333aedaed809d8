/*
 * Decides whether content may make an object of a class: the class is allowed itself, or it has an
 * allowed kind among its bases and is no manager. The lists given to say() fill both sets when
 * mustAllow() is first called.
 */
#include "content.hpp"
#include <unordered_set>

namespace {

struct Allowed {
    std::unordered_set<const Class*> classes, kinds;
};
Allowed& allowed() {
    static Allowed& allowed = *new Allowed;
    return allowed;
}

std::vector<void (*)()>& unreadLists() {
    static auto& lists = *new std::vector<void (*)()>;
    return lists;
}

bool isOfAllowedKind(const Class& c) { return allowed().kinds.contains(&c) || (c.base && isOfAllowedKind(*c.base)); }
bool isManager(const Class& c) {
    const Method* get = c.method("Get");
    return c.field("Instance") || c.method("Instance") || (get && get->isStatic && get->parameters == 0);
}

}  // namespace

bool Content::say(void (*list)()) {
    unreadLists().push_back(list);
    return true;
}
void Content::allow(const Class& c) { allowed().classes.insert(&c); }
void Content::allowKind(const Class& c) { allowed().kinds.insert(&c); }

void Content::mustAllow(const Class& c) {
    // The queue is emptied before its lists run, so each runs once, and one added meanwhile waits
    // for the next call.
    if (!unreadLists().empty())
        for (const auto list : std::exchange(unreadLists(), {})) list();
    if (allowed().classes.contains(&c)) return;
    if (!isOfAllowedKind(c) || isManager(c)) throw Error("content may not make a " + c.name);
    allow(c);  // remembered, as templates have thousands of objects
}

bool Content::wrote(const Value& members) {
    // Compares with the type of a Value that holds Members, so a script's table isn't taken for
    // content's.
    static const std::type_info& type = Value(Members()).type();
    return members.type() == type;
}
