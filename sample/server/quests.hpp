// The quests of the client's table, and the NPCs who give them.
#pragma once
#include "client/protocol/messages/records/quest.hpp"
#include "client/protocol/messages/records/trade.hpp"
#include "world.hpp"

namespace standin {

void sendQuests(const World& world, const Player& player);
/// The marks over the NPCs, once the client shows them.
void sendMarks(const World& world, const Player& player);
/// Opens the menu of the NPC that stands there, if any.
void speakAt(World& world, Player& player, GridIndex cell);
void monsterKilled(World& world, Player& player, u32 row);
void gainExperience(World& world, Player& player, i64 gain);
void reachLevel(World& world, Player& player, int level);

void visit(World& world, Player& player, const msg::stToNpcVisit& request);
void choose(World& world, Player& player, const msg::stQuestSubmit& request);
/// "getquest@ID" or "finishquest@ID"; false for any other text.
bool choose(World& world, Player& player, const std::string& command);
void listAvailable(World& world, Player& player, const msg::stQuestRefresh& request);
void listFinished(World& world, Player& player, const msg::stQuestClientGetByType& request);

}  // namespace standin
