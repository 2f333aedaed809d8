// A host's name may stand for several addresses, and some of them may lead nowhere.
#include <dlfcn.h>
#include <netdb.h>
#include <chrono>
#include <string_view>
#include <thread>
#include "client/net/socket/socket_thread.hpp"
#include "tests/support/peer.hpp"

/// Takes the system's place in this program, for one name.
extern "C" int getaddrinfo(const char* name, const char* service, const addrinfo* hints, addrinfo** found) {
    static const auto usual = reinterpret_cast<decltype(&getaddrinfo)>(dlsym(RTLD_NEXT, "getaddrinfo"));
    if (!name || std::string_view(name) != "several.test") return usual(name, service, hints, found);
    for (const char* address : {"127.0.0.2", "127.0.0.3", "127.0.0.1"}) {
        if (const int error = usual(address, service, hints, found)) return error;
        found = &(*found)->ai_next;
    }
    return 0;
}

namespace {

TEST(HostAddressesTest, EachIsTriedAndTheOneThatAnsweredIsTheFirstNextTime) {
    using Clock = std::chrono::steady_clock;
    Peer elsewhere(false, 4), peer;  // at 127.0.0.4 and 127.0.0.1; nobody is at 127.0.0.2
    const Peer silent(true, 3, peer.port);
    const auto connect = [](const char* host, Peer& to) {
        const auto begin = Clock::now();
        openConnection(host, static_cast<std::uint16_t>(to.port));
        std::vector<Arrival> arrivals;
        while (arrivals.empty() && Clock::now() < begin + std::chrono::seconds(15)) {
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
            arrivals = takeArrivals();
        }
        EXPECT_TRUE(arrivals.size() == 1 && arrivals[0].kind == Arrival::Kind::Connected);
        to.accept();
        return Clock::now() - begin;
    };
    connect("127.0.0.4", elsewhere);
    EXPECT_LT(connect("several.test", peer), std::chrono::seconds(5));  // a login has ten
    EXPECT_LT(connect("several.test", peer), std::chrono::seconds(1));
}

}  // namespace
