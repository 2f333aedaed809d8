/*
 * Answers small HTTP requests, one to a connection. answerWeb reads the head and then the rest of
 * the body, lets replyTo ask the Page function for the text, writes the reply and shuts down its
 * sending side. servicePage supplies such texts: fixed JSON answers by path, and files below the
 * content folder. An empty result becomes a 404 on the way out.
 */
#include "web.hpp"
#include <filesystem>
#include <regex>
#include "client/foundation/base64_helper.hpp"
#include "engine/core/clock.hpp"
#include "engine/core/files.hpp"
#include "engine/core/json_tree.hpp"

namespace standin {

using asio::ip::tcp;
using std::error_code;

namespace {

// Shared by the handlers of one connection. asio only refers to the strings and the socket, so
// they must outlive each operation; when the last handler is gone, the destructor closes the
// socket.
struct Exchange {
    explicit Exchange(tcp::socket s) : socket(std::move(s)) {}
    tcp::socket socket;
    std::string request, reply;
};

std::string replyTo(const std::string& request, const Page& page) {
    // From behind the first space to the next space, question mark or line end: "GET
    // /getNotices.php?x=1 HTTP/1.1" gives "/getNotices.php".
    const auto begin = request.find(' ') + 1, end = request.find_first_of(" ?\r", begin);
    std::optional<std::string> body;
    // With any other method the body stays empty and the answer is 404.
    if (request.starts_with("GET /") || request.starts_with("POST /"))
        guarded("web", [&] { body = page(request.substr(begin, end - begin)); });
    const std::string text = body.value_or("there is no such page");
    return std::string("HTTP/1.1 ") + (body ? "200 OK" : "404 Not Found") +
           "\r\nConnection: close\r\nContent-Length: " + std::to_string(text.size()) + "\r\n\r\n" + text;
}

/// How much of the request's body is still to come.
std::size_t missing(const std::string& request) {
    // Needs the end of the head to be in the request already. Header names may come in any case;
    // no length, or one of more than five digits, counts as no body.
    static const std::regex length("\r\ncontent-length: *([0-9]{1,5})\r", std::regex::icase);
    std::smatch found;
    if (!std::regex_search(request, found, length)) return 0;
    // If the blank line begins at 100 and the length is 50, the whole is 100 + 4 + 50 = 154; with
    // 120 bytes here, 34 are missing. The std::min keeps the unsigned difference from wrapping
    // when more has arrived than was announced.
    const std::size_t whole = request.find("\r\n\r\n") + 4 + std::stoul(found[1]);
    return whole - std::min(whole, request.size());
}

/// An envelope as the operator's services send it: what it says is a JSON text of its own.
std::string envelope(const JsonTree& data) {
    // Data is dumped twice, so it arrives as a string that the receiver has to parse again: 18
    // becomes "18".
    return JsonTree{{"ErrorCode", 0}, {"Message", ""}, {"Data", data.dump()}}.dump();
}

bool isPlain(const std::filesystem::path& path) {
    // Looks at whole parts of the path, so "a..b" passes while "../b" does not.
    return path.is_relative() &&
           std::ranges::none_of(path, [](const auto& part) { return part == ".." || part == "."; });
}

}  // namespace

void answerWeb(tcp::socket socket, Page page) {
    const auto e = std::make_shared<Exchange>(std::move(socket));
    const auto reply = [e, page = std::move(page)](error_code error, std::size_t) {
        if (error) return;
        e->reply = replyTo(e->request, page);
        asio::async_write(e->socket, asio::buffer(e->reply), [e](error_code, std::size_t) {
            error_code ignored;
            e->socket.shutdown(tcp::socket::shutdown_send, ignored);
        });
    };
    // The head has to end within 16384 bytes; otherwise the read fails and the connection closes
    // without an answer. What is read may already hold some of the body.
    asio::async_read_until(e->socket, asio::dynamic_buffer(e->request, 16384), "\r\n\r\n",
                           [e, reply](error_code error, std::size_t) {
                               if (error) return;
                               // The body is read to its end though no page uses it, because
                               // closing a socket with unread data can reset the connection and
                               // lose the reply. With nothing missing this completes at once.
                               asio::async_read(e->socket, asio::dynamic_buffer(e->request),
                                                asio::transfer_exactly(missing(e->request)), reply);
                           });
}

/// The only one there is, as the services describe it.
static JsonTree serverRecord(const Ports& ports) {
    // Sent as text here, while "/clients/serveraddress" gives the port as a number.
    const std::string port = std::to_string(ports.login);
    return {{"tid", 1},
            {"server_name", "桃溪村"},
            {"tradeid", 1},
            {"server_status", 102},
            {"server_id", 1},
            {"server_suggest", 1},
            {"server_address", "127.0.0.1:" + port},
            {"LoginPort", port},
            {"labelName", "山水"},
            {"CDN", ""},
            {"port", port}};
}
static JsonTree notices() {
    const JsonTree notice = {{"title", "欢迎^桃溪村近况"},
                             {"context", "少侠，欢迎来到桃溪村！<br>愿你一路平安。^桃花开了，溪边的鱼也肥了。"},
                             {"enableDate", ""},
                             {"disableDate", ""},
                             {"ad", ""},
                             {"type", ""}};
    // Unlike in envelope, Data is a real array here and not a string.
    return {{"ErrorCode", 0}, {"Message", ""}, {"Data", JsonTree::array({notice})}};
}
/// For the older dialogs.
static JsonTree versions() {
    const JsonTree server = {{"server_id", "1"}, {"server_name", "桃溪村"}};
    const JsonTree version = {
        {"version_id", "1"}, {"version_name", "桃溪村"}, {"server_list", JsonTree::array({server})}};
    return {{"status", 1}, {"return_code", ""}, {"return_msg", ""}, {"data", JsonTree::array({version})}};
}

std::optional<std::string> servicePage(const std::string& path, const Ports& ports, const std::string& content) {
    const std::string here = "http://127.0.0.1:" + std::to_string(ports.web);
    if (path == "/getUpdate.php") return envelope({{"appstoreurl", ""}, {"cdn", here + "/cdn"}});
    if (path == "/getNotices.php") return notices().dump();
    if (path == "/getServerList.php")
        return envelope({{"Ver", "1"}, {"server_list", JsonTree::array({serverRecord(ports)})}});
    if (path == "/InitOrder.php") {
        // The counter keeps two orders made at the same time apart, such as "1000-1" and "1000-2".
        static int orders = 0;
        const auto now = static_cast<i64>(theClock().wallTime());
        return JsonTree{{"code", 1}, {"orderId", std::to_string(now) + "-" + std::to_string(++orders)}}.dump();
    }
    if (path == "/checkCertification.php") return envelope(18);
    if (path == "/clients/serveraddress")
        return JsonTree{{"server_id", 1},
                        {"server_name", "桃溪村"},
                        {"server_address", "127.0.0.1"},
                        {"port", ports.login},
                        {"tid", 1},
                        {"tradeid", 1},
                        {"cdn", here + "/cdn/"}}
            .dump();
    if (path == "/sdk.php/Version/version_detail") return Base64Helper::Base64Encode(versions().dump());

    if (!path.starts_with("/cdn/")) return {};
    const std::string name = path.substr(5);
    const std::string file = content + "/" + name;
    const bool isPublic = name.starts_with("windows/") || name.starts_with("android/") || name.starts_with("ios/");
    // The name is checked before the disk is asked for it. A folder is no regular file and gets
    // 404 as well.
    if (!isPublic || !isPlain(name) || !std::filesystem::is_regular_file(file)) return {};
    return readFile(file);
}

}  // namespace standin
