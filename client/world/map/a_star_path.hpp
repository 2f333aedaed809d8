// Finds routes.
#pragma once
#include "client/world/map/road_point.hpp"

class AStarPath : public Object {
    CLASS(AStarPath, Object);

public:
    /// From the first step to the last cell; nothing when there is no way.
    std::optional<List<Ref<stARoadPoint>>> PathFinder(const Ref<stARoadPoint>& start, const Ref<stARoadPoint>& end,
                                                      int ignorePoint);
    void Clear();
};
