#include "http_helper.hpp"

DESCRIBE(HttpHelper) {
    METHODS(construct, HttpRequst, Request);
    STATICS(GET, POST, PUT);
}

void HttpHelper::construct(const Callback<void(std::string)>& callback) {
    HOT(construct, callback);
    cb = callback;
}
std::string HttpHelper::HttpRequst(const std::string& url, const std::string& body, const std::string& method,
                                   std::string& error) {
    HOT_STATIC(HttpRequst, url, body, method, error);
    logOnce("HttpHelper::HttpRequst isn't built yet");
    return {};
}
void HttpHelper::Request(const std::string& url, const std::string& method) {
    HOT(Request, url, method);
    logOnce("HttpHelper::Request isn't built yet");
}
