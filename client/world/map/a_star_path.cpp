/*
 * Answers each route request with an empty optional, which the header defines as no way, and logs
 * a notice.
 */
#include "a_star_path.hpp"

DESCRIBE(AStarPath) { METHODS(PathFinder, Clear); }

std::optional<List<Ref<stARoadPoint>>> AStarPath::PathFinder(const Ref<stARoadPoint>& start,
                                                             const Ref<stARoadPoint>& end, int ignorePoint) {
    HOT(PathFinder, start, end, ignorePoint);
    logOnce("AStarPath::PathFinder isn't built yet");
    return {};
}
void AStarPath::Clear() {
    HOT(Clear);
    logOnce("AStarPath::Clear isn't built yet");
}
