// Requests to the operator's web services: one object for each, one caller at a time.
#pragma once
#include "engine/core/describe.hpp"

class WWWPost : public Object {
    CLASS(WWWPost, Object);

public:
    using OnText = Callback<void(std::string)>;
    FIELD(std::string, url);
    FIELD(std::string, sendUrl);  // the last address asked, with its values
    FIELD(OnText, callBackS);

    /// What the values mean is the request's affair. Returns at once.
    virtual void Send(const OnText& callBack, const List<std::string>& values);
    /// The answer's text; empty after a failure.
    virtual void GetMsg(const std::string& text);
};
