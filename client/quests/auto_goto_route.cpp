// Ways over other maps.
#include <unordered_map>
#include "client/quests/auto_goto_manager.hpp"
#include "client/world/map/map_manager.hpp"

namespace {

// A map that the manager doesn't know counts as one without gates, so callers can loop over the
// result without a check.
List<Ref<MapTrans>> gatesOf(u32 mapID) {
    const auto map = VyMapManager::Instance()->GetMapInfoByID(mapID);
    return map ? map->MapTranses() : List<Ref<MapTrans>>();
}

/// Finds the shortest way; among equally short ones the one whose gates stand last in their maps' rows.
class RouteSearch {
public:
    // The order matters: countGates() walks backwards over the links that collectMaps() has
    // gathered, and find() relies on both.
    RouteSearch(u32 from, u32 to) : from_(from), to_(to) {
        collectMaps();
        countGates();
    }
    Ref<MapTransRoute> find() {
        // Zero means that no chain of gates reaches the target, so the search needn't begin.
        if (!maps_[from_].gatesAway) return nullptr;
        const int longest = 2 * static_cast<int>(maps_.size());
        // Tries one exact length after the other, so the first hit is the shortest. gatesAway is
        // only a lower bound, because countGates() doesn't know that leadsBack() forbids some
        // gates; that is why longer ways get a turn, up to twice the number of maps. patience_ is
        // shared by all lengths, and once it is used up the answer is null.
        for (int length = maps_[from_].gatesAway; length <= longest && patience_ > 0; ++length) {
            if (!goOn(from_, length)) continue;
            const auto route = make<MapTransRoute>();
            for (const Step& step : way_) {
                const auto info = make<MapRouteSingleInfo>();
                info->mapTrans = step.gate->trans;
                info->mapID = step.map;
                route->m_MapPointList.add(info);
            }
            return route;
        }
        return nullptr;
    }

private:
    struct Gate {
        Ref<MapTrans> trans;
        List<u32> to;  // the first one is where it leads, as far as anybody knows
        bool isLast;   // leads to the target
    };
    struct Map {
        std::vector<Gate> gates;
        std::vector<u32> from;  // maps with a gate to this one
        int gatesAway = 0;      // from the target; 0: no way there
    };
    struct Step {
        u32 map;
        const Gate* gate;
    };

    // Gathers every map that can be reached from the start, following the first map of each gate.
    // Gates keep the order of their map's row, which goOn() needs for its choice among equally
    // short ways.
    void collectMaps() {
        std::vector<u32> waiting{from_};
        // Makes an entry for the start even if it has no gates.
        maps_[from_];
        while (!waiting.empty()) {
            const u32 id = waiting.back();
            waiting.pop_back();
            for (const auto& trans : gatesOf(id)) {
                const List<u32> to = trans->MMapIDList();
                if (to.empty()) continue;
                // Only a map seen for the first time is put on the waiting list, so maps that lead
                // to each other don't keep the loop going.
                if (maps_.try_emplace(to[0]).second) waiting.push_back(to[0]);
                maps_[to[0]].from.push_back(id);
                // The target may stand anywhere in the gate's list, not just first, for the gate
                // to count as the last one.
                maps_[id].gates.push_back({trans, to, to.indexOf(to_) >= 0});
            }
        }
    }
    // Spreads out from the target, breadth first. If B has a gate to the target and A has one to B
    // only, B gets 1 and A gets 2.
    void countGates() {
        std::vector<u32> near;
        for (auto& [id, map] : maps_) {
            if (!std::ranges::any_of(map.gates, &Gate::isLast)) continue;
            map.gatesAway = 1;
            near.push_back(id);
        }
        // Goes by index because near grows inside the loop, which would invalidate iterators.
        for (std::size_t i = 0; i < near.size(); ++i) {
            const Map& map = maps_[near[i]];
            for (const u32 id : map.from) {
                // A map that has its number already got it from a nearer or equally near one, so
                // the number stays.
                if (maps_[id].gatesAway) continue;
                maps_[id].gatesAway = map.gatesAway + 1;
                near.push_back(id);
            }
        }
    }

    bool leadsBack(const Gate& gate) const {
        // Looks at all maps the gate could lead to, not just the first, and compares them with the
        // maps that the way has already left.
        return std::ranges::any_of(way_, [&](const Step& step) { return gate.to.indexOf(step.map) >= 0; });
    }
    /// A way of exactly so many gates more. Whatever leads to the target ends there.
    bool goOn(u32 id, int gatesLeft) {
        const auto& gates = maps_[id].gates;
        // Backwards, so that the gate standing last in the row is tried first and wins among
        // equally short ways.
        for (auto gate = gates.rbegin(); gate != gates.rend(); ++gate) {
            if (--patience_ < 0) return false;
            // A gate to the target is taken exactly when one gate is left, and any other gate only
            // when more are left. This keeps the way at the length asked for.
            if (gate->isLast != (gatesLeft == 1) || leadsBack(*gate)) continue;
            const int away = maps_[gate->to[0]].gatesAway;
            // After this gate only gatesLeft - 1 remain, so the next map must be nearer than
            // gatesLeft: with 3 left it may be at most 2 away.
            if (!gate->isLast && (!away || away >= gatesLeft)) continue;
            // The pointer stays valid because no gates are added once the search has begun.
            way_.push_back({id, &*gate});
            if (gate->isLast || goOn(gate->to[0], gatesLeft - 1)) return true;
            // Takes the step back after a dead end, so that the next gate starts from the same
            // way.
            way_.pop_back();
        }
        return false;
    }

