/*
 * Makes the single input manager readable through its Instance property.
 */
#include "input_manager.hpp"

DESCRIBE(VyInputManager) { READONLY(Instance, Instance); }
