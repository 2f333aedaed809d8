// Base64 of texts, as the web services want them.
#pragma once
#include "client/foundation/text_encoding.hpp"

/// The bytes behind a Base64 text, in which white space counts for nothing; none when it is broken.
std::optional<std::string> decodeBase64(std::string text);

class Base64Helper : public Object {
    CLASS(Base64Helper, Object);

public:
    static std::string Base64Encode(const std::string& source);  // of its UTF-8 bytes
    static std::string Base64Encode(const Ref<TextEncoding>& encodeType, const std::string& source);
    /// The input itself when it isn't Base64.
    static std::string Base64Decode(const std::string& result);
    static std::string Base64Decode(const Ref<TextEncoding>& encodeType, const std::string& result);
};
