/*
 * Describes a component without behaviour, which only holds an animator link.
 */
#include "get_animator.hpp"

DESCRIBE(VyGetAnimator) {}
