// The services that the client asks before and beside the game.
#pragma once
#include "client/platform/web/www_post.hpp"

/// The notices of the login screen. Values: application, version.
class WWWPostNotice : public WWWPostService<WWWPostNotice> {
    CLASS(WWWPostNotice, WWWPostService<WWWPostNotice>);

public:
    void construct();
    void GetMsg(const std::string& text) override;
};

/// Where the content is. Values: application, version.
class WWWPostResource : public WWWPostService<WWWPostResource> {
    CLASS(WWWPostResource, WWWPostService<WWWPostResource>);

public:
    void construct();
    void GetMsg(const std::string& text) override;
};

/// The list of servers. Values: application, version, account, device, anything else.
class WWWPostServerOurs : public WWWPostService<WWWPostServerOurs> {
    CLASS(WWWPostServerOurs, WWWPostService<WWWPostServerOurs>);

public:
    void construct();
    void GetMsg(const std::string& text) override;

private:
    static bool readList(const std::string& text);
    static void askAgain(bool isUnreachable);
};

/// How old the player is. Values: application, user, version, game_id, channel_id, game_channel_id.
class WWWPostRealNameInspect : public WWWPostService<WWWPostRealNameInspect> {
    CLASS(WWWPostRealNameInspect, WWWPostService<WWWPostRealNameInspect>);

public:
    void construct();
    void GetMsg(const std::string& text) override;
};

/// The number of an order. Only a good one is told to whoever asked; after a failure they hear an empty text or
/// nothing.
class WWWPostPay : public WWWPostService<WWWPostPay> {
    CLASS(WWWPostPay, WWWPostService<WWWPostPay>);

public:
    struct OrderInfo : Object {
        CLASS(OrderInfo, Object);
        FIELD(int, code);  // 1: fine
        FIELD(std::string, orderId);
    };
    void construct();
    void GetMsg(const std::string& text) override;
    void PaySend(const OnText& callBack);
    FIELD(std::string, order);  // of the last answer; empty while one is awaited
};
