#include "www_post_requests.hpp"

DESCRIBE(WWWPostNotice) {
    METHODS(GetMsg);
    READONLY(Instance, Instance);
}
DESCRIBE(WWWPostResource) {
    METHODS(GetMsg);
    READONLY(Instance, Instance);
}
DESCRIBE(WWWPostServerOurs) {
    METHODS(GetMsg);
    READONLY(Instance, Instance);
}
DESCRIBE(WWWPostRealNameInspect) {
    METHODS(GetMsg);
    READONLY(Instance, Instance);
}
DESCRIBE(WWWPostPay) {
    METHODS(GetMsg, PaySend);
    READONLY(Instance, Instance);
}

// ---- WWWPostNotice ----

Ref<WWWPostNotice> WWWPostNotice::Instance() {
    HOT_STATIC(Instance);
    static Ref<WWWPostNotice>& instance = *new Ref<WWWPostNotice>;
    if (!instance) instance = make<WWWPostNotice>();
    return instance;
}
void WWWPostNotice::GetMsg(const std::string& text) {
    HOT(GetMsg, text);
    logOnce("WWWPostNotice::GetMsg isn't built yet");
}

// ---- WWWPostResource ----

Ref<WWWPostResource> WWWPostResource::Instance() {
    HOT_STATIC(Instance);
    static Ref<WWWPostResource>& instance = *new Ref<WWWPostResource>;
    if (!instance) instance = make<WWWPostResource>();
    return instance;
}
void WWWPostResource::GetMsg(const std::string& text) {
    HOT(GetMsg, text);
    logOnce("WWWPostResource::GetMsg isn't built yet");
}

// ---- WWWPostServerOurs ----

Ref<WWWPostServerOurs> WWWPostServerOurs::Instance() {
    HOT_STATIC(Instance);
    static Ref<WWWPostServerOurs>& instance = *new Ref<WWWPostServerOurs>;
    if (!instance) instance = make<WWWPostServerOurs>();
    return instance;
}
void WWWPostServerOurs::GetMsg(const std::string& text) {
    HOT(GetMsg, text);
    logOnce("WWWPostServerOurs::GetMsg isn't built yet");
}

// ---- WWWPostRealNameInspect ----

Ref<WWWPostRealNameInspect> WWWPostRealNameInspect::Instance() {
    HOT_STATIC(Instance);
    static Ref<WWWPostRealNameInspect>& instance = *new Ref<WWWPostRealNameInspect>;
    if (!instance) instance = make<WWWPostRealNameInspect>();
    return instance;
}
void WWWPostRealNameInspect::GetMsg(const std::string& text) {
    HOT(GetMsg, text);
    logOnce("WWWPostRealNameInspect::GetMsg isn't built yet");
}

// ---- WWWPostPay ----

Ref<WWWPostPay> WWWPostPay::Instance() {
    HOT_STATIC(Instance);
    static Ref<WWWPostPay>& instance = *new Ref<WWWPostPay>;
    if (!instance) instance = make<WWWPostPay>();
    return instance;
}
void WWWPostPay::GetMsg(const std::string& text) {
    HOT(GetMsg, text);
    logOnce("WWWPostPay::GetMsg isn't built yet");
}
void WWWPostPay::PaySend(const OnText& callBack) {
    HOT(PaySend, callBack);
    logOnce("WWWPostPay::PaySend isn't built yet");
}
