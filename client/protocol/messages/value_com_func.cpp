/*
 * Turns message bytes into numbers, lists and texts, and values back into bytes. The readers share
 * one bounds check, bytesAt, and pass the caller's offset along, so calls must follow the order in
 * which the data was laid out. Whole objects are written through the write function of each
 * field's type, in the order in which the class lists its fields. The text conversions for numbers
 * and flags meet in toSafe, which falls back to a default instead of failing.
 */
#include "value_com_func.hpp"
#include <bit>
#include <cstring>
#include "client/foundation/common_func.hpp"

DESCRIBE(ValueComFunc) {
    OVERLOAD(AddByte, const List<u8>&, const Bytes&);
    OVERLOAD(AddByte, const List<u8>&, u8);
    OVERLOAD(AddByte, const List<u8>&, const List<u8>&);
}

namespace {

// Values are copied between buffer and memory without swapping bytes, so low byte first holds only
// on such a machine. The bytes 01 02 read as a u16 give 0x0201, which is 513.
static_assert(std::endian::native == std::endian::little);

/// Where `count` things of this size begin.
const char* bytesAt(const Bytes& buff, int offset, int count, std::size_t size) {
    // The order matters: the offset is compared first so that the subtraction can't wrap, and
    // dividing the rest avoids a product that could overflow. With 10 bytes, offset 4 and size 4,
    // 6 / 4 leaves room for one value, and two throw. An offset right at the end passes for a
    // count of zero.
    if (offset < 0 || count < 0 || static_cast<std::size_t>(offset) > buff.size() ||
        static_cast<std::size_t>(count) > (buff.size() - static_cast<std::size_t>(offset)) / size)
        throw IndexError("can't read " + std::to_string(count) + " times " + std::to_string(size) + " bytes at " +
                         std::to_string(offset) + " of " + std::to_string(buff.size()));
    return buff.data() + offset;
}
template<class T> T read(const Bytes& buff, int& offset) {
    T x;
    // The copy allows for an offset that isn't aligned for T. The check throws before the offset
    // is touched.
    std::memcpy(&x, bytesAt(buff, offset, 1, sizeof x), sizeof x);
    offset += static_cast<int>(sizeof x);
    return x;
}
template<class T> List<T> readAll(const Bytes& buff, int& offset, int count) {
    // This comes before the resize, so a negative or oversized count never gets as far as asking
    // for memory.
    const char* from = bytesAt(buff, offset, count, sizeof(T));
    List<T> all;
    all.resize(count);
    // An empty list has no first element whose address could be taken.
    if (count) std::memcpy(&all[0], from, static_cast<std::size_t>(count) * sizeof(T));
    offset += count * static_cast<int>(sizeof(T));
    return all;
}

// T comes from the default alone, so the default's type decides how the text is parsed and which
// type the log names. Passing a plain int for a u8 would accept a different range.
template<class T> T toSafe(const std::string& value, T otherwise) {
    if (value.empty()) return otherwise;
    T x;
    if (parseText(value, x)) return x;
    logError(unfitText(value, typeid(T)));
    return otherwise;
}

}  // namespace

// The table leaves out int because the fallback already says Int32.
std::string unfitText(std::string_view text, const std::type_info& type) {
    static const std::pair<const std::type_info&, const char*> names[] = {
        {typeid(u8), "byte"},   {typeid(i16), "Short"},  {typeid(u16), "Ushort"},  {typeid(u32), "Uint32"},
        {typeid(i64), "Int64"}, {typeid(u64), "UInt64"}, {typeid(float), "Float"},
    };
    const auto* known = std::ranges::find_if(names, [&](const auto& n) { return n.first == type; });
    return std::string("转换类型") + (known == std::end(names) ? "Int32" : known->second) + "出错，当前值：" +
           std::string(text);
}

// ---- Reading ----

