#include "sample.hpp"
#include "client/platform/settings/build_settings.hpp"
#include "engine/core/files.hpp"
#include "engine/core/json_tree.hpp"

namespace standin {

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
    const JsonTree accounts = parseJsonTree(readFile(sample + "/server/accounts.json"));
    for (const auto& [name, password] : accounts.items()) setup.passwords[name] = password;

    auto server = std::make_unique<StandIn>(setup);
    const JsonTree gains = parseJsonTree(readFile(sample + "/server/quests.json"));
    for (const auto& [id, gain] : gains.items())
        server->world().questGains[static_cast<u32>(std::stoul(id))] = {gain.value("experience", 0),
                                                                        gain.value("money", 0)};
    const JsonTree goods = parseJsonTree(readFile(sample + "/server/goods.json"));
    for (const auto& [id, price] : goods.items())
        server->world().prices[static_cast<u32>(std::stoul(id))] = price.get<u32>();
    server->fights().settle(parseJsonTree(readFile(sample + "/server/monsters.json")));
    return server;
}

}  // namespace standin
