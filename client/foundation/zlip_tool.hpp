// The compression of messages.
// The game itself doesn't use it: scripts and other content do.
#pragma once
#include "engine/core/describe.hpp"

class ZlipTool : public Object {
    CLASS(ZlipTool, Object);

public:
    static std::string ByteToZip(const std::string& bytes);
    /// The original bytes, of which there must be exactly `originLen`, 20 MB at most. Throws Error for damaged data.
    static std::string ZipToByte(const std::string& bytes, u64& originLen);
};
