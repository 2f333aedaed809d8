// Opens what an NPC has to offer: its quests, a dialog of its own, a question to the server.
#include "client/content/lua/lua_engine.hpp"
#include "client/data/config/game_const.hpp"
#include "client/data/config/game_db_config.hpp"
#include "client/data/player/user_info.hpp"
#include "client/foundation/data_subject_manager.hpp"
#include "client/foundation/messenger.hpp"
#include "client/net/requests/quest_cmd_script.hpp"
#include "client/quests/daily/daily_task_data.hpp"
#include "client/quests/quest_ids.hpp"
#include "client/quests/runtime/data_task.hpp"
#include "client/quests/task_main.hpp"
#include "client/ui/dialogs/tip_manager.hpp"
#include "client/ui/dialogs/ugui_dialog_base.hpp"
#include "client/ui/dialogs/ugui_helper.hpp"
#include "client/world/actors/kinds/player_actor.hpp"

DESCRIBE(DialogState) { READONLY(State, state); }

using VyUGUI::VyUGUIDialogBase;
static Ref<VyUGUI::VyUGUIHelper> dialogs() { return VyUGUI::VyUGUIHelper::Instance(); }
// DataTask opens the menu dialog and then sends the visit to its listeners; the paths below that
// end in the quest menu come through here.
static void showQuests(const Ref<NpcVisit>& visit) { VyBaseData::GetData<DataTask>()->ProcessNpcVisit(visit); }
// One text may hold several requests: a#b sends a, then b, and empty pieces are dropped.
static void askServer(const std::string& texts) {
    for (const std::string_view text : split(texts, '#'))
        if (!text.empty()) ClientQuestCmdScript::Instance()->SendQuestClientData(std::string(text));
}

void DialogState::StopState() {
    HOT(StopState);
    StateBase::StopState();
}
State DialogState::state() const {
    HOT(state);
    return ::State::DIALOG;
}
void DialogState::StartDialog(const Ref<Record>& dialog) {
    HOT(StartDialog, dialog);
    VyLuaEngine::Instance()->CallLuaBridgeFunctionStruct("OnMsg", "NPCClickReturn", dialog);
}
void DialogState::StartFilmeDialog(const Ref<msg::stQuestFilmDialogugData>& dialog) { HOT(StartFilmeDialog, dialog); }

/// Whether the quests in an NPC's menu come before everything else it has to offer.
static bool questsComeFirst(const NpcVisit& visit) {
    if (visit.m_NpcTaskList.empty()) return false;
    // Only the first entry is tested: when the mine quest heads the list, the NPC's own dialog
    // takes over.
    if (visit.m_NpcTaskList[0]->m_QuestID == GameConst::_Instance()->m_wakuangQuestID) return false;
    const auto main =
        visit.mainNpcTask ? VyTaskMain::Instance()->Data()->FindDoingTask(visit.mainNpcTask->m_QuestID) : nullptr;
    // A main quest gives way only if the store has it as being done, text 10202 lists its id and
    // its state is QUESTDOING. The state comes from the store, not from the menu's entry.
    return !main || !textLists(10202, ',', main->id) || main->nState() != emTaskState::QUESTDOING;
}
void DialogState::StartNormalDialog(const Ref<msg::stQuestDialog>& dialog) {
    HOT(StartNormalDialog, dialog);
    const auto visit = VyTaskMain::Instance()->AnalysisHander()->PhraseXML(dialog->menuArr());
    const auto npc = GameDBConfig::Instance()->GetNpcInfo(visit->m_NpcBaseID);
    // An NPC that the tables don't know opens nothing and sends nothing.
    if (!npc) return;
    if (!questsComeFirst(*visit)) return DoFunc(static_cast<int>(npc->id), visit);
    showQuests(visit);
    // The NPC's own dialog stays shut here, but the requests of its row still go out, without the
    // distance check that DoFunc makes.
    if (const auto own = GameDBConfig::Instance()->m_NPCOpenDialogDic.get(static_cast<int>(npc->id)))
        askServer(own->sendMsg);
}

/// Hidden ones don't count: nobody could open them again.
bool DialogState::isOpen(int npcID, const std::string& dialog) const {
    // The NPC counts as well as the dialog: two NPCs may share one dialog, and the second must get
    // its own content. NPC 0 never matches.
    return npcID && m_npcID == npcID && dialogs()->IsDialogVisible(dialog);
}
void DialogState::begin(int npcID) {
    m_npcID = npcID;
    // Text 10152 names the dialogs that make room for the new one.
    for (const std::string& other : textParts(10152, ','))
        if (dialogs()->ContainsInstance(other)) dialogs()->RemoveDialog(other);
}

