/*
 * Offers several ways to ask for an automatic walk: by a filled VyAutoParam, by an NPC's id, or by
 * steps. A single step goes through the overload for lists, so both forms share one path. Only the
 * calls for a place or an NPC answer with a bool; those for steps return nothing.
 */
#include "auto_goto_manager.hpp"

DESCRIBE(VyAutoParam) { METHODS(construct); }
DESCRIBE(VyAutoGotoManager) {
    METHODS(GotoVisitNPC, Clear);
    OVERLOAD(Go, const Ref<VyAutoParam>&, const OnFinishedCallBack&, bool);
    OVERLOAD(Go, const Steps&, const OnFinishedCallBack&);
    OVERLOAD(Go, const Ref<VyAutoGotoBase>&, const OnFinishedCallBack&);
    READONLY(Instance, Instance);
}

// ---- VyAutoParam ----

void VyAutoParam::construct(u32 map, GridIndex cell, int offset, u32 quest, u32 npc) {
    // The order of the parameters isn't that of the fields: the cell and the offset come before
    // the quest and the NPC. bisShowXiaofeixie isn't set here and stays without a value until
    // somebody assigns it.
    HOT(construct, map, cell, offset, quest, npc);
    targetMapID = map;
    grid = cell;
    offsetRatio = offset;
    questID = quest;
    npcID = npc;
}

// ---- VyAutoGotoManager ----

bool VyAutoGotoManager::Go(const Ref<VyAutoParam>& param, const OnFinishedCallBack& onFinishCallBack, bool bMapTrans) {
    HOT_OVERLOAD(Go, param, onFinishCallBack, bMapTrans);
    logOnce("VyAutoGotoManager::Go isn't built yet");
    return false;
}
void VyAutoGotoManager::Go(const Steps& steps, const OnFinishedCallBack& callBack) {
    HOT_OVERLOAD(Go, steps, callBack);
    logOnce("VyAutoGotoManager::Go isn't built yet");
}
void VyAutoGotoManager::Go(const Ref<VyAutoGotoBase>& step, const OnFinishedCallBack& callBack) {
    HOT_OVERLOAD(Go, step, callBack);
    // Wraps the step in a list of one, so whatever the list overload does holds for single steps,
    // too.
    Go(Steps{step}, callBack);
}
bool VyAutoGotoManager::GotoVisitNPC(u32 baseID, int offsetRatio, u32 questID,
                                     const OnFinishedCallBack& onFinisheCallBack, std::optional<bool> xiaofeixie) {
    HOT(GotoVisitNPC, baseID, offsetRatio, questID, onFinisheCallBack, xiaofeixie);
    logOnce("VyAutoGotoManager::GotoVisitNPC isn't built yet");
    return false;
}
void VyAutoGotoManager::Clear() {
    HOT(Clear);
    logOnce("VyAutoGotoManager::Clear isn't built yet");
}