u8 ValueComFunc::ReadByte(const Bytes& buff, int& offset) {
    HOT_STATIC(ReadByte, buff, offset);
    return read<u8>(buff, offset);
}
i16 ValueComFunc::ReadInt16(const Bytes& buff, int& offset) {
    HOT_STATIC(ReadInt16, buff, offset);
    return read<i16>(buff, offset);
}
u16 ValueComFunc::ReadUInt16(const Bytes& buff, int& offset) {
    HOT_STATIC(ReadUInt16, buff, offset);
    return read<u16>(buff, offset);
}
int ValueComFunc::ReadInt32(const Bytes& buff, int& offset) {
    HOT_STATIC(ReadInt32, buff, offset);
    return read<int>(buff, offset);
}
u32 ValueComFunc::ReadUInt32(const Bytes& buff, int& offset) {
    HOT_STATIC(ReadUInt32, buff, offset);
    return read<u32>(buff, offset);
}
i64 ValueComFunc::ReadInt64(const Bytes& buff, int& offset) {
    HOT_STATIC(ReadInt64, buff, offset);
    return read<i64>(buff, offset);
}
u64 ValueComFunc::ReadUInt64(const Bytes& buff, int& offset) {
    HOT_STATIC(ReadUInt64, buff, offset);
    return read<u64>(buff, offset);
}
float ValueComFunc::ReadFloat(const Bytes& buff, int& offset) {
    HOT_STATIC(ReadFloat, buff, offset);
    return read<float>(buff, offset);
}
bool ValueComFunc::ReadBool(const Bytes& buff, int& offset) {
    HOT_STATIC(ReadBool, buff, offset);
    // Any byte other than zero counts as true, not just 1.
    return read<u8>(buff, offset) != 0;
}
u16 ValueComFunc::ReadChar(const Bytes& buff, int& offset) {
    HOT_STATIC(ReadChar, buff, offset);
    const u16 c = read<u16>(buff, offset);
    // Neighbouring characters overlap by a byte. From 41 42 43 at offset 0 the first call gives
    // 0x4241 and the second 0x4342, with the offset at 2 afterwards.
    --offset;
    return c;
}
// The length counts encoded bytes, not characters, and the offset has moved past them before the
// decoding starts.
std::string ValueComFunc::ReadString(const Bytes& buff, int& offset, int len, const Ref<TextEncoding>& encoding) {
    HOT_STATIC(ReadString, buff, offset, len, encoding);
    return encoding->GetString(ReadArrByte(buff, offset, len));
}

Bytes ValueComFunc::ReadArrByte(const Bytes& buff, int& offset, int len) {
    HOT_STATIC(ReadArrByte, buff, offset, len);
    // A negative length is refused here, before the cast below would turn it into a huge size.
    const char* from = bytesAt(buff, offset, len, 1);
    offset += len;
    return {from, static_cast<std::size_t>(len)};
}
List<i16> ValueComFunc::ReadArrInt16(const Bytes& buff, int& offset, int len) {
    HOT_STATIC(ReadArrInt16, buff, offset, len);
    return readAll<i16>(buff, offset, len);
}
List<u16> ValueComFunc::ReadArrUInt16(const Bytes& buff, int& offset, int len) {
    HOT_STATIC(ReadArrUInt16, buff, offset, len);
    return readAll<u16>(buff, offset, len);
}
List<int> ValueComFunc::ReadArrInt32(const Bytes& buff, int& offset, int len) {
    HOT_STATIC(ReadArrInt32, buff, offset, len);
    return readAll<int>(buff, offset, len);
}
List<u32> ValueComFunc::ReadArrUInt32(const Bytes& buff, int& offset, int len) {
    HOT_STATIC(ReadArrUInt32, buff, offset, len);
    return readAll<u32>(buff, offset, len);
}
List<i64> ValueComFunc::ReadArrInt64(const Bytes& buff, int& offset, int len) {
    HOT_STATIC(ReadArrInt64, buff, offset, len);
    return readAll<i64>(buff, offset, len);
}
List<u64> ValueComFunc::ReadArrUInt64(const Bytes& buff, int& offset, int len) {
    HOT_STATIC(ReadArrUInt64, buff, offset, len);
    return readAll<u64>(buff, offset, len);
}
List<u16> ValueComFunc::ReadArrChar(const Bytes& buff, int& offset, int len) {
    HOT_STATIC(ReadArrChar, buff, offset, len);
    // Both checks run before the first ReadChar, so a buffer that is too short throws with the
    // offset unmoved instead of halfway through. Three characters at offset 0 need bytes 0 to 3
    // and leave the offset at 3.
    bytesAt(buff, offset, len, 1);
    if (len) bytesAt(buff, offset + len - 1, 1, 2);  // each is read as two bytes: the last one needs a byte more
    List<u16> all;
    for (int i = 0; i < len; ++i) all.add(ReadChar(buff, offset));
    return all;
}
List<u16> ValueComFunc::ReadCharArr(const Bytes& buff, int& offset, int con) {
    HOT_STATIC(ReadCharArr, buff, offset, con);
    // The overlapping bytes and the step of one per character hold here as well.
    return ReadArrChar(buff, offset, con);
}

// ---- Writing ----

