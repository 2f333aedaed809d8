// A server for the players of this machine. It ends a minute after the last one left.
#include <cstdio>
#include "client/classes.hpp"
#include "client/platform/settings/build_settings.hpp"
#include "engine/assets/bundle.hpp"
#include "engine/core/clock.hpp"
#include "engine/core/files.hpp"
#include "engine/core/json_tree.hpp"
#include "stand_in.hpp"

int main(int count, char** words) {
    int crowd = 0;
    if (count > 2 && std::string(words[count - 2]) == "--crowd") {
        crowd = std::atoi(words[count - 1]);
        count -= 2;
    }
    if (count < 5 || count > 7) {
        std::fprintf(stderr,
                     "usage: standin BUILT-IN-FOLDER PACKED-FOLDER SAMPLE-FOLDER SAVED-FILE [PORT [MORE]] [--crowd N]\n"
                     "It takes three ports, 8000 and the next ones at first, and tells clients of those MORE above.\n"
                     "N fighters fill the meadow, half players, half monsters, who hit twice a second.\n");
        return 2;
    }
    try {
        addClientClasses();
        setBuiltIn(words[1]);
        const auto settings = BuildSettings::Instance();  // the client's own
        standin::Setup setup;
        const auto port = static_cast<std::uint16_t>(count > 5 ? std::stoi(words[5]) : 8000);
        setup.ports = {port, static_cast<std::uint16_t>(port + 1), static_cast<std::uint16_t>(port + 2)};
        if (count > 6) setup.toldPorts = std::stoi(words[6]);
        setup.secrets = {settings->checkCode, settings->signingKey};
        setup.content = words[2];
        const std::string sample = words[3];
        setup.world = sample + "/content";
        const JsonTree accounts = parseJsonTree(readFile(sample + "/server/accounts.json"));
        for (const auto& [name, password] : accounts.items()) setup.passwords[name] = password;
        setup.saved = words[4];
        standin::StandIn server(setup);
        const JsonTree gains = parseJsonTree(readFile(sample + "/server/quests.json"));
        for (const auto& [id, gain] : gains.items())
            server.world().questGains[static_cast<u32>(std::stoul(id))] = {gain.value("experience", 0),
                                                                           gain.value("money", 0)};
        server.fights().settle(parseJsonTree(readFile(sample + "/server/monsters.json")));
        server.fights().gather(crowd);
        double lastSeen = theClock().realTime();
        while (theClock().realTime() < lastSeen + 60) {
            server.wait();
            Object::sweep();
            if (server.guests()) lastSeen = theClock().realTime();
        }
        return 0;
    } catch (const std::exception& e) {
        std::fprintf(stderr, "%s\n", e.what());
        return 1;
    }
}
