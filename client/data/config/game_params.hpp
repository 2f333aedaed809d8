// Values of the whole program that no table holds.
#pragma once
#include "engine/core/describe.hpp"

class VyDataConfig : public Object {
    CLASS(VyDataConfig, Object);

public:
    static constexpr int MAX_PLAYER_NUM = 50;
    static constexpr float CLICK_STOP_DISTANCE = 0.25f;
};

/// The depths of the world's layers, which the camera sets when it starts.
class GameParams : public Object {
    CLASS(GameParams, Object);

public:
    static inline float n_MapBGBaseLayer;
    static inline float n_MapBaseLayer;
    static inline float n_DropItemBaseLyaer;
    static inline float n_MapTransBaseLayer;
    static inline float n_LossBaseLayer;
    static inline float npcTalkCD = 5;  // seconds until an NPC greets again
};
