// The operator's web services and the content network: small answers to small requests.
#pragma once
#include "link.hpp"

namespace standin {

/// What a request gets; nothing: 404.
using Page = std::function<std::optional<std::string>(const std::string& path)>;

/// Answers one request on this connection, then closes it.
void answerWeb(asio::ip::tcp::socket socket, Page page);

struct Ports {
    std::uint16_t web, login, game;
};
/// All that the client's BuildSettings have addresses for, and the packed content below "/cdn/".
std::optional<std::string> servicePage(const std::string& path, const Ports& ports, const std::string& content);

}  // namespace standin
