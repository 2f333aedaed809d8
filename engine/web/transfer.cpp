#include "transfer.hpp"
#include <curl/curl.h>
#include <sys/stat.h>
#include <cstdio>
#include <cstring>
#include <mutex>
#include <thread>
#include "engine/core/saturated.hpp"
#include "engine/device/place.hpp"
#include "web.hpp"

namespace {

/// Encodes what an address may not contain: callers put addresses together from plain paths and names. In the address
/// of a file every character belongs to the path.
std::string encoded(const std::string& url, bool isFile) {
    std::string safe;
    for (const char c : url) {
        if (c > ' ' && c < 0x7F && !(isFile && std::strchr("%?#", c))) safe += c;
        else safe += std::string("%") + "0123456789ABCDEF"[static_cast<u8>(c) >> 4] + "0123456789ABCDEF"[c & 15];
    }
    return safe;
}

/// The file's number on its disk, which tells it from one that took its place; 0 when there is none.
u64 numberOf(const std::string& path) {
    struct stat file;
    return ::stat(path.c_str(), &file) == 0 ? file.st_ino : 0;
}

}  // namespace

/// Does the work. False when it failed, which then becomes the transfer's answer.
template<class F> bool Transfer::attempt(F&& work) {
    try {
        work();
        return true;
    } catch (const std::exception& e) {
        isUnwritten = dynamic_cast<const WriteError*>(&e);
        error = e.what();
        return false;
    }
}

/// Sets where the answer comes from and where it goes. The library knows many spellings of a file's address, so it may
/// read files only when this one was checked.
void Transfer::setEnds(const WebRequest& r) {
    if (!r.file.empty()) path_ = Place::cache().checked(r.file);
    const std::string scheme = "file://";
    const bool isFile = r.url.starts_with(scheme + "/");
    const std::string source = isFile ? r.url.substr(scheme.size()) : "";
    const std::string url = isFile ? scheme + Place::of(source).checked(source) : r.url;
    curl_easy_setopt(curl_, CURLOPT_PROTOCOLS_STR, isFile ? "file" : "http,https");
    curl_easy_setopt(curl_, CURLOPT_URL, encoded(url, isFile).c_str());
}

Transfer::Transfer(const WebRequest& r) : curl_(curl_easy_init()), length_(r.length), patience_(r.stallTimeout) {
    attempt([&] { setEnds(r); });
    const auto milliseconds = [](double seconds) { return saturated<long>(seconds * 1000); };
    curl_easy_setopt(curl_, CURLOPT_REDIR_PROTOCOLS_STR, "http,https");  // a server never names a file of this device
    curl_easy_setopt(curl_, CURLOPT_FOLLOWLOCATION, 1L);
    curl_easy_setopt(curl_, CURLOPT_MAXREDIRS, 10L);
    curl_easy_setopt(curl_, CURLOPT_NOSIGNAL, 1L);  // signals and threads don't mix
    curl_easy_setopt(curl_, CURLOPT_TIMEOUT_MS, milliseconds(r.timeout));
    curl_easy_setopt(curl_, CURLOPT_CONNECTTIMEOUT_MS, milliseconds(r.connectTimeout));
    curl_easy_setopt(curl_, CURLOPT_WRITEFUNCTION, &Transfer::write);
    curl_easy_setopt(curl_, CURLOPT_WRITEDATA, this);
    curl_easy_setopt(curl_, CURLOPT_XFERINFOFUNCTION, &Transfer::watch);
    curl_easy_setopt(curl_, CURLOPT_XFERINFODATA, this);
    curl_easy_setopt(curl_, CURLOPT_NOPROGRESS, 0L);
    curl_easy_setopt(curl_, CURLOPT_PRIVATE, this);
    if (r.method == "GET") return;
    auto* headers = curl_slist_append(nullptr, "Content-Type: application/json");
    headers_ = headers = curl_slist_append(headers, "Expect:");  // send the body without asking first
    curl_easy_setopt(curl_, CURLOPT_HTTPHEADER, headers);
    curl_easy_setopt(curl_, CURLOPT_POSTFIELDSIZE_LARGE, static_cast<curl_off_t>(r.body.size()));
    curl_easy_setopt(curl_, CURLOPT_COPYPOSTFIELDS, r.body.c_str());
    curl_easy_setopt(curl_, CURLOPT_CUSTOMREQUEST, r.method.c_str());
}

Transfer::~Transfer() {
    curl_easy_cleanup(curl_);
    curl_slist_free_all(static_cast<curl_slist*>(headers_));
}

bool Transfer::begin() {
    aliveAt_ = Clock::now();
    older_ = numberOf(path_);
    return error.empty() && (path_.empty() || attempt([&] {
                                 Place::cache().clearWay(path_);
                                 file_.emplace(path_);
                             }));
}

