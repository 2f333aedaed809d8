/*
 * Gives the guides' event data its type and describes its kinds of news.
 */
#include "guide_data_event.hpp"

DESCRIBE(VyGuideDataEvent) {
    READONLY(dataType, dataType);
    ENUMS(DataNotifyType);
}

VyDataType VyGuideDataEvent::dataType() const {
    HOT(dataType);
    return VyDataType::emGuideEventData;
}
