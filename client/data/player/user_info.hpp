// The state of the current login.
#pragma once
#include "client/foundation/singleton.hpp"

class UserInfo : public SingletonTemplate<UserInfo> {
    CLASS(UserInfo, SingletonTemplate<UserInfo>);

public:
    FIELD(i64, m_dwUserOnlyId);  // the chosen character
    FIELD(int, m_nLevel);
    FIELD(bool, m_bReConLoginSetrver);  // a lost connection is being replaced: through the login server
    FIELD(bool, m_bReConGameSetrver);   // and to the game server
    FIELD(bool, changeMapServer);       // the server ordered a move to another one
    FIELD(bool, WaitClientIsReady);     // from the change of the map until the server was told that it is loaded
};
