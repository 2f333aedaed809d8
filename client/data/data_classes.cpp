/*
 * Registers the data classes with Names, which here means UserInfo alone.
 */
#include "client/classes.hpp"
#include "client/data/player/user_info.hpp"
#include "engine/core/names.hpp"

void addDataClasses() { Names::add<UserInfo>(); }
