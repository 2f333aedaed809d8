// Walks for the player, from map to map, and through dialogs.
#pragma once
#include "client/foundation/singleton.hpp"
#include "client/quests/auto_goto/auto_goto_base.hpp"

/// Where to.
class VyAutoParam : public Object {
    CLASS(VyAutoParam, Object);

public:
    void construct(u32 map, GridIndex cell, int offset, u32 quest, u32 npc, std::optional<bool> showFlyButton = {});
    FIELD(u32, targetMapID);
    FIELD(u32, questID);
    FIELD(u32, npcID);
    FIELD(GridIndex, grid);
    FIELD(int, offsetRatio);                        // may stop so many cells before it
    FIELD(std::optional<bool>, bisShowXiaofeixie);  // whether a button offers to fly there; else the map decides
};

class VyAutoGotoManager : public Singleton<VyAutoGotoManager> {
    CLASS(VyAutoGotoManager, Singleton<VyAutoGotoManager>);

public:
    using OnFinishedCallBack = Callback<void()>;
    using Steps = List<Ref<VyAutoGotoBase>>;
    using Gates = List<Ref<MapRouteSingleInfo>>;

    void created() override;

    /// False when there is nowhere to go, or the server was asked to send the player there.
    bool Go(const Ref<VyAutoParam>& param, const OnFinishedCallBack& callBack, bool bMapTrans);
    void Go(const Steps& steps, const OnFinishedCallBack& callBack);
    void Go(const Ref<VyAutoGotoBase>& step, const OnFinishedCallBack& callBack);
    /// And taps on the NPC.
    bool GotoVisitNPC(u32 baseID, int offsetRatio, u32 questID, const OnFinishedCallBack& onFinisheCallBack,
                      std::optional<bool> xiaofeixie);
    /// Stops; nobody is told.
    void Clear();
    void clearUnlessDialog();  // dialogs that are being opened go on
    bool Checker() const;      // nothing is left to do
    void Init(const Gates& infoList, const Ref<VyAutoParam>& param, const OnFinishedCallBack& callBack);

    // ---- Ways over other maps (auto_goto_route.cpp) ----
    /// The shortest one; of several the last one. None on the same ground, and when there is no way.
    Ref<MapTransRoute> CalcAutoGotoRoute(u32 mapID);
    /// Up to a thousand ways to targetMapID.
    List<Ref<MapTransRoute>> CalcAllAutoGotoRoute(u32 mapID);
    void GetAllMapTransOfCanReach(u32 mapID, const Gates& infoList);
    bool IsContains(const Gates& infoList, const Ref<MapTrans>& mapTrans);  // whether the gate leads back
    bool IsLastRoute(const Gates& infoList);
    Ref<MapTransRoute> GetWantGotoRoute(const List<Ref<MapTransRoute>>& routes);
    Ref<MapTransRoute> GetWantGotoRoute(const Ref<MapTransRoute>& route1, const Ref<MapTransRoute>& route2);
    Ref<MapTransRoute> route() const;  // the last one
    void setRoute(const Ref<MapTransRoute>& route);

    FIELD(Steps, m_AutoGotoBaseList);
    FIELD(int, idex);  // the step under way
    FIELD(u32, targetMapID);
    FIELD(OnFinishedCallBack, onFinishCallBack);
    FIELD(List<Ref<MapTransRoute>>, routeList);

private:
    void run();
    Wait step();
    Ref<Routine> running_;
    int stepsTried_ = 0;
};
