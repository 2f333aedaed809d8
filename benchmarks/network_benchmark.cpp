#include <benchmark/benchmark.h>
#include <thread>
#include "client/net/dispatch/client_cmd_manager.hpp"
#include "client/net/dispatch/msg_reciveer.hpp"
#include "client/net/engine/network_engine.hpp"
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

}  // namespace
