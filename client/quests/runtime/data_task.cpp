/*
 * Holds star, reward and count figures for the quests and reports changes through
 * VyDataSubjectManager, tagged with an EChangeType. Script texts come in through
 * CmdGetLuaScriptEvent, which fills the figures or changes a quest in VyTaskMain's store; the
 * quests themselves live there, not here. ProcessNpcVisit brings up an NPC's menu, and
 * freshLastCount can put a mine quest into the same store. The lists of kinds must be filled
 * before a lookup, which construct sees to.
 */
#include "data_task.hpp"
#include "client/data/config/game_const.hpp"
#include "client/data/config/game_db_config.hpp"
#include "client/foundation/data_subject_manager.hpp"
#include "client/net/dispatch/client_cmd_manager.hpp"
#include "client/net/handlers/quest_cmd.hpp"
#include "client/net/requests/quest_cmd_script.hpp"
#include "client/quests/quest_ids.hpp"
#include "client/quests/task_main.hpp"
#include "client/ui/dialogs/tip_manager.hpp"
#include "client/ui/dialogs/ugui_dialog_base.hpp"
#include "client/ui/dialogs/ugui_helper.hpp"
#include "client/ui/text/ugui_comm_func.hpp"

DESCRIBE(DataTask) {
    READONLY(dataType, dataType);
    PROPERTY(TaskStar, TaskStar, setTaskStar);
    ENUMS(EChangeType);
}

void DataTask::construct() {
    HOT(construct);
    InitTaskTypeList();
    VyBaseData::construct();
}
VyDataType DataTask::dataType() const {
    HOT(dataType);
    return VyDataType::emTask;
}
void DataTask::notify(EChangeType change, const Value& about) {
    VyDataSubjectManager::Instance()->Notify(this, static_cast<int>(change), about);
}

// ---- Kinds ----

void DataTask::InitTaskTypeList() {
    HOT(InitTaskTypeList);
    using enum emTaskType;
    // Assigned, not added to, so running this again doesn't double the entries.
    mainTaskList = {SYSTEM};
    subTaskList = {LIFEEXP};
    dailyTaskList = {EVERYDAY,         CLAN,   RANSYSTEM, RUNRING,     LOOP,        RUNWEEKRING,
                     QUESTTYPE_RANDOM, WANTED, WST,       ACHIEVEMENT, ONLINEREWARD};
}
DataTask::Types DataTask::GetTaskTypeList(EClientTaskType value) {
    HOT(GetTaskTypeList, value);
    return value == EClientTaskType::Main ? mainTaskList : value == EClientTaskType::Sub ? subTaskList : dailyTaskList;
}
EClientTaskType DataTask::ToClientType(emTaskType type) {
    HOT(ToClientType, type);
    if (mainTaskList.indexOf(type) >= 0) return EClientTaskType::Main;
    // A kind in neither list counts as Daily without a look at dailyTaskList, so a new main or
    // side kind must be entered above.
    return subTaskList.indexOf(type) >= 0 ? EClientTaskType::Sub : EClientTaskType::Daily;
}

// ---- Stars ----

int DataTask::TaskStar() const {
    HOT(TaskStar);
    return m_curTaskStar;
}
void DataTask::setTaskStar(int star) {
    HOT(setTaskStar, star);
    m_curTaskStar = star;
    // No quest goes along here, while RefreshQuestStar sends a quest's id with the same change; a
    // listener has to cope with both.
    notify(EChangeType::RefrshStar);
}
void DataTask::RequestTaskStar(emTaskType type) {
    HOT(RequestTaskStar, type);
    if (ClientCmdManager::Instance()->GetClientCmd(static_cast<u8>(ECmdType::CMD_GAMESVR_QUEST)).as<doClientQuestCmd>())
        ClientQuestCmdScript::Instance()->SendQuestClientData("quest_getstar(" +
                                                              std::to_string(static_cast<int>(type)) + ")");
}
void DataTask::RefreshQuestStar(u32 questid, int star) {
    HOT(RefreshQuestStar, questid, star);
    const auto quest = VyTaskMain::Instance()->Data()->FindTask(questid);
    if (!quest) return;
    quest->btStar = static_cast<u8>(star);
    notify(EChangeType::RefrshStar, questid);
}
float DataTask::StarRewardPercent(int star) {
    HOT(StarRewardPercent, star);
    // A star without an entry leaves the reward as it is, at a factor of 1.
    return m_dicStarRewardPercent.has(star) ? m_dicStarRewardPercent[star] : 1;
}

