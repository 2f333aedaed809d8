// What the program knows of its classes at run time, and the lines that declare it. docs/recipes.md shows their use.
#pragma once
#include <bit>
#include <functional>
#include "enum.hpp"
#include "event.hpp"

/// A data member, or a property when it has a getter.
struct Field {
    const char* name;
    const char* title;  // the table column that fills it, or null
    std::ptrdiff_t offset;
    const Type* type;
    void (*getter)(Call&) = nullptr;
    void (*setter)(Call&) = nullptr;
    bool isStatic = false;  // a property of the class: VyItems.Instance
    const std::type_info* propertyType = nullptr;
    const std::type_info& cpp() const { return type ? type->cpp : *propertyType; }
    Value get(Object* o) const;
    void set(Object* o, const Value& v) const;  // throws for a property without setter
    void* in(Object& o) const { return reinterpret_cast<char*>(&o) + offset; }
};

struct Method {
    const char* name;
    void (*run)(Call& call);  // exactly this class's body, never an override
    HotSlot* hot;
    bool isStatic;
    int parameters;
    int (*fit)(const Call& call);        // 0: the arguments don't suit; the same for the same parameters
    const std::type_info* const* types;  // of the parameters, with a null behind them
    const Method* next = nullptr;        // the next overload; those of the base come last
    const Class* owner = nullptr;
    /// The overload that suits the call best, a static one when it has no object; throws when none does.
    const Method& overload(const Call& call) const;
    const Method* findOverload(const Call& call) const;  // null when none does
    int mostParameters() const;                          // of all overloads
    std::string forms() const;                           // "Item:add(int), Item:add(string)"
};

/// Numbers the FIELDs of a class. FieldNo<3> fits the overload for 3, or else the next higher one.
template<int N>
requires(N <= 128) struct FieldNo : FieldNo<N + 1> {
    FieldNo<N + 1> next() const { return {}; }
};
template<> struct FieldNo<128> {};

/// A described class; scripts and generic operations pass it around as an object.
class Class : public Object {
public:
    using Create = Object* (*)();
    /// `fill` names the members; it runs once, before the constructor returns.
    Class(const char* name, const Class* base, Create create, void (*fill)(Class&));
    const Class& classOf() const override;
    static const Class& classInfo();

    std::string name;  // with namespaces and outer classes: "SDK.Product"
    const Class* base;
    std::vector<Field> fields;    // own ones, in declaration order
    std::vector<Method> methods;  // own ones
    std::vector<std::pair<const char*, Value>> constants;
    std::vector<const EnumInfo*> enums;  // nested ones
    u8 hooks = 0;                        // which frame hooks a component's class has
    bool livesInScene = false;  // true also for derived classes: no dictionary or script's table becomes such an object
    u16 commandId = 0;          // of a message, else 0
    std::size_t travelling = 0;  // of a record: its first so many fields, the FIELDs, are its bytes
    std::size_t leastBytes = 0;  // of a record: what it takes with all its lists empty, without its id
    mutable HotSlot created;     // patches the constructor of a class that has no construct() of its own

    const Field* field(std::string_view fieldName) const;     // own or inherited; null when unknown
    const Method* method(std::string_view methodName) const;  // the same; the first of its overloads
    const Method* ownMethod(std::string_view methodName) const;
    bool isA(const Class& other) const;
    Ref<Class> ref() const { return const_cast<Class*>(this); }
    /// Throws CastError when objects of it can't be made from their members alone.
    void refuseFromMembers() const;
    /// A new object, its construct() run with these arguments; args[0] becomes the object.
    Ref<Object> make(Call& call) const;
    Ref<Object> make() const;
    /// The two halves of make(), for objects that need something before their construct().
    Ref<Object> allocate() const;  // throws for an abstract class
    void runConstruct(Call& call) const;

