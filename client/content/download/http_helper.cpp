/*
 * Sends short web requests in two ways: HttpRequst blocks until the answer is there and returns
 * it, while Request sends and leaves, and its answer comes back through Compleate and DoCb to the
 * callback given at construction.
 */
#include "http_helper.hpp"
#include "engine/web/web.hpp"

DESCRIBE(HttpHelper) { STATICS(GET, POST, PUT); }

void HttpHelper::construct(const Callback<void(std::string)>& callback) {
    HOT(construct, callback);
    cb = callback;
}

std::string HttpHelper::HttpRequst(const std::string& url, const std::string& body, const std::string& method,
                                   std::string& error) {
    HOT_STATIC(HttpRequst, url, body, method, error);
    const auto request = make<WebRequest>(url);
    request->method = method;
    request->body = body;
    request->timeout = 10;
    theWeb().sendAndWait(request);
    // Written after a success too, so the caller's old text doesn't survive. An empty result alone
    // doesn't prove a failure, since an answer may be empty.
    error = request->failure();
    return request->failed() ? "" : request->text;
}

void HttpHelper::Request(const std::string& url, const std::string& method) {
    HOT(Request, url, method);
    logError(url);
    const auto request = make<WebRequest>(url);
    request->method = method;
    request->timeout = 2;
    theWeb().send(request, on<&HttpHelper::Compleate>(this));
}
void HttpHelper::Compleate(const Ref<WebRequest>& request) {
    HOT(Compleate, request);
    if (request->failed()) logError(request->address() + " == " + request->method + ": " + request->failure());
    else DoCb(request->text);
}
void HttpHelper::DoCb(const std::string& text) {
    HOT(DoCb, text);
    logError(text);
    if (cb) cb(text);
}
