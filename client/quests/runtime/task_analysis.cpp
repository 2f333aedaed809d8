/*
 * Turns the texts that come with quests into objects the client can act on. AnalysisTaskEvent
 * picks a target type by keyword, and that type decides how the numbers in the text's first link
 * are read. PhraseXML builds an NPC's menu from XML; its rewards and those of AnalysisTaskRewards
 * pass the same filter by sex and job. Nothing is kept between calls, but the results depend on
 * the game tables, the player's data and the current map at that moment.
 */
#include "task_analysis.hpp"
#include "client/data/config/game_db_config.hpp"
#include "client/data/player/user_info.hpp"
#include "client/foundation/common_func.hpp"
#include "client/protocol/messages/value_com_func.hpp"
#include "client/quests/runtime/quest_xml.hpp"
#include "client/ui/text/tagged_texts.hpp"
#include "client/world/map/map_manager.hpp"
#include "engine/core/json.hpp"

DESCRIBE(TaskAnalysis) {}

// ---- Targets ----

/// Fonts become colours; a link ends the colour before it.
static std::string describe(std::string_view text) {
    // Only the font pieces are carried over; text outside them is dropped.
    std::string fonts;
    TaggedTexts parts(text, "<font color=", "</font>");
    while (parts.next()) fonts.append("<font color=").append(parts.text).append("</font>");
    // The order matters: the face goes while its quotes still stand, and "font " while its space
    // does. So font color='#ff0000' face='宋体' ends as color=#ff0000. The last steps also take
    // spaces out of the visible text.
    for (const auto& [what, by] : {std::pair("face='宋体'", ""),
                                   {"font ", ""},
                                   {"/font", "/color"},
                                   {"'", ""},
                                   {"/n", ""},
                                   {" ", ""},
                                   {"/u", "/color"}})
        fonts = replaced(fonts, what, by);
    std::string description;
    TaggedTexts links(fonts, "<a?>", "");
    while (links.next()) description.append(links.before).append(" </color>");
    // Read once more after the loop for what follows the last link; a text without links comes
    // through whole.
    return description.append(links.before);
}

/// The groups of numbers in a text's first link: "event:xfxmove@findpoint`1001`25`30" has three. A group may be a list.
static std::vector<std::string> linkNumbers(std::string_view text) {
    TaggedTexts links(text, "event:?>", "");
    std::vector<std::string> groups;
    // No link means no groups, which leaves the lists of the event empty.
    if (!links.next()) return groups;
    const std::string_view link = links.tag;
    for (std::size_t at = 0; (at = link.find('`', at)) != link.npos;) {
        const std::size_t begin = ++at;
        // Each number must start with 1 to 9, also after a comma: `1001,1002`25 gives "1001,1002"
        // and "25", while a group of 0 or a word gives none.
        while (at < link.size() && link[at] >= '1' && link[at] <= '9') {
            // The search yields npos when digits run to the end of the link; min turns that into
            // the link's size.
            at = std::min(link.find_first_not_of("0123456789", at), link.size());
            if (at < link.size() && link[at] == ',') ++at;
        }
        if (at > begin) groups.emplace_back(link.substr(begin, at - begin));
    }
    return groups;
}

static List<Ref<DialogParameter>> dialogSteps(u32 questID) {
    List<Ref<DialogParameter>> steps;
    const auto row = GameDBConfig::Instance()->m_TaskTargetDic.get(questID);
    // A quest without a row or text has no steps, and the list is empty, not null.
    if (row && !row->questDescrib.empty())
        guarded("the dialogs of quest " + std::to_string(questID),
                [&] { steps = parseJson(row->questDescrib).as<List<Ref<DialogParameter>>>(); });
    return steps;
}

