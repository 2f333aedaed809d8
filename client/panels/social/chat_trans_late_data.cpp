/*
 * Describes the chat's travel record, whose fields carry explicit names.
 */
#include "chat_trans_late_data.hpp"

DESCRIBE_ALL(ChatTransLateData)
