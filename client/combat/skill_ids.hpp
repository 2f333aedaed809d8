// The skills that the client treats in ways of their own; all others are only rows of the table.
#pragma once
#include "engine/core/value.hpp"

namespace SkillId {
constexpr u32 commonAttack = 1000;
// The warrior's.
constexpr u32 thrust = 1001, charge = 1002, flame = 1003;
// The mage's.
constexpr u32 lightning = 2002, magicShield = 2004, fireWall = 2007, aimedAhead = 2008;
// The monk's.
constexpr u32 poison = 3001, talisman = 3002, charm = 3003, healing = 3004, poisonCloud = 3007;
}  // namespace SkillId
