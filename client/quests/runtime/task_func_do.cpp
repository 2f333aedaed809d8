/*
 * Runs a client action that is chosen by its name. OnFuncDo looks the name up in a fixed table and
 * passes the parameter list on unchanged; the functions behind it then fly to an NPC, start a
 * walk, open a dialog or send an event. Those that need the quest read its TaskTarget through
 * targetOf and do nothing without one. A match also sets m_bStopAutoTask, which
 * TaskNavHander::AutoTaskChecker reads.
 */
#include "task_func_do.hpp"
#include "client/data/config/game_db_config.hpp"
#include "client/foundation/data_subjects.hpp"
#include "client/foundation/messenger.hpp"
#include "client/quests/auto_goto/auto_goto_manager.hpp"
#include "client/ui/dialogs/dialog_message_tips.hpp"
#include "client/ui/dialogs/ugui_helper.hpp"
#include "client/ui/text/ugui_comm_func.hpp"

DESCRIBE(TaskFuncDo) {}

void TaskFuncDo::OnFuncDo(const std::string& strFunc, const List<Value>& param) {
    HOT(OnFuncDo, strFunc, param);
    // The names are compared letter for letter, so odd spellings must stay as they are. A function
    // that isn't listed here can't be reached through OnFuncDo.
    static constexpr std::pair<const char*, void (TaskFuncDo::*)(const List<Value>&)> functions[] = {
        {"OnTaskFinishFly", &TaskFuncDo::OnTaskFinishFly},
        {"OnTaskFinishCountDownFly", &TaskFuncDo::OnTaskFinishCountDownFly},
        {"OnTaskVisitDialog", &TaskFuncDo::OnTaskVisitDialog},
        {"OnTaskVisitNPC86", &TaskFuncDo::OnTaskVisitNPC86},
        {"OnTaskVisitNPC102", &TaskFuncDo::OnTaskVisitNPC102},
        {"OnTaskVisitNPC85", &TaskFuncDo::OnTaskVisitNPC85},
        {"OnTaskVusutOpenMainCityButtomPanel", &TaskFuncDo::OnTaskVusutOpenMainCityButtomPanel},
        {"OnVisitOpenDialog", &TaskFuncDo::OnVisitOpenDialog},
        {"OnTaskFinishDo", &TaskFuncDo::OnTaskFinishDo},
        {"zhanshenJuexing", &TaskFuncDo::zhanshenJuexing},
        {"shenyiJuexing", &TaskFuncDo::shenyiJuexing},
        {"ChongWuJueXing", &TaskFuncDo::ChongWuJueXing},
        {"EmptyScript", &TaskFuncDo::EmptyScript},
    };
    for (const auto& [name, function] : functions) {
        if (strFunc != name) continue;
        // Set before the call, so it already holds while the function runs. Nothing in this class
        // resets it.
        m_bStopAutoTask = true;
        return (this->*function)(param);
    }
}

// Null for an empty list, so callers have to test the result.
static Ref<VyGameData::TaskTarget> targetOf(const List<Value>& param) {
    return param.empty() ? nullptr : param[0].as<Ref<VyGameData::TaskTarget>>();
}

// ---- To whoever gives the quest after the next one ----

static Ref<TaskInfo> questAfterNext(const List<Value>& param) {
    const auto tables = GameDBConfig::Instance();
    const auto target = targetOf(param);
    Ref<TaskInfo> quest = target ? tables->getTaskInfo(target->questID) : nullptr;
    // Follows nextTaskID twice: when quest 10 leads to 11 and 11 to 12, the result is 12. If a row
    // is missing on the way, the loop ends and the result is null.
    for (int i = 0; quest && i < 2; ++i) quest = tables->getTaskInfo(quest->nextTaskID);
    return quest;
}
// Takes a null quest too, so a failed lookup can be passed straight in. A giver without a row in
// the NPC table means no flight.
static void flyToGiver(const Ref<TaskInfo>& quest) {
    const auto npc = quest ? GameDBConfig::Instance()->GetNpcInfo(quest->startNpc) : nullptr;
    if (npc)
        UGUICommFunc::MapTransferNPC(npc->mapID, npc->visitPosX, npc->visitPosY, static_cast<int>(quest->startNpc),
                                     false, false, false);
}
void TaskFuncDo::OnTaskFinishFly(const List<Value>& param) {
    HOT(OnTaskFinishFly, param);
    flyToGiver(questAfterNext(param));
}
void TaskFuncDo::OnTaskFinishCountDownFly(const List<Value>& param) {
    HOT(OnTaskFinishCountDownFly, param);
    const auto quest = questAfterNext(param);
    // Tested before the box is shown: without a quest to fly to there is no countdown either.
    if (!quest) return;
    const MsgDlg::Tick count = [](const Ref<DialogMessageTips>& box, int left) {
        box->SetTipsDesc("路途太远，传送倒计时" + std::to_string(left));
    };
    // The callback holds its own reference to the quest, as it may run after this method has
    // returned.
    MsgDlg::ShowTimeTips([quest] { flyToGiver(quest); }, {}, 3, count);
}

