// Finds routes.
#pragma once
#include "client/world/map/road_point.hpp"

class AStarPath : public Object {
    CLASS(AStarPath, Object);

public:
    /// From the first step to the last cell; nothing when there is no way. It ends `ignorePoint` cells before the goal;
    /// then a goal beside the start that is taken is replaced by a free cell near it.
    std::optional<List<Ref<stARoadPoint>>> PathFinder(const Ref<stARoadPoint>& start, const Ref<stARoadPoint>& end,
                                                      int ignorePoint);
    void Clear();

private:
    // A heap of places, the lowest F first.
    void push(int place);
    int pop();
    void rise(std::size_t i);

    void look(int from);
    void moveGoal(int place);
    RoadCell& cell(int place) { return map_->cells[static_cast<std::size_t>(place)]; }
    RoadCell& fresh(int place);

    std::shared_ptr<RoadMap> map_;
    std::vector<int> open_;
    int start_ = -1, goal_ = -1, ignore_ = 0;
};
