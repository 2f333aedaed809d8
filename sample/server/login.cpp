/*
 * Leads a client from its greeting through login and the choice or creation of a character to the
 * game server. Each connection has a Guest, and hear() uses it to keep the order: no login before
 * the greeting, and no character requests before a login has filled in the account. Choosing a
 * character makes a one-time token, which the client gets just before the game server's address;
 * then the link is hung up. Tokens keeps what it gave out, so that take() can turn a token back
 * into a character.
 */
#include "login.hpp"
#include <charconv>
#include <random>
#include "client/net/socket/md5_pwd.hpp"
#include "client/protocol/messages/result_codes.hpp"
#include "engine/core/clock.hpp"
#include "engine/core/code_page.hpp"
#include "engine/core/text.hpp"

namespace standin {

namespace {

constexpr int mostCharacters = 4;

u32 randomNumber() {
    static std::random_device device;  // never the game's generator, which may repeat
    return device();
}
Bytes bytesOf(u32 number) { return {reinterpret_cast<const char*>(&number), sizeof number}; }
u32 seconds() { return static_cast<u32>(theClock().wallTime()); }

Ref<msg::stSelectPlayerInfo> infoOf(const Character& c) {
    const auto info = make<msg::stSelectPlayerInfo>();
    info->szName = c.name;
    info->nlevel = c.level;
    info->dwmapid = c.map;
    info->siFeature->bytesex = static_cast<u8>(c.sex);
    info->siFeature->bytejob = static_cast<u8>(c.job);
    info->i64UserOnlyId = c.id;
    info->lastlogintime = c.lastLogin;
    info->dwPlayerCreateTimeClient = c.created;
    return info;
}

}  // namespace

// ---- Tokens ----

Ref<msg::stUserUpdateToken> Tokens::give(i64 character) {
    const double now = theClock().realTime();
    // Drops what has run out and also any earlier token of this character, so a character has at
    // most one token at a time.
    std::erase_if(given_, [&](const auto& t) { return t.second.until < now || t.second.character == character; });
    const auto token = make<msg::stUserUpdateToken>();
    token->tokencheck = randomNumber();
    // The key is 28 bytes: the four of tokencheck, then the 24 of logintoken. take() puts its own
    // key together in the same order, so both have to change together.
    Bytes key = bytesOf(token->tokencheck);
    for (int i = 0; i < 24; ++i) {
        token->logintoken[i] = static_cast<u8>(randomNumber());
        key += static_cast<char>(token->logintoken[i]);
    }
    given_[key] = {character, now + 60};
    return token;
}

i64 Tokens::take(u32 check, const Bytes& token) {
    const auto found = given_.find(bytesOf(check) + token);
    if (found == given_.end()) return 0;
    // Copied first, because erasing ends the life of what the iterator points to. The token goes
    // even if its time is over, so it can't be taken twice.
    const Given given = found->second;
    given_.erase(found);
    return given.until < theClock().realTime() ? 0 : given.character;
}

// ---- The conversation ----

void LoginDesk::serve(const std::shared_ptr<Link>& link) {
    // The handler shares ownership of the guest, which therefore lives as long as the link keeps
    // that handler. The desk itself is held by plain pointer and has to outlive its links.
    const auto guest = std::make_shared<Guest>();
    link->begin([this, guest](const std::shared_ptr<Link>& l, const Bytes& message) { hear(*guest, *l, message); },
                [](const std::shared_ptr<Link>&) {});
}

void LoginDesk::hear(Guest& guest, Link& link, const Bytes& message) {
    using namespace msg;
    const bool isIn = !guest.account.empty();
    switch (idOf(message)) {
        case stUserPreLogin::__value: return greet(guest, link, *read<stUserPreLogin>(message));
        case stNormalUserLogin::__value: {
            if (!guest.isGreeted) return link.hangUp();
            // The fourth byte is looked at before parsing, since it decides which record type to
            // read. A message too short to have one is read as a login with a password.
            if (message.size() > 3 && message[3] == 1) {  // two kinds of login share this id
                const auto request = read<stTradeUserLogin>(message);
                return logIn(guest, link, request->userLogin->strAccount, checkSignature(*request));
            }
            const auto request = read<stNormalUserLogin>(message);
            return logIn(guest, link, request->userLogin->strAccount, checkPassword(guest, *request));
        }
        // These two work on guest.account, so a client that asks before it has logged in is
        // disconnected.
        case stCreatePlayerCmd::__value:
            return isIn ? createCharacter(guest, link, *read<stCreatePlayerCmd>(message)) : link.hangUp();
        case stUserSelPlayer::__value:
            return isIn ? enter(guest, link, *read<stUserSelPlayer>(message)) : link.hangUp();
        case stClientPingCmd::__value: return link.send(read<stClientPingCmd>(message));
        default: return;
    }
}

void LoginDesk::greet(Guest& guest, Link& link, const msg::stUserPreLogin& request) {
    const auto answer = make<msg::stUserPreLoginRet>();
    guest.passkey = {};  // a new list: the last answer still holds the old one
    guest.isGreeted = true;
    for (int i = 0; i < 2; ++i) guest.passkey[i] = randomNumber();
    answer->passkey = guest.passkey;
    // Another check code doesn't end the conversation; it just turns encodetype to 1.
    answer->encodetype = request.dwCheckCode == secrets_.checkCode ? 0 : 1;
    link.send(answer);
}

int LoginDesk::checkSignature(const msg::stTradeUserLogin& request) const {
    // For account "ann" with the parameters 5 and 7 the text is "qid=ann&time=5&server_id=7",
    // directly followed by the signing key. Order and spelling have to be exactly those that were
    // signed, or the hashes differ.
    const std::string signedText = "qid=" + request.userLogin->strAccount + "&time=" + request.checkParam1 +
                                   "&server_id=" + request.checkParam2 + secrets_.signingKey;
    const bool fits = request.szPassMd5Str == MD5PWD::getMd5Hash(signedText);
    // An empty account is refused even with a fitting signature, because an empty guest.account
    // means "not logged in" to hear().
    return fits && !request.userLogin->strAccount.empty()
               ? 0
               : static_cast<int>(emLoginErrorCode::_LOGIN_RET_CHANNELSERVERERROR_);
}

int LoginDesk::checkPassword(const Guest& guest, const msg::stNormalUserLogin& request) const {
    const std::string account = request.userLogin->strAccount;  // "name@server", as the login screens write it
    // Cuts at the last @: "ann@3" gives "ann", and "a@b@3" gives "a@b". Without an @ the whole
    // text is the name.
    const auto known = passwords_.find(account.substr(0, account.rfind('@')));
    if (known == passwords_.end()) return static_cast<int>(emLoginErrorCode::_LOGIN_RET_LOGIN_NOTEXIST_);
    // Hashes the two passkeys, four bytes each, followed by the hash of the password in the code
    // page. The result depends on the numbers that greet() drew for this guest, which is why
    // hear() lets nobody log in ungreeted.
    const Bytes expected = md5(bytesOf(guest.passkey[0]) + bytesOf(guest.passkey[1]) + md5(toCodePage(known->second)));
    Bytes given;
    for (const u8 byte : request.szPassMd5) given += static_cast<char>(byte);
    return given == expected ? 0 : static_cast<int>(emLoginErrorCode::_LOGIN_RET_PASSERROR_);
}

List<Ref<msg::stSelectPlayerInfo>> LoginDesk::charactersOf(const std::string& account) const {
    List<Ref<msg::stSelectPlayerInfo>> all;
    for (const Ref<Character>& c : store_->account(account)->characters) all.add(infoOf(*c));
    return all;
}

// Sends the answer for both kinds of login; error 0 means success. The account is set just then,
// and that is what opens the character requests in hear().
void LoginDesk::logIn(Guest& guest, Link& link, const std::string& account, int error) {
    const auto answer = make<msg::stUserLoginRet>();
    answer->nErrorCode = error;
    if (!error) {
        guest.account = account;
        answer->loginsvr_id_type = 1;
        answer->players = charactersOf(account);
    }
    link.send(answer);
}

void LoginDesk::createCharacter(const Guest& guest, Link& link, const msg::stCreatePlayerCmd& request) {
    using enum emCreatePlayerErrorCode;
    const msg::stSelectPlayerInfo& wanted = *request.playerinfo;
    const std::string name = wanted.szName;
    const auto characters = store_->account(guest.account)->characters;
    const auto answer = make<msg::stCreatePlayerCmdRet>();
    answer->szPlayerName = name;
    answer->szAccount = guest.account;

    auto error = _CREATEPLAYER_RET_SUCCESS_;
    // The first check that fails decides the error. The leading :: picks the global function,
    // since the member of the same name lists an account's characters.
    if (name.empty() || ::charactersOf(name).size() > 8) error = _CREATEPLAYER_RET_NAMENUMBERCHECKFAIL_;
    else if (name.find_first_of(" \t\r\n@|^<>{}") != name.npos || name.find("\u3000") != name.npos)  // a wide space
        error = _CREATEPLAYER_RET_LIMITSTR_;
    else if (store_->character(name)) error = _CREATEPLAYER_RET_NAMEREPEAT_;
    else if (characters.size() >= mostCharacters) error = _CREATEPLAYER_RET_HASMAXPLAYER_;
    answer->errorcode = static_cast<u8>(error);
    if (error != _CREATEPLAYER_RET_SUCCESS_) return link.send(answer);

    const auto c = make<Character>();
    c->id = store_->newId();
    c->name = name;
    c->sex = wanted.siFeature->bytesex;
    c->job = wanted.siFeature->bytejob;
    c->created = seconds();
    characters.add(c);
    store_->save();
    answer->i64OnlyId = c->id;
    answer->dwCreateTime = c->created;
    link.send(answer);

    // The list follows the answer, with the new character selected. It was added last, so its
    // index is the size less one: the third character has index 2.
    const auto list = make<msg::stUpdateUserList>();
    list->players = charactersOf(guest.account);
    list->nCurrSelPlayer = static_cast<int>(list->players.size()) - 1;
    link.send(list);
}

void LoginDesk::enter(const Guest& guest, Link& link, const msg::stUserSelPlayer& request) {
    const auto answer = make<msg::stUserSelPlayerRet>();
    // Starts as a failure and becomes 0 when the name is found among this account's own
    // characters. Otherwise the client hears 1 and stays connected, free to choose again.
    answer->nErrorCode = 1;
    for (const Ref<Character>& c : store_->account(guest.account)->characters) {
        if (c->name != request.szName) continue;
        c->lastLogin = seconds();
        store_->save();
        // The token goes out ahead of the answer, so the client already holds it when it learns
        // the port. Hanging up afterwards still lets both arrive.
        link.send(tokens_.give(c->id));
        answer->nErrorCode = 0;
        answer->szName = c->name;
        answer->ip = {127, 0, 0, 1};
        answer->port = gamePort;
        answer->mapid = c->map;
        answer->dwUserOnlyId = c->id;
        answer->dwCreateTime = c->created;
    }
    link.send(answer);
    if (answer->nErrorCode == 0) link.hangUp();  // as real servers do: clients must bear it
}

}  // namespace standin
