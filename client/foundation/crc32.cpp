/*
 * Computes CRC-32 through zlib for both classes; a text is first encoded, in the code page for
 * CRC32 and in UTF-16 for NewCRC32, so the same text generally gives different values.
 */
#include "crc32.hpp"
#include <zlib.h>
#include "client/foundation/text_encoding.hpp"

DESCRIBE(CRC32) {}
DESCRIBE(NewCRC32) {}

u32 CRC32::GetCRC32(const std::string& msg) {
    HOT_STATIC(GetCRC32, msg);
    return GetCRC32OfBytes(toCodePage(msg));
}
u32 CRC32::GetCRC32OfBytes(const std::string& bytes) {
    HOT_STATIC(GetCRC32OfBytes, bytes);
    return static_cast<u32>(crc32_z(0, reinterpret_cast<const Bytef*>(bytes.data()), bytes.size()));
}

int NewCRC32::GetCRC32(const std::string& msg) {
    HOT_STATIC(GetCRC32, msg);
    return GetCRC32OfBytes(TextEncoding::Unicode()->GetBytes(msg));
}
int NewCRC32::GetCRC32OfBytes(const std::string& bytes) {
    HOT_STATIC(GetCRC32OfBytes, bytes);
    return static_cast<int>(CRC32::GetCRC32OfBytes(bytes));
}
