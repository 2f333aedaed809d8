/*
 * Describes DataTask to the engine and reports emTask as its type.
 */
#include "data_task.hpp"

DESCRIBE(DataTask) {
    READONLY(dataType, dataType);
    ENUMS(EChangeType);
}

VyDataType DataTask::dataType() const {
    HOT(dataType);
    return VyDataType::emTask;
}
