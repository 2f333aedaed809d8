/*
 * Takes MD5 digests with OpenSSL and spells them in lower-case hexadecimal; the two text methods
 * differ only in which bytes they hand to getByteMd5Hash.
 */
#include "md5_pwd.hpp"
#include <openssl/evp.h>
#include <charconv>
#include "engine/core/code_page.hpp"

DESCRIBE(MD5PWD) {}

Bytes md5(const Bytes& input) {
    unsigned char digest[EVP_MAX_MD_SIZE];
    unsigned size = 0;
    if (!EVP_Digest(input.data(), input.size(), digest, &size, EVP_md5(), nullptr)) throw Error("there is no MD5");
    return {reinterpret_cast<char*>(digest), size};
}

std::string MD5PWD::getByteMd5Hash(const Bytes& input) {
    HOT_STATIC(getByteMd5Hash, input);
    std::string text;
    // The high half comes first, so byte 0xA7 gives "a7". Without the cast a signed char would
    // shift to a negative index.
    for (const char c : md5(input))
        for (const int digit : {static_cast<u8>(c) >> 4, c & 15}) text += "0123456789abcdef"[digit];
    return text;
}
std::string MD5PWD::getMd5Hash(const std::string& input) {
    HOT_STATIC(getMd5Hash, input);
    return getByteMd5Hash(toCodePage(input));
}
std::string MD5PWD::GetMD5_32(const std::string& myString) {
    HOT_STATIC(GetMD5_32, myString);
    constexpr std::string_view mark = "\xEF\xBB\xBF";
    return getByteMd5Hash(myString.starts_with(mark) ? myString.substr(mark.size()) : myString);
}

Bytes MD5PWD::ConvertHexToBytes(const std::string& value) {
    HOT_STATIC(ConvertHexToBytes, value);
    Bytes bytes;
    for (std::size_t i = 0; i + 1 < value.size(); i += 2) {
        u8 byte = 0;
        const char* end = value.data() + i + 2;
        // Parsing stops at the first character that isn't a digit: "7F" reaches `end` and gives
        // 127, "7G" stops one short and throws.
        if (std::from_chars(value.data() + i, end, byte, 16).ptr != end) throw Error("hexadecimal digits expected");
        bytes += static_cast<char>(byte);
    }
    return bytes;
}
