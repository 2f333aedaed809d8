/*
 * Decodes a signature and a key from Base64 into arrays of fixed size and lets libsodium check
 * them against the bytes. Any step that fails makes the answer false.
 */
#include "signature.hpp"
#include <sodium.h>
#include <array>

/// False unless the text is exactly these bytes.
template<std::size_t Size> static bool decode(std::string_view text, std::array<unsigned char, Size>& bytes) {
    std::size_t size = 0;
    const char* end = nullptr;
    // Given an end pointer, libsodium stops at the first foreign character without failing, hence
    // the comparison with the text's end.
    return sodium_base642bin(bytes.data(), Size, text.data(), text.size(), nullptr, &size, &end,
                             sodium_base64_VARIANT_URLSAFE_NO_PADDING) == 0 &&
           size == Size && end == text.data() + text.size();
}

bool isSigned(std::string_view bytes, std::string_view signature, std::string_view publicKey) {
    std::array<unsigned char, crypto_sign_BYTES> seal;
    std::array<unsigned char, crypto_sign_PUBLICKEYBYTES> key;
    // sodium_init() returns 1 when it has already run, which is no failure.
    return sodium_init() >= 0 && decode(signature, seal) && decode(publicKey, key) &&
           crypto_sign_verify_detached(seal.data(), reinterpret_cast<const unsigned char*>(bytes.data()), bytes.size(),
                                       key.data()) == 0;
}
