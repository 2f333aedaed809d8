/*
 * Makes the constants and shared values known by name to the engine.
 */
#include "game_params.hpp"

DESCRIBE(VyDataConfig) { CONSTANTS(MAX_PLAYER_NUM, CLICK_STOP_DISTANCE); }
DESCRIBE(GameParams) {
    STATICS(n_MapBGBaseLayer, n_MapBaseLayer, n_DropItemBaseLyaer, n_MapTransBaseLayer, n_LossBaseLayer, npcTalkCD);
}