    template<class C> static constexpr Create creator() {
        if constexpr (!std::is_base_of_v<Object, C>) return []() -> Object* { return new Boxed<C>(); };
        else if constexpr (!std::is_default_constructible_v<C>) return nullptr;  // abstract, or Class itself
        else return []() -> Object* { return new C(); };  // () sets every member without a default to zero
    }
    template<class C> static constexpr u8 hooksOf() {
        if constexpr (requires { C::template frameHooks<C>(); }) return C::template frameHooks<C>();
        else return 0;
    }
    template<class C> static void describe(Class& c) {
        c.addFields<C>(FieldNo<0>());
        c.hooks = hooksOf<C>();
        if constexpr (requires { typename C::TravelsInMessages; }) c.addWire();
        if constexpr (requires { C::__value; }) c.addId(C::__value);
        if constexpr (requires { C::template describeBase<C>(c); }) C::template describeBase<C>(c);
        C::describe_(c);
        for (const HotLine* line = hotLines<C>; line; line = line->next) line->describe(c);
    }
    bool hasMethod(const HotSlot& slot) const;
    // Not inline: thousands of members call them.
    void addWire();
    void addId(u16 id);
    void addField(const Field& f);
    void addMethod(const Method& m);
    void addConstant(const char* n, const Value& v);
    template<class T, class C> void add(const char* n, T C::*member, const char* title = nullptr) {
        auto offset = std::bit_cast<std::ptrdiff_t>(member);
        if constexpr (!std::is_base_of_v<Object, C>) offset += std::bit_cast<std::ptrdiff_t>(&Boxed<C>::value);
        addField({n, title, offset, &TypeOf<T>::type});
    }
    template<class C, class No> void addFields(No from) {
        if constexpr (!std::is_void_v<decltype(C::field_(*this, from))>) addFields<C>(C::field_(*this, from));
    }
    template<auto M, class F> void add(const char* n, F) {
        using In = CallIn<Signature<M>>;
        addMethod({n, &In::template run<F>, &hot<M>, !std::is_member_pointer_v<decltype(M)>, In::parameters,
                   FitOf<Signature<M>>::function, FitOf<Signature<M>>::types});
    }
    /// Adds the property and its methods, which scripts may patch. Access by name calls their overrides: `Virtual`.
    template<auto Get, class Exact, class Virtual>
    Field& addProperty(const char* n, const char* getName, Exact exact, Virtual) {
        add<Get>(getName, exact);
        addField({n, nullptr, 0, nullptr, &CallIn<Signature<Get>>::template run<Virtual>, nullptr,
                  methods.back().isStatic, &typeid(typename SignatureT<decltype(Get)>::result)});
        return fields.back();
    }
    template<auto Set, class Exact, class Virtual> void addSetter(Field& f, const char* setName, Exact exact, Virtual) {
        add<Set>(setName, exact);
        f.setter = &CallIn<Signature<Set>>::template run<Virtual>;
    }
    template<auto Member> void addStatic(const char* n) {
        using T = std::remove_pointer_t<decltype(Member)>;
        addField({n, nullptr, 0, nullptr, [](Call& call) { call.result = Value(*Member); },
                  [](Call& call) { *Member = call.args[1].as<T>(); }, true});
    }

private:
    const Method* othersOfBase(const Method& method) const;
    Create create_;    // null for abstract classes
    Ref<Class> self_;  // lives for ever
};

/// Adds the method, unless the DESCRIBE block has done that already, as a property's or under another name.
template<auto Method, class F> void describeMethod(Class& c, const char* name, F call) {
    if (!c.hasMethod(hot<Method>)) c.add<Method>(name, call);
}

/// By name, data before properties, whose setters may look at it. Throws Error for unknown names and unfit values.
void setMembers(Object& object, const Keyed& members);
void resetMembers(Object& object);   // every described one back to its type's default
void dropListeners(Object& object);  // from its events and callbacks: part of destroying an object

bool nameClass(const Class& (*info)());  // in names.cpp
/// Whoever names this variable makes the class known before main() begins.
template<class C> inline const bool knownByName = nameClass(&C::classInfo);
template<class C> const Class& named() {
    static_cast<void>(&knownByName<C>);
    return C::classInfo();
}

template<class T, class... A> Ref<T> make(A&&... args) {
    static_assert(std::is_same_v<typename T::Self, T>, "this class lacks its CLASS line");
    static_assert(!std::is_abstract_v<T>, "an abstract class can't be created");
    const Class& c = T::classInfo();
    const Ref<T> made = static_cast<T*>(c.allocate().get());  // `new T` would compile all its members here again
    if (c.created.patch) [[unlikely]]
        CallOut<void(std::decay_t<A>...)>::run(*c.created.patch, made.get(), args...);
    else made.get()->construct(std::forward<A>(args)...);
    made.get()->endConstruction();
    return made;
}

/// First line of a described class C with base B.
#define CLASS(C, B)   \
    DESCRIBED_(C, B); \
    const Class& classOf() const override
/// First line of a small value, copied wherever it goes (a point, a colour, a map cell).
#define STRUCT(C)          \
    DESCRIBED_(C, Object); \
    const Class& classOf() const

#define DESCRIBED_(C, B)               \
public:                                \
    using Self = C;                    \
    using Base = B;                    \
    static const Class& classInfo();   \
    static void describe_(Class&);     \
    friend Class;                      \
    static void field_(Class&, ...) {} \
    [[maybe_unused]] static constexpr int firstField_ = __COUNTER__ + 1

