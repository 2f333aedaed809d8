// A single asset that comes from no bundle.
#pragma once
#include "engine/core/describe.hpp"

/// From the bytes of a file of this name, which says what it is. A worker decodes them. The answer comes in a later
/// frame, always and once; nothing for broken bytes.
void decodeLater(const std::string& file, std::string bytes, Callback<void(Ref<Object>)> answer);
