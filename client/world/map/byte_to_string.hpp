// Texts in the files of maps.
#pragma once
#include "client/protocol/messages/icmd.hpp"

class Byte2String : public Object {
    CLASS(Byte2String, Object);

public:
    /// `count` bytes in the servers' encoding; the text ends at the first zero. Throws IndexError beyond the end.
    static std::string ReadBuffString(const Bytes& bytes, int count, int& offset);
};
