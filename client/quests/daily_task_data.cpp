#include "daily_task_data.hpp"

DESCRIBE(VydailyTaskData) {
    METHODS(refreshDailyTask);
    READONLY(dataType, dataType);
}

VyDataType VydailyTaskData::dataType() const {
    HOT(dataType);
    return VyDataType::emDailyTaskData;
}
void VydailyTaskData::refreshDailyTask() {
    HOT(refreshDailyTask);
    logOnce("VydailyTaskData::refreshDailyTask isn't built yet");
}
