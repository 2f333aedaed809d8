// Whether downloaded code comes from those who may write it.
#pragma once
#include <string_view>

/// An Ed25519 signature and its key, both as URL-safe Base64 without padding. Nothing is signed by an empty or broken
/// key.
bool isSigned(std::string_view bytes, std::string_view signature, std::string_view publicKey);
