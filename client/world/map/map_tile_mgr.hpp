// The objects that a map is drawn with, made in advance and used again.
#pragma once
#include "client/foundation/singleton.hpp"

class VyMapTileMgr : public SingletonTemplate<VyMapTileMgr> {
    CLASS(VyMapTileMgr, SingletonTemplate<VyMapTileMgr>);

public:
    void PreCreate();  // once in each run
};
