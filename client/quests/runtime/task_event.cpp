/*
 * Chooses the map to which a quest's target sends the player.
 */
#include "task_event.hpp"
#include "client/world/map/map_manager.hpp"

DESCRIBE(TaskEvent) {}
DESCRIBE_ALL(DialogParameter, NpcFilmTalk, NpcFunc, NpcVisit)

// ---- TaskEvent ----

u32 TaskEvent::GetTargetMapID() {
    HOT(GetTargetMapID);
    const u32 here = VyMapManager::Instance()->CurMapID();
    if (mapidList.indexOf(here) >= 0) return here;
    // With maps 5 and 9 listed and the player on 7, the answer is 5; without a list it is 0.
    return mapidList.empty() ? 0 : mapidList[0];
}
