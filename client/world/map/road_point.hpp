// The cells that routes may use.
#pragma once
#include "client/world/map/grid_index.hpp"

/// One of them, as scripts see it.
class stARoadPoint : public Object {
    CLASS(stARoadPoint, Object);

public:
    void Normalize();
    FIELD(int, px);
    FIELD(int, py);
    FIELD(Ref<stARoadPoint>, father);
    FIELD(int, weight);
    FIELD(int, G);
    FIELD(int, F);
    FIELD(int, H);
    FIELD(int, go);  // 1: blocked
    FIELD(u16, chflag);
    FIELD(int, Idex);
    FIELD(bool, jump);
};
