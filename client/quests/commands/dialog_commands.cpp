// Quests whose target is no place but something in a dialog.
#include "client/combat/auto_battle_manager.hpp"
#include "client/content/lua/lua_engine.hpp"
#include "client/data/config/game_db_config.hpp"
#include "client/data/player/package_controller.hpp"
#include "client/data/player/user_info.hpp"
#include "client/foundation/data_subject_manager.hpp"
#include "client/foundation/data_subjects.hpp"
#include "client/net/requests/quest_cmd_script.hpp"
#include "client/quests/auto_goto/auto_goto_manager.hpp"
#include "client/quests/commands/navigate_commands.hpp"
#include "client/quests/quest_ids.hpp"
#include "client/quests/runtime/data_task.hpp"
#include "client/quests/task_main.hpp"
#include "client/ui/dialogs/ugui_dialog_base.hpp"
#include "client/ui/dialogs/ugui_helper.hpp"
#include "client/ui/text/ugui_comm_func.hpp"
#include "client/world/actors/kinds/player_actor.hpp"
#include "client/world/map/map_manager.hpp"

DESCRIBE(DialogNavigate) {}
DESCRIBE(ChuMoNavigate) {}
DESCRIBE(TaskChooseNavigate) {}
DESCRIBE(TaskSpecialNavigate) {}
DESCRIBE(SubmitTaskNavigate) {}

using VyUGUI::VyUGUIDialogBase;

void DialogNavigate::Execute(const Quest& quest) {
    HOT(Execute, quest);
    // The const is for the list's handle; steps can still be added through it.
    const VyAutoGotoManager::Steps steps;
    for (const auto& part : quest->TargetEvent()->dlgParamList) {
        // Every step gets the same limits: one second to finish and one to wait for its beginning.
        const auto step = make<VyAutoUIGoto>(1, 1);
        // Init() reads these by position, so their order must stay as it is.
        step->Init({part->dlgName, part->ctrlName, part->targetDlgName});
        steps.add(step);
    }
    // Nobody is told when the steps are over, as the callback is empty. A quest without dialog
    // parts hands over an empty list.
    VyAutoGotoManager::Instance()->Go(steps, {});
}
TaskTargrType DialogNavigate::CommandType() const {
    HOT(CommandType);
    return TaskTargrType::OPENDIALOG;
}

// ---- The quests of the ring ----

static void flyTo(u32 map, GridIndex cell, u32 quest) {
    UGUICommFunc::MapTransfer(map, cell.xIndex, cell.yIndex, quest, false, true);
}
void ChuMoNavigate::Execute(const Quest& quest) {
    HOT(Execute, quest);
    using enum emTaskState;
    const auto state = quest->nState();
    // While the quest is new or going on, the way leads to its target and the task fight is
    // switched on; in the states below it leads to the NPC of the ring.
    if (state == QUESTNEW || state == QUESTDOING) {
        const u32 map = quest->TargetEvent()->GetTargetMapID();
        // Map 0 means no target, and then the fight isn't switched on either.
        if (!map) return;
        flyTo(map, quest->TargetEvent()->grid, quest->id);
        return VyAutoBattleManager::Instance()->SetAutoBattleState(emAutoBattleType::emTask);
    }
    if (state != QUESTCOMPLETED && state != QUESTDEFAULT && state != QUESTNO) return;
    const auto npc = GameDBConfig::Instance()->GetNpcInfo(ringNpc);
    if (!npc) return;
    const GridIndex cell(npc->visitPosX, npc->visitPosY);
    const auto player = VyPlayerActor::Instance();
    // The NPC is tapped only from exactly its visiting cell. With the cell at (40, 25), a player
    // at (40, 26) is sent there first and needs another Execute() to talk. The map is compared as
    // well, because the same cell exists on other maps, and without a player or its data the
    // transfer is chosen.
    if (VyMapManager::Instance()->CurMapID() == npc->mapID && player && player->ActorBindData() &&
        player->ActorBindData()->grid == cell)
        VyTaskMain::Instance()->NavMain()->TapNpc(ringNpc);
    else flyTo(npc->mapID, cell, quest->id);
}
TaskTargrType ChuMoNavigate::CommandType() const {
    HOT(CommandType);
    return TaskTargrType::CHUMOTASK;
}

// ---- Choices, what is handed in from afar ----

