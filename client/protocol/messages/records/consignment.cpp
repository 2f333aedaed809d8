/*
 * Runs DESCRIBE_ALL once over the eleven consignment records, in the order the header declares
 * them.
 */
#include "consignment.hpp"

namespace msg {

DESCRIBE_ALL(stConsignItem, stConsignRecordEvent, stARpgConsignItemProperty, stConsignSearch, stConsignChangePage,
             stConsignSearchRet, stConsignSellItem, stConsignBuyItem, stConsignTakeMyItem, stConsignRecord,
             stConsignRecordRet)

}  // namespace msg
