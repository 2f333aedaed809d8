// What the game knows that isn't tied to an object of the scene, as scripts can read it: what the next character finds.
#pragma once
#include <string>

/// A line for each value: the way there from a class, " = ", the value. Objects of the scene are only named.
std::string readable();
