/*
 * Fills an address template with escaped values, sends it and hands the answer's text on. A
 * derived class calls ask first; Send then goes through WaitGetMsg, and BackValue gives the text
 * to the virtual GetMsg. waiting_ holds the open request and tells its answer from older ones.
 */
#include "www_post.hpp"
#include <cctype>
#include "client/foundation/common_func.hpp"
#include "engine/core/text.hpp"
#include "engine/web/web.hpp"

DESCRIBE(WWWPost) {}

std::string escapedForUrl(const std::string& value) {
    std::string safe;
    for (const char c : value) {
        // The casts matter where char is signed: byte C3 must give the digits 12 and 3, so "%C3",
        // and not a negative index.
        if (std::isalnum(static_cast<u8>(c)) || std::string_view("-_.~").find(c) != std::string_view::npos) safe += c;
        else if (c == ' ') safe += '+';
        else safe += std::string("%") + "0123456789ABCDEF"[static_cast<u8>(c) >> 4] + "0123456789ABCDEF"[c & 15];
    }
    return safe;
}

void WWWPost::ask(const std::string& usually, const std::string& settings, const std::string& what) {  // C++ only
    url = settings.empty() ? usually : settings;
    query_ = what;
}

void WWWPost::Send(const OnText& callBack, const List<std::string>& values) {
    HOT(Send, callBack, values);
    // The address itself fills {0} and stays unescaped; the values follow from {1}.
    std::vector<std::string> parts{url};
    for (const std::string& value : values) parts.push_back(escapedForUrl(value));
    sendUrl = formatText(query_, parts);
    callBackS = callBack;
    WaitGetMsg(sendUrl);
}
void WWWPost::WaitGetMsg(const std::string& address) {
    HOT(WaitGetMsg, address);
    waiting_ = make<WebRequest>(address);
    waiting_->timeout = patience_;
    theWeb().send(waiting_, on<&WWWPost::BackValue>(this));
}
void WWWPost::BackValue(const Ref<WebRequest>& request) {
    HOT(BackValue, request);
    if (request != waiting_) return;  // somebody has asked anew: this answer isn't meant for them
    // Cleared before GetMsg, so that a callback can send the next question without losing it here.
    waiting_ = nullptr;
    std::string text;
    if (request->failed()) logInfo(classOf().name + ": " + request->address() + ": " + request->failure());
    else RemoveBomHead(text = request->text);
    guarded(classOf().name, [&] { GetMsg(text); });  // caught here, or the log would show the address with the account
}
void WWWPost::RemoveBomHead(std::string& text) {
    HOT_STATIC(RemoveBomHead, text);
    text = CommonFunc::RemoveUTF8Bom(text);
}
void WWWPost::GetMsg(const std::string& text) {
    HOT(GetMsg, text);
    if (callBackS) callBackS(text);
}