int Transfer::statusSoFar() const {
    long code = 0;
    curl_easy_getinfo(curl_, CURLINFO_RESPONSE_CODE, &code);
    return static_cast<int>(code);
}

std::size_t Transfer::write(const char* bytes, std::size_t, std::size_t count, Transfer* t) {
    if (t->file_ && t->statusSoFar() >= 400) return 0;  // a page that says why there is no such file
    const bool written = t->attempt([&] {
        if (t->length_ >= 0 && t->received + static_cast<i64>(count) > t->length_)
            throw Error("the answer has more than its " + std::to_string(t->length_) + " bytes");
        constexpr std::size_t largestText = 256 << 20;
        if (t->file_) t->file_->write({bytes, count});
        else if (t->text.size() > largestText) throw Error("an answer that grows without end");
        else t->text.append(bytes, count);
    });
    t->received += written ? static_cast<i64>(count) : 0;
    return written ? count : 0;
}

/// Called about once a second, and whenever something comes. Anything but 0 ends the transfer.
int Transfer::watch(Transfer* t, i64 expected, i64 down, i64, i64 up) {
    t->expected = expected;
    constexpr double leastSpeed = 1000;  // bytes a second: what only drips is as dead as what is silent
    const auto now = Clock::now();
    const i64 moved = down + up, enough = t->moved_ ? saturated<i64>(leastSpeed * t->patience_) : 1;
    if (moved - t->moved_ >= enough) {
        t->moved_ = moved;
        t->aliveAt_ = now;
    }
    if (t->patience_ <= 0 || std::chrono::duration<double>(now - t->aliveAt_).count() < t->patience_) return 0;
    t->error = "the connection stands still";
    return 1;
}

void Transfer::end(int result) {
    status = statusSoFar();
    const bool isRefused = status >= 400;
    if (result != CURLE_OK && error.empty() && !(file_ && isRefused))
        error = curl_easy_strerror(static_cast<CURLcode>(result));
    if (error.empty() && !isRefused && length_ >= 0 && received != length_)
        error = "the answer has only " + std::to_string(received) + " of its " + std::to_string(length_) + " bytes";
    const bool complete = error.empty() && !isRefused && (!file_ || attempt([&] { file_->finish(); }));
    file_.reset();
    // The older file goes; a new one, which another client has put there meanwhile, stays.
    if (!complete && numberOf(path_) == older_) std::remove(path_.c_str());
    isOver = true;
}

void Transfer::run() { end(begin() ? curl_easy_perform(curl_) : CURLE_OK); }

// ---- The thread ----

class TransferThread {
public:
    TransferThread() {
        curl_global_init(CURL_GLOBAL_DEFAULT);
        multi_ = curl_multi_init();
        thread_ = std::thread([this] { work(); });
    }
    /// When the program ends, before the libraries that the thread uses are gone.
    ~TransferThread() {
        ending_ = true;
        curl_multi_wakeup(multi_);
        thread_.join();
        for (Transfer* t : running_) t->file_.reset();
    }
    void add(Transfer& transfer) {
        const std::lock_guard lock(mutex_);
        new_.push_back(&transfer);
        curl_multi_wakeup(multi_);
    }

private:
    void work() {
        while (!ending_) {
            takeNew();
            int count = 0;
            curl_multi_perform(multi_, &count);
            while (const CURLMsg* message = curl_multi_info_read(multi_, &count))
                finish(message->easy_handle, message->data.result);
            curl_multi_poll(multi_, nullptr, 0, running_.empty() ? 3'600'000 : 1000, nullptr);
        }
    }
    void takeNew() {
        std::unique_lock lock(mutex_);
        const auto arrived = std::exchange(new_, {});
        lock.unlock();
        for (Transfer* t : arrived) {
            if (!t->begin()) {
                t->end(CURLE_OK);
                continue;
            }
            running_.push_back(t);
            curl_multi_add_handle(multi_, t->curl_);
        }
    }
    void finish(CURL* curl, CURLcode result) {
        Transfer* transfer = nullptr;
        curl_easy_getinfo(curl, CURLINFO_PRIVATE, &transfer);
        curl_multi_remove_handle(multi_, curl);
        std::erase(running_, transfer);
        transfer->end(result);
    }

    CURLM* multi_;
    std::thread thread_;
    std::atomic<bool> ending_ = false;
    std::vector<Transfer*> running_;  // the thread's
    std::mutex mutex_;
    std::vector<Transfer*> new_;
};

void Transfer::start() {
    static TransferThread thread;
    thread.add(*this);
}
