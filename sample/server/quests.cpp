/*
 * Runs the quests from offer to reward, and the levels and experience that come with them. A quest
 * under way is a KeptQuest with a count in the character; its state is worked out from that count
 * and the quest table whenever it is needed, not stored. Talking to an NPC opens a menu whose
 * entries carry commands such as "getquest@12", and choose() turns these into begin() or finish().
 * Visits and kills raise the counts, and the client is told of each change by a record of its own.
 * What alters the character also calls world.changed().
 */
#include "quests.hpp"
#include <pugixml.hpp>
#include <sstream>
#include "bag.hpp"
#include "engine/core/code_page.hpp"
#include "engine/core/text.hpp"

namespace standin {

using namespace msg;

namespace {

constexpr u32 coins = 20000;  // the item that stands for money in rewards
constexpr int earshot = 11;   // cells between an NPC and whoever talks to it

/// Entries <i id="" co=""/> of a text of the table.
std::vector<std::pair<u32, u32>> amounts(const std::string& text) {
    // The entries have to stand inside a j element. Text without one gives an empty list, and a
    // missing attribute gives 0.
    std::vector<std::pair<u32, u32>> all;
    pugi::xml_document xml;
    xml.load_string(text.c_str());
    for (const auto entry : xml.child("j").children())
        all.emplace_back(entry.attribute("id").as_uint(), entry.attribute("co").as_uint());
    return all;
}
// Just the first entry of the condition counts. Without entries the goal is 0, so stateOf() calls
// such a quest completed as soon as it has begun.
u32 wanted(const TaskInfo& row) {
    const auto needs = amounts(row.strFinishCondition);
    return needs.empty() ? 0 : needs[0].second;
}
// finish() doesn't add repeating quests to finishedQuests, which is why isAvailable() can offer
// them again.
bool repeats(const TaskInfo& row) { return row.enType != emTaskType::SYSTEM; }

Ref<KeptQuest> underWay(const Player& player, u32 id) {
    for (const Ref<KeptQuest>& q : player.character->quests)
        if (q->id == id) return q;
    return nullptr;
}
bool isFinished(const Player& player, u32 id) {
    for (const u32 finished : player.character->finishedQuests)
        if (finished == id) return true;
    return false;
}
// Both level limits are inclusive, and a prevTaskID of 0 means that no other quest has to come
// first.
bool isAvailable(const Player& player, const TaskInfo& row) {
    return !underWay(player, row.id) && !isFinished(player, row.id) && player.level >= row.lowLevel &&
           player.level <= row.maxLevel && (!row.prevTaskID || isFinished(player, row.prevTaskID));
}
// A quest under way counts before a finished one. With a goal of 5, a count of 4 is QUESTDOING and
// 5 is QUESTCOMPLETED; it becomes QUESTFINISH when finish() has moved it to finishedQuests.
emTaskState stateOf(const Player& player, const TaskInfo& row) {
    const auto quest = underWay(player, row.id);
    if (!quest) return isFinished(player, row.id) ? emTaskState::QUESTFINISH : emTaskState::QUESTDEFAULT;
    return quest->done >= wanted(row) ? emTaskState::QUESTCOMPLETED : emTaskState::QUESTDOING;
}

/// What the player sees of the goal now.
std::string goalOf(const Player& player, const TaskInfo& row) {
    const auto state = stateOf(player, row);
    if (state == emTaskState::QUESTDEFAULT) return row.strStartTargetDescribe;
    if (state == emTaskState::QUESTCOMPLETED) return row.strFinshedTargetDescribe;
    const auto quest = underWay(player, row.id);
    // Drops everything from the first + on; without one the whole text stays. A finished quest
    // gets here too, but has no KeptQuest any more, so its count is shown as 0.
    const std::string text = row.strTaskTargetDescribe.substr(0, row.strTaskTargetDescribe.find('+'));
    return formatText(text, {std::to_string(quest ? quest->done : 0)});
}

Ref<stQuestInfo> recordOf(const Player& player, const TaskInfo& row) {
    const auto info = make<stQuestInfo>();
    info->id = row.id;
    info->questsection = row.bColly;
    info->uiquestType = static_cast<u32>(row.enType);
    info->questsubtype = row.bSonType;
    info->questlv = static_cast<u32>(row.lowLevel);
    info->beginnpcid = row.startNpc;
    info->endnpcid = row.endNpc;
    info->questname = row.strName;
    info->dis = row.strInProgressDescribe;
    info->targetdis = goalOf(player, row);
    info->strReward = row.strRewards;
    info->byteState = static_cast<u8>(stateOf(player, row));
    return info;
}

void sendProgress(const Player& player, const TaskInfo& row) {
    const auto doing = make<stQuestDoing>();
    doing->id = row.id;
    doing->btQuestStatus = static_cast<u8>(stateOf(player, row));
    doing->btMenuarr = toCodePage(goalOf(player, row));
    player.send(doing);
}

void begin(World& world, Player& player, const TaskInfo& row) {
    const auto quest = make<KeptQuest>();
    quest->id = row.id;
    // Added before recordOf() is called, since the record's state and goal text are worked out
    // from the player's quests.
    player.character->quests.add(quest);
    const auto created = make<stQuestCreate>();
    created->questInfo = recordOf(player, row);
    player.send(created);
    world.changed();
}

/// A quest lists the rewards of all jobs and both sexes. The client shows only the player's own, too.
bool isMeantFor(const World& world, const Player& player, u32 item) {
    const auto row = Tables::find(world.tables.items, item);
    // A job or sex of 0 in the item's row suits everybody. An item without a row isn't filtered
    // out.
    const auto suits = [](int wanted, int own) { return !wanted || wanted == own; };
    return !row || (suits(row->m_btJob, player.character->job) && suits(row->m_btSex, player.character->sex));
}

// Gives all or nothing: room is checked before the first item is handed over, so a false leaves
// the player as before.
bool reward(World& world, Player& player, const TaskInfo& row) {
    auto items = amounts(row.strRewards);
    std::erase_if(items, [&](const auto& item) { return !isMeantFor(world, player, item.first); });
    // Coins need no cell, and each other entry is counted as one, whatever its amount. Coins and
    // two items therefore need two free cells.
    const auto places = std::ranges::count_if(items, [](const auto& i) { return i.first != coins; });
    if (freeCells(player) < places) {
        player.tip("包裹已满,请及时清理");
        return false;
    }
    for (const auto& [id, count] : items) {
        if (id == coins) changeMoney(player, static_cast<int>(count));
        else give(world, player, id, count);
    }
    if (const auto extra = world.questGains.find(row.id); extra != world.questGains.end()) {
        if (extra->second.money) changeMoney(player, extra->second.money);
        gainExperience(world, player, extra->second.experience);
    }
    return true;
}

void finish(World& world, Player& player, const TaskInfo& row) {
    // reward() hands things out, so it may run just for a completed quest, and the order of the
    // two tests matters. When it fails for lack of room, the quest stays completed and can be
    // handed in again later.
    if (stateOf(player, row) != emTaskState::QUESTCOMPLETED || !reward(world, player, row)) return;
    const auto& quests = player.character->quests;
    // Goes from the end, so that a removal doesn't shift entries that are still to be looked at.
    for (int i = quests.size(); i--;)
        if (quests[i]->id == row.id) quests.removeAt(i);
    if (!repeats(row)) player.character->finishedQuests.add(row.id);
    const auto finished = make<stQuestFinish>();
    finished->id = row.id;
    finished->queststatus = static_cast<u8>(emTaskState::QUESTFINISH);
    player.send(finished);
    // Comes after the entry in finishedQuests and after the reward, because isAvailable() looks at
    // both the finished quests and the level, which the experience may just have raised.
    if (const auto next = Tables::find(world.tables.quests, row.nextTaskID); next && isAvailable(player, *next))
        begin(world, player, *next);
    world.changed();
}

/// The quests that this NPC gives or takes back now.
std::vector<Ref<TaskInfo>> questsOf(const World& world, const Player& player, u32 npc) {
    std::vector<Ref<TaskInfo>> all;
    for (const auto& [id, row] : world.tables.quests) {
        // A quest is listed at its last NPC once completed and at its first while it can be taken.
        // One that is still being done is listed at neither.
        const bool ends = row->endNpc == npc && stateOf(player, *row) == emTaskState::QUESTCOMPLETED;
        if (ends || (row->startNpc == npc && isAvailable(player, *row))) all.push_back(row);
    }
    return all;
}

void openMenu(World& world, Player& player, const Being& npc) {
    for (const Ref<KeptQuest>& quest : player.character->quests) {  // fulfils visits to this NPC
        const auto row = Tables::find(world.tables.quests, quest->id);
        if (!row || row->enTaskTargrType != TaskTargrType::NPCVISIT || quest->done) continue;
        if (const auto needs = amounts(row->strFinishCondition); needs.empty() || needs[0].first != npc.row) continue;
        // Done before the menu is built, so the same talk that fulfils the visit can already offer
        // to finish the quest, if this NPC also ends it.
        quest->done = 1;
        sendProgress(player, *row);
        world.changed();
    }

    pugi::xml_document xml;
    auto menu = xml.append_child("t");
    const auto set = [](pugi::xml_node node, const char* name, const auto& value) {
        node.append_attribute(name).set_value(value);
    };
    const auto npcRow = Tables::find(world.tables.npcs, npc.row);
    const auto greeting = world.tables.texts.find(static_cast<u32>(npcRow->sayID));
    set(menu, "id", npc.row);
    set(menu, "npcname", npc.name.c_str());
    set(menu, "text", greeting == world.tables.texts.end() ? "" : greeting->second.c_str());
    set(menu, "beishu", 0);
    auto list = menu.append_child("m");
    for (const Ref<TaskInfo>& row : questsOf(world, player, npc.row)) {
        // questsOf() lists a quest under way just when it is completed, so being under way is
        // enough to tell finishing from taking. The command in "f" has the form that choose()
        // reads, for example "finishquest@12".
        const bool ends = underWay(player, row->id) != nullptr;
        auto entry = list.append_child("q");
        set(entry, "qid", row->id);
        set(entry, "qtype", static_cast<int>(row->enType));
        set(entry, "t", row->strName.c_str());
        set(entry, "status", static_cast<int>(stateOf(player, *row)));
        set(entry, "f", ((ends ? "finishquest@" : "getquest@") + std::to_string(row->id)).c_str());
        set(entry, "text", (ends ? row->strFinshDescribe : row->strCanGetButNotDescribe).c_str());
        // The rewards are XML text already. append_buffer() parses them into nodes of the list,
        // placed after the q entry and not inside it.
        list.append_buffer(row->strRewards.data(), row->strRewards.size());
    }
    std::ostringstream text;
    xml.print(text, "", pugi::format_raw | pugi::format_no_declaration);

    const auto dialog = make<stQuestDialog>();
    dialog->dwtmpid = npc.number;
    dialog->btMenuArr = toCodePage(text.str());
    player.send(dialog);
}

}  // namespace

// Quests that are no longer in the table are left out.
void sendQuests(const World& world, const Player& player) {
    const auto all = make<stQuestLogin>();
    for (const Ref<KeptQuest>& q : player.character->quests)
        if (const auto row = Tables::find(world.tables.quests, q->id)) all->questinfos.add(recordOf(player, *row));
    player.send(all);
}

void sendMarks(const World& world, const Player& player) {
    // NPCs without a quest for this player are told too, with NOTASKALL, so that a mark from
    // before goes away.
    for (const auto& [id, npc] : world.tables.npcs) {
        if (npc->mapID != player.map) continue;
        // A quest to hand in beats one to take, wherever it stands in the list. Among quests to
        // take, the first decides; among those to hand in, the last.
        auto mark = NpcState::NOTASKALL;
        for (const Ref<TaskInfo>& row : questsOf(world, player, id)) {
            const bool ends = underWay(player, row->id) != nullptr;
            if (ends) mark = repeats(*row) ? NpcState::REPEATTASKCOMPLETE : NpcState::ONETASKCOMPLETE;
            else if (mark == NpcState::NOTASKALL)
                mark = repeats(*row) ? NpcState::REPEATTASKNORECEIV : NpcState::ONETASKNORECEIV;
        }
        const auto tips = make<stQuestTips>();
        tips->npcid = id;
        tips->btnpcshowstatus = static_cast<u8>(mark);
        player.send(tips);
    }
}

void speakAt(World& world, Player& player, GridIndex cell) {
    for (const auto& being : world.others())
        if (being->kind == emMapObjType::CRET_NPC && being->map == player.map && being->isNear(cell, 2))
            return openMenu(world, player, *being);
}

// A wrong number, another kind of being or too great a distance gets no answer at all.
void visit(World& world, Player& player, const stToNpcVisit& request) {
    for (const auto& being : world.others())
        if (being->number == request.dwtempid && being->kind == emMapObjType::CRET_NPC &&
            being->isNear(player, earshot))
            return openMenu(world, player, *being);
}

// False means that this is no quest command, so the caller can try something else. An unknown
// quest still gives true, because the command was understood.
bool choose(World& world, Player& player, const std::string& command) {
    const std::size_t at = command.find('@');
    const std::string what = command.substr(0, at);
    u32 id = 0;
    if (at == command.npos || (what != "getquest" && what != "finishquest")) return false;
    parseText(command.substr(at + 1), id);
    const auto row = Tables::find(world.tables.quests, id);
    if (!row) return true;
    // finish() tests the state itself, but begin() tests nothing, so availability has to be
    // checked here. The marks are sent again even if neither did anything.
    if (what == "finishquest") finish(world, player, *row);
    else if (isAvailable(player, *row)) begin(world, player, *row);
    sendMarks(world, player);
    return true;
}
void choose(World& world, Player& player, const stQuestSubmit& request) {
    choose(world, player, std::string(request.funcname));
}

void monsterKilled(World& world, Player& player, u32 monster) {
    // One kill counts for each quest under way that wants this monster.
    for (const Ref<KeptQuest>& quest : player.character->quests) {
        const auto row = Tables::find(world.tables.quests, quest->id);
        if (!row || row->enTaskTargrType != TaskTargrType::KILLMONSTER || quest->done >= wanted(*row)) continue;
        // The first entry exists here: with an empty condition wanted() is 0, and the line before
        // has already skipped the quest.
        if (amounts(row->strFinishCondition)[0].first != monster) continue;
        ++quest->done;
        sendProgress(player, *row);
        // The count rises by one at a time, so it meets the goal exactly once, and the marks are
        // sent just then.
        if (quest->done == wanted(*row)) sendMarks(world, player);
        world.changed();
    }
}

void reachLevel(World& world, Player& player, int level) {
    Character& c = *player.character;
    // The level is kept in both the player and the character, and the two have to stay equal.
    player.level = c.level = level;
    player.hasRisen = !player.isReady;
    const auto up = make<stCretLevelUp>();
    up->objid = player.number;
    up->leftexp = c.experience;
    up->maxexp = 100 * c.level;
    up->level = static_cast<u32>(c.level);
    up->btsShow = 1;
    world.tell(player.map, up);
    sendAbilities(player, world.tables);
    // A new level fills up the health of the living but doesn't revive the dead.
    if (player.isAlive()) player.hp = player.maxHp;
    player.mp = player.maxMp;
    sendHealth(world, player);
    world.changed();
}
void gainExperience(World& world, Player& player, i64 gain) {
    if (gain <= 0) return;
    Character& c = *player.character;
    c.experience += gain;
    const auto change = make<stCretExpChanged>();
    change->i64Exp = c.experience;
    change->nAdd = gain;
    player.send(change);
    // Each level costs 100 times its number, so one gain can bring several. At level 1 with 350
    // points, 100 go for level 2 and 200 for level 3; the 50 left are less than 300, and the loop
    // ends.
    for (i64 needed = 100 * c.level; c.experience >= needed; needed = 100 * c.level) {
        // Taken off before reachLevel(), which sends the remainder to the client.
        c.experience -= needed;
        reachLevel(world, player, c.level + 1);
    }
    world.changed();
}

void listAvailable(World& world, Player& player, const stQuestRefresh&) {
    const auto list = make<stQuestRefresh>();
    for (const auto& [id, row] : world.tables.quests)
        if (isAvailable(player, *row)) list->refreshinfos.add(recordOf(player, *row));
    player.send(list);
}
void listFinished(World& world, Player& player, const stQuestClientGetByType& request) {
    const auto list = make<stQuestClientGetByType>();
    // The type is sent back with the list, which holds just the finished quests of that type that
    // are still in the table.
    list->byteType = request.byteType;
    for (const u32 id : player.character->finishedQuests)
        if (const auto row = Tables::find(world.tables.quests, id);
            row && static_cast<u8>(row->enType) == request.byteType)
            list->questinfos.add(recordOf(player, *row));
    player.send(list);
}

}  // namespace standin
