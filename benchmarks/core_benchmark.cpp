// What the core mechanisms cost. Figures for comparison stand in docs/architecture.md.
#include <benchmark/benchmark.h>
#include "engine/script/environment.hpp"

namespace {

/// The same method with and without its patch line.
struct Counter : Object {
    CLASS(Counter, Object);
    int bare(int x);
    int hooked(int x);
    FIELD(int, total);
};
DESCRIBE(Counter) {}
// Kept out of line, as is the next one: otherwise the compiler could dissolve the call into the
// loop, and the two would no longer differ just by the patch line.
[[gnu::noinline]] int Counter::bare(int x) { return total += x; }
[[gnu::noinline]] int Counter::hooked(int x) {
    HOT(hooked, x);
    return total += x;
}

void callWithoutHook(benchmark::State& state) {
    const auto counter = make<Counter>();
    for (auto _ : state) benchmark::DoNotOptimize(counter->bare(1));
}
BENCHMARK(callWithoutHook);

void callUnpatched(benchmark::State& state) {
    const auto counter = make<Counter>();
    for (auto _ : state) benchmark::DoNotOptimize(counter->hooked(1));
}
BENCHMARK(callUnpatched);

class Scripts {
public:
    // Closes the environment however the benchmark's function is left, so each benchmark starts
    // with scripts of its own.
    ~Scripts() { environment->close(); }
    Ref<ScriptEnvironment> environment = make<ScriptEnvironment>();
};

void callPatched(benchmark::State& state) {
    Scripts scripts;
    // The patch answers with x and leaves total alone, so the C++ body has no part in the time.
    scripts.environment->run("patch(Counter, 'hooked', function(self, x) return x end)", "benchmark");
    const auto counter = make<Counter>();
    for (auto _ : state) benchmark::DoNotOptimize(counter->hooked(1));
}
BENCHMARK(callPatched);

/// Runs a loop body in the script; the time is that of one round, the empty loop included.
void scriptLoop(benchmark::State& state, const std::string& body) {
    // The body is pasted between "do" and "end" and can use i and counter. The counter is made
    // once, outside of the returned function, so its creation isn't in the time.
    Scripts scripts;
    const auto loop =
        scripts.environment
            ->run("local counter = Counter() return function(n) for i = 1, n do " + body + " end end", "benchmark")
            .as<Callback<void(int)>>();
    // The step from C++ into the script is paid once for 10,000 rounds and hardly shows in the
    // time of one.
    constexpr int rounds = 10'000;
    for (auto _ : state) loop(rounds);
    // 200 iterations count as 2,000,000 items, which gives the rate for single rounds.
    state.SetItemsProcessed(state.iterations() * rounds);
}
// The price of the loop alone: take it off the figures below to get that of their bodies.
BENCHMARK_CAPTURE(scriptLoop, empty, std::string(""));
BENCHMARK_CAPTURE(scriptLoop, arithmetic, std::string("local x = i * 3 + 1; x = x - i; x = x * x; x = x + 1"));
// Calls the hooked method without a patch, so it shows the way from the script into C++.
BENCHMARK_CAPTURE(scriptLoop, method, std::string("counter:hooked(1)"));
BENCHMARK_CAPTURE(scriptLoop, readMember, std::string("local x = counter.total"));
BENCHMARK_CAPTURE(scriptLoop, writeMember, std::string("counter.total = i"));

void createAndDrop(benchmark::State& state) {
    int i = 0;
    for (auto _ : state) {
        benchmark::DoNotOptimize(make<Counter>());
        // The sweep is part of the time, spread over a thousand objects.
        if (++i % 1000 == 0) Object::sweep();
    }
    // Gets the rest: after 2,500 rounds the last 500 are still unswept.
    Object::sweep();
}
BENCHMARK(createAndDrop);

}  // namespace
