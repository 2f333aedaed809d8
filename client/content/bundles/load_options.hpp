// How an asset is asked for.
#pragma once
#include "engine/core/enum.hpp"

// clang-format off
ENUM(LoadOptions, int,
    Auto           = 1,
    LowPriority    = 2,     // over later frames
    NormalPriority = 4,
    HightPriority  = 8,     // at once, when everything it needs is there
    SceneOnly      = 16,    // its bundle is given back with the scene
    Sprites        = 32,    // the sprites of this picture
    AllSprites     = 64,    // all sprites of the bundle
    LowDownThread  = 128,   // a download may wait
    DontAutoUnload = 256,
    DontCache      = 512)
// clang-format on
FLAGS(LoadOptions)
