#include "common_func.hpp"
#include <charconv>
#include <cmath>
#include <cstring>
#include <ctime>
#include <unordered_map>
#include "client/data/player/user_info.hpp"
#include "client/foundation/columns.hpp"
#include "client/foundation/string_tool.hpp"
#include "client/net/socket/md5_pwd.hpp"
#include "client/protocol/messages/value_com_func.hpp"
#include "engine/core/clock.hpp"
#include "engine/core/names.hpp"
#include "engine/scene/schedule.hpp"

DESCRIBE_ALL(MemberInfo, DateTime, Color32)
DESCRIBE(CommonFunc) {
    METHODS(getMembers, GetValueType, SetValue, GetInstanceClassValue, GetEnumValue, GetStringValueWithValue);
    METHODS(GetTimeStamp, NowLocal, TimeStamp, TimeStampToDateTime, SecondsToDateTime, SecondsToYearMonthDay,
            getNowDateString, FormatTimeToMS, FormatTimeToHM, FormatTimeToH, FormatTimeToHMS, FormateLeftTimeToHM,
            FormateLeftTimeToHMS);
    METHODS(RemoveUTF8Bom, ToUTF8, SubStringDef, GetStringHashCodeForLua, ToUintArr, StrToUintList, ToStr64, IntToStr64,
            Str64ToInt, ToColor32, toHtmlColorString, ToVector3, GetLow, GetHigh, GetBuf, GetLong, GetFloatNum);
    METHODS(GetMD5Key, GetMd5_Sort, Add, MoveToFront, AddEventListener, CopyComponent);
    METHODS(getGObjChildByName, getTransfromInChildren, checkScale, V3SqrDistance2D, V3Direction2D, GetPosDis,
            toNavMeshPoint, IsPositionOnNavMesh, DebugBox);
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
    for (const Class* c = &*t; c && c != &Component::classInfo(); c = c->base) add(*c, false), add(*c, true);
    return members;
}
std::string CommonFunc::GetValueType(const Ref<MemberInfo>& member) {
    HOT_STATIC(GetValueType, member);
    return typeName(member->field->cpp());
}

/// The object, which must have this member.
static Object* holderOf(const MemberInfo& member, const Ref<Object>& obj) {
    if (!member.field) throw NullError("a member comes from getMembers()");
    if (member.field->isStatic) return nullptr;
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
    if (c && !instance && strInstance.starts_with("get_")) instance = c->method(strInstance.substr(4));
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
    std::vector<std::string_view> cells;
    for (int i = 0; i < csv.size(); ++i) cells.push_back(csv[i]);
    return Columns(*type, title).row(cells);
}

// ---- Enumerations ----

/// The enumeration that a script named or handed over.
static const EnumInfo& enumOf(const Value& type) {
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
    if (!member || member->text.empty()) return {};
    return member->text;
}
i64 CommonFunc::ToEnum(const Value& type, const std::string& enumString) {
    HOT_OVERLOAD_STATIC(ToEnum, type, enumString);
    return valueNamed(enumOf(type), enumString);
}

// ---- Time ----

static std::tm localTime(double seconds) {
    // Years with more than four digits come from broken data.
    const auto whole = static_cast<std::time_t>(std::clamp(std::floor(seconds), -62135596800.0, 253402214400.0));
    std::tm time;
    localtime_r(&whole, &time);
    return time;
}
static std::string twoDigits(i64 x) { return (x < 10 ? "0" : "") + std::to_string(x); }

i64 CommonFunc::GetTimeStamp() {
    HOT_STATIC(GetTimeStamp);
    return std::llround(theClock().wallTime());
}
double CommonFunc::NowLocal() {
    HOT_STATIC(NowLocal);
    return theClock().wallTime();
}
double CommonFunc::TimeStamp() {
    HOT_STATIC(TimeStamp);
    const double now = theClock().wallTime();
    return now + static_cast<double>(localTime(now).tm_gmtoff);
}
DateTime CommonFunc::TimeStampToDateTime(double timeStamp) {
    HOT_STATIC(TimeStampToDateTime, timeStamp);
    const std::tm t = localTime(timeStamp);
    DateTime date;
    date.Year = t.tm_year + 1900, date.Month = t.tm_mon + 1, date.Day = t.tm_mday;
    date.Hour = t.tm_hour, date.Minute = t.tm_min, date.Second = t.tm_sec;
    return date;
}
std::string CommonFunc::SecondsToDateTime(u32 seconds) {
    HOT_STATIC(SecondsToDateTime, seconds);
    const std::time_t whole = seconds;
    std::tm time;
    gmtime_r(&whole, &time);
    const locale_t device = newlocale(LC_TIME_MASK, "", nullptr);  // none when the device's isn't installed
    char text[100];
    const std::size_t size =
        device ? strftime_l(text, sizeof text, "%x", &time, device) : std::strftime(text, sizeof text, "%x", &time);
    if (device) freelocale(device);
    return {text, size};
}
std::string CommonFunc::SecondsToYearMonthDay(u32 seconds) {
    HOT_STATIC(SecondsToYearMonthDay, seconds);
    const std::tm t = localTime(seconds);
    return std::to_string(t.tm_year + 1900) + "年" + std::to_string(t.tm_mon + 1) + "月" + std::to_string(t.tm_mday) +
           "日";
}
std::string CommonFunc::getNowDateString() {
    HOT_STATIC(getNowDateString);
    const std::tm t = localTime(theClock().wallTime());
    return std::to_string(t.tm_year - 100) + twoDigits(t.tm_mon + 1) + twoDigits(t.tm_mday) + "-" +
           twoDigits(t.tm_hour) + twoDigits(t.tm_min);
}

