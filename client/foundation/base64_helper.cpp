/*
 * Turns text into Base64 and back by way of a chosen encoding's bytes, with OpenSSL's block
 * functions doing the conversion. The overloads without an encoding pass on to the others with
 * UTF-8. Decoding goes through decodeBase64, which checks the form itself and gives nothing for a
 * broken text; Base64Decode then falls back to its input.
 */
#include "base64_helper.hpp"
#include <openssl/evp.h>

DESCRIBE(Base64Helper) {
    OVERLOAD(Base64Encode, const std::string&);
    OVERLOAD(Base64Encode, const Ref<TextEncoding>&, const std::string&);
    OVERLOAD(Base64Decode, const std::string&);
    OVERLOAD(Base64Decode, const Ref<TextEncoding>&, const std::string&);
}

static const unsigned char* bytesOf(const std::string& s) { return reinterpret_cast<const unsigned char*>(s.data()); }
static unsigned char* bytesOf(std::string& s) { return reinterpret_cast<unsigned char*>(s.data()); }

std::optional<std::string> decodeBase64(std::string text) {
    std::erase_if(text, [](char c) { return c == ' ' || c == '\t' || c == '\r' || c == '\n'; });
    // Everything from the first character outside the alphabet on must be one or two '='. "TWE="
    // gives end 3 and padding 1; "AB=C" fails because a letter follows the '='.
    const auto end = text.find_first_not_of("ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/");
    const std::size_t padding = end == std::string::npos ? 0 : text.size() - end;
    if (text.size() % 4 || padding > 2 || text.find_first_not_of('=', text.size() - padding) != std::string::npos)
        return {};
    std::string bytes(text.size() / 4 * 3, '\0');
    EVP_DecodeBlock(bytesOf(bytes), bytesOf(std::as_const(text)), static_cast<int>(text.size()));
    // EVP_DecodeBlock writes three bytes for each four characters, zeros for the padding: "TWE="
    // gives 3 bytes, cut here to the 2 of "Ma".
    bytes.resize(bytes.size() - padding);
    return bytes;
}

std::string Base64Helper::Base64Encode(const std::string& source) {
    HOT_OVERLOAD_STATIC(Base64Encode, source);
    return Base64Encode(TextEncoding::UTF8(), source);
}
std::string Base64Helper::Base64Encode(const Ref<TextEncoding>& encodeType, const std::string& source) {
    HOT_OVERLOAD_STATIC(Base64Encode, encodeType, source);
    const std::string bytes = encodeType->GetBytes(source);
    // One source byte needs (1 + 2) / 3 * 4 + 1 = 5 places; the resize drops the zero.
    std::string text((bytes.size() + 2) / 3 * 4 + 1, '\0');  // it ends its output with a zero
    text.resize(static_cast<std::size_t>(
        EVP_EncodeBlock(bytesOf(text), bytesOf(std::as_const(bytes)), static_cast<int>(bytes.size()))));
    return text;
}
std::string Base64Helper::Base64Decode(const std::string& result) {
    HOT_OVERLOAD_STATIC(Base64Decode, result);
    return Base64Decode(TextEncoding::UTF8(), result);
}
std::string Base64Helper::Base64Decode(const Ref<TextEncoding>& encodeType, const std::string& result) {
    HOT_OVERLOAD_STATIC(Base64Decode, encodeType, result);
    const auto bytes = decodeBase64(result);
    return bytes ? encodeType->GetString(*bytes) : result;
}
