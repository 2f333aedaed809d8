/*
 * Lists construct() in Rect's description, beside the header's fields.
 */
#include "rect.hpp"

DESCRIBE(Rect) { METHODS(construct); }