std::string CommonFunc::FormatTimeToMS(int seconds) {
    HOT_STATIC(FormatTimeToMS, seconds);
    return std::to_string(seconds / 60) + ":" + twoDigits(seconds % 60);
}
std::string CommonFunc::FormatTimeToHM(u32 seconds) {
    HOT_STATIC(FormatTimeToHM, seconds);
    const std::string minutes = std::to_string(seconds / 60 % 60) + "分";
    return seconds < 3600 ? minutes : std::to_string(seconds / 3600) + "小时" + minutes;
}
std::string CommonFunc::FormatTimeToH(u32 seconds) {
    HOT_STATIC(FormatTimeToH, seconds);
    return std::to_string((u64(seconds) + 3599) / 3600) + "小时";
}
std::string CommonFunc::FormatTimeToHMS(u32 seconds) {
    HOT_STATIC(FormatTimeToHMS, seconds);
    return twoDigits(seconds / 3600) + ":" + twoDigits(seconds / 60 % 60) + ":" + twoDigits(seconds % 60);
}
std::string CommonFunc::FormateLeftTimeToHM(u32 timestempSeconds) {
    HOT_STATIC(FormateLeftTimeToHM, timestempSeconds);
    return FormatTimeToHM(static_cast<u32>(std::max(0.0, timestempSeconds - TimeStamp())));
}
u32 CommonFunc::FormateLeftTimeToHMS(u32 timestempSeconds) {
    HOT_STATIC(FormateLeftTimeToHMS, timestempSeconds);
    constexpr u32 day = 86400;
    const double elapsed = theClock().wallTime() - timestempSeconds;
    return elapsed >= 0 && elapsed < day ? day - static_cast<u32>(elapsed) : day;
}

// ---- Texts and numbers ----

std::string CommonFunc::RemoveUTF8Bom(const std::string& bytes) {
    HOT_STATIC(RemoveUTF8Bom, bytes);
    return bytes.starts_with("\xEF\xBB\xBF") ? bytes.substr(3) : bytes;
}
std::string CommonFunc::ToUTF8(const std::string& bytes) {
    HOT_STATIC(ToUTF8, bytes);
    return TextEncoding::UTF8()->GetString(RemoveUTF8Bom(bytes));
}
std::optional<std::string> CommonFunc::SubStringDef(const std::string& source, int startIndex) {
    HOT_STATIC(SubStringDef, source, startIndex);
    const int length = StringTool::GetLength(source);
    if (startIndex < 0 || startIndex > length) return {};
    return StringTool::Substring(source, startIndex, length - startIndex);
}
int CommonFunc::GetStringHashCodeForLua(const std::string& str) {
    HOT_STATIC(GetStringHashCodeForLua, str);
    return str.empty() ? 0 : static_cast<int>(std::hash<std::string>()(str));
}

List<u32> CommonFunc::ToUintArr(const List<std::string>& arr) {
    HOT_STATIC(ToUintArr, arr);
    List<u32> numbers;
    for (const std::string& text : arr) numbers.add(ValueComFunc::ToSafeUint32(text, 0));
    return numbers;
}
List<u32> CommonFunc::StrToUintList(const std::string& str, char s) {
    HOT_STATIC(StrToUintList, str, s);
    List<u32> numbers;
    for (const std::string_view piece : split(str, s))
        if (u32 x; parseText(piece, x) && x) numbers.add(x);
    return numbers;
}