Ref<TaskEvent> TaskAnalysis::AnalysisTaskEvent(u32 questID, const std::string& strTaskEvent) {
    HOT(AnalysisTaskEvent, questID, strTaskEvent);
    const auto event = make<TaskEvent>();
    event->m_strDescribe = describe(strTaskEvent);
    // Settled before the groups are read, as the same numbers mean NPCs, buttons, a quest or a
    // place depending on it.
    event->m_enTarget = GetTargetTaskType(strTaskEvent);
    const std::vector<std::string> groups = linkNumbers(strTaskEvent);
    const auto number = [](const std::string& text) { return ValueComFunc::ToSafeInt32(text, 0); };
    const auto addAll = [](const List<u32>& to, const std::string& group) {
        for (const u32 id : CommonFunc::StrToUintList(group, ',')) to.add(id);
    };
    switch (event->m_enTarget) {
        case TaskTargrType::NPCVISIT:
            for (const std::string& group : groups) addAll(event->npcList, group);
            break;
        case TaskTargrType::OPENDIALOG: event->dlgParamList = dialogSteps(questID); break;
        case TaskTargrType::CHOOSEPANEL:
            for (const std::string& group : groups) event->choosePanelBtn.add(number(group));
            break;
        case TaskTargrType::SUBMITTASK:
            // Only the first group counts; others are ignored.
            if (!groups.empty()) event->submitTaskID = number(groups[0]);
            break;
        default:  // maps, then the cell
            // Also guards the loop below: the size is unsigned, so size() - 2 would wrap to a huge
            // number with fewer than two groups.
            if (groups.size() < 2) break;
            // The last two groups are the cell, those before it maps: 1001, 25, 30 gives map 1001
            // and cell 25, 30. With just two groups there is a cell but no map.
            for (std::size_t i = 0; i < groups.size() - 2; ++i) addAll(event->mapidList, groups[i]);
            event->grid = {number(groups[groups.size() - 2]), number(groups.back())};
    }
    return event;
}
TaskTargrType TaskAnalysis::GetTargetTaskType(const std::string& strTaskEvent) {
    HOT(GetTargetTaskType, strTaskEvent);
    static constexpr std::pair<const char*, TaskTargrType> words[] = {
        {"findpoint", TaskTargrType::KILLMONSTER},  {"findnpc", TaskTargrType::NPCVISIT},
        {"sendluapack", TaskTargrType::PARALLEL},   {"opendialog", TaskTargrType::OPENDIALOG},
        {"openChoose", TaskTargrType::CHOOSEPANEL}, {"submitTask", TaskTargrType::SUBMITTASK}};
    // The first word of the table found anywhere in the text wins, not the first in the text: one
    // with both findnpc and findpoint is KILLMONSTER. Case counts.
    for (const auto& [word, type] : words)
        if (strTaskEvent.find(word) != std::string::npos) return type;
    return TaskTargrType::None;
}

// ---- XML ----

/// Only those that the player can use.
static List<Ref<TaskReward>> rewardsOf(const std::vector<QuestItem>& items) {
    List<Ref<TaskReward>> rewards;
    const auto user = UserInfo::Instance();
    // 0 in the item's row means that it suits everyone.
    const auto isFor = [](u8 wanted, auto own) { return wanted == 0 || wanted == static_cast<int>(own); };
    for (const QuestItem& item : items) {
        const auto row = GameDBConfig::Instance()->GetItemBase(item.id);
        // Items missing from the table are left out as well, so the result may be shorter than the
        // list in the text.
        if (!row || !isFor(row->m_btSex, user->sex) || !isFor(row->m_btJob, user->job)) continue;
        const auto reward = make<TaskReward>();
        reward->id = item.id;
        reward->count = item.count;
        reward->bd = item.bound;
        rewards.add(reward);
    }
    return rewards;
}
List<Ref<TaskReward>> TaskAnalysis::AnalysisTaskRewards(const std::string& str) {
    HOT(AnalysisTaskRewards, str);
    return rewardsOf(itemsOf(str));
}

static Ref<NpcTask> questOf(pugi::xml_node node) {
    const auto quest = make<NpcTask>();
    // Attributes that are missing read as 0 or as an empty text, so a quest is made in any case.
    quest->m_QuestID = static_cast<u32>(numberOf(node, "qid"));
    quest->m_TaskType = static_cast<emTaskType>(numberOf(node, "qtype"));
    quest->m_QuestName = node.attribute("t").value();
    quest->m_emTaskState = static_cast<emTaskState>(numberOf(node, "status"));
    quest->m_StrRet = node.attribute("f").value();
    quest->m_queStrDescribe = node.attribute("text").value();
    return quest;
}
static Ref<NpcFunc> buttonOf(pugi::xml_node node) {
    const auto button = make<NpcFunc>();
    button->btnName = node.attribute("t").value();
    button->color = node.attribute("c").value();
    button->strFunc = node.attribute("f").value();
    return button;
}

