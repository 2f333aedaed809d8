// Ways over other maps.
#include <limits>
#include <unordered_map>
#include "client/quests/auto_goto/auto_goto_manager.hpp"
#include "client/world/map/map_manager.hpp"

namespace {

List<Ref<MapTrans>> gatesOf(u32 mapID) {
    const auto map = VyMapManager::Instance()->GetMapInfoByID(mapID);
    return map ? map->MapTranses() : List<Ref<MapTrans>>();
}

/// Finds the shortest way; among equally short ones the one whose gates stand last in their maps' rows.
class RouteSearch {
public:
    RouteSearch(u32 from, u32 to) : from_(from), to_(to) { maps_[from_]; }
    Ref<MapTransRoute> find() {
        collectMaps(true);
        countGates();
        const int shortest = maps_[from_].gatesAway;
        if (!shortest) return nullptr;
        int longest = shortest;
        for (int length = shortest; length <= longest && patience_ > 0; ++length) {
            if (!goOn(from_, length)) {
                if (length > shortest) continue;
                collectMaps(false);  // the way is longer than it seemed
                countGates();
                longest = 2 * static_cast<int>(maps_.size());
                continue;
            }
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

    /// Reads the maps' rows, the nearest first. That takes time, so maps farther away than the target can wait.
    void collectMaps(bool isEnoughAtTarget) {
        for (; collected_ < waiting_.size(); ++collected_) {
            const auto [id, depth] = waiting_[collected_];
            if (isEnoughAtTarget && depth > targetDepth_) return;
            for (const auto& trans : gatesOf(id)) {
                const List<u32> to = trans->MMapIDList();
                if (to.empty()) continue;
                const bool isLast = to.indexOf(to_) >= 0;
                if (isLast) targetDepth_ = std::min(targetDepth_, depth);
                if (maps_.try_emplace(to[0]).second) waiting_.emplace_back(to[0], depth + 1);
                maps_[to[0]].from.push_back(id);
                maps_[id].gates.push_back({trans, to, isLast});
            }
        }
    }
    void countGates() {
        std::vector<u32> near;
        for (auto& [id, map] : maps_) {
            map.gatesAway = std::ranges::any_of(map.gates, &Gate::isLast) ? 1 : 0;
            if (map.gatesAway) near.push_back(id);
        }
        for (std::size_t i = 0; i < near.size(); ++i) {
            const Map& map = maps_[near[i]];
            for (const u32 id : map.from) {
                if (maps_[id].gatesAway) continue;
                maps_[id].gatesAway = map.gatesAway + 1;
                near.push_back(id);
            }
        }
    }

    bool leadsBack(const Gate& gate) const {
        return std::ranges::any_of(way_, [&](const Step& step) { return gate.to.indexOf(step.map) >= 0; });
    }
    /// Looks for a way through exactly so many more gates. Only the last of them may lead to the target.
    bool goOn(u32 id, int gatesLeft) {
        const auto& gates = maps_[id].gates;
        for (auto gate = gates.rbegin(); gate != gates.rend(); ++gate) {
            if (--patience_ < 0) return false;
            if (gate->isLast != (gatesLeft == 1) || leadsBack(*gate)) continue;
            const int away = maps_[gate->to[0]].gatesAway;
            if (!gate->isLast && (!away || away >= gatesLeft)) continue;
            way_.push_back({id, &*gate});
            if (gate->isLast || goOn(gate->to[0], gatesLeft - 1)) return true;
            way_.pop_back();
        }
        return false;
    }

    const u32 from_, to_;
    std::unordered_map<u32, Map> maps_;
    std::vector<std::pair<u32, int>> waiting_{{from_, 0}};  // maps, and how many gates away from the start
    std::size_t collected_ = 0;                             // of them
    int targetDepth_ = std::numeric_limits<int>::max();     // of the nearest map with a gate to the target
    std::vector<Step> way_;
    int patience_ = 100'000;  // only maps whose gates lead to several others could ever need so much
};

}  // namespace

Ref<MapTransRoute> VyAutoGotoManager::CalcAutoGotoRoute(u32 mapID) {
    HOT(CalcAutoGotoRoute, mapID);
    const auto here = VyMapManager::Instance()->CurMapInfo(), there = VyMapManager::Instance()->GetMapInfoByID(mapID);
    if (!here || !there || here->mapFileID == there->mapFileID) return nullptr;
    targetMapID = mapID;
    return RouteSearch(here->mapID, mapID).find();
}

// ---- All of them, for scripts ----

List<Ref<MapTransRoute>> VyAutoGotoManager::CalcAllAutoGotoRoute(u32 mapID) {
    HOT(CalcAllAutoGotoRoute, mapID);
    routeList.clear();
    GetAllMapTransOfCanReach(mapID, {});
    return routeList;
}
void VyAutoGotoManager::GetAllMapTransOfCanReach(u32 mapID, const Gates& infoList) {
    HOT(GetAllMapTransOfCanReach, mapID, infoList);
    static constexpr int mostRoutes = 1000, mostSteps = 5000;  // dead ends are many, too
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
    return !infoList.empty() && infoList[infoList.size() - 1]->IsLastRoute(targetMapID);
}
Ref<MapTransRoute> VyAutoGotoManager::GetWantGotoRoute(const List<Ref<MapTransRoute>>& routes) {
    HOT_OVERLOAD(GetWantGotoRoute, routes);
    Ref<MapTransRoute> best;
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
    return routeList.empty() ? nullptr : routeList[routeList.size() - 1];
}
void VyAutoGotoManager::setRoute(const Ref<MapTransRoute>& route) {
    HOT(setRoute, route);
    if (route) routeList.add(route);
}
