// Who the player is, as the login server wants to hear it.
#pragma once
#include "client/protocol/messages/icmd.hpp"

namespace msg {
struct stUserPreLoginRet;
}

/// With an account of the channel's, which the client signs for. Throws Error when something needed is missing.
Ref<ICMD> channelLogin();
/// With an account of our own. The greeting's numbers make each digest of the password good for one login only.
Ref<ICMD> passwordLogin(const msg::stUserPreLoginRet& greeting);
