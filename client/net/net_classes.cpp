/*
 * Registers the network classes with Names in a single call. The list is made of types, so adding
 * one also means including the header that declares it.
 */
#include "client/classes.hpp"
#include "client/net/dispatch/client_cmd_manager.hpp"
#include "client/net/dispatch/msg_reciveer.hpp"
#include "client/net/socket/md5_pwd.hpp"
#include "client/net/socket/msg_process.hpp"
#include "client/net/socket/socket_thread.hpp"
#include "client/net/socket/tcp_client.hpp"
#include "engine/core/names.hpp"

void addNetClasses() {
    Names::add<ClientCmdBase, ClientCmdManager, ECmdType, MD5PWD, MsgReciveer, RuduzuDedoVazire::Socket::MsgProcess,
               RuduzuDedoVazire::Socket::MyTcpClient, SocketError>();
}