List<u8> ValueComFunc::AddByte(const List<u8>& baseArr, const Bytes& arr) {
    HOT_OVERLOAD_STATIC(AddByte, baseArr, arr);
    // The const doesn't protect the caller's list: it grows along with the returned one. The cast
    // keeps high bytes positive, so a char of -1 is added as 255.
    for (const char byte : arr) baseArr.add(static_cast<u8>(byte));
    return baseArr;
}
List<u8> ValueComFunc::AddByte(const List<u8>& baseArr, u8 arr) {
    HOT_OVERLOAD_STATIC(AddByte, baseArr, arr);
    baseArr.add(arr);
    return baseArr;
}
List<u8> ValueComFunc::AddByte(const List<u8>& baseArr, const List<u8>& arr) {
    HOT_OVERLOAD_STATIC(AddByte, baseArr, arr);
    // The count is taken once, before anything is added. Otherwise a list added to itself would
    // grow without end; this way 1, 2 becomes 1, 2, 1, 2.
    for (int i = 0, count = arr.size(); i < count; ++i) baseArr.add(arr[i]);  // both may be the same list
    return baseArr;
}
List<Value> ValueComFunc::Add(const List<Value>& bs) {
    HOT_STATIC(Add, bs);
    // Only one level is unpacked: the lists (1, 2) and (3) become 1, 2, 3, while a list inside one
    // of them stays a single element.
    List<Value> all;
    for (const Value& part : bs)
        for (const Value& element : part.as<List<Value>>()) all.add(element);
    return all;
}

/// Nothing for what doesn't travel: properties, callbacks, texts without a width.
static void append(Bytes& out, const Field& field, Object& obj) {
    if (field.type && field.type->write) field.type->write(out, field.in(obj));
}
// Writes a member the same way as ClassToBytes does without isCmd, so both give the same bytes for
// it.
Bytes ValueComFunc::ToBytes(const Ref<MemberInfo>& member, const Ref<Object>& obj) {
    HOT_STATIC(ToBytes, member, obj);
    CommonFunc::GetValue(member, obj);  // throws when the object has no such member
    Bytes out;
    append(out, *member->field, *obj);
    return out;
}
Bytes ValueComFunc::ClassToBytes(const Ref<Object>& obj, bool isCmd) {
    HOT_STATIC(ClassToBytes, obj, isCmd);
    // The cast gives null for an object that isn't an ICMD. Such an object is written field by
    // field even when isCmd is set.
    if (const auto record = dynamic_cast<ICMD*>(obj.get()); record && isCmd) return record->GetBytes();
    Bytes out;
    // The order of the described fields is the byte layout, so moving a field in the class changes
    // what the receiver reads.
    for (const Field& field : obj->classOf().fields) append(out, field, *obj);
    return out;
}
Bytes ValueComFunc::ArrToBytes(const Ref<Items>& buff, int size) {
    HOT_STATIC(ArrToBytes, buff, size);
    // No element count is written, so the receiver has to learn it in another way. A size of zero
    // or less gives no bytes.
    Bytes out;
    for (int i = 0; i < size; ++i) {
        const void* item = buff->at(i);
        if (buff->itemType().write) buff->itemType().write(out, item);
    }
    return out;
}

// ---- Texts ----

bool ValueComFunc::IsNotNullAndEmpty(const std::string& value) {
    HOT_STATIC(IsNotNullAndEmpty, value);
    // A std::string can't be null, so being empty is all there is to test.
    return !value.empty();
}
bool ValueComFunc::ToSafeBool(const std::string& value) {
    HOT_STATIC(ToSafeBool, value);
    // Empty and unreadable texts both end up false; only the unreadable one is logged.
    return toSafe(value, false);
}
u8 ValueComFunc::ToSafeByte(const std::string& value, u8 bt) {
    HOT_STATIC(ToSafeByte, value, bt);
    return toSafe(value, bt);
}
i16 ValueComFunc::ToSafeShort(const std::string& value, i16 nDefault) {
    HOT_STATIC(ToSafeShort, value, nDefault);
    return toSafe(value, nDefault);
}
u16 ValueComFunc::ToSafeUshort(const std::string& value, u16 unDefault) {
    HOT_STATIC(ToSafeUshort, value, unDefault);
    return toSafe(value, unDefault);
}
int ValueComFunc::ToSafeInt32(const std::string& value, int nDefault) {
    HOT_STATIC(ToSafeInt32, value, nDefault);
    return toSafe(value, nDefault);
}
u32 ValueComFunc::ToSafeUint32(const std::string& value, u32 unDefault) {
    HOT_STATIC(ToSafeUint32, value, unDefault);
    return toSafe(value, unDefault);
}
i64 ValueComFunc::ToSafeInt64(const std::string& value, i64 nDefault) {
    HOT_STATIC(ToSafeInt64, value, nDefault);
    return toSafe(value, nDefault);
}
u64 ValueComFunc::ToSafeUInt64(const std::string& value, u64 nDefault) {
    HOT_STATIC(ToSafeUInt64, value, nDefault);
    return toSafe(value, nDefault);
}
float ValueComFunc::ToSafeFloat(const std::string& value, float fDefault) {
    HOT_STATIC(ToSafeFloat, value, fDefault);
    return toSafe(value, fDefault);
}
std::string ValueComFunc::ToSafeString(const std::string& value, const std::string& strDefault) {
    HOT_STATIC(ToSafeString, value, strDefault);
    // Nothing is parsed here, so the default stands in for an empty text only and nothing is
    // logged.
    return value.empty() ? strDefault : value;
}