static bool isFarFrom(int npcID) {
    const auto npc = GameDBConfig::Instance()->GetNpcInfo(static_cast<u32>(npcID));
    const auto player = VyPlayerActor::Instance();
    // When the NPC or the player's place is unknown, the NPC counts as near, so the request isn't
    // held back.
    if (!npc || !player || !player->ActorBindData()) return false;
    const GridIndex way = GridIndex(npc->posX, npc->posY) - player->ActorBindData()->grid;
    // Each axis is measured alone: 3 cells off both ways is still near, 4 cells off one way is
    // far.
    return std::abs(way.xIndex) > 3 || std::abs(way.yIndex) > 3;
}
/// Some NPCs have no quests below a level.
static bool isTooEarly(int npcID, const NpcVisit& visit) {
    const bool isRing = npcID == static_cast<int>(ringNpc);
    if (!isRing && npcID != 157) return false;
    // With the text 30+45, a level 40 player is too early for the ring's NPC (45) but not for NPC
    // 157 (30). Any quest in the menu lifts the limit, and a missing level becomes 0, which holds
    // nobody back.
    return visit.m_NpcTaskList.empty() && UserInfo::Instance()->m_nLevel < levelNeeded(isRing ? 1 : 0).value_or(0);
}
static void openPlain(const NPCOpenDialog& row, int npcID) {
    dialogs()->GetDialog(
        row.Uiname,
        [npcID](const Ref<VyUGUIDialogBase>& dialog) {
            if (!dialog) return;
            dialog->ShowDlg(true, true);
            // For NPCs 86 and 89 the button's message follows at once, after the dialog is shown,
            // so the player needn't press it.
            for (const auto& [npc, button] : {std::pair(86, MessageEventType::ConvenientRecoveryBtnClickCallBack),
                                              {89, MessageEventType::ConvenientWarehouseBtnClickCallBack}})
                if (npcID == npc) Messenger::Instance()->BroadCastEventMsg(button, true, true);
        },
        row.UinamePatch);
}
static void openDaily(const std::string& name, int npcID, const Ref<NpcVisit>& visit) {
    dialogs()->GetDialog(name, [npcID, visit](const Ref<VyUGUIDialogBase>& dialog) {
        if (!dialog) return;
        dialog->ShowDlg(true, true);
        // An object's name may carry a suffix: Dialogchumo(Clone) is cut to Dialogchumo before it
        // is compared.
        const std::string opened = dialog->object()->name.substr(0, dialog->object()->name.find('('));
        if (opened == "DialogMainLineTaskNpc") showQuests(visit);
        else if (opened == "DialogDailyTaskNpc" || opened == "Dialoglianyumogong" || opened == "Dialogchumo")
            VyDataSubjectManager::Instance()->Notify(VyBaseData::GetData<VydailyTaskData>(),
                                                     static_cast<int>(VydailyTaskData::NotifyType::emRefreshDailyTask),
                                                     npcID);
    });
}
static void openByScript(const std::string& name, int npcID, const Ref<NpcVisit>& visit) {
    const auto lua = VyLuaEngine::Instance();
    if (name == "Dialogminghundashi") lua->CallTableVoidFunction("ImprintSynData.OnNpcClick", {npcID});
    else if (name == "Dialoshenmishangdian") lua->CallTableVoidFunction("MysteryShopData.OnNpcClick", {npcID});
    else showQuests(visit);
}

void DialogState::DoFunc(int iNpcID, const Ref<NpcVisit>& visit) {
    HOT(DoFunc, iNpcID, visit);
    // This dialogType opens nothing for an NPC outside m_dailyTaskDic, yet its requests below are
    // still sent.
    static constexpr int nothing = 5;
    const auto row = GameDBConfig::Instance()->m_NPCOpenDialogDic.get(iNpcID);
    // Must come before begin, which stores the new NPC: afterwards m_npcID would match whoever was
    // clicked. A second click on the same NPC ends here, with no new request.
    if (isOpen(iNpcID, row ? row->Uiname : "DialogMainLineTaskNpc")) return;
    begin(iNpcID);
    if (!row) return showQuests(visit);
    if (row->dialogType == 0) {
        openPlain(*row, iNpcID);
    } else {
        // Returns before the requests, so the server isn't asked on behalf of a player below the
        // level.
        if (isTooEarly(iNpcID, *visit)) return showQuests(visit);
        // The daily table goes before dialogType, so a daily NPC of type 5 still opens its dialog.
        if (GameDBConfig::Instance()->m_dailyTaskDic.has(iNpcID)) openDaily(row->Uiname, iNpcID, visit);
        else if (row->dialogType != nothing) openByScript(row->Uiname, iNpcID, visit);
    }
    if (row->sendMsg.empty()) return;
    // The dialog has been asked for by now; NPCs in text 10181 only withhold the request from afar
    // and show a tip instead.
    if (textLists(10181, ',', static_cast<u32>(iNpcID)) && isFarFrom(iNpcID))
        return TipManager::Instance()->showTipFromXML(10182);
    askServer(row->sendMsg);
}