static std::string hexText(u32 x) {
    char digits[8];
    return {digits, std::to_chars(digits, std::end(digits), x, 16).ptr};
}
std::string CommonFunc::ToStr64(i64 num) {
    HOT_STATIC(ToStr64, num);
    const u32 low = static_cast<u32>(num), high = static_cast<u32>(num >> 32);
    return high ? hexText(low) + "_" + hexText(high) : hexText(low);
}
std::string CommonFunc::IntToStr64(i64 num) {
    HOT_STATIC(IntToStr64, num);
    return ToStr64(num);
}
i64 CommonFunc::Str64ToInt(const std::string& num) {
    HOT_STATIC(Str64ToInt, num);
    const auto pieces = split(num, '_');
    if (pieces.size() > 2) return 0;
    u64 halves[2] = {};
    for (std::size_t i = 0; i < pieces.size(); ++i) {
        const char* const end = pieces[i].data() + pieces[i].size();
        const auto [after, error] = std::from_chars(pieces[i].data(), end, halves[i], 16);
        if (error != std::errc() || after != end) throw Error("not a number in base 16: " + num);
    }
    return static_cast<i64>(halves[0] | halves[1] << 32);
}

Color32 CommonFunc::ToColor32(const std::string& text, char split) {
    HOT_STATIC(ToColor32, text, split);
    const auto pieces = ::split(text, split);
    Color32 color;
    if (pieces.size() != 4) return color;
    u8* const parts[] = {&color.r, &color.g, &color.b, &color.a};
    for (std::size_t i = 0; i < 4; ++i) *parts[i] = ValueComFunc::ToSafeByte(std::string(pieces[i]), 0);
    return color;
}
std::string CommonFunc::toHtmlColorString(Color32 color) {
    HOT_STATIC(toHtmlColorString, color);
    std::string text = "#";
    for (const u8 part : {color.r, color.g, color.b}) text += (part < 16 ? "0" : "") + hexText(part);
    return text;
}
Vector3 CommonFunc::ToVector3(const std::string& text, char split) {
    HOT_STATIC(ToVector3, text, split);
    const auto pieces = ::split(text, split);
    if (pieces.size() != 3) return {};
    const auto part = [&](std::size_t i) { return ValueComFunc::ToSafeFloat(std::string(pieces[i]), 0); };
    return {part(0), part(1), part(2)};
}

u8 CommonFunc::GetLow(i16 l) {
    HOT_STATIC(GetLow, l);
    return static_cast<u8>(l);
}
u8 CommonFunc::GetHigh(i16 s) {
    HOT_STATIC(GetHigh, s);
    return static_cast<u8>(s >> 8);
}
std::string CommonFunc::GetBuf(i64 temp) {
    HOT_STATIC(GetBuf, temp);
    return {reinterpret_cast<const char*>(&temp), sizeof temp};
}
i64 CommonFunc::GetLong(float x, float y, float z, float rY) {
    HOT_STATIC(GetLong, x, y, z, rY);
    u64 all = 0;
    int shift = 0;
    for (const float part : {x, y, z, rY < 0 ? rY + 360 : rY}) {
        const float whole = std::nearbyint(part);
        if (!(whole >= INT16_MIN && whole <= INT16_MAX)) throw Error(numberText(part) + " doesn't fit into 16 bits");
        all |= u64(static_cast<u16>(static_cast<i16>(whole))) << shift;
        shift += 16;
    }
    return static_cast<i64>(all);
}
List<float> CommonFunc::GetFloatNum(i64 temp) {
    HOT_STATIC(GetFloatNum, temp);
    List<float> parts;
    for (int shift = 0; shift < 64; shift += 16) parts.add(static_cast<i16>(temp >> shift));
    return parts;
}

// ---- Check values ----

int CommonFunc::GetMD5Key(const std::string& xfxMsg) {
    HOT_STATIC(GetMD5Key, xfxMsg);
    if (xfxMsg.empty()) return 0;
    const auto user = UserInfo::Instance();
    const u32 who = static_cast<u32>(user->m_nLevel * user->m_dwUserOnlyId);
    std::string block;
    for (const int shift : {24, 16, 8, 0}) block += static_cast<char>(who >> shift);
    int sum = 0;
    for (const char byte : md5(block + md5(toCodePage(xfxMsg)))) sum += static_cast<u8>(byte);
    return sum;
}

