// The login server: accounts, the choice of a character, and the way to the game server.
#pragma once
#include <map>
#include "client/protocol/messages/records/login.hpp"
#include "link.hpp"
#include "store.hpp"

namespace standin {

/// What client and server have agreed on.
struct Secrets {
    u32 checkCode = 0;
    std::string signingKey;
};

/// Lets a character into the game once, within a minute.
class Tokens {
public:
    Ref<msg::stUserUpdateToken> give(i64 character);
    /// The character; 0 when the token isn't good, or not any more.
    i64 take(u32 check, const Bytes& token);

private:
    struct Given {
        i64 character;
        double until;
    };
    std::map<Bytes, Given> given_;
};

class LoginDesk {
public:
    LoginDesk(const Ref<Store>& store, Tokens& tokens, Secrets secrets, std::map<std::string, std::string> passwords)
        : store_(store), tokens_(tokens), secrets_(std::move(secrets)), passwords_(std::move(passwords)) {}
    void serve(const std::shared_ptr<Link>& link);
    std::uint16_t gamePort = 0;

private:
    /// What is known of a connection.
    struct Guest {
        bool isGreeted = false;
        Array<u32[2]> passkey;
        std::string account;  // none before the login
    };
    void hear(Guest& guest, Link& link, const Bytes& message);
    void greet(Guest& guest, Link& link, const msg::stUserPreLogin& request);
    void logIn(Guest& guest, Link& link, const std::string& account, int error);
    void createCharacter(const Guest& guest, Link& link, const msg::stCreatePlayerCmd& request);
    void enter(const Guest& guest, Link& link, const msg::stUserSelPlayer& request);

    int checkSignature(const msg::stTradeUserLogin& request) const;
    int checkPassword(const Guest& guest, const msg::stNormalUserLogin& request) const;
    List<Ref<msg::stSelectPlayerInfo>> charactersOf(const std::string& account) const;

    Ref<Store> store_;
    Tokens& tokens_;
    Secrets secrets_;
    std::map<std::string, std::string> passwords_;
};

}  // namespace standin
