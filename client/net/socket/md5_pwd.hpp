// MD5 digests as texts of 32 hexadecimal digits.
#pragma once
#include "client/protocol/messages/icmd.hpp"

/// The 16 bytes of the digest.
Bytes md5(const Bytes& input);

class MD5PWD : public Object {
    CLASS(MD5PWD, Object);

public:
    static std::string getMd5Hash(const std::string& input);  // of the text as the servers write it
    static std::string getByteMd5Hash(const Bytes& input);
    static std::string GetMD5_32(const std::string& myString);  // of the text in UTF-8, without a byte-order mark
    /// The bytes that such a text stands for; throws Error for anything but digits.
    static Bytes ConvertHexToBytes(const std::string& value);
};