std::string CommonFunc::GetMd5_Sort(const Ref<Object>& o, const std::string& key) {
    HOT_STATIC(GetMd5_Sort, o, key);
    std::vector<std::pair<std::string, const Field*>> marked;
    for (const Class* c = &o->classOf(); c; c = c->base)
        for (const Field& f : c->fields)
            if (f.title && std::string_view(f.title) == MD5Attribute) marked.emplace_back(lowerCase(f.name), &f);
    std::ranges::sort(marked, {}, [](const auto& m) { return m.first; });
    std::string text;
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
    const Ref<Keyed> other = dic->another();
    other->set(key, Value());  // stores the default of its type
    return other->get(key);
}
Ref<Keyed> CommonFunc::Clone(const Ref<Keyed>& dic) {
    HOT_OVERLOAD_STATIC(Clone, dic);
    const Ref<Keyed> copy = dic->another();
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
        if (const auto found = copies_.find(from); found != copies_.end()) return found->second;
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
            copies_[&from] = copy;
            for (int i = 0; i < items->count(); ++i) copy.add(of(items->get(i)));
            return copy;
        }
        if (auto* keyed = dynamic_cast<Keyed*>(&from)) {
            const Ref<Keyed> copy = keyed->another();
            copies_[&from] = copy;
            for (const Value& key : keyed->keys()) copy->set(of(key), of(keyed->get(key)));
            return copy;
        }
        const Ref<Object> copy = from.classOf().allocate();
        copies_[&from] = copy;
        for (const Class* c = &from.classOf(); c; c = c->base)
            for (const Field& f : c->fields)
                if (!f.getter && !f.type->dropListeners) f.set(copy.get(), of(f.get(&from)));
        return copy;
    }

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
        for (; i > 0; --i) arr->set(i, arr->get(i - 1));
        return arr->set(0, found);
    }
}

void CommonFunc::AddEventListener(const Ref<RuduzuDedoVazire::Event::EventDispatcher>& Owner, u32 ueventtype,
                                  const RuduzuDedoVazire::Event::EventBase::EventFunction& func) {
    HOT_STATIC(AddEventListener, Owner, ueventtype, func);
    Owner->AddEventListener(ueventtype, func, Owner);
}

Ref<Component> CommonFunc::CopyComponent(const Ref<Component>& original, const Ref<SceneObject>& destination) {
    HOT_STATIC(CopyComponent, original, destination);
    const Ref<Component> copy = destination->addComponent(original->classOf().ref());
    for (const Class* c = &original->classOf(); c; c = c->base)
        for (const Field& f : c->fields)
            if (!f.getter && !f.type->dropListeners) f.set(copy.get(), f.get(original.get()));
    return copy;
}

// ---- Scene and vectors ----

Ref<SceneObject> CommonFunc::getGObjChildByName(const Ref<SceneObject>& gObj, const std::string& name) {
    HOT_STATIC(getGObjChildByName, gObj, name);
    for (const Ref<SceneObject>& child : gObj->children()) {
        if (child->name == name) return child;
        if (const auto found = getGObjChildByName(child, name)) return found;
    }
    return nullptr;
}
Ref<Transform> CommonFunc::getTransfromInChildren(const Ref<Transform>& parent, const std::string& targetName) {
    HOT_STATIC(getTransfromInChildren, parent, targetName);
    if (const auto found = parent->find(targetName)) return found;
    for (int i = 0; i < parent->childCount(); ++i)
        if (const auto found = getTransfromInChildren(parent->child(i), targetName)) return found;
    return nullptr;
}
void CommonFunc::checkScale(const Ref<Transform>& trans) { HOT_STATIC(checkScale, trans); }

float CommonFunc::V3SqrDistance2D(Vector3 a, Vector3 b) {
    HOT_STATIC(V3SqrDistance2D, a, b);
    const Vector2 way = b.xy() - a.xy();
    return way.x * way.x + way.y * way.y;
}
Vector3 CommonFunc::V3Direction2D(Vector3 a, Vector3 b) {
    HOT_STATIC(V3Direction2D, a, b);
    return Vector3(a.xy() - b.xy()).normalized();
}
float CommonFunc::GetPosDis(Vector3 a, Vector3 b, bool ignoreZ) {
    HOT_STATIC(GetPosDis, a, b, ignoreZ);
    return ignoreZ ? (a.xy() - b.xy()).length() : (a - b).length();
}

Vector3 CommonFunc::toNavMeshPoint(Vector3 vec) {
    HOT_STATIC(toNavMeshPoint, vec);
    return vec;
}
bool CommonFunc::IsPositionOnNavMesh(Vector3 position) {
    HOT_STATIC(IsPositionOnNavMesh, position);
    return false;
}

static bool showsMovePath = false;
bool CommonFunc::showMovePath() {
    HOT_STATIC(showMovePath);
    return showsMovePath;
}
void CommonFunc::setShowMovePath(bool on) {
    HOT_STATIC(setShowMovePath, on);
    showsMovePath = on;
}
void CommonFunc::DebugBox(Vector3 targetPos, Color32 c, Vector3 scale, bool toNavMesh) {
    HOT_STATIC(DebugBox, targetPos, c, scale, toNavMesh);
    if (!showsMovePath) return;
    const auto box = make<SceneObject>("Cube");
    box->transform()->setPosition(toNavMesh ? toNavMeshPoint(targetPos) : targetPos);
    box->transform()->localScale = scale;
    theSchedule().after(2, box, on<&SceneObject::destroyNow>(box.get()));
}
