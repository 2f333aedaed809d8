// The state of the current login.
#pragma once
#include "client/foundation/singleton.hpp"

class UserInfo : public SingletonTemplate<UserInfo> {
    CLASS(UserInfo, SingletonTemplate<UserInfo>);

public:
    FIELD(i64, m_dwUserOnlyId);  // the chosen character
    FIELD(int, m_nLevel);
};
