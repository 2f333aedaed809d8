/*
 * Registers the input types by name, and of them allows only BoxCollider in content.
 */
#include "input_classes.hpp"
#include "box_collider.hpp"
#include "engine/core/content.hpp"
#include "engine/core/names.hpp"
#include "input.hpp"

void addInputClasses() {
    Names::add<BoxCollider, InputEvent, InputKind, Key, KeyModifiers, PointerButton>();
    Content::allow<BoxCollider>();
}
