// Short requests with JSON texts.
#pragma once
#include "engine/core/describe.hpp"

class WebRequest;

class HttpHelper : public Object {
    CLASS(HttpHelper, Object);

public:
    static inline std::string GET = "GET";
    static inline std::string POST = "POST";
    static inline std::string PUT = "PUT";

    void construct(const Callback<void(std::string)>& callback);

    /// Stops the game until the answer is there, ten seconds at most. Empty after a failure, which `error` names.
    static std::string HttpRequst(const std::string& url, const std::string& body, const std::string& method,
                                  std::string& error);
    /// The answer goes to the callback, in a later frame; after a failure nobody hears of it.
    void Request(const std::string& url, const std::string& method);
    void Compleate(const Ref<WebRequest>& request);
    void DoCb(const std::string& text);

private:
    FIELD(Callback<void(std::string)>, cb);
};