// ---- To an NPC ----

void TaskFuncDo::OnTaskVisitNPC(u32 npcID) {
    HOT(OnTaskVisitNPC, npcID);
    // As in AutoDesState::StartNavigate, the 1 is the offset ratio and the 0 stands where the
    // quest's ID goes: no quest is named.
    VyAutoGotoManager::Instance()->GotoVisitNPC(npcID, 1, 0, {}, {});
}
// The table holds only functions that take a parameter list, so each fixed NPC needs a small one
// of its own. The list itself isn't used.
void TaskFuncDo::OnTaskVisitNPC86(const List<Value>& param) {
    HOT(OnTaskVisitNPC86, param);
    OnTaskVisitNPC(86);
}
void TaskFuncDo::OnTaskVisitNPC102(const List<Value>& param) {
    HOT(OnTaskVisitNPC102, param);
    OnTaskVisitNPC(102);
}
void TaskFuncDo::OnTaskVisitNPC85(const List<Value>& param) {
    HOT(OnTaskVisitNPC85, param);
    OnTaskVisitNPC(85);
}

// ---- Dialogs ----

static void show(const std::string& dialog, const std::string& folder = "") {
    // The dialog is handed to a callback, so it has to be shown in there and not after this call.
    // It may come as null.
    VyUGUI::VyUGUIHelper::Instance()->GetDialog(
        dialog,
        [](const Ref<VyUGUI::VyUGUIDialogBase>& opened) {
            if (opened) opened->ShowDlg(true, true);
        },
        folder);
}
void TaskFuncDo::OnTaskVisitDialog(const List<Value>& param) {
    HOT(OnTaskVisitDialog, param);
    if (const auto target = targetOf(param)) UGUICommFunc::OnTaskVisitDialog(target->questDescrib);
}
void TaskFuncDo::OnTaskVusutOpenMainCityButtomPanel(const List<Value>& param) {
    HOT(OnTaskVusutOpenMainCityButtomPanel, param);
    // Opens nothing itself: listeners are found by this event name, so it must stay the same as
    // theirs.
    VyBaseData::GetData<DataLua>()->Notify("OpenPlayerFunctionGroupPanelForLua", {});
}
void TaskFuncDo::OnVisitOpenDialog(const List<Value>& param) {
    HOT(OnVisitOpenDialog, param);
    const auto target = targetOf(param);
    if (!target || target->questDescrib.empty()) return;
    // "DlgA+quests" opens DlgA from the folder quests, and plain "DlgA" leaves the folder empty.
    // Anything after a second plus is ignored.
    const auto parts = split(target->questDescrib, '+');
    show(std::string(parts[0]), parts.size() > 1 ? std::string(parts[1]) : "");
}
void TaskFuncDo::OnTaskFinishDo(const List<Value>& param) {
    HOT(OnTaskFinishDo, param);
    const auto target = targetOf(param);
    // The table's key is the ID of the quest in the target, not of the one that follows it.
    const auto row =
        target ? GameDBConfig::Instance()->m_GongNengKaiQiDataDic.get(static_cast<int>(target->questID)) : nullptr;
    if (!row) return;
    // The event is sent from the callback, when the dialog exists and can take the row. Sent right
    // after GetDialog it could come too early.
    VyUGUI::VyUGUIHelper::Instance()->GetDialog(
        "DialogOpenFunction", [row](const Ref<VyUGUI::VyUGUIDialogBase>& opened) {
            if (opened) Messenger::Instance()->BroadCastEventMsg(MessageEventType::DialogOpenFunction, row);
        });
}
void TaskFuncDo::zhanshenJuexing(const List<Value>& param) {
    HOT(zhanshenJuexing, param);
    show("Dialogzhanshen");
}
void TaskFuncDo::shenyiJuexing(const List<Value>& param) {
    HOT(shenyiJuexing, param);
    show("DialogGOdWings");
}
void TaskFuncDo::ChongWuJueXing(const List<Value>& param) {
    HOT(ChongWuJueXing, param);
    show("Dialogchongwujuexing");
}
// Called through OnFuncDo it still has one effect: m_bStopAutoTask is set.
void TaskFuncDo::EmptyScript(const List<Value>& param) { HOT(EmptyScript, param); }
