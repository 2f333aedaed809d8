/*
 * Describes the trade, NPC and mall records, and gives scripts boolean views of flags that are
 * stored as bytes.
 */
#include "trade.hpp"

namespace msg {

DESCRIBE_ALL(stToClientItemAndCount, stStartTrade, stAnswerTrade, stBeginTrade, stAddTradeItem, stCommitTrade,
             stCancelTrade, stAddBuff, stFinishTrade, stRemoveBuff, stRemoveTradeItem, stClearItem, stBreakTrade,
             stToNpcCancel, stMallGetAllItemRet, stMallBuyItem, stMallGetAllItem)

DESCRIBE(stLockTrade) { PROPERTY(boLock, boLock, setBoLock); }
bool stLockTrade::boLock() const {
    HOT(boLock);
    return bLock == 1;
}
// Stores exactly 1 or 0, because boLock() takes only 1 as locked; a byte of 2 would read as false.
void stLockTrade::setBoLock(bool value) {
    HOT(setBoLock, value);
    bLock = value ? 1 : 0;
}
DESCRIBE(stMallItemBase) { READONLY(boBind, boBind); }
bool stMallItemBase::boBind() const {
    HOT(boBind);
    return bBind == 1;
}
DESCRIBE(stToNpcVisit) { CONSTANTS(_value); }
DESCRIBE(stToNpcVisitDel) { CONSTANTS(_value); }

}  // namespace msg
