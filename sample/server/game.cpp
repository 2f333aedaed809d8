#include "game.hpp"
#include "client/protocol/messages/records/item.hpp"
#include "client/protocol/messages/records/player.hpp"
#include "client/protocol/messages/records/quest.hpp"
#include "client/protocol/messages/records/world.hpp"
#include "client/protocol/messages/result_codes.hpp"
#include "engine/core/clock.hpp"

namespace standin {

using namespace msg;

void GameDesk::serve(const std::shared_ptr<Link>& link) {
    link->begin([this](const std::shared_ptr<Link>& l, const Bytes& message) { hear(l, message); },
                [this](const std::shared_ptr<Link>& l) { leave(l); });
}

void GameDesk::leave(const std::shared_ptr<Link>& link) {
    std::erase_if(players_, [&](const Player& p) { return p.link == link; });
}

void GameDesk::step() {
    if (theClock().realTime() < nextSign_) return;
    nextSign_ = theClock().realTime() + 2;
    for (const Player& p : players_) p.link->send(make<stCheckSignalCmd>());
}

void GameDesk::hear(const std::shared_ptr<Link>& link, const Bytes& message) {
    const u16 id = idOf(message);
    if (id == stUserReLoginGameSvr::__value) return logIn(link, *read<stUserReLoginGameSvr>(message));
    if (std::ranges::find(players_, link, &Player::link) == players_.end()) return link->hangUp();
    if (id == stClientPingCmd::__value) link->send(read<stClientPingCmd>(message));
}

void GameDesk::logIn(const std::shared_ptr<Link>& link, const stUserReLoginGameSvr& request) {
    Bytes token;
    for (const u8 byte : request.logintoken) token += static_cast<char>(byte);
    const auto character = store_->character(tokens_.take(request.tokencheck, token));
    const auto answer = make<stUserReLoginRet>();
    if (!character || character->id != request.dwUserOnlyId) {
        answer->encodetype = static_cast<int>(emLoginErrorCode::_LOGIN_RET_TOKEN_ERROR_);
        link->send(answer);
        return link->hangUp();
    }
    for (const Player& p : std::vector(players_)) {
        if (p.character != character) continue;
        const auto kick = make<stForceLoginKick>();
        kick->szTip = "您的帐号在别处登陆";
        p.link->send(kick);
        p.link->hangUp();
        leave(p.link);
    }
    link->send(answer);
    players_.push_back({link, character});
    enterMap(players_.back());
}

void GameDesk::enterMap(Player& player) {
    const Character& c = *player.character;
    player.number = ++lastNumber_;

    const auto map = make<stMainPlayerChangeMap>();
    map->loc = make<stCretLocation>();
    map->loc->mapid = c.map;
    map->loc->ncurx = static_cast<i16>(c.x);
    map->loc->ncury = static_cast<i16>(c.y);
    map->dwTmpId = player.number;
    map->szName = c.name;
    map->bSucc = 1;
    player.link->send(map);

    const auto look = make<stCretChangeFeature>();
    look->dwTmpId = player.number;
    look->crettype = 1;
    look->feature = make<stCretFeature>();
    look->feature->btCretType = 1;
    look->feature->nLevel = c.level;
    look->feature->siFeature = make<stSimpleFeature>();
    look->feature->siFeature->bytesex = static_cast<u8>(c.sex);
    look->feature->siFeature->bytejob = static_cast<u8>(c.job);
    player.link->send(look);

    const auto abilities = make<stRefreshAbility>();
    abilities->objid = player.number;
    abilities->ability = make<stAbility>();
    abilities->ability->nMaxHP = 100 + 20 * c.level;
    abilities->ability->nMaxMP = 50 + 10 * c.level;
    abilities->FightAbility = abilities->ability;
    player.link->send(abilities);
    player.link->send(make<stSendAllMagicCmd>());

    const auto items = make<stCretItems>();
    items->btType = 3;
    player.link->send(items);
    player.link->send(make<stCretClientSet>());
    player.link->send(make<stQuestLogin>());

    const auto base = make<stPlayerBaseInfo>();
    base->dwLevel = static_cast<u32>(c.level);
    base->i64NowExp = c.experience;
    base->i64MaxExp = 100 * c.level;
    base->nNowHp = abilities->ability->nMaxHP;
    base->nNowMp = abilities->ability->nMaxMP;
    base->dwGold = c.money;
    player.link->send(base);
}

}  // namespace standin
