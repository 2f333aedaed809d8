/*
 * Supplies the description of the skill row type from the header.
 */
#include "skill_base_data.hpp"

DESCRIBE_ALL(SkillBaseData)
