/*
 * Walks through its own bytes with one position, offset_, which the reads share and move on. The
 * order of calls must therefore match the order in which the values were written. Numbers are read
 * by ValueComFunc, while characters and texts are decoded here.
 */
#include "read_buffer.hpp"
#include "client/protocol/messages/value_com_func.hpp"
#include "engine/core/code_page.hpp"

DESCRIBE(ReadBuffer) {}

void ReadBuffer::construct(const Bytes& data) {
    HOT(construct, data);
    data_ = data;
}
void ReadBuffer::Close() {
    HOT(Close);
    data_.clear();
}
int ReadBuffer::left() const { return static_cast<int>(data_.size()) - offset_; }  // C++ only

u8 ReadBuffer::ReadByte() {
    HOT(ReadByte);
    return ValueComFunc::ReadByte(data_, offset_);
}
i8 ReadBuffer::ReadSByte() {
    HOT(ReadSByte);
    // The same byte with a sign: 255 becomes -1.
    return static_cast<i8>(ValueComFunc::ReadByte(data_, offset_));
}
i16 ReadBuffer::ReadShort() {
    HOT(ReadShort);
    return ValueComFunc::ReadInt16(data_, offset_);
}
u16 ReadBuffer::ReadUShort() {
    HOT(ReadUShort);
    return ValueComFunc::ReadUInt16(data_, offset_);
}
int ReadBuffer::ReadInt() {
    HOT(ReadInt);
    return ValueComFunc::ReadInt32(data_, offset_);
}
u32 ReadBuffer::ReadUInt() {
    HOT(ReadUInt);
    return ValueComFunc::ReadUInt32(data_, offset_);
}
i64 ReadBuffer::ReadLong() {
    HOT(ReadLong);
    return ValueComFunc::ReadInt64(data_, offset_);
}
float ReadBuffer::ReadFloat() {
    HOT(ReadFloat);
    return ValueComFunc::ReadFloat(data_, offset_);
}
std::string ReadBuffer::ReadChar() {
    HOT(ReadChar);
    int after = offset_;
    // Tried on a copy, so offset_ stays where it is if this throws. It also ensures that the
    // substr below starts inside the data.
    ValueComFunc::ReadByte(data_, after);  // there must be one
    std::string_view rest = std::string_view(data_).substr(static_cast<std::size_t>(offset_));
    std::string character;
    appendCharacter(character, takeCharacter(rest));
    // The character's length follows from what is left: of 10 bytes, with 3 left after it, the
    // position becomes 7.
    offset_ = static_cast<int>(data_.size() - rest.size());
    return character;
}
std::string ReadBuffer::ReadString(int len) {
    HOT(ReadString, len);
    const std::string text = fromCodePage(ValueComFunc::ReadArrByte(data_, offset_, len));
    // All len bytes are used up even if the text is shorter, so the next read starts behind the
    // whole field. Without a zero, find gives npos and the full text is kept.
    return text.substr(0, text.find('\0'));
}
