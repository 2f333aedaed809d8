/*
 * Describes AnyStage for the engine's reflection, with no members listed.
 */
#include "platform_test.hpp"

DESCRIBE(AnyStage) {}
