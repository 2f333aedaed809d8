// How texts become bytes for files, digests and the servers. Inside the program every text is UTF-8.
#pragma once
#include "engine/core/describe.hpp"

ENUM(TextEncoding, int,
     GB2312,  // the servers'
     UTF8,
     Unicode,  // UTF-16, low byte first
     ASCII)

/// Characters that the encoding lacks become '?'.
std::string encodeText(const std::string& text, TextEncoding encoding);
std::string decodeText(const std::string& bytes, TextEncoding encoding);