/// Numbers, separated, up to the first part that isn't any.
static std::vector<int> numbersIn(std::string_view text, char32_t separator) {
    std::vector<int> numbers;
    for (const std::string_view part : split(text, separator)) {
        int number = 0;
        // Stopping instead of skipping keeps each number at its own position: 3+x+9 gives just 3,
        // not 9 in second place.
        if (!parseText(part, number)) break;
        numbers.push_back(number);
    }
    return numbers;
}
void DataTask::CmdGetLuaScriptEvent(const std::string& name, const std::string& data) {
    HOT(CmdGetLuaScriptEvent, name, data);
    if (name == "questxingji") {
        // Quest id, then star: 1205+4 gives quest 1205 four stars.
        const auto numbers = numbersIn(data, '+');
        if (numbers.size() < 2) return;
        RefreshQuestStar(static_cast<u32>(numbers[0]), numbers[1]);
        TipManager::Instance()->ShowTip("成功刷新任务星级");
    } else if (name == "dataquestxingji") {
        // Percent becomes a factor: 3=150 stores 1.5 for star 3, which StarRewardPercent reads.
        // Parts without two numbers are passed over, and stars not named keep their old factor.
        for (const std::string_view part : split(data, '+'))
            if (const auto pair = numbersIn(part, '='); pair.size() >= 2)
                m_dicStarRewardPercent.set(pair[0], static_cast<float>(pair[1]) * 0.01f);
    } else if (name == "huoquhuanshi") {
        const auto n = numbersIn(data, '+');
        // Both counts are needed: numbersIn stops at the first bad part, so 1+3+10+1+5+x would
        // yield five numbers from six parts.
        if (n.size() != 5 || split(data, '+').size() != 5) return;
        if (n[0] == 1) {
            // Used, then limit, twice over: 1+3+10+1+5 leaves 10 - 3 = 7 to take and 5 - 1 = 4 to
            // buy.
            leftCanGetTaskCount = n[2] - n[1];
            leftCanBuyTaskCount = n[4] - n[3];
        } else if (n[0] == 5) {
            leftCanGetRewardCount = n[2] - n[1];
            leftCanBuyRewardCount = n[4] - n[3];
            hasbuycount = n[3];
            // Only kind 5 is announced; the counts of kind 1 have to be read from the fields.
            notify(EChangeType::RefreshLeftCount, leftCanGetRewardCount);
        }
    }
}

// ---- Menus, and the mine ----

void DataTask::ProcessNpcVisit(const Ref<NpcVisit>& npcVisit) {
    HOT(ProcessNpcVisit, npcVisit);
    // The callback holds its own reference to the visit and looks DataTask up anew, so it leans on
    // nothing from this call if it runs later.
    VyUGUI::VyUGUIHelper::Instance()->GetDialog(
        "DialogMainLineTaskNpc", [npcVisit](const Ref<VyUGUI::VyUGUIDialogBase>& dialog) {
            if (!dialog) return;
            dialog->ShowDlg(true, true);
            VyBaseData::GetData<DataTask>()->notify(EChangeType::NPCVisit, npcVisit);
        });
}
void DataTask::freshLastCount(int lastCount, int maxCount, const std::string& creatTask) {
    HOT(freshLastCount, lastCount, maxCount, creatTask);
    if (creatTask == "1") newTask(GameConst::_Instance()->m_wakuangQuestID, lastCount, maxCount);
    // Sent whether or not a quest was made, so the count also reaches listeners when creatTask
    // isn't 1.
    notify(EChangeType::overPlusCount, lastCount);
}
void DataTask::newTask(u32 taskID, int lastCount, int maxCount) {
    HOT(newTask, taskID, lastCount, maxCount);
    const auto store = VyTaskMain::Instance()->Data();
    // With nothing left there is no quest to offer, and one already under way isn't added again.
    if (lastCount <= 0 || store->FindDoingTask(taskID)) return;
    const auto quest = make<msg::stQuestInfo>();
    quest->id = GameConst::_Instance()->m_wakuangQuestID;
    quest->questname = UGUICommFunc::setStrColor("矿洞淘金", FontColor::emWhite);
    quest->setQuestType(emTaskType::LIFEEXP);
    quest->setNState(emTaskState::QUESTDEFAULT);
    const auto goal = make<TaskEvent>();
    goal->m_enTarget = TaskTargrType::NPCVISIT;
    // Shows visits used, not left: with 7 of 10 left the text ends in (3/10).
    goal->m_strDescribe =
        UGUICommFunc::setStrColor("寻找:", FontColor::emYello) +
        UGUICommFunc::setStrColor("武器店老板", FontColor::emGreen) +
        UGUICommFunc::setStrColor("(" + std::to_string(maxCount - lastCount) + "/" + std::to_string(maxCount) + ")",
                                  FontColor::emWhite);
    goal->npcList.add(minesNpc);
    // Without a row for the NPC the goal keeps its id but has no map or cell.
    if (const auto npc = GameDBConfig::Instance()->GetNpcInfo(minesNpc)) {
        goal->mapidList.add(npc->mapID);
        goal->grid = {npc->visitPosX, npc->visitPosY};
    }
    quest->setTargetEvent(goal);
    store->AddOrUpdateTask(quest);
    // The quest is in the store by now, so a listener finds it there; without the dialog it is
    // stored silently.
    if (VyUGUI::VyUGUIHelper::Instance()->ContainsInstance("DialogZuoZhuxian")) notify(EChangeType::CreateNewTask);
}
