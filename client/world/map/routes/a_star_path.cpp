/*
 * Finds a route between two cells of one RoadMap by A*. PathFinder pops the cell with the lowest F
 * from a heap, look offers its neighbours, and the fathers left in the cells give the way back
 * from the goal. The working values lie in the map's shared cells, so searches on one map mustn't
 * overlap; a search number tells old values from new. The returned route leaves out the start.
 */
#include "a_star_path.hpp"
#include "client/world/map/common_hander.hpp"

DESCRIBE(AStarPath) {}

static constexpr int straight = 10, diagonal = 14;
static constexpr int detour = 20 * straight;  // what it may cost to walk around somebody who stands in the way
static constexpr std::size_t longest = 2001;

void AStarPath::Clear() {
    HOT(Clear);
    open_.clear();
    goal_ = start_ = -1;
    map_ = nullptr;
}

std::optional<List<Ref<stARoadPoint>>> AStarPath::PathFinder(const Ref<stARoadPoint>& start,
                                                             const Ref<stARoadPoint>& end, int ignorePoint) {
    HOT(PathFinder, start, end, ignorePoint);
    Clear();
    if (!start || !end || start->map() != end->map() || end->get_go() == 1) return {};
    map_ = start->map();
    // The test of regions below needs current numbers; it saves a search through the start's whole
    // region when the goal can't be reached.
    map_->findRegions();
    start_ = start->place();
    goal_ = end->place();
    ignore_ = ignorePoint;
    // Whoever was put onto a wall may leave it to any side.
    if (!cell(start_).go && cell(start_).region != cell(goal_).region) return {};
    // Makes the values of earlier searches stale at once, without touching the cells. The start
    // needs father -1 by hand, since fresh leaves fathers alone and the way back ends there.
    ++map_->searches;
    fresh(start_).father = -1;
    push(start_);

    int at = -1;
    // goal_ is read anew each time, because look may move it.
    while ((at = pop()) != goal_) {
        if (at < 0) return {};
        cell(at).isClosed = true;
        look(at);
    }
    std::vector<int> way;
    for (; cell(at).father >= 0; at = cell(at).father) {
        if (way.size() == longest) {
            logWarning("寻路容错");
            return {};
        }
        way.push_back(at);
    }
    if (way.empty()) return {};
    const auto left = static_cast<std::size_t>(std::max(ignorePoint, 0));
    // The way begins at the goal: with 8 cells and an ignorePoint of 2, the last 2 steps go and 6
    // stay. A route no longer than ignorePoint is kept whole.
    if (left < way.size()) way.erase(way.begin(), way.begin() + static_cast<std::ptrdiff_t>(left));
    List<Ref<stARoadPoint>> route;
    for (std::size_t i = way.size(); i--;) route.add(stARoadPoint::of(map_, way[i]));
    return route;
}

/// A cell as this search first meets it.
RoadCell& AStarPath::fresh(int place) {
    RoadCell& c = cell(place);
    if (c.search != map_->searches) {
        c.search = map_->searches;
        c.isClosed = c.isTaken = false;
        c.heapPlace = -1;
        c.G = c.F = c.H = 0;
    }
    return c;
}

void AStarPath::look(int from) {
    const GridIndex at = map_->cellAt(from);
    for (int dx = -1; dx <= 1; ++dx)
        for (int dy = -1; dy <= 1; ++dy) {
            const int x = at.xIndex + dx, y = at.yIndex + dy;
            if ((!dx && !dy) || !map_->contains(x, y)) continue;
            const int place = map_->placeOf(x, y);
            // It only matters for the first step who stands there: until the later ones the others will have moved.
            const bool isTaken = !cell(place).go && from == start_ && !VyCommonHander::GridMoveChecker({x, y});
            // The mark lasts for the whole search: the start doesn't step there, while later cells
            // may at the extra cost of detour.
            if (isTaken) fresh(place).isTaken = true;
            if (isTaken || cell(place).go) {
                moveGoal(place);
                continue;
            }
            RoadCell& next = fresh(place);
            if (next.isClosed) continue;
            const int cost =
                (dx && dy ? diagonal : straight) + cell(from).G + next.weight + (next.isTaken ? detour : 0);
            if (next.heapPlace >= 0) {
                if (cost >= next.G) continue;
                next.father = from;
                next.G = cost;
                next.F = next.G + next.H;
                // F can only have fallen, so the cell never needs to sink.
                rise(static_cast<std::size_t>(next.heapPlace));
                continue;
            }
            const GridIndex goal = map_->cellAt(goal_);
            next.father = from;
            next.G = cost;
            // Counts a diagonal step as 20 though it costs 14, so the search heads for the goal
            // and may miss the cheapest route.
            next.H = (std::abs(goal.xIndex - x) + std::abs(goal.yIndex - y)) * straight;
            next.F = next.G + next.H;
            push(place);
        }
}

void AStarPath::moveGoal(int place) {
    if (place != goal_ || ignore_ <= 0) return;
    const GridIndex goal = map_->cellAt(goal_);
    // The first free cell found wins. With ignore_ at 2 the offsets run from -1 to 2.
    for (int i = -1; i <= ignore_; ++i)
        for (int j = -1; j <= ignore_; ++j) {
            const int x = goal.xIndex + i, y = goal.yIndex + j;
            if ((!i && !j) || !map_->contains(x, y)) continue;
            const int near = map_->placeOf(x, y);
            // A closed cell isn't popped again, so as a goal it could not end the search.
            if (cell(near).go || fresh(near).isClosed) continue;
            goal_ = near;
            return;
        }
}

// ---- The heap. Its order decides between routes of one length, so it stays as it is ----

void AStarPath::push(int place) {
    open_.push_back(place);
    cell(place).heapPlace = static_cast<int>(open_.size()) - 1;
    rise(open_.size() - 1);
}
void AStarPath::rise(std::size_t i) {
    const int place = open_[i];
    while (i) {
        const std::size_t parent = (i - 1) / 2;
        // On equal F the rising cell stays below.
        if (cell(open_[parent]).F <= cell(place).F) break;
        open_[i] = open_[parent];
        // look finds waiting cells by heapPlace, so it has to follow each move.
        cell(open_[i]).heapPlace = static_cast<int>(i);
        i = parent;
    }
    open_[i] = place;
    cell(place).heapPlace = static_cast<int>(i);
}
int AStarPath::pop() {
    if (open_.empty()) return -1;
    const int lowest = open_[0], sinking = open_.back();
    cell(lowest).heapPlace = -1;
    open_.pop_back();
    if (open_.empty()) return lowest;
    std::size_t i = 0;
    for (std::size_t child; (child = 2 * i + 1) < open_.size(); i = child) {
        if (child + 1 < open_.size() && cell(open_[child]).F > cell(open_[child + 1]).F) ++child;
        // On equal F the cell sinks further, so the child goes first.
        if (cell(sinking).F < cell(open_[child]).F) break;
        open_[i] = open_[child];
        cell(open_[i]).heapPlace = static_cast<int>(i);
    }
    open_[i] = sinking;
    cell(sinking).heapPlace = static_cast<int>(i);
    return lowest;
}
