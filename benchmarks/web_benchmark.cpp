// What downloads cost the frames that go on meanwhile.
#include <filesystem>
#include <thread>
#include "engine/device/device.hpp"
#include "engine/scene/frame.hpp"
#include "engine/web/web.hpp"
#include "measure.hpp"
#include "tests/support/http_server.hpp"

namespace {

/// Four files at a time, as fast as this machine sends them.
void framesWhileDownloading(benchmark::State& state) {
    const auto folder = std::filesystem::temp_directory_path() / "vyclient-benchmark-web";
    theDevice().persistentFolder = folder;
    // 25 << 20 is 26,214,400 bytes. The answer is built once, outside the handler, so that making
    // it costs the measured frames nothing. It's declared before the server, whose handler refers
    // to it until the server is destroyed.
    const std::string file = HttpServer::answer(std::string(25 << 20, 'x'));
    HttpServer server([&](const std::string&) { return file; });
    int running = 0;
    i64 bytes = 0;
    const double start = theClock().realTime();
    measure(
        state,
        [&] {
            theFrame().run(0.016);
            for (; running < 4; ++running) {
                const auto request = make<WebRequest>(server.url());
                request->file = folder / theDevice().platform / std::to_string(running);
                theWeb().send(request, [&](const Ref<WebRequest>& r) { --running, bytes += r->received; });
            }
        },
        [] { std::this_thread::sleep_for(std::chrono::milliseconds(10)); });
    // Taken before the last downloads are waited for: bytes grows only when a request ends, so the
    // parts of those still running aren't counted. The loop below must come before the return,
    // since their callbacks refer to this function's variables.
    state.counters["MB/s"] = static_cast<double>(bytes) / 1e6 / (theClock().realTime() - start);
    while (running > 0) theFrame().run(0.016);
    std::filesystem::remove_all(folder);
}
BENCHMARK(framesWhileDownloading)->Iterations(300)->Unit(benchmark::kMillisecond);

}  // namespace
