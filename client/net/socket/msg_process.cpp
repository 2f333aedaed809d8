/*
 * Stateless helpers around one shared setting, the text encoding that the string conversions fall
 * back on. The number helpers join and split integers by shifting. The packing methods check
 * lengths and leave the work to the frame functions, while both AES directions run through one
 * OpenSSL routine. Bad input mostly ends in an Error rather than an empty result.
 */
#include "msg_process.hpp"
#include <arpa/inet.h>
#include <openssl/evp.h>
#include <memory>
#include "client/net/socket/frames.hpp"
#include "engine/core/clock.hpp"

using namespace RuduzuDedoVazire::Socket;

DESCRIBE(RuduzuDedoVazire::Socket::MsgProcess) {
    PROPERTY(Encoding, Encoding, setEncoding);
    OVERLOAD(Merge, u16, u16);
    OVERLOAD(Merge, u32, u32);
    OVERLOAD(Merge, int, int);
    OVERLOAD(Merge, i16, i16);
    OVERLOAD(Merge, u8, u8);
    OVERLOAD_AS(MergeUshort, Merge, u16, u16);
    OVERLOAD_AS(MergeUint, Merge, u32, u32);
    OVERLOAD_AS(MergeInt, Merge, int, int);
    OVERLOAD_AS(MergeShort, Merge, i16, i16);
    OVERLOAD_AS(MergeByte, Merge, u8, u8);
}

/// The servers' one until a script sets another.
static auto& encoding = *new Ref<TextEncoding>;
Ref<TextEncoding> MsgProcess::Encoding() {
    HOT_STATIC(Encoding);
    // The fallback is chosen at each call, so setting an empty reference brings GB2312 back.
    return encoding ? encoding : TextEncoding::GB2312();
}
void MsgProcess::setEncoding(const Ref<TextEncoding>& value) {
    HOT_STATIC(setEncoding, value);
    encoding = value;
}
std::string MsgProcess::BytesToString(const Bytes& bytes, const Ref<TextEncoding>& encode) {
    HOT_STATIC(BytesToString, bytes, encode);
    const std::string text = (encode ? encode : Encoding())->GetString(bytes);
    // The cut comes after decoding. Without a zero, find gives npos and substr keeps the whole
    // text.
    return text.substr(0, text.find('\0'));
}
Bytes MsgProcess::StringToBytes(const std::string& str, const Ref<TextEncoding>& encode) {
    HOT_STATIC(StringToBytes, str, encode);
    return (encode ? encode : Encoding())->GetBytes(str);
}

// ---- Numbers ----

u32 MsgProcess::Merge(u16 high, u16 low) {
    HOT_OVERLOAD_STATIC(Merge, high, low);
    return static_cast<u32>(high) << 16 | low;
}
u64 MsgProcess::Merge(u32 high, u32 low) {
    HOT_OVERLOAD_STATIC(Merge, high, low);
    return static_cast<u64>(high) << 32 | low;
}
i64 MsgProcess::Merge(int high, int low) {
    HOT_OVERLOAD_STATIC(Merge, high, low);
    // Added, not or-ed: a negative `low` extends its sign over the upper half, and or-ing would
    // wipe out `high`. Merge(1, -1) gives 0x100000000 - 1 = 0xFFFFFFFF.
    return (static_cast<i64>(high) << 32) + low;
}
int MsgProcess::Merge(i16 high, i16 low) {
    HOT_OVERLOAD_STATIC(Merge, high, low);
    // The same borrowing in 32 bits: (1, -1) gives 65536 - 1 = 65535.
    return (static_cast<int>(high) << 16) + low;
}
u16 MsgProcess::Merge(u8 high, u8 low) {
    HOT_OVERLOAD_STATIC(Merge, high, low);
    return static_cast<u16>(high << 8 | low);
}
u16 MsgProcess::HiUshot(u32 i) {
    HOT_STATIC(HiUshot, i);
    return static_cast<u16>(i >> 16);
}
u32 MsgProcess::HiUint(i64 i) {
    HOT_STATIC(HiUint, i);
    if (i < 0) throw Error("a number of 0 or more expected, got " + std::to_string(i));
    return static_cast<u32>(i >> 32);
}
u32 MsgProcess::LowUint(i64 i) {
    HOT_STATIC(LowUint, i);
    // Keeps the lower 32 bits whatever the sign, so -1 gives 0xFFFFFFFF where HiUint would throw.
    return static_cast<u32>(i);
}

