/*
 * Sends requests through transfers and brings the answers back. send() leaves the work to the
 * transfers' thread, and poll(), which theWeb() hooks into the frame, copies progress and finished
 * answers to the requests before it calls back. sendAndWait() does the same on the calling thread,
 * without running_ or a callback.
 */
#include "web.hpp"
#include <algorithm>
#include "engine/scene/frame.hpp"
#include "transfer.hpp"

DESCRIBE(WebRequest) { METHODS(construct, failed, failure, address); }

void WebRequest::construct(std::string to) { url = std::move(to); }

std::string WebRequest::failure() const {
    if (!error.empty()) return error;
    return failed() ? "HTTP status " + std::to_string(status) : "";
}

namespace {

/// Clears the last answer, as a request may be sent again.
void forgetAnswer(WebRequest& r) {
    r.done = false;
    r.progress = 0;
    r.received = r.expected = 0;
    r.text.clear();
    r.status = 0;
    r.error.clear();
    r.isUnwritten = false;
}

/// Copies the transfer's progress and answer to the request. True when the transfer is over.
bool report(WebRequest& r, Transfer& t) {
    // Read before the rest: the transfer sets isOver last, so once it is true the counts and the
    // plain fields below are final.
    const bool isOver = t.isOver;
    r.received = t.received;
    r.expected = t.expected;
    if (r.expected > 0) r.progress = static_cast<float>(r.received) / static_cast<float>(r.expected);
    if (!isOver) return false;
    r.text = std::move(t.text);
    r.status = t.status;
    r.error = t.error;
    r.isUnwritten = t.isUnwritten;
    if (!r.failed()) r.progress = 1;
    r.done = true;
    return true;
}

}  // namespace

void Web::send(const Ref<WebRequest>& request, Answer answer) {
    forgetAnswer(*request);
    running_.push_back({request, std::move(answer), std::make_unique<Transfer>(*request)});
    // The thread keeps the transfer's address, which the unique_ptr holds steady while running_
    // grows or shrinks.
    running_.back().transfer->start();
}

void Web::sendAndWait(const Ref<WebRequest>& request) {
    forgetAnswer(*request);
    Transfer transfer(*request);
    transfer.run();
    report(*request, transfer);
}

void Web::poll() {
    std::vector<Running> over;  // apart from the others: answers may send the next requests
    std::erase_if(running_, [&](Running& r) {
        const bool isOver = report(*r.request, *r.transfer);
        if (isOver) over.push_back(std::move(r));
        return isOver;
    });
    for (const Running& r : over)
        if (r.answer) guarded("answer from " + r.request->address(), [&] { r.answer(r.request); });
}

bool Web::isWaiting() const {
    return std::ranges::any_of(running_, [](const Running& r) { return !r.transfer->isOver; });
}

Web& theWeb() {
    static Web& web = *[] {
        // Never deleted, so the pointer that the frame's hook keeps stays valid.
        auto* made = new Web;
        theFrame().web.add([made] { made->poll(); });
        return made;
    }();
    return web;
}
