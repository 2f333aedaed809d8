/*
 * Builds a server from the sample's folder. Settings and accounts are gathered into a Setup first,
 * because the StandIn constructor takes them from there; quest gains, prices and monsters are then
 * written into the world of the finished server. A mistake in one of the JSON files ends the whole
 * start with an Error.
 */
#include "sample.hpp"
#include "client/platform/settings/build_settings.hpp"
#include "engine/core/files.hpp"
#include "engine/core/json.hpp"

DESCRIBE_ALL(standin::MonsterKind, standin::MonsterPlace, standin::Monsters, standin::Gain)

namespace standin {

/// Hands over what a file says. Its author hears where a mistake is.
template<class T, class F> static void read(const std::string& path, F&& use) {
    // Stays outside the try, so errors from readFile pass on unchanged. The callback runs inside
    // it, so a failure while settling monsters also names monsters.json.
    const std::string text = readFile(path);
    try {
        use(parseJson(text).as<T>());
    } catch (const std::exception& e) {
        throw Error(path + ": " + e.what());
    }
}

std::unique_ptr<StandIn> openSample(const std::string& packed, const std::string& sample, const std::string& saved,
                                    std::uint16_t port, int toldPorts) {
    const auto settings = BuildSettings::Instance();  // the client's own
    Setup setup;
    // With 7000, web gets 7000, login 7001 and game 7002. With 0 the setup keeps its zeros, which
    // let each door take a free port.
    if (port) setup.ports = {port, static_cast<std::uint16_t>(port + 1), static_cast<std::uint16_t>(port + 2)};
    setup.toldPorts = toldPorts;
    setup.secrets = {settings->checkCode, settings->signingKey};
    setup.content = packed;
    setup.world = sample + "/content";
    setup.saved = saved;
    const std::string authored = sample + "/server/";
    read<Dict<std::string, std::string>>(authored + "accounts.json", [&](const auto& accounts) {
        for (const auto& [name, password] : accounts) setup.passwords[name] = password;
    });

    auto server = std::make_unique<StandIn>(setup);
    World& world = server->world();
    read<Dict<std::string, Gain>>(authored + "quests.json",
                                  [&](const auto& gains) { world.questGains = numbered(gains); });
    read<Dict<std::string, u32>>(authored + "goods.json", [&](const auto& goods) { world.prices = numbered(goods); });
    read<Monsters>(authored + "monsters.json", [&](const auto& monsters) { server->fights().settle(monsters); });
    return server;
}

}  // namespace standin
