-- What NPCs say, and the quests' place on the world's screen.
LuaBridgeCtrl.listeners.NPCClickReturn = function(dialog) VyTaskMain.Instance.StateHander.DialogState:StartNormalDialog(dialog) end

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

-- Who stands still is led on.
Messenger.Instance:AddEventListener(MessageEventType.OnSceneAllReady, function() VyAutoTaskManager.Instance:Init() end)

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
