/*
 * Builds the class descriptions of the two settings tables.
 */
#include "settings.hpp"

DESCRIBE_ALL(PlayerSettingPickupInfo, PlayerGameSettingInfo)
