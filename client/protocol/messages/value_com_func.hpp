// Numbers and texts from and to bytes, low byte first, and texts of tables and settings to numbers.
#pragma once
#include "client/foundation/text_encoding.hpp"
#include "client/protocol/messages/icmd.hpp"

class MemberInfo;

class ValueComFunc : public Object {
    CLASS(ValueComFunc, Object);

public:
    // Each reads at the offset and moves it on. Without enough bytes it throws IndexError, and the offset stays.
    static u8 ReadByte(const Bytes& buff, int& offset);
    static bool ReadBool(const Bytes& buff, int& offset);
    static i16 ReadInt16(const Bytes& buff, int& offset);
    static u16 ReadUInt16(const Bytes& buff, int& offset);
    static int ReadInt32(const Bytes& buff, int& offset);
    static u32 ReadUInt32(const Bytes& buff, int& offset);
    static i64 ReadInt64(const Bytes& buff, int& offset);
    static u64 ReadUInt64(const Bytes& buff, int& offset);
    static float ReadFloat(const Bytes& buff, int& offset);
    /// Two bytes, yet the offset moves on by one: the old map files are laid out for that.
    static u16 ReadChar(const Bytes& buff, int& offset);
    /// All `len` bytes, zeros included.
    static std::string ReadString(const Bytes& buff, int& offset, int len, const Ref<TextEncoding>& encoding);

    // These read `len` values.
    static Bytes ReadArrByte(const Bytes& buff, int& offset, int len);
    static List<i16> ReadArrInt16(const Bytes& buff, int& offset, int len);
    static List<u16> ReadArrUInt16(const Bytes& buff, int& offset, int len);
    static List<int> ReadArrInt32(const Bytes& buff, int& offset, int len);
    static List<u32> ReadArrUInt32(const Bytes& buff, int& offset, int len);
    static List<i64> ReadArrInt64(const Bytes& buff, int& offset, int len);
    static List<u64> ReadArrUInt64(const Bytes& buff, int& offset, int len);
    static List<u16> ReadArrChar(const Bytes& buff, int& offset, int len);
    static List<u16> ReadCharArr(const Bytes& buff, int& offset, int con);

    // Each appends to the list and returns it.
    static List<u8> AddByte(const List<u8>& baseArr, const Bytes& arr);
    static List<u8> AddByte(const List<u8>& baseArr, u8 arr);
    static List<u8> AddByte(const List<u8>& baseArr, const List<u8>& arr);
    /// One list of all elements of these lists.
    static List<Value> Add(const List<Value>& bs);

    // The bytes of values as they travel in messages; what doesn't travel takes none.
    static Bytes ToBytes(const Ref<MemberInfo>& member, const Ref<Object>& obj);
    /// Of a record: with `isCmd` the whole message, otherwise all its members and no id.
    static Bytes ClassToBytes(const Ref<Object>& obj, bool isCmd);
    static Bytes ArrToBytes(const Ref<Items>& buff, int size);  // its first `size` elements

    static bool IsNotNullAndEmpty(const std::string& value);
    /// Everything but nothing, "0" and "false" is true.
    static bool ToSafeBool(const std::string& value);
    // An empty text is the default; so is one that doesn't fit, which costs a line in the log.
    static u8 ToSafeByte(const std::string& value, u8 bt);
    static i16 ToSafeShort(const std::string& value, i16 nDefault);
    static u16 ToSafeUshort(const std::string& value, u16 unDefault);
    static int ToSafeInt32(const std::string& value, int nDefault);
    static u32 ToSafeUint32(const std::string& value, u32 unDefault);
    static i64 ToSafeInt64(const std::string& value, i64 nDefault);
    static u64 ToSafeUInt64(const std::string& value, u64 nDefault);
    static float ToSafeFloat(const std::string& value, float fDefault);
    static std::string ToSafeString(const std::string& value, const std::string& strDefault);
};

/// What the log says of it; other types than the above count as enumerations.
std::string unfitText(std::string_view text, const std::type_info& type);
