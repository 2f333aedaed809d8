/*
 * Shows scripts the same instance under two read-only names.
 */
#include "game_const.hpp"

DESCRIBE(GameConst) {
    READONLY(_Instance, _Instance);
    READONLY(Instance, _Instance);
}