u32 MsgProcess::IpToNetOrder(const std::string& strIp) {
    HOT_STATIC(IpToNetOrder, strIp);
    in6_addr address;  // large enough for both kinds; of the longer ones the first four bytes count
    if (inet_pton(AF_INET, strIp.c_str(), &address) != 1 && inet_pton(AF_INET6, strIp.c_str(), &address) != 1)
        throw Error("an address expected, got " + strIp);
    // inet_pton writes the bytes in network order, and they are read here as they lie in memory.
    // IpToHostOrder turns them round where the machine needs it.
    return address.s6_addr32[0];
}
u32 MsgProcess::IpToHostOrder(const std::string& strIp) {
    HOT_STATIC(IpToHostOrder, strIp);
    return ntohl(IpToNetOrder(strIp));
}
bool MsgProcess::isUnionId(const std::string& str) {
    HOT_STATIC(isUnionId, str);
    return true;
}
u32 MsgProcess::getTimeSecs() {
    HOT_STATIC(getTimeSecs);
    return static_cast<u32>(theClock().wallTime());
}

// ---- Packed bytes ----

Bytes MsgProcess::RarToByte(const Bytes& bytes, int dataLen) {
    HOT_STATIC(RarToByte, bytes, dataLen);
    constexpr std::size_t header = 6, lengthSize = 4;
    // `dataLen` counts the zlib stream alone, without the length in front of it: 20 needs at least
    // 6 + 4 + 20 = 30 bytes. The sign is tested first because a negative number would turn into a
    // huge size in the cast.
    if (dataLen < 0 || bytes.size() < header + lengthSize + static_cast<std::size_t>(dataLen))
        throw Error("a frame shorter than it says");
    // Ends right behind the stream, so the zeros that fill up the frame aren't passed on.
    return unpackBlock(std::string_view(bytes).substr(header, lengthSize + static_cast<std::size_t>(dataLen)));
}
Bytes MsgProcess::ByteToRar(const Bytes& bytes) {
    HOT_STATIC(ByteToRar, bytes);
    return packBlock(bytes);
}
Bytes MsgProcess::processcmd(const Bytes& buffer, const List<Bytes>& msgqueue) {
    HOT_STATIC(processcmd, buffer, msgqueue);
    // The splitter lives for this call only, so the caller must put the returned rest in front of
    // the next bytes. If a broken frame throws, the messages before it are already in `msgqueue`.
    FrameSplitter splitter;
    splitter.put(buffer);
    while (auto message = splitter.next()) msgqueue.add(std::move(*message));
    return Bytes(splitter.rest());
}
Bytes MsgProcess::EncomBytes(const Bytes& data) {
    HOT_STATIC(EncomBytes, data);
    return pack(data);
}
Bytes MsgProcess::DecomBytes(const Bytes& data, int originLen) {
    HOT_STATIC(DecomBytes, data, originLen);
    // Tested before the cast, which would make a negative length enormous.
    if (originLen < 0) throw Error("a length of 0 or more expected, got " + std::to_string(originLen));
    return unpack(data, static_cast<u64>(originLen));
}

// ---- AES ----

static Bytes aes(bool encrypt, const Bytes& key, const Bytes& iv, const Bytes& data) {
    const EVP_CIPHER* cipher = key.size() == 16   ? EVP_aes_128_cbc()
                               : key.size() == 24 ? EVP_aes_192_cbc()
                               : key.size() == 32 ? EVP_aes_256_cbc()
                                                  : nullptr;
    if (!cipher || iv.size() != 16) throw Error("AES needs a key of 16, 24 or 32 bytes and an IV of 16");
    const auto raw = [](const Bytes& bytes) { return reinterpret_cast<const unsigned char*>(bytes.data()); };
    // Room for one more block, since padding adds 1 to 16 bytes when encrypting: 16 bytes become
    // 32, and 20 become 32 as well.
    Bytes result(data.size() + 16, '\0');
    auto* to = reinterpret_cast<unsigned char*>(result.data());
    const std::unique_ptr<EVP_CIPHER_CTX, void (*)(EVP_CIPHER_CTX*)> context(EVP_CIPHER_CTX_new(), EVP_CIPHER_CTX_free);
    int most = 0, rest = 0;
    // The final step writes behind what the update wrote. When decrypting it also checks the
    // padding, which is where a wrong key or a damaged end usually shows.
    if (!EVP_CipherInit_ex(context.get(), cipher, nullptr, raw(key), raw(iv), encrypt) ||
        !EVP_CipherUpdate(context.get(), to, &most, raw(data), static_cast<int>(data.size())) ||
        !EVP_CipherFinal_ex(context.get(), to + most, &rest))
        throw Error("bytes that this key doesn't fit");
    // Cuts the buffer to what was written: for 20 bytes to encrypt, 16 from the update and 16 from
    // the final step, out of 36.
    result.resize(static_cast<std::size_t>(most + rest));
    return result;
}
Bytes MsgProcess::EnAes(const Bytes& key, const Bytes& iv, const Bytes& data) {
    HOT_STATIC(EnAes, key, iv, data);
    return aes(true, key, iv, data);
}
Bytes MsgProcess::DeAes(const Bytes& key, const Bytes& iv, const Bytes& data) {
    HOT_STATIC(DeAes, key, iv, data);
    return aes(false, key, iv, data);
}
