// JSON as plain data, which any thread may hold; json.hpp is for everything else.
#pragma once
#include <nlohmann/json.hpp>
#include "value.hpp"

using JsonTree = nlohmann::ordered_json;

/// Throws Error for broken text and for absurd nesting or numbers of members.
/// `keeps` is called for each part that is read, as the JSON library describes it, and may leave it out.
JsonTree parseJsonTree(std::string_view text, const JsonTree::parser_callback_t& keeps = nullptr);
/// Main thread only, like all values.
Value valueOf(const JsonTree& json);