Ref<NpcVisit> TaskAnalysis::PhraseXML(const std::string& strXml) {
    HOT(PhraseXML, strXml);
    pugi::xml_document document;
    readQuestXml(document, strXml);
    const pugi::xml_node menu = document.child("t");
    // Made even when the text has no root t: the caller then gets NPC 0 with empty lists, never
    // null, and StartNormalDialog relies on that.
    const auto visit = make<NpcVisit>();
    visit->m_NpcBaseID = static_cast<u32>(numberOf(menu, "id"));
    visit->m_NpcName = menu.attribute("npcname").value();
    visit->m_NpcNormalSay = menu.attribute("text").value();
    visit->m_multyNum = numberOf(menu, "beishu");

    Ref<NpcTask> quest;  // the last one: rewards up to the next entry are its own
    const auto reward = [&](pugi::xml_node items) {
        // The first list that yields a usable reward stays; later ones for the same quest are
        // ignored. Lists before the first quest belong to nobody.
        if (quest && items && quest->m_LstReward.empty()) quest->m_LstReward = rewardsOf(itemsOf(items));
    };
    const auto addEntry = [&](pugi::xml_node node) {
        // Cleared first, so that rewards after a button don't go to the quest before it.
        quest = nullptr;
        // A qid other than 0 makes the entry a quest; the rest are buttons, of which the one for
        // "exit" is left out.
        if (numberOf(node, "qid")) {
            visit->m_NpcTaskList.add(quest = questOf(node));
            // The first SYSTEM quest becomes the main one; it is the same object as in the list,
            // so rewards added later show in both.
            if (!visit->mainNpcTask && quest->m_TaskType == emTaskType::SYSTEM) visit->mainNpcTask = quest;
        } else if (node.attribute("f").value() != std::string_view("exit")) visit->funcList.add(buttonOf(node));
    };
    const auto isNamed = [](pugi::xml_node node, std::string_view name) { return node.name() == name; };
    for (const pugi::xml_node group : menu.children()) {
        // Rewards may stand in three places: as a group of their own, beside the entries in a
        // group, or inside an entry.
        if (isNamed(group, "j")) reward(group);
        for (const pugi::xml_node node : group.children()) {
            if (isNamed(node, "q")) addEntry(node);
            // Must follow addEntry: an entry's inner list goes to the quest just made. A missing j
            // is a null node, which reward passes over.
            reward(isNamed(node, "j") ? node : node.child("j"));
        }
    }
    return visit;
}

// ---- Others ----

List<Ref<NpcFilmTalk>> TaskAnalysis::AnalysisFileTalk(const std::string& obj) {
    HOT(AnalysisFileTalk, obj);
    List<Ref<NpcFilmTalk>> lines;
    for (const std::string_view piece : split(obj, '|')) {
        const auto parts = split(piece, '+');
        // "312+Hello|0+Hi" gives two lines, by 312 and by 0. A piece without a plus is skipped,
        // and words after a second plus are cut off.
        if (parts.size() < 2) continue;
        const auto line = make<NpcFilmTalk>();
        line->m_NarratorID = ValueComFunc::ToSafeUint32(std::string(parts[0]), 0);
        line->m_TalkContent = parts[1];
        lines.add(line);
    }
    return lines;
}
u32 TaskAnalysis::GetNpcIdCurMap(const List<u32>& npcList) {
    HOT(GetNpcIdCurMap, npcList);
    const u32 map = VyMapManager::Instance()->CurMapID();
    for (const u32 id : npcList)
        if (const auto row = GameDBConfig::Instance()->GetNpcInfo(id); row && row->mapID == map) return id;
    // With none of them on the current map the first in the list is taken, so its order matters; 0
    // means that there was none to choose from.
    return npcList.empty() ? 0 : npcList[0];
}