    const u32 from_, to_;
    std::unordered_map<u32, Map> maps_;
    std::vector<Step> way_;
    int patience_ = 100'000;  // only maps whose gates lead to several others could ever need so much
};

}  // namespace

Ref<MapTransRoute> VyAutoGotoManager::CalcAutoGotoRoute(u32 mapID) {
    HOT(CalcAutoGotoRoute, mapID);
    const auto here = VyMapManager::Instance()->CurMapInfo(), there = VyMapManager::Instance()->GetMapInfoByID(mapID);
    // Maps are compared by mapFileID, so two ids that share a file need no route. Null also comes
    // back when either map is unknown, and targetMapID then keeps its former value.
    if (!here || !there || here->mapFileID == there->mapFileID) return nullptr;
    targetMapID = mapID;
    return RouteSearch(here->mapID, mapID).find();
}

// ---- All of them, for scripts ----

List<Ref<MapTransRoute>> VyAutoGotoManager::CalcAllAutoGotoRoute(u32 mapID) {
    HOT(CalcAllAutoGotoRoute, mapID);
    routeList.clear();
    // mapID is where the routes begin. Where they end is decided by targetMapID, which
    // CalcAutoGotoRoute() sets, so that has to be right beforehand.
    GetAllMapTransOfCanReach(mapID, {});
    return routeList;
}
void VyAutoGotoManager::GetAllMapTransOfCanReach(u32 mapID, const Gates& infoList) {
    HOT(GetAllMapTransOfCanReach, mapID, infoList);
    static constexpr int mostRoutes = 1000, mostSteps = 5000;  // dead ends are many, too
    // An empty list marks the outermost call; the calls within it share one count of steps.
    if (infoList.empty()) stepsTried_ = 0;
    if (routeList.size() >= mostRoutes || ++stepsTried_ > mostSteps) return;
    if (IsLastRoute(infoList)) {
        const auto route = make<MapTransRoute>();
        route->m_MapPointList = infoList;
        return routeList.add(route);
    }
    for (const auto& gate : gatesOf(mapID)) {
        if (gate->MMapIDList().empty() || IsContains(infoList, gate)) continue;
        const auto step = make<MapRouteSingleInfo>();
        step->mapTrans = gate;
        step->mapID = mapID;
        // Each branch gets a list of its own. Without the copy, a step added for one gate would
        // show up in the ways through its neighbours and in routes already stored.
        const Gates way = infoList.copy();
        way.add(step);
        GetAllMapTransOfCanReach(gate->MMapIDList()[0], way);
    }
}
bool VyAutoGotoManager::IsContains(const Gates& infoList, const Ref<MapTrans>& mapTrans) {
    HOT(IsContains, infoList, mapTrans);
    for (const auto& step : infoList)
        if (mapTrans->MapChecker(step->mapID)) return true;
    return false;
}
bool VyAutoGotoManager::IsLastRoute(const Gates& infoList) {
    HOT(IsLastRoute, infoList);
    // An empty way is never finished, which also keeps the index from going below zero.
    return !infoList.empty() && infoList[infoList.size() - 1]->IsLastRoute(targetMapID);
}
Ref<MapTransRoute> VyAutoGotoManager::GetWantGotoRoute(const List<Ref<MapTransRoute>>& routes) {
    HOT_OVERLOAD(GetWantGotoRoute, routes);
    Ref<MapTransRoute> best;
    // Null for an empty list. Of equally long routes the later one wins: with lengths 3, 2 and 2
    // it is the third.
    for (const auto& route : routes) best = best ? GetWantGotoRoute(best, route) : route;
    return best;
}
Ref<MapTransRoute> VyAutoGotoManager::GetWantGotoRoute(const Ref<MapTransRoute>& route1,
                                                       const Ref<MapTransRoute>& route2) {
    HOT_OVERLOAD(GetWantGotoRoute, route1, route2);
    return route1->Length() < route2->Length() ? route1 : route2;
}
Ref<MapTransRoute> VyAutoGotoManager::route() const {
    HOT(route);
    // The route added last is the current one; setRoute() appends and ignores null, so it can't be
    // used to clear the route.
    return routeList.empty() ? nullptr : routeList[routeList.size() - 1];
}
void VyAutoGotoManager::setRoute(const Ref<MapTransRoute>& route) {
    HOT(setRoute, route);
    if (route) routeList.add(route);
}
