#pragma once

/// Marks the members of a web request that its signature covers: FIELD(std::string, game_id, MD5Attribute).
inline constexpr char MD5Attribute[] = "MD5Attribute";
