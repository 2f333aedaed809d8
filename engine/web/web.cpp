#include "web.hpp"
#include <curl/curl.h>
#include <cerrno>
#include <cstdio>
#include <cstring>
#include <filesystem>
#include "engine/core/names.hpp"
#include "engine/scene/frame.hpp"
#include "web_classes.hpp"

DESCRIBE(WebRequest) { METHODS(construct, failed, failure); }
void addWebClasses() { Names::add<WebRequest>(); }

void WebRequest::construct(std::string address) { url = std::move(address); }

std::string WebRequest::failure() const {
    if (!error.empty()) return error;
    return failed() ? "HTTP status " + std::to_string(status) : "";
}

namespace {

/// Callers put addresses together from plain paths and names.
std::string encoded(const std::string& url) {
    const bool isFile = url.starts_with("file:");  // there every character belongs to the path
    std::string safe;
    for (const char c : url) {
        if (c > ' ' && c < 0x7F && !(isFile && std::strchr("%?#", c))) safe += c;
        else safe += std::string("%") + "0123456789ABCDEF"[static_cast<u8>(c) >> 4] + "0123456789ABCDEF"[c & 15];
    }
    return safe;
}

}  // namespace

// ---- One transfer ----

struct Web::Transfer {
    Ref<WebRequest> request;
    Answer answer;
    std::string target;  // the request's file, and where it grows
    std::string growing;
    std::FILE* file = nullptr;
    CURL* curl = curl_easy_init();
    curl_slist* headers = nullptr;
    std::string error;
    bool over = false;

    Transfer() = default;
    Transfer(const Transfer&) = delete;
    Transfer& operator=(const Transfer&) = delete;
    ~Transfer() {
        curl_easy_cleanup(curl);
        curl_slist_free_all(headers);
    }

    /// A failure to begin is answered like every other one.
    void fail(const std::string& why) {
        error = why;
        over = true;
    }
    void openFile();
    static std::size_t write(const char* bytes, std::size_t, std::size_t count, Transfer* transfer);
    void end(CURLcode result);
    void closeFile(bool keep);
};

void Web::Transfer::openFile() {
    if (target.empty()) return;
    std::error_code ignored;  // fopen() reports what went wrong
    std::filesystem::create_directories(std::filesystem::path(target).parent_path(), ignored);
    file = std::fopen(growing.c_str(), "wbe");
    if (!file) fail("can't write " + target + ": " + std::strerror(errno));
}

std::size_t Web::Transfer::write(const char* bytes, std::size_t, std::size_t count, Transfer* t) {
    WebRequest& request = *t->request;
    if (t->file && std::fwrite(bytes, 1, count, t->file) != count) {
        t->error = "can't write " + t->target + ": " + std::strerror(errno);
        return 0;
    }
    if (!t->file && !guarded("web", [&] { request.text.append(bytes, count); })) return 0;  // no memory left
    request.received += static_cast<i64>(count);
    curl_off_t expected = 0;
    curl_easy_getinfo(t->curl, CURLINFO_CONTENT_LENGTH_DOWNLOAD_T, &expected);
    if (expected > 0) request.progress = static_cast<float>(request.received) / static_cast<float>(expected);
    return count;
}

void Web::Transfer::closeFile(bool keep) {
    const bool written = std::fclose(std::exchange(file, nullptr)) == 0;
    if (keep && written && std::rename(growing.c_str(), target.c_str()) == 0) return;
    if (keep) error = "can't write " + target + ": " + std::strerror(errno);
    std::remove(growing.c_str());
    std::remove(target.c_str());
}

void Web::Transfer::end(CURLcode result) {
    if (result != CURLE_OK && error.empty()) error = curl_easy_strerror(result);
    long status = 0;
    curl_easy_getinfo(curl, CURLINFO_RESPONSE_CODE, &status);
    request->status = static_cast<int>(status);
    if (file) closeFile(error.empty() && status < 400);
    request->error = error;
    if (!request->failed()) request->progress = 1;
    request->done = true;
}

