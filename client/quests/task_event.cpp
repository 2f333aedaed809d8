/*
 * Describes the quest event types; GetTargetMapID() leaves a log line and answers 0.
 */
#include "task_event.hpp"

DESCRIBE(TaskEvent) { METHODS(GetTargetMapID); }
DESCRIBE_ALL(DialogParameter, NpcFunc, NpcVisit)

// ---- TaskEvent ----

u32 TaskEvent::GetTargetMapID() {
    HOT(GetTargetMapID);
    logOnce("TaskEvent::GetTargetMapID isn't built yet");
    return 0;
}