void TaskChooseNavigate::Execute(const Quest& quest) {
    HOT(Execute, quest);
    // Opens nothing itself: whoever listens to DataTask gets the quest along with openChoosePanel.
    // In other states nothing happens.
    if (quest->nState() == emTaskState::QUESTDOING || quest->nState() == emTaskState::QUESTDEFAULT)
        VyDataSubjectManager::Instance()->Notify(VyBaseData::GetData<DataTask>(),
                                                 static_cast<int>(DataTask::EChangeType::openChoosePanel), quest);
}
TaskTargrType TaskChooseNavigate::CommandType() const {
    HOT(CommandType);
    return TaskTargrType::CHOOSEPANEL;
}
void SubmitTaskNavigate::Execute(const Quest& quest) {
    HOT(Execute, quest);
    // Sent from wherever the player stands. A submitTaskID of 12 gives "finishquest@12"; a quest
    // that isn't completed sends nothing.
    if (quest->nState() == emTaskState::QUESTCOMPLETED)
        ClientQuestCmdScript::Instance()->SendQuestClientData("finishquest@" +
                                                              std::to_string(quest->TargetEvent()->submitTaskID));
}
TaskTargrType SubmitTaskNavigate::CommandType() const {
    HOT(CommandType);
    return TaskTargrType::SUBMITTASK;
}

// ---- Activities ----

static void open(const std::string& name, const std::string& folder,
                 const Callback<void(Ref<VyUGUIDialogBase>)>& then) {
    VyUGUI::VyUGUIHelper::Instance()->GetDialog(
        name,
        [then](const Ref<VyUGUIDialogBase>& dialog) {
            // Callers may use the dialog without a check, since then isn't called when there is
            // none.
            if (dialog) then(dialog);
        },
        folder);
}
static void openPage(const std::string& name, const std::string& folder, const std::string& page,
                     const std::string& part, bool shows) {
    // Captures copies, because the strings are references to the caller's arguments and the dialog
    // may arrive after those are gone.
    open(name, folder, [=](const Ref<VyUGUIDialogBase>& dialog) {
        // The dialog is shown before the script is told which page to open; with shows false only
        // the script is called.
        if (shows) dialog->ShowDlg(true, true);
        VyLuaEngine::Instance()->CallLuaBridgeFunction("OutsideOpen", name, page, part);
    });
}

// Uses a treasure map from the bag if the player may, and otherwise opens a dialog page.
static void useTreasureMap() {
    const auto bag = PackageController::Instance();
    const auto player = VyPlayerActor::Instance();
    // The order is the order of preference. Somebody who holds 625 and 626 but is below the level
    // for 625 doesn't get to use 626.
    for (const u32 map : {624u, 625u, 626u}) {
        if (!bag->GetItemCountHash(map)) continue;
        const auto row = GameDBConfig::Instance()->GetItemBase(static_cast<int>(map));
        // The level has to be at least that of the item's row. For 624 the message is
        // "cangbaotu(wabaofunc,624)". A missing row or player leads to the dialog instead.
        if (row && player && UserInfo::Instance()->m_nLevel >= row->m_nNeedPlayerLv)
            return ClientQuestCmdScript::Instance()->SendQuestClientData("cangbaotu(wabaofunc," + std::to_string(map) +
                                                                         ")");
        break;  // the first kind decides
    }
    openPage("DialogVIPMian", "Chongzhi/", "2", "2", true);
}

void TaskSpecialNavigate::Execute(const Quest& quest) {
    HOT(Execute, quest);
    using enum SpecialTaskTypeChild;
    const std::string info = quest->TargetEvent()->specialTaskInfo;
    // The meaning of the parts depends on the kind of task, so each case checks for itself how
    // many it needs and does nothing when there are fewer.
    const auto parts = split(info, '-');
    switch (quest->TargetEvent()->m_specialTaskTypeChild) {
        case SPECIALTASK1:
            if (parts.size() < 2) return;
            // The page is a "1" put before the second part as text, not a sum: "SomeDialog-3"
            // opens SomeDialog with page "13". The script gets it before the dialog is shown.
            return open(std::string(parts[0]), "", [page = "1" + std::string(parts[1])](const auto& dialog) {
                VyLuaEngine::Instance()->CallLuaBridgeFunction("OnMsg", "yuanbaoxuanshangOpen_1", page);
                dialog->ShowDlg(true, true);
            });
        case SPECIALTASK2: return useTreasureMap();
        // This case and the next three need no parts, as their targets are fixed.
        case SPECIALTASK3: return openPage("Dialogkaifumian", "Activity/Kaifu/", "9", "0", false);
        case SPECIALTASK4: return openPage("Dialogjianglidating", "Activity/RewardsHall/", "7", "0", false);
        case SPECIALTASK5: return openPage("Dialogjianglidating", "Activity/RewardsHall/", "8", "0", false);
        case SPECIALTASK6:
            // Three parts are required though only the first is used here, as the dialog's name.
            // Listeners get the whole text, and only after the dialog is shown.
            if (parts.size() < 3) return;
            return open(std::string(parts[0]), "BossPanel/", [info](const auto& dialog) {
                dialog->ShowDlg(true, true);
                VyBaseData::GetData<DataLua>()->Notify("SpecialTaskType_SPECIALTASK6", info);
            });
        default: return;
    }
}
TaskTargrType TaskSpecialNavigate::CommandType() const {
    HOT(CommandType);
    return TaskTargrType::SPECIALTASK;
}
