// Walks for the player, from map to map, and through dialogs.
#pragma once
#include "client/foundation/singleton.hpp"
#include "client/quests/auto_goto_base.hpp"
#include "client/world/map/grid_index.hpp"

/// Where to.
class VyAutoParam : public Object {
    CLASS(VyAutoParam, Object);

public:
    void construct(u32 map, GridIndex cell, int offset, u32 quest, u32 npc);
    FIELD(u32, targetMapID);
    FIELD(u32, questID);
    FIELD(u32, npcID);
    FIELD(GridIndex, grid);
    FIELD(int, offsetRatio);  // may stop so many cells before it
    FIELD(std::optional<bool>, bisShowXiaofeixie);
};

class VyAutoGotoManager : public Singleton<VyAutoGotoManager> {
    CLASS(VyAutoGotoManager, Singleton<VyAutoGotoManager>);

public:
    using OnFinishedCallBack = Callback<void()>;
    using Steps = List<Ref<VyAutoGotoBase>>;
    /// False when there is nowhere to go, or the server was asked to send the player there.
    bool Go(const Ref<VyAutoParam>& param, const OnFinishedCallBack& onFinishCallBack, bool bMapTrans);
    void Go(const Steps& steps, const OnFinishedCallBack& callBack);
    void Go(const Ref<VyAutoGotoBase>& step, const OnFinishedCallBack& callBack);
    bool GotoVisitNPC(u32 baseID, int offsetRatio, u32 questID, const OnFinishedCallBack& onFinisheCallBack,
                      std::optional<bool> xiaofeixie);
    /// Stops; nobody is told.
    void Clear();
};
