/*
 * Supplies Material's description, which adds nothing to the header's fields.
 */
#include "material.hpp"
#include "sprite.hpp"

DESCRIBE(Material) {}
