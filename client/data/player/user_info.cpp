#include "user_info.hpp"

DESCRIBE(UserInfo) { READONLY(Instance, Instance); }
