#include "sample.hpp"
#include "client/platform/settings/build_settings.hpp"
#include "engine/core/files.hpp"
#include "engine/core/json_tree.hpp"

namespace standin {

/// Hands over what a file says. Its author hears where a mistake is.
static void read(const std::string& path, const std::function<void(const JsonTree&)>& use) {
    const std::string text = readFile(path);
    try {
        use(parseJsonTree(text));
    } catch (const std::exception& e) {
        throw Error(path + ": " + e.what());
    }
}

std::unique_ptr<StandIn> openSample(const std::string& packed, const std::string& sample, const std::string& saved,
                                    std::uint16_t port, int toldPorts) {
    const auto settings = BuildSettings::Instance();  // the client's own
    Setup setup;
    setup.ports = {port, static_cast<std::uint16_t>(port + 1), static_cast<std::uint16_t>(port + 2)};
    setup.toldPorts = toldPorts;
    setup.secrets = {settings->checkCode, settings->signingKey};
    setup.content = packed;
    setup.world = sample + "/content";
    setup.saved = saved;
    read(sample + "/server/accounts.json", [&](const JsonTree& accounts) {
        for (const auto& [name, password] : accounts.items()) setup.passwords[name] = password;
    });

    auto server = std::make_unique<StandIn>(setup);
    read(sample + "/server/quests.json", [&](const JsonTree& gains) {
        for (const auto& [id, gain] : gains.items())
            server->world().questGains[static_cast<u32>(std::stoul(id))] = {gain.value("experience", 0),
                                                                            gain.value("money", 0)};
    });
    read(sample + "/server/goods.json", [&](const JsonTree& goods) {
        for (const auto& [id, price] : goods.items())
            server->world().prices[static_cast<u32>(std::stoul(id))] = price.get<u32>();
    });
    read(sample + "/server/monsters.json", [&](const JsonTree& monsters) { server->fights().settle(monsters); });
    return server;
}

}  // namespace standin
