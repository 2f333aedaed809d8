// Helpers for messages, most of them for the scripts.
#pragma once
#include "client/foundation/text_encoding.hpp"

namespace RuduzuDedoVazire::Socket {

class MsgProcess : public Object {
    CLASS(MsgProcess, Object);

public:
    /// The servers' encoding; the next two take it when they are given none.
    static Ref<TextEncoding> Encoding();
    static void setEncoding(const Ref<TextEncoding>& value);  // none: the servers' again
    /// What stands before the first zero.
    static std::string BytesToString(const Bytes& bytes, const Ref<TextEncoding>& encode);
    static Bytes StringToBytes(const std::string& str, const Ref<TextEncoding>& encode);

    // Two numbers as the halves of one of twice the size; a negative `low` lowers it.
    static u32 Merge(u16 high, u16 low);
    static u64 Merge(u32 high, u32 low);
    static i64 Merge(int high, int low);
    static int Merge(i16 high, i16 low);
    static u16 Merge(u8 high, u8 low);
    static u16 HiUshot(u32 i);
    static u32 HiUint(i64 i);  // throws Error for a negative number
    static u32 LowUint(i64 i);

    /// 1.2.3.4 as 0x01020304 and as 0x04030201; throw Error for anything but an address.
    static u32 IpToHostOrder(const std::string& strIp);
    static u32 IpToNetOrder(const std::string& strIp);
    static bool isUnionId(const std::string& str);
    static u32 getTimeSecs();  // since 1970

    /// The packed part of a frame; `bytes` is the whole frame and `dataLen` the length that it begins with.
    static Bytes RarToByte(const Bytes& bytes, int dataLen);
    static Bytes ByteToRar(const Bytes& bytes);
    /// Adds the messages of all complete frames to `msgqueue` and gives the bytes that are left.
    static Bytes processcmd(const Bytes& buffer, const List<Bytes>& msgqueue);
    static Bytes EncomBytes(const Bytes& data);
    static Bytes DecomBytes(const Bytes& data, int originLen);

    /// AES in CBC mode, its size chosen by the key's.
    static Bytes EnAes(const Bytes& key, const Bytes& iv, const Bytes& data);
    static Bytes DeAes(const Bytes& key, const Bytes& iv, const Bytes& data);
};

}  // namespace RuduzuDedoVazire::Socket
