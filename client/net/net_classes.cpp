#include "client/classes.hpp"
#include "client/net/dispatch/client_cmd_manager.hpp"
#include "client/net/dispatch/msg_reciveer.hpp"
#include "client/net/engine/network_engine.hpp"
#include "client/net/handlers/idle_cmds.hpp"
#include "client/net/handlers/signal_cmd.hpp"
#include "client/net/requests/quest_cmd_script.hpp"
#include "client/net/socket/md5_pwd.hpp"
#include "client/net/socket/msg_process.hpp"
#include "client/net/socket/socket_thread.hpp"
#include "engine/core/names.hpp"

void addNetClasses() {
    Names::add<CachedCmdInfo, ClientCmdBase, ClientCmdManager, ClientQuestCmdScript, doClientBattleCmd,
               doClientScenesCmd, doClientShopCmd, doClientSignalCmd, ECmdType, MD5PWD, MsgReciveer, NetWorkEvent,
               ReceiveState, RuduzuDedoVazire::Socket::MsgProcess, RuduzuDedoVazire::Socket::MyTcpClient, SocketError,
               VyNetworkEngine>();
}
