// What players do on the maps: steps, teleports, words, trades. Whatever the client claims is looked up, never
// believed.
#pragma once
#include "client/protocol/messages/records/quest.hpp"
#include "client/protocol/messages/records/trade.hpp"
#include "world.hpp"

namespace msg {
struct stCretChat;
struct stCretMove;
}  // namespace msg

namespace standin {

void walk(World& world, Player& player, const msg::stCretMove& request);
/// A text for the scripts of the server. True when it was a teleport, allowed or not.
bool teleport(World& world, Player& player, const std::string& command);
/// The same for "buy@1001": one of that item, if it has a price.
bool buy(World& world, Player& player, const std::string& command);
void say(World& world, Player& player, const msg::stCretChat& request);
/// "@gold gold=5 type=0": what game masters write in the chat. Here everybody is one. False when it is no order.
bool obey(World& world, Player& player, const std::string& words);

/// One exchange between two players. Both see everything offered, lock, then agree.
struct Trade {
    struct Side {
        u32 player = 0;
        std::map<i64, u32> items;  // how many of each
        u32 money = 0;
        bool isLocked = false, agrees = false;
    };
    Side sides[2];
    bool hasBegun = false;
    Side& of(const Player& player) { return sides[sides[1].player == player.number]; }
    Side& other(const Player& player) { return sides[sides[1].player != player.number]; }
};
void askToTrade(World& world, Player& player, const msg::stStartTrade& request);
void answerTrade(World& world, Player& player, const msg::stAnswerTrade& request);
void offer(World& world, Player& player, const msg::stAddTradeItem& request);
void withdraw(World& world, Player& player, const msg::stRemoveTradeItem& request);
void lock(World& world, Player& player, const msg::stLockTrade& request);
void commit(World& world, Player& player, const msg::stCommitTrade& request);
void cancelTrade(World& world, Player& player, const msg::stCancelTrade& request);
/// When one of the two goes away.
void breakTrade(World& world, Player& player);

}  // namespace standin
