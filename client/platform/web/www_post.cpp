#include "www_post.hpp"

DESCRIBE(WWWPost) { METHODS(Send, GetMsg); }

void WWWPost::Send(const OnText& callBack, const List<std::string>& values) {
    HOT(Send, callBack, values);
    logOnce("WWWPost::Send isn't built yet");
}
void WWWPost::GetMsg(const std::string& text) {
    HOT(GetMsg, text);
    if (callBackS) callBackS(text);
}
