/*
 * Measures one message sent through the shared Messenger to ten listeners, each of which only adds
 * to a counter of its own.
 */
#include <benchmark/benchmark.h>
#include "client/foundation/messenger.hpp"

namespace {

struct Listener : Object {
    CLASS(Listener, Object);
    void hear(bool on) { heard += on; }
    int heard = 0;
};
DESCRIBE(Listener) {}

void broadcastToTen(benchmark::State& state) {
    const Ref<Messenger> bus = Messenger::Instance();
    for (int i = 0; i < 10; ++i)
        bus->AddEventListener(MessageEventType::STR_SCNENE_SHADS, on<&Listener::hear>(make<Listener>().get()));
    for (auto _ : state) bus->BroadCastEventMsg(MessageEventType::STR_SCNENE_SHADS, true);
    // The bus outlives this function, which may be run several times: without this, ten more
    // listeners would hear each time.
    bus->Cleanup();
}
BENCHMARK(broadcastToTen);

}  // namespace
