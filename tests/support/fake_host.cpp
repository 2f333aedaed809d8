/*
 * Describes FakeHost to the engine's class system, with an empty body.
 */
#include "fake_host.hpp"

DESCRIBE(FakeHost) {}