/// A member known by name: FIELD(int, level) = 1;  With the title of its table column: FIELD(int, level, "等级");
#define FIELD(T, name, ...)                                                             \
    template<class D> static auto field_(D& d, FieldNo<__COUNTER__ - firstField_> no) { \
        d.add(#name, &Self::name __VA_OPT__(, ) __VA_ARGS__);                           \
        return no.next();                                                               \
    }                                                                                   \
    T name

/// In the source file of C, followed by a block with what HOT lines don't say: properties, overloads, constants ...
/// Scripts, tables and content know the class by its name.
#define DESCRIBE(C)                                          \
    const Class& C::classOf() const { return ::named<C>(); } \
    DESCRIBED_AS_(C)
/// The same for a class that scripts, tables and content don't know by name.
#define DESCRIBE_UNNAMED(C)                                 \
    const Class& C::classOf() const { return classInfo(); } \
    DESCRIBED_AS_(C)
#define DESCRIBED_AS_(C)                                                                                         \
    const Class& C::classInfo() {                                                                                \
        static const Class& info = *new Class(#C, &Base::classInfo(), Class::creator<C>(), &Class::describe<C>); \
        return info;                                                                                             \
    }                                                                                                            \
    [[gnu::cold]] void C::describe_([[maybe_unused]] Class& c_)

/// Several classes without methods.
#define DESCRIBE_ALL(...) EACH(DESCRIBE_ONE_, __VA_ARGS__)
#define DESCRIBE_ONE_(C) \
    DESCRIBE(C) {}

/// Inside the block: methods without a HOT line. Scripts may call them, but not patch them.
#define METHODS(...) EACH(METHOD_, __VA_ARGS__)
#define METHOD_(name) c_.add<&Self::name>(#name, CALL_(name));
/// Pure virtual methods, for subclasses that aren't described themselves.
#define ABSTRACT(...) EACH(ABSTRACT_, __VA_ARGS__)
#define ABSTRACT_(name) c_.add<&Self::name>(#name, VIRTUAL_CALL_(name));
/// One of several methods of one name: OVERLOAD(add, int, Ref<Item>) names add(int, Ref<Item>).
#define OVERLOAD(name, ...) OVERLOAD_AS(name, name __VA_OPT__(, ) __VA_ARGS__)
/// The same under another name, for forms that scripts' arguments can't tell apart.
#define OVERLOAD_AS(scriptName, name, ...) c_.add<OVERLOAD_OF(name, __VA_ARGS__)>(#scriptName, CALL_(name))
/// A method that scripts know by another name.
#define METHOD_AS(scriptName, name) c_.add<&Self::name>(#scriptName, CALL_(name))
/// A pair of methods that scripts see as a member.
#define PROPERTY(name, get, set) c_.addSetter<&Self::set>(READONLY(name, get), #set, CALL_(set), VIRTUAL_CALL_(set))
#define READONLY(name, get) c_.addProperty<&Self::get>(#name, #get, CALL_(get), VIRTUAL_CALL_(get))
/// Static data members.
#define STATICS(...) EACH(STATIC_, __VA_ARGS__)
#define STATIC_(name) c_.addStatic<&Self::name>(#name);
/// Data that scripts see, but that is no part of messages and tables.
#define MEMBERS(...) EACH(MEMBER_, __VA_ARGS__)
#define MEMBER_(name) c_.add(#name, &Self::name);
#define CONSTANTS(...) EACH(CONSTANT_, __VA_ARGS__)
#define CONSTANT_(name) c_.addConstant(#name, Self::name);
#define ENUMS(...) EACH(INNER_ENUM_, __VA_ARGS__)
#define INNER_ENUM_(E) c_.enums.push_back(&enumInfo(E()));
// Named so that they hide no member.
#define CALL_(name) VIRTUAL_CALL_(Self::name)
#define VIRTUAL_CALL_(name)                                                                                    \
    [](Object* self_,                                                                                          \
       auto&&... passed_) -> decltype(selfOf<Self>(self_)->name(static_cast<decltype(passed_)>(passed_)...)) { \
        return selfOf<Self>(self_)->name(static_cast<decltype(passed_)>(passed_)...);                          \
    }

// Compiled once, in describe.cpp.
#define COMMON_TYPES(m) m(bool) m(u8) m(i16) m(u16) m(int) m(u32) m(i64) m(float) m(std::string)
#define EXTERN_TYPE_(T)               \
    extern template struct TypeOf<T>; \
    extern template T Value::as<T>() const;
COMMON_TYPES(EXTERN_TYPE_)
extern template class List<int>;
extern template class List<std::string>;
