/*
 * Puts the connection's classes and its two enums, NetWorkEvent and ReceiveState, into Names with
 * a single call.
 */
#include "client/classes.hpp"
#include "client/net/engine/connecter.hpp"
#include "client/net/engine/network_engine.hpp"
#include "client/net/engine/ping.hpp"
#include "client/net/engine/re_line_dialog_ctrl.hpp"
#include "engine/core/names.hpp"

void addNetEngineClasses() {
    Names::add<CachedCmdInfo, NetWorkEvent, Ping, ReceiveState, VyConnecter, VyNetworkEngine, VyReLineDialogCtrl>();
}
