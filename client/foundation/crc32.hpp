// The usual CRC-32 of texts and bytes: the login's password check, and check values for scripts.
#pragma once
#include "engine/core/describe.hpp"

class CRC32 : public Object {
    CLASS(CRC32, Object);

public:
    static u32 GetCRC32(const std::string& msg);  // of the text as the servers write it
    static u32 GetCRC32OfBytes(const std::string& bytes);
};

class NewCRC32 : public Object {
    CLASS(NewCRC32, Object);

public:
    static int GetCRC32(const std::string& msg);  // of the text in UTF-16
    static int GetCRC32OfBytes(const std::string& bytes);
};
