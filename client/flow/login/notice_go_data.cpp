/*
 * Supplies the description of NoticeGoData, which has fields but no methods.
 */
#include "notice_go_data.hpp"

DESCRIBE_ALL(NoticeGoData)
