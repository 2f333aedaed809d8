// The services that the client asks before and beside the game.
#pragma once
#include "client/platform/web/www_post.hpp"

/// The notices of the login screen. Values: application, version.
class WWWPostNotice : public WWWPost {
    CLASS(WWWPostNotice, WWWPost);

public:
    static Ref<WWWPostNotice> Instance();
    void GetMsg(const std::string& text) override;
};

/// Where the content is. Values: application, version.
class WWWPostResource : public WWWPost {
    CLASS(WWWPostResource, WWWPost);

public:
    static Ref<WWWPostResource> Instance();
    void GetMsg(const std::string& text) override;
};

/// The list of servers. Values: application, version, account, device, anything else.
class WWWPostServerOurs : public WWWPost {
    CLASS(WWWPostServerOurs, WWWPost);

public:
    static Ref<WWWPostServerOurs> Instance();
    void GetMsg(const std::string& text) override;
};

/// How old the player is. Values: application, user, version, game_id, channel_id, game_channel_id.
class WWWPostRealNameInspect : public WWWPost {
    CLASS(WWWPostRealNameInspect, WWWPost);

public:
    static Ref<WWWPostRealNameInspect> Instance();
    void GetMsg(const std::string& text) override;
};

/// The number of an order.
class WWWPostPay : public WWWPost {
    CLASS(WWWPostPay, WWWPost);

public:
    static Ref<WWWPostPay> Instance();
    void GetMsg(const std::string& text) override;
    void PaySend(const OnText& callBack);
    FIELD(std::string, order);  // of the last answer; empty while one is awaited
};
