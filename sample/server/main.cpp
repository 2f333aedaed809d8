// A server for the players of this machine. It ends a minute after the last one left.
#include <cstdio>
#include "engine/assets/bundle.hpp"
#include "engine/core/clock.hpp"
#include "sample.hpp"

int main(int count, char** words) {
    // The option is cut off the end first, so the checks below see just the positional words. With
    // four folders and files and "--crowd 20", count falls from 7 to 5 and the port stays 8000.
    int crowd = 0;
    if (count > 2 && std::string(words[count - 2]) == "--crowd") {
        crowd = std::atoi(words[count - 1]);
        count -= 2;
    }
    // The program's own name counts too, so this allows four to six words.
    if (count < 5 || count > 7) {
        std::fprintf(stderr,
                     "usage: standin BUILT-IN-FOLDER PACKED-FOLDER SAMPLE-FOLDER SAVED-FILE [PORT [MORE]] [--crowd N]\n"
                     "It takes three ports, 8000 and the next ones at first, and tells clients of those MORE above.\n"
                     "With PORT 0 it only reads everything, and says what is wrong.\n"
                     "N fighters fill the meadow, half players, half monsters, who hit twice a second.\n"
                     "It ends after 60 seconds without a player, or as many as STANDIN_STAYS says.\n");
        return 2;
    }
    try {
        setBuiltIn(words[1]);
        const auto port = static_cast<std::uint16_t>(count > 5 ? std::stoi(words[5]) : 8000);
        const auto server =
            standin::openSample(words[2], words[3], words[4], port, count > 6 ? std::stoi(words[6]) : 0);
        // By now openSample() has read everything; what it threw is printed below and gives exit
        // code 1.
        if (!port) return 0;
        server->fights().gather(crowd);
        std::fprintf(stderr, "Ready\n");  // sample/with_server waits for it
        const char* const told = std::getenv("STANDIN_STAYS");
        const double stays = told ? std::stod(told) : 60;
        double end = theClock().realTime() + stays;
        while (theClock().realTime() < end) {
            server->wait();
            Object::sweep();
            // Each round with guests moves the end ahead, so the time to stay counts from the last
            // round that saw one.
            if (server->guests()) end = theClock().realTime() + stays;
        }
        return 0;
    } catch (const std::exception& e) {
        std::fprintf(stderr, "%s\n", e.what());
        return 1;
    }
}
