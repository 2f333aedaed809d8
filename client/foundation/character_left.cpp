/*
 * Hands every caller the same event, made at the first call and never destroyed.
 */
#include "character_left.hpp"

Event<>& characterLeft() {
    static auto& event = *new Event<>;
    return event;
}
