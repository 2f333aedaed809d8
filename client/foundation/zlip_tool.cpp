/*
 * Passes bytes on to pack() and unpack(), the compression used with socket frames, so that scripts
 * can call it.
 */
#include "zlip_tool.hpp"
#include "client/net/socket/frames.hpp"

DESCRIBE(ZlipTool) {}

std::string ZlipTool::ByteToZip(const std::string& bytes) {
    HOT_STATIC(ByteToZip, bytes);
    return pack(bytes);
}
std::string ZlipTool::ZipToByte(const std::string& bytes, u64& originLen) {
    HOT_STATIC(ZipToByte, bytes, originLen);
    return unpack(bytes, originLen);
}
