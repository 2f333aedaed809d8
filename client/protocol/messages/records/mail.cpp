/*
 * Hands DESCRIBE_ALL the mail records, which are plain fields without methods.
 */
#include "mail.hpp"

namespace msg {

DESCRIBE_ALL(stMailSummary, stMailDetail, stMailQuery, stMailQueryRet, stMailQueryDetail, stMailGetNewMail,
             stMailGetItem, stMailDeleteMail, stMailQueryDetailRet, stMailGetItemRet)

}  // namespace msg
