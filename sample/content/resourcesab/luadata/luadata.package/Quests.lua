-- What NPCs say, and the quests' place on the world's screen.
-- Each answers in turn, some never. Whom the player asked before a quest was chosen, begun or over
-- answers too late: he is led on already, and a menu would hold him up.
local asked, patience = {}, 10
local function ledOn() for _, question in ipairs(asked) do question.isLate = true end end
LuaBridgeCtrl.listeners.NPCClickReturn = function(dialog)
    while asked[1] and asked[1].time < CommonFunc.TimeStamp() - patience do table.remove(asked, 1) end
    for i, question in ipairs(asked) do
        if question.npc == dialog.dwtmpid then
            table.remove(asked, i)
            if question.isLate then return end
            break
        end
    end
    VyTaskMain.Instance.StateHander.DialogState:StartNormalDialog(dialog)
end

local visit, choose
visit = patch(ClientQuestCmdGlobal, 'stToNpcVisit', function(npc, ...)
    table.insert(asked, {npc = npc, time = CommonFunc.TimeStamp()})
    visit(npc, ...)
end)
choose = patch(ClientQuestCmdGlobal, 'stQuestSubmit', function(...)
    ledOn()
    choose(...)
end)
local observer = VyLuaObserver()
observer.onDataChange = function(_, code)
    if code == DataTask.EChangeType.CreateNewTask or code == DataTask.EChangeType.FinishTask then ledOn() end
end
VyDataSubjectManager.Instance:AddOnChangedCallback(VyDataType.emTask, observer)

Messenger.Instance:AddEventListener(MessageEventType.OnSceneAllReady, function()
    local dialogs = VyUGUI.VyUGUIHelper.Instance
    local screen = dialogs:GetDialogOfExsit('DialogMainCity')
    if not screen then return end
    if dialogs:ContainsInstance('DialogZuoZhuxian') then -- perhaps another role's
        return VyPlayerActor.Instance and VyTaskMain.Instance.Data:RequestAcceptableTask()
    end
    dialogs:GetDialog('DialogZuoZhuxian', function(dialog)
        dialog.transform:setParent(screen.m_PanelCenterLeft.transform, false)
        dialog:ShowDlg(true, true)
    end, 'MainCity/')
end)

-- The tracker also shows what could be taken.
local refresh
refresh = patch(TaskDataHander, 'RefreshAcceptTask', function(self, quests)
    refresh(self, quests)
    VyDataSubjectManager.Instance:Notify(VyBaseData.GetData(DataTask), DataTask.EChangeType.UpdateTask, nil)
end)

-- Whether what a quest brings finds a place in the bag. Until it does, nobody is led to hand it in: it would be refused.
Quests = {money = 20000}
function Quests.hasRoomFor(rewards)
    local left = PackageController.Instance:GetBagPackageSurplusCount()
    for _, reward in pairs(rewards) do
        if reward.id ~= Quests.money then left = left - 1 end
    end
    return left >= 0
end
function Quests.isHeldByBag()
    local quest = VyTaskMain.Instance.Data:GetTask(emTaskType.SYSTEM)
    return quest and quest.nState == emTaskState.QUESTCOMPLETED and not Quests.hasRoomFor(quest.lstRewards)
end
local stopped
stopped = patch(VyAutoTaskManager, 'stopAutoTask', function(self) return stopped(self) or Quests.isHeldByBag() end)

-- Who stands still is led on.
local runner = VyAutoTaskManager.Instance
Messenger.Instance:AddEventListener(MessageEventType.OnSceneAllReady, function()
    if not runner.bIsInited then runner.StopAutoTask, Quests.heldBack = false, nil end -- another character
    runner:Init()
end)

-- Whether the player is busy with a dialog of his own. An NPC's menu is where quests lead.
function Quests.isReading()
    for name in LoadAllMessageXML.Instance:GetAllMessageText(10258):gmatch('[^+]+') do
        if name ~= 'DialogMainLineTaskNpc' and VyUGUI.VyUGUIHelper.Instance:ContainsInstance(name) then return true end
    end
    return false
end
function Quests.isHeld() return runner.StopAutoTask or Quests.isReading() end

-- Whatever leads the player passes here, also behind a new quest and at the end of a fight. What a dialog holds back goes on
-- when that closes.
local lead
lead = patch(TaskNavHander, 'AutoHandTask', function(self, quest)
    if runner.StopAutoTask then return end
    if Quests.isReading() then Quests.heldBack = quest else lead(self, quest) end
end)
local function dialogOpened()
    local player, quest = VyPlayerActor.Instance, nil
    for _, step in pairs(VyAutoGotoManager.Instance.m_AutoGotoBaseList) do
        if step.m_GotoType == AutoGotoType.emMoveType then quest = VyTaskMain.Instance.Data:FindTask(step.param.questID) end
    end
    if quest then
        runner:BreakAutoTask()
        Quests.heldBack = quest
    elseif player and player.IsMoveState and VyAutoBattleManager.Instance.IsAutoBattleState then
        player:BreakToTarget(nil, true)
    end
end
local function dialogClosed()
    local quest = Quests.heldBack and VyTaskMain.Instance.Data:FindTask(Quests.heldBack.id)
    Quests.heldBack = nil
    if quest then VyTaskMain.Instance.NavMain:AutoHandTask(quest) end
end
local wasReading = false
FrameEvent.Instance.UPDATE:Add(function()
    local isReading = Quests.isReading()
    if isReading == wasReading then return end
    wasReading = isReading
    if isReading then dialogOpened() else dialogClosed() end
end)
LuaBridgeCtrl.listeners.DataTask_FinishTask = function() -- before that, what lies around would be gathered
    if runner.StopAutoTask then VyAutoBattleManager.Instance:Clear(false, false) end
end

-- Who has stopped stands until he himself wants to go on, be it with a quest or a fight.
function Quests.stop()
    runner:BreakAutoTask()
    runner.StopAutoTask, Quests.heldBack = true, nil
end
function Quests.goOn(quest)
    runner.StopAutoTask, Quests.heldBack = false, nil
    if not quest then return end
    if VyPlayerActor.Instance then VyPlayerActor.Instance:forgetWish() end -- a newer one
    lead(VyTaskMain.Instance.NavMain, quest)
end

-- Beside the sign that the player is led there is a button that flies there at once.
LuaBridgeCtrl.listeners.AutoNavgationgoTrmClick = function(sign)
    local to = sign.param
    if to.npcID ~= 0 then
        UGUICommFunc.MapTransferNPC(to.targetMapID, to.grid.xIndex, to.grid.yIndex, to.npcID, false, false, false)
    else
        VyTaskMain.Instance.NavMain.questCacheID = to.questID -- goes on there
        UGUICommFunc.MapTransfer(to.targetMapID, to.grid.xIndex, to.grid.yIndex, to.questID, false, false)
    end
end
