/*
 * Serves scripts and C++ code with reflection, enumeration lookups, check values and copying. Much
 * of it walks the chain of Class records from a class to its bases and reads or writes through
 * their Field entries: getMembers wraps these entries for scripts, and GetValue and SetValue use
 * them on an object. Enumeration lookups by name go through valueNamed, and those from scripts
 * first through enumOf. Deep copies are the work of DeepCopy, which remembers what it has copied
 * for the length of one Clone call.
 */
#include "common_func.hpp"
#include <unordered_map>
#include "client/data/player/user_info.hpp"
#include "client/foundation/columns.hpp"
#include "client/foundation/string_tool.hpp"
#include "client/net/socket/md5_pwd.hpp"
#include "client/protocol/messages/value_com_func.hpp"
#include "engine/core/names.hpp"

DESCRIBE_ALL(MemberInfo, DateTime)
DESCRIBE(CommonFunc) {
    OVERLOAD(toData, const Ref<Class>&, const List<std::string>&, const List<std::string>&);
    OVERLOAD(GetStringValue, const Value&, i64);
    OVERLOAD(ToEnum, const Value&, const std::string&);
    OVERLOAD(GetValue, const Ref<MemberInfo>&, const Ref<Object>&);
    OVERLOAD(GetValue, const Ref<Keyed>&, const Value&);
    OVERLOAD(Clone, const Ref<Keyed>&);
    OVERLOAD(Clone, const Ref<Object>&);
    OVERLOAD(ToList, const Ref<Items>&);
    OVERLOAD(ToList, const Ref<Items>&, const Ref<Class>&);
    PROPERTY(m_bShowMovePath, showMovePath, setShowMovePath);
    CONSTANTS(criticalAngle, m_StartDateTime);
}

// ---- Members by name ----

List<Ref<MemberInfo>> CommonFunc::getMembers(const Ref<Class>& t) {
    HOT_STATIC(getMembers, t);
    List<Ref<MemberInfo>> members;
    const auto add = [&](const Class& c, bool properties) {
        for (const Field& f : c.fields) {
            if ((f.getter != nullptr) != properties) continue;
            const auto member = make<MemberInfo>();
            member->Name = f.name;
            member->owner = &c;
            member->field = &f;
            members.add(member);
        }
    };
    // Stops before Component, so a component lists the members of its own classes but not those of
    // Component and its bases. Each class is gone through twice, to get its fields before its
    // properties.
    for (const Class* c = &*t; c && c != &Component::classInfo(); c = c->base) {
        add(*c, false);
        add(*c, true);
    }
    return members;
}
std::string CommonFunc::GetValueType(const Ref<MemberInfo>& member) {
    HOT_STATIC(GetValueType, member);
    if (!member->field) throw NullError("a member comes from getMembers()");
    return typeName(member->field->cpp());
}

/// The object, which must have this member.
static Object* holderOf(const MemberInfo& member, const Ref<Object>& obj) {
    if (!member.field) throw NullError("a member comes from getMembers()");
    // A static member needs no object, so obj may be null here.
    if (member.field->isStatic) return nullptr;
    // The field works on a bare Object*, so an object of a foreign class has to be stopped here.
    if (!obj->classOf().isA(*member.owner))
        throw CastError("a " + obj->classOf().name + " has no " + member.owner->name + "::" + member.Name);
    return obj.get();
}
Value CommonFunc::GetValue(const Ref<MemberInfo>& member, const Ref<Object>& obj) {
    HOT_OVERLOAD_STATIC(GetValue, member, obj);
    Object* const holder = holderOf(*member, obj);
    return member->field->get(holder);
}
void CommonFunc::SetValue(const Ref<MemberInfo>& member, const Ref<Object>& obj, const Value& value) {
    HOT_STATIC(SetValue, member, obj, value);
    Object* const holder = holderOf(*member, obj);
    member->field->set(holder, value);
}

Value CommonFunc::GetInstanceClassValue(const std::string& strClassName, const std::string& strInstance,
                                        const std::string& strObjName) {
    HOT_STATIC(GetInstanceClassValue, strClassName, strInstance, strObjName);
    const Class* c = Names::findClass(strClassName);
    const Method* instance = c ? c->method(strInstance) : nullptr;
    // A name such as "get_Instance" that isn't found is tried again as "Instance".
    if (c && !instance && strInstance.starts_with("get_")) instance = c->method(strInstance.substr(4));
    // No class, no such static method or, further down, no object gives an empty value, but an
    // unknown member of a found object throws.
    if (!instance || !instance->isStatic) return {};
    Value none;
    Call call{&none, 1};
    instance->run(call);
    Object* const found = call.result.object();
    if (!found) return {};
    const Field* field = found->classOf().field(strObjName);
    if (!field) throw IndexError(found->classOf().name + " has no member " + strObjName);
    return field->get(found);
}