// ---- All of them ----

Web::Web() {
    curl_global_init(CURL_GLOBAL_DEFAULT);
    multi_ = curl_multi_init();
}

std::unique_ptr<Web::Transfer> Web::prepare(const Ref<WebRequest>& request, Answer answer) const {
    auto t = std::make_unique<Transfer>();
    t->request = request;
    t->answer = std::move(answer);
    request->done = false;
    request->progress = 0;
    request->received = 0;
    request->text.clear();
    request->status = 0;
    request->error.clear();

    CURL* const curl = t->curl;
    curl_easy_setopt(curl, CURLOPT_URL, encoded(request->url).c_str());
    curl_easy_setopt(curl, CURLOPT_PROTOCOLS_STR, "http,https,file");
    curl_easy_setopt(curl, CURLOPT_REDIR_PROTOCOLS_STR, "http,https");  // a server never names a file of this device
    curl_easy_setopt(curl, CURLOPT_FOLLOWLOCATION, 1L);
    curl_easy_setopt(curl, CURLOPT_TIMEOUT_MS, static_cast<long>(request->timeout * 1000));
    curl_easy_setopt(curl, CURLOPT_WRITEFUNCTION, &Transfer::write);
    curl_easy_setopt(curl, CURLOPT_WRITEDATA, t.get());
    curl_easy_setopt(curl, CURLOPT_PRIVATE, t.get());
    if (request->method != "GET") {
        t->headers = curl_slist_append(t->headers, "Content-Type: application/json");
        t->headers = curl_slist_append(t->headers, "Expect:");  // send the body without asking first
        curl_easy_setopt(curl, CURLOPT_HTTPHEADER, t->headers);
        curl_easy_setopt(curl, CURLOPT_POSTFIELDSIZE_LARGE, static_cast<curl_off_t>(request->body.size()));
        curl_easy_setopt(curl, CURLOPT_COPYPOSTFIELDS, request->body.c_str());
        curl_easy_setopt(curl, CURLOPT_CUSTOMREQUEST, request->method.c_str());
    }

    const auto writesThere = [&](const auto& other) { return other->file && other->target == request->file; };
    if (std::ranges::any_of(running_, writesThere))
        return t->fail(request->file + " is being loaded already"), std::move(t);
    t->target = request->file;
    t->growing = t->target + ".part";
    t->openFile();
    return t;
}

void Web::send(const Ref<WebRequest>& request, Answer answer) {
    auto transfer = prepare(request, std::move(answer));
    if (!transfer->over) curl_multi_add_handle(multi_, transfer->curl);
    running_.push_back(std::move(transfer));
}

void Web::sendAndWait(const Ref<WebRequest>& request) {
    const auto transfer = prepare(request, {});
    transfer->end(transfer->over ? CURLE_OK : curl_easy_perform(transfer->curl));
}

void Web::poll() {
    if (running_.empty()) return;
    int count = 0;
    curl_multi_perform(multi_, &count);
    while (const CURLMsg* message = curl_multi_info_read(multi_, &count)) {
        Transfer* transfer = nullptr;
        CURL* const curl = message->easy_handle;
        const CURLcode result = message->data.result;
        curl_easy_getinfo(curl, CURLINFO_PRIVATE, &transfer);
        curl_multi_remove_handle(multi_, curl);
        transfer->over = true;
        transfer->end(result);
    }
    // Answers may send the next requests.
    std::vector<std::unique_ptr<Transfer>> over;
    std::erase_if(running_,
                  [&](std::unique_ptr<Transfer>& t) { return t->over && (over.push_back(std::move(t)), true); });
    for (const auto& t : over) {
        if (!t->request->done) t->end(CURLE_OK);
        if (t->answer) guarded("answer from " + t->request->url, [&] { t->answer(t->request); });
    }
}

Web& theWeb() {
    static Web& web = *[] {
        auto* made = new Web;
        theFrame().arrivals.add([made] { made->poll(); });
        return made;
    }();
    return web;
}
