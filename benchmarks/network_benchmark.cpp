#include <benchmark/benchmark.h>
#include <thread>
#include "client/content/lua/lua_engine.hpp"
#include "client/net/dispatch/client_cmd_manager.hpp"
#include "client/net/dispatch/msg_reciveer.hpp"
#include "client/net/engine/network_engine.hpp"
#include "client/protocol/messages/records/player.hpp"
#include "client/protocol/messages/records/team.hpp"
#include "engine/core/json.hpp"
#include "engine/scene/frame.hpp"
#include "tests/support/peer.hpp"

namespace {

struct CountingHandler : ClientCmdBase {
    void msgParse(const Bytes&) override { ++count; }
    int count;
};

/// Small frames through the loopback device to the handler of their group.
void receiveMessages(benchmark::State& state) {
    constexpr int messages = 100'000;
    const Ref<CountingHandler> handler = new CountingHandler();
    const auto handlers = ClientCmdManager::Instance()->m_ClientCmds;
    const auto before = std::exchange(handlers[2], handler);
    Peer peer;
    const auto engine = VyNetworkEngine::Instance();
    engine->Connect("127.0.0.1", peer.port, on<&MsgReciveer::OnReceiveMsg>(MsgReciveer::Instance().get()));
    peer.accept();
    std::string stream;
    for (int i = 0; i < messages; ++i) stream += bytesOf("22 00 00 00 00 00 02 1E") + std::string(32, 'x');
    for (auto _ : state) {
        handler->count = 0;
        std::thread server([&] { peer.send(stream); });
        while (handler->count < messages) theFrame().run(0.001);
        server.join();
    }
    state.SetItemsProcessed(state.iterations() * messages);
    engine->Close();
    handlers[2] = before;
}
BENCHMARK(receiveMessages)->Unit(benchmark::kMillisecond)->UseRealTime();

/// From the dispatcher to a script that reads a member; a crowd sends hundreds of these in a frame.
void tellScripts(benchmark::State& state) {
    const auto lua = VyLuaEngine::Instance();
    lua->mLuaEnv = make<ScriptEnvironment>();
    lua->mLuaEnv->run("LuaBridgeCtrl = {OnMsg = function(id, place) x = place.nX end}", "benchmark");
    const Bytes message = make<msg::stGroupMemberPosition>()->GetBytes();
    for (auto _ : state) MsgReciveer::Instance()->OnReceiveMsg(message);
    lua->Destroy();
    Object::sweep();
}
BENCHMARK(tellScripts);

/// The player's abilities come with every buff, and go to the scripts as a text.
void abilitiesAsJson(benchmark::State& state) {
    const auto message = make<msg::stRefreshAbility>();
    message->ability = message->FightAbility = make<msg::stAbility>();
    for (auto _ : state) benchmark::DoNotOptimize(toJson(message));
}
BENCHMARK(abilitiesAsJson);

}  // namespace
