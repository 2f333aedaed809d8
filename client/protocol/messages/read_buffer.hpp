// Reads bytes one after the other, low byte first.
#pragma once
#include "client/protocol/messages/icmd.hpp"

/// Throws IndexError for what lies beyond the end.
class ReadBuffer : public Object {
    CLASS(ReadBuffer, Object);

public:
    void construct(const Bytes& data);
    u8 ReadByte();
    i8 ReadSByte();
    i16 ReadShort();
    u16 ReadUShort();
    int ReadInt();
    u32 ReadUInt();
    i64 ReadLong();
    float ReadFloat();
    std::string ReadChar();  // one character of UTF-8
    /// `len` bytes in the servers' encoding; the text ends at the first zero.
    std::string ReadString(int len);
    void Close();
    int left() const;  // bytes

private:
    Bytes data_;
    int offset_ = 0;
};
