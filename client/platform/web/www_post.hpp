// Requests to the operator's web services: one object for each, one question at a time.
#pragma once
#include "engine/core/describe.hpp"

class WebRequest;

/// A text as a value in an address.
std::string escapedForUrl(const std::string& value);

class WWWPost : public Object {
    CLASS(WWWPost, Object);

public:
    using OnText = Callback<void(std::string)>;
    FIELD(std::string, url);
    FIELD(std::string, sendUrl);  // the last address asked, with its values
    FIELD(OnText, callBackS);

    /// What the values mean is the request's affair. Returns at once. A question that is still open is forgotten.
    virtual void Send(const OnText& callBack, const List<std::string>& values);
    /// The answer's text; empty after a failure.
    virtual void GetMsg(const std::string& text);
    bool isWaiting() const { return static_cast<bool>(waiting_); }

protected:
    /// Sets the address, unless the platform's settings have another one.
    void ask(const std::string& usually, const std::string& settings, const std::string& what);
    double patience_ = 15;  // seconds

private:
    void WaitGetMsg(const std::string& address);
    void BackValue(const Ref<WebRequest>& request);
    static void RemoveBomHead(std::string& text);

    std::string query_;  // "{0}?name={1}..." of the address and the values
    Ref<WebRequest> waiting_;
};

/// The only T.
template<class T> class WWWPostService : public WWWPost {
public:
    static Ref<T> Instance() {
        HOT_(nullptr, &WWWPostService::Instance);
        if (!instance) instance = make<T>();
        return instance;
    }

private:
    static inline Ref<T> instance;
};
