/*
 * Builds the run-time description of classes and works with it. The Class constructor collects
 * members and links methods to their overloads, and lookups climb from a class to its bases. Calls
 * by name take the overload that fits the arguments best; creation goes through allocate(),
 * construct and endConstruction() in that order. The last part turns dictionaries and scripts'
 * tables into lists or objects, asking Content first when content wrote them. A base must be
 * described completely before a class derived from it, which takes setters and overloads from it.
 */
#include "describe.hpp"
#include "content.hpp"
#include "memory.hpp"
#include "names.hpp"

#define COMPILED_TYPE_(T)      \
    template struct TypeOf<T>; \
    template T Value::as<T>() const;
COMMON_TYPES(COMPILED_TYPE_)
template class List<int>;
template class List<std::string>;

// ---- The classes that the mechanisms themselves are made of: their script names differ from their C++ ones ----

#define CORE_CLASS(C, B)                                                                                              \
    const Class& C::classOf() const { return classInfo(); }                                                           \
    const Class& C::classInfo() {                                                                                     \
        using Self = C;                                                                                               \
        static const Class& info = *new Class(#C, B, Class::creator<C>(), [](Class& c_) { describeCore<Self>(c_); }); \
        return info;                                                                                                  \
    }
// The call isn't qualified with Self, so an override in a subclass runs; CALL_ would pin Self's
// own body.
#define AS(scriptName, name) c_.add<&Self::name>(scriptName, VIRTUAL_CALL_(name))

// Class and Callable match no branch: they add no members of their own and only inherit Object's
// construct.
template<class Self> static void describeCore(Class& c_) {
    if constexpr (std::is_same_v<Self, Object>) {
        AS("construct", construct);
    } else if constexpr (std::is_same_v<Self, Items>) {
        c_.addProperty<&Self::count>("Count", "Count", VIRTUAL_CALL_(count), VIRTUAL_CALL_(count));
        AS("Add", add);
        AS("RemoveAt", remove);
        AS("Clear", clear);
    } else if constexpr (std::is_same_v<Self, Keyed>) {
        c_.addProperty<&Self::count>("Count", "Count", VIRTUAL_CALL_(count), VIRTUAL_CALL_(count));
        AS("Get", get);
        AS("Set", set);
        AS("Remove", remove);
        AS("ContainsKey", has);
        AS("Insert", insert);
        AS("GetValue", getOrDefault);
        AS("TryGValue", tryGet);
        AS("Clear", clear);
        AS("Keys", keys);
    } else if constexpr (std::is_same_v<Self, AnyEvent>) {
        AS("Add", add);
        AS("AddOnce", addOnce);
        AS("Remove", remove);
        AS("Clear", clear);
    }
}

CORE_CLASS(Object, nullptr)
CORE_CLASS(Class, &Object::classInfo())
CORE_CLASS(Items, &Object::classInfo())
CORE_CLASS(Keyed, &Object::classInfo())
CORE_CLASS(Callable, &Object::classInfo())
CORE_CLASS(AnyEvent, &Callable::classInfo())

void Callable::callOut(Call& to) {
    // Shared by all callables, so callables that call each other in a circle are caught too. Level
    // takes its step back even when call() throws; the 201st nested call is refused.
    static int depth = 0;
    struct Level {
        Level() { ++depth; }
        ~Level() { --depth; }
    } const level;
    if (depth > 200) throw Error("calls without end");
    call(to);
}

// ---- Members by name ----

Value Field::get(Object* o) const {
    // Plain data is read straight from its offset in the object. A property has no offset or type
    // to use and goes through its getter, with the object in args[0], or nil there when it is
    // static.
    if (!getter) return type->get(in(*o));
    Value self = isStatic ? Value() : Ref<Object>(o);
    Call call{&self, 1};
    getter(call);
    return call.result;
}
void Field::set(Object* o, const Value& v) const {
    if (!getter) return type->set(in(*o), v);
    if (!setter) throw Error(std::string(name) + " can't be changed");
    Value args[] = {isStatic ? Value() : Ref<Object>(o), v};
    Call call{args, 2};
    setter(call);
}

// Scores every form in the chain; 0 rules it out: too many arguments, a static form called with an
// object or the other way round, or unfit types. On equal scores the earlier form stays, which
// puts a class's own methods before its base's.
const Method* Method::findOverload(const Call& call) const {
    const Method* best = nullptr;
    int bestFit = 0;
    for (const Method* m = this; m; m = m->next) {
        const int given = call.count - 1;
        int suits = given > m->parameters || m->isStatic != call.args[0].isNil() ? 0 : m->fit(call);
        // With one argument given, f(int) gets the 1000 and beats f(int, int) with its second
        // parameter left out.
        if (suits && given == m->parameters) suits += 1000;  // wins over a form whose last parameters are left out
        // With one argument given and forms of two and three parameters that fit equally well, the
        // one with two wins.
        const bool isShorter = best && suits == bestFit && m->parameters < best->parameters;  // the form C++ would take
        if (suits <= bestFit && !isShorter) continue;
        bestFit = suits;
        best = m;
    }
    return best;
}
const Method& Method::overload(const Call& call) const {
    // A method without other forms is returned unchecked; its arguments are then up to run().
    const Method* best = next ? findOverload(call) : this;
    if (!best) throw CastError("no " + owner->name + "." + name + " takes these arguments, only " + forms());
    return *best;
}
std::string Method::forms() const {
    std::string all;
    for (const Method* m = this; m; m = m->next) {
        // Forms with the same parameters share one `fit` function, so comparing the pointers finds
        // them. The search ends at m itself at the latest.
        const Method* first = this;  // the first method with these parameters: an override comes before the base's
        while (first->fit != m->fit) first = first->next;
        if (first != m) continue;
        all += (all.empty() ? "" : ", ") + m->owner->name + (m->isStatic ? "." : ":") + m->name + "(";
        for (const auto* type = m->types; *type; ++type) all += (type == m->types ? "" : ", ") + typeName(**type);
        all += ")";
    }
    return all;
}
int Method::mostParameters() const {
    int most = 0;
    for (const Method* m = this; m; m = m->next) most = std::max(most, m->parameters);
    return most;
}

Class::Class(const char* n, const Class* b, Create c, void (*fill)(Class&))
    : name(n), base(b), create_(c), self_(this) {
    for (std::size_t at; (at = name.find("::")) != std::string::npos;) name.replace(at, 2, ".");
    // Must come before the links below: they point into `methods`, and adding a method later could
    // move the elements and leave the pointers dangling.
    fill(*this);
    for (Field& f : fields)  // a class that overrides only how a property is read keeps the base's way of writing it
        if (const Field* inherited = base && f.getter && !f.setter ? base->field(f.name) : nullptr)
            f.setter = inherited->setter;
    for (std::size_t i = methods.size(); i-- > 0;) {
        Method& m = methods[i];
        m.owner = this;
        // Links to the next own method of the same name; the last one links on to the base. With
        // own methods add, buy, add, the first add leads to the second, and that to the base's
        // add.
        for (std::size_t j = i + 1; j < methods.size() && !m.next; ++j)
            if (std::string_view(m.name) == methods[j].name) m.next = &methods[j];
        if (!m.next) m.next = othersOfBase(m);
    }
}

/// The base's methods of that name, if there is one that the class doesn't override.
const Method* Class::othersOfBase(const Method& method) const {
    // Constructors are not inherited as overloads, so a derived class offers only its own forms of
    // construct.
    const std::string_view wanted = method.name;
    const Method* first = base && wanted != "construct" ? base->method(wanted) : nullptr;
    // One form that isn't overridden is enough to link the base's whole chain, from its first form
    // on. Overridden ones in it lose to the class's own, which come earlier with the same score.
    for (const Method* m = first; m; m = m->next)
        if (std::ranges::none_of(methods, [&](const Method& own) { return own.name == wanted && own.fit == m->fit; }))
            return first;
    return nullptr;
}

bool Class::hasMethod(const HotSlot& slot) const {
    return std::ranges::any_of(methods, [&](const Method& m) { return m.hot == &slot; });
}
void Class::addField(const Field& f) { fields.push_back(f); }
void Class::addMethod(const Method& m) { methods.push_back(m); }
void Class::addConstant(const char* n, const Value& v) { constants.emplace_back(n, v); }
void Class::addId(u16 id) { addConstant("__value", commandId = id); }
void Class::addWire() {
    // describe() calls this right after the FIELDs are added, so members named later in the
    // DESCRIBE block aren't counted.
    travelling = fields.size();
    for (const Field& f : fields) {
        if (!f.type->write) throw Error(name + "." + f.name + " is of a type that can't travel in a message");
        leastBytes += f.type->leastBytes();
    }
}

const Field* Class::field(std::string_view fieldName) const {
    // Starts at the class itself, so a member of a derived class hides one of the same name in a
    // base.
    for (const Class* c = this; c; c = c->base)
        for (const Field& f : c->fields)
            if (f.name == fieldName) return &f;
    return nullptr;
}
const Method* Class::ownMethod(std::string_view methodName) const {
    for (const Method& m : methods)
        if (m.name == methodName) return &m;
    return nullptr;
}
const Method* Class::method(std::string_view methodName) const {
    for (const Class* c = this; c; c = c->base)
        if (const Method* m = c->ownMethod(methodName)) return m;
    return nullptr;
}
bool Class::isA(const Class& other) const {
    // A class counts as its own kind; running out of bases leaves null, which is false.
    const Class* c = this;
    while (c && c != &other) c = c->base;
    return c;
}

void Class::refuseFromMembers() const {
    for (const Class* c = this; c; c = c->base)
        if (c->livesInScene) throw CastError(name + " expected, which only lives in a scene");
}

Ref<Object> Class::allocate() const {
    if (!create_) throw Error(name + " is abstract and can't be created");
    constexpr unsigned crowd = 4096;  // needMemory() takes as long as making a hundred objects
    static unsigned made = 0;
    // One counter for all classes: every 4096th object asks for memory first, whatever its class.
    if (++made % crowd == 0) needMemory();
    return create_();
}
Ref<Object> Class::make(Call& call) const {
    const Ref<Object> made = allocate();
    // The caller must leave args[0] free for the object; the arguments for construct start at
    // args[1].
    call.args[0] = made;
    runConstruct(call);
    return made;
}
void Class::runConstruct(Call& call) const {
    // A patch replaces construct altogether. Otherwise the lookup climbs the bases, up to Object's
    // construct if need be. endConstruction() follows in both cases, but not when construct
    // throws.
    if (created.patch) created.patch->call(call);
    else method("construct")->overload(call).run(call);
    call.args[0].object()->endConstruction();
}
Ref<Object> Class::make() const {
    Value self;
    Call call{&self, 1};
    return make(call);
}

void setMembers(Object& object, const Keyed& members) {
    const Class& c = object.classOf();
    const List<Value> names = members.keys();
    // The first pass writes data, the second calls setters. An unknown name is already found in
    // the first, but members written before the error keep their new values.
    for (const bool properties : {false, true})
        for (const Value& name : names) {
            const Field* field = c.field(name.text());
            if (!field) throw IndexError(c.name + " has no member " + name.text());
            if (field->isStatic) throw Error(c.name + "." + name.text() + " belongs to the class, not to an object");
            if (static_cast<bool>(field->getter) != properties) continue;
            try {
                field->set(&object, members.get(name));
            } catch (const CastError& e) {
                // Adds the class and member to the message; for nested objects the names pile up
                // from the outside in.
                throw CastError(c.name + "." + name.text() + ": " + e.what());
            }
        }
}
template<class Visit> static void eachMember(Object& object, Visit visit) {
    // Covers inherited members too. Properties are skipped, as they have no type or place in the
    // object.
    for (const Class* c = &object.classOf(); c; c = c->base)
        for (const Field& f : c->fields)
            if (!f.getter) visit(*f.type, f.in(object));
}
void resetMembers(Object& object) {
    eachMember(object, [](const Type& type, void* member) { type.set(member, Value()); });
}
void dropListeners(Object& object) {
    eachMember(object, [](const Type& type, void* member) {
        if (type.dropListeners) type.dropListeners(member);
    });
}

// ---- Lists, dictionaries and objects made from any others ----

/// A script's table is a list when its keys are 1, 2, 3 ...
static bool isList(const Keyed& table) {
    // Relies on keys being distinct: n integers from 1 to n must then be exactly 1 to n, in
    // whatever order. Keys 2, 1 pass, keys 1, 3 fail as 3 is above the count of 2, and an empty
    // table passes.
    const List<Value> keys = table.keys();
    for (int i = 0; i < keys.size(); ++i)
        if (keys[i].kind() != Value::Kind::Integer || keys[i].integer() < 1 || keys[i].integer() > keys.size())
            return false;
    return true;
}
void copyItems(const Value& from, Items& to) {
    // Comes before the checks, so a source that is no list leaves `to` empty.
    to.clear();
    if (auto* items = dynamic_cast<Items*>(from.object())) {
        for (int i = 0; i < items->count(); ++i) to.add(items->get(i));
    } else if (auto* table = dynamic_cast<Keyed*>(from.object())) {  // a script's table: 1, 2, 3 ...
        if (!isList(*table)) throw CastError("a list expected, got a table with other keys than 1, 2, 3 ...");
        // Asks by key rather than walking keys(), whose order may differ from 1, 2, 3.
        for (int i = 1, count = table->count(); i <= count; ++i) to.add(table->get(i));
    } else {
        throwCast(from, typeid(Items));
    }
}
Fit fitsItems(const Value& from) {
    if (dynamic_cast<Items*>(from.object())) return Fit::Exact;
    auto* table = dynamic_cast<Keyed*>(from.object());
    return table && isList(*table) ? Fit::Exact : Fit::None;
}
int Keyed::insert(const Value& key, const Value& value) {
    // Both the presence and the old value must be read before set() replaces them. The result is 1
    // for a new key, 2 for a changed value and 3 when the value read back equals the old one.
    const bool isNew = !has(key);
    const Value before = get(key);
    set(key, value);
    return isNew ? 1 : before == get(key) ? 3 : 2;
}
bool Keyed::tryGet(const Value& key, Value& value) const {
    // Overwrites `value` even when the key is missing; only the result tells the two cases apart.
    value = getOrDefault(key);
    return has(key);
}
void copyEntries(const Value& from, Keyed& to) {
    auto* keyed = dynamic_cast<Keyed*>(from.object());
    if (!keyed) throwCast(from, typeid(Keyed));
    to.clear();
    for (const Value& key : keyed->keys()) to.set(key, keyed->get(key));
}
/// Counts how deep a table is nested: a script's table may stand inside itself.
struct Depth {
    explicit Depth(int& d) : depth(d) {
        // Throws before counting: a constructor that throws gets no destructor call, so a step
        // counted earlier would never be taken back.
        if (depth >= 100) throw CastError("a table nested too deeply, or inside itself");
        ++depth;
    }
    ~Depth() { --depth; }
    int& depth;
};
Ref<Object> objectFrom(const Value& from, const Class& klass) {
    auto* keyed = dynamic_cast<Keyed*>(from.object());
    // Null tells the caller that the value has no named members to build from.
    if (!keyed) return nullptr;
    if (&klass == &Items::classInfo()) return Value(from.as<List<Value>>()).object();
    static int depth = 0;
    const Depth deeper(depth);
    klass.refuseFromMembers();
    // Stands before make(), so no construct of a refused class runs.
    if (Content::wrote(from)) Content::mustAllow(klass);
    const Ref<Object> made = klass.make();
    setMembers(*made, *keyed);
    return made;
}

Fit fitsMembers(const Value& from, const Class& klass) {
    if (&klass == &Items::classInfo()) return fitsItems(from);
    const auto* members = dynamic_cast<Keyed*>(from.object());
    if (!members || klass.livesInScene) return Fit::None;
    // One unknown name or a key that isn't text rules the class out. An empty table fits any class
    // that doesn't live in a scene.
    for (const Value& name : members->keys())  // the names of the members tell a cell from a point
        if (name.kind() != Value::Kind::Text || !klass.field(name.text())) return Fit::None;
    return Fit::Converted;
}

void throwIndex(int index, int count) {
    throw IndexError("there is no element " + std::to_string(index) + " in a list of " + std::to_string(count));
}
void throwKey(const Value& key) {
    throw IndexError("no entry under the key " + (key.kind() == Value::Kind::Text      ? '"' + key.text() + '"'
                                                  : key.kind() == Value::Kind::Integer ? std::to_string(key.integer())
                                                                                       : "given"));
}