Ref<Object> CommonFunc::toData(const Ref<Class>& type, const List<std::string>& csv, const List<std::string>& title) {
    HOT_OVERLOAD_STATIC(toData, type, csv, title);
    // The temporary Columns reports in its destructor, so each call with misfits logs its own
    // line.
    return Columns(*type, title).row(csv);
}

// ---- Enumerations ----

/// The enumeration that a script named or handed over.
static const EnumInfo& enumOf(const Value& type) {
    // Either a table whose "__name" entry holds the enumeration's name, or that name itself.
    auto* members = dynamic_cast<Keyed*>(type.object());
    const std::string name = (members ? members->get("__name") : type).as<std::string>();
    const EnumInfo* info = Names::findEnum(name);
    if (!info) throw IndexError("no enumeration is named " + name);
    return *info;
}
i64 valueNamed(const EnumInfo& type, const std::string& name) {
    const EnumInfo::Member* member = type.find(name);
    if (!member) throw IndexError(type.name + " has no member " + name);
    return member->value;
}

int CommonFunc::GetEnumValue(const Value& value) {
    HOT_STATIC(GetEnumValue, value);
    return value.as<int>();
}
std::string CommonFunc::GetStringValue(const Value& type, i64 value) {
    HOT_OVERLOAD_STATIC(GetStringValue, type, value);
    return GetStringValueWithValue(type, value).value_or("");
}
std::optional<std::string> CommonFunc::GetStringValueWithValue(const Value& type, i64 value) {
    HOT_STATIC(GetStringValueWithValue, type, value);
    const EnumInfo::Member* member = enumOf(type).find(value);
    // A known member without a text counts as having none, so GetStringValue turns it into "" like
    // an unknown value.
    if (!member || member->text.empty()) return {};
    return member->text;
}
i64 CommonFunc::ToEnum(const Value& type, const std::string& enumString) {
    HOT_OVERLOAD_STATIC(ToEnum, type, enumString);
    return valueNamed(enumOf(type), enumString);
}

// ---- Check values ----

int CommonFunc::GetMD5Key(const std::string& xfxMsg) {
    HOT_STATIC(GetMD5Key, xfxMsg);
    const auto user = UserInfo::Instance();
    return wayKey(xfxMsg, user->m_nLevel, user->m_dwUserOnlyId);
}
int CommonFunc::wayKey(const std::string& way, int level, i64 id) {  // C++ only
    if (way.empty()) return 0;
    // The product is cut to its low 32 bits and then written highest byte first: level 2 and id 3
    // give 6, the bytes 0, 0, 0, 6.
    const u32 who = static_cast<u32>(level * id);
    std::string block;
    for (const int shift : {24, 16, 8, 0}) block += static_cast<char>(who >> shift);
    int sum = 0;
    // Through u8, since char may be signed and bytes from 0x80 on would then count as negative.
    for (const char byte : md5(block + md5(toCodePage(way)))) sum += static_cast<u8>(byte);
    return sum;
}

std::string CommonFunc::GetMd5_Sort(const Ref<Object>& o, const std::string& key) {
    HOT_STATIC(GetMd5_Sort, o, key);
    std::vector<std::pair<std::string, const Field*>> marked;
    for (const Class* c = &o->classOf(); c; c = c->base)
        for (const Field& f : c->fields)
            if (f.title && std::string_view(f.title) == MD5Attribute) marked.emplace_back(lowerCase(f.name), &f);
    // Sorting by lower-case name makes the order of the values independent of where in the class
    // chain the members are declared.
    std::ranges::sort(marked, {}, [](const auto& m) { return m.first; });
    std::string text;
    // Just the values are joined, without names or separators; the key comes last.
    for (const auto& [name, field] : marked) text += StringTool::ToString(field->get(o.get()));
    return MD5PWD::GetMD5_32(text + key);
}

// ---- Lists, dictionaries, copies ----

List<Value> CommonFunc::Add(const List<Value>& bs) {
    HOT_STATIC(Add, bs);
    return ValueComFunc::Add(bs);
}
Value CommonFunc::GetValue(const Ref<Keyed>& dic, const Value& key) {
    HOT_OVERLOAD_STATIC(GetValue, dic, key);
    if (key.isNil()) return {};
    if (dic->has(key)) return dic->get(key);
    // The default comes from a second dictionary of the same kind, so that asking for a missing
    // key adds nothing to dic.
    const Ref<Keyed> other = dic->another();
    other->set(key, Value());  // stores the default of its type
    return other->get(key);
}
Ref<Keyed> CommonFunc::Clone(const Ref<Keyed>& dic) {
    HOT_OVERLOAD_STATIC(Clone, dic);
    const Ref<Keyed> copy = dic->another();
    // Values go over as they are: objects among them are shared with dic, unlike in the Clone for
    // objects.
    for (const Value& key : dic->keys()) copy->set(key, dic->get(key));
    return copy;
}

