/*
 * Decodes a text field of fixed size from the bytes of a map.
 */
#include "byte_to_string.hpp"
#include "client/protocol/messages/value_com_func.hpp"

DESCRIBE(Byte2String) {}

std::string Byte2String::ReadBuffString(const Bytes& bytes, int count, int& offset) {
    HOT_STATIC(ReadBuffString, bytes, count, offset);
    const std::string text = fromCodePage(ValueComFunc::ReadArrByte(bytes, offset, count));
    // Without a zero, find gives npos and substr keeps the whole text.
    return text.substr(0, text.find('\0'));
}