namespace {

/// Copies an object with all it refers to, each once.
class DeepCopy {
public:
    Value of(const Value& value) {
        Object* const from = value.object();
        if (!from || isShared(*from)) return value;
        // An object met before gives its first copy, which keeps shared references shared and ends
        // cycles.
        if (const auto found = copies_.find(from); found != copies_.end()) return found->second;
        // copyOf calls of() again for each thing referred to, so a long chain, such as a linked
        // list, costs stack at every link.
        if (depth_ == 1000) throw Error("nested too deeply for a copy");
        ++depth_;
        const Value copy = copyOf(*from);
        --depth_;
        return copy;
    }
    /// Part of the running program, not data.
    static bool isShared(const Object& o) {
        const Class& c = o.classOf();
        return c.isA(Component::classInfo()) || c.isA(SceneObject::classInfo()) || c.isA(Callable::classInfo()) ||
               c.isA(Class::classInfo());
    }

private:
    Value copyOf(Object& from) {
        if (auto* items = dynamic_cast<Items*>(&from)) {
            const List<Value> copy;
            // Entered before the elements are copied, so that an element referring back to the
            // list finds this copy instead of going round forever.
            copies_[&from] = copy;
            for (int i = 0; i < items->count(); ++i) copy.add(of(items->get(i)));
            return copy;
        }
        if (auto* keyed = dynamic_cast<Keyed*>(&from)) {
            const Ref<Keyed> copy = keyed->another();
            copies_[&from] = copy;
            // Keys go through of() as well, so a key that is an object and also appears elsewhere
            // in the data becomes the same copy in both places.
            for (const Value& key : keyed->keys()) copy->set(of(key), of(keyed->get(key)));
            return copy;
        }
        const Ref<Object> copy = from.classOf().allocate();
        copies_[&from] = copy;
        // Properties are left out, as are fields whose type has dropListeners; those fields stay
        // as allocate() left them.
        for (const Class* c = &from.classOf(); c; c = c->base)
            for (const Field& f : c->fields)
                if (!f.getter && !f.type->dropListeners) f.set(copy.get(), of(f.get(&from)));
        return copy;
    }

    // From each original to its copy, for one Clone call.
    std::unordered_map<const Object*, Value> copies_;
    int depth_ = 0;
};

}  // namespace

Ref<Object> CommonFunc::Clone(const Ref<Object>& data) {
    HOT_OVERLOAD_STATIC(Clone, data);
    if (!data || DeepCopy::isShared(*data)) return nullptr;
    return DeepCopy().of(data).object();
}

List<Value> CommonFunc::ToList(const Ref<Items>& array) {
    HOT_OVERLOAD_STATIC(ToList, array);
    return ToList(array, nullptr);
}
List<Value> CommonFunc::ToList(const Ref<Items>& array, const Ref<Class>& type) {
    HOT_OVERLOAD_STATIC(ToList, array, type);
    List<Value> all;
    for (int i = 0; i < array->count(); ++i) {
        const Value x = array->get(i);
        // Empty elements pass whatever the type, while plain values such as numbers fail as soon
        // as a type is given.
        if (type && !x.isNil() && !(x.object() && x.object()->classOf().isA(*type)))
            throw CastError("element " + std::to_string(i) + " is no " + type->name);
        all.add(x);
    }
    return all;
}
void CommonFunc::MoveToFront(const Ref<Items>& arr, const Callback<bool(Value)>& match) {
    HOT_STATIC(MoveToFront, arr, match);
    for (int i = 0; i < arr->count(); ++i) {
        const Value found = arr->get(i);
        if (!match(found)) continue;
        // Shifts the ones before it back by one, from the far end so that none is overwritten too
        // soon: a, b, c, d with c matching becomes c, a, b, d.
        for (; i > 0; --i) arr->set(i, arr->get(i - 1));
        return arr->set(0, found);
    }
}

void CommonFunc::AddEventListener(const Ref<RuduzuDedoVazire::Event::EventDispatcher>& Owner, u32 ueventtype,
                                  const RuduzuDedoVazire::Event::EventBase::EventFunction& func) {
    HOT_STATIC(AddEventListener, Owner, ueventtype, func);
    Owner->AddEventListener(ueventtype, func, Owner);
}
