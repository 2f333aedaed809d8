-- An NPC's menu. One tap takes a quest, or hands it in.
DialogMainLineTaskNpc = {}
DialogMainLineTaskNpc.__index = DialogMainLineTaskNpc
setmetatable(DialogMainLineTaskNpc, {__call = function(class) return setmetatable({}, class) end})

local entries = 5
local money = 20000

function DialogMainLineTaskNpc:OnCreate(dialog)
    self.dialog = dialog
    dialog.transform:setParent(VyUGUITools.Instance.uguiRoot.gmobjCanvas2D.transform, false)
    dialog.onInit = function() self:init() end
    dialog.onChangeScene = function() self:close() end
end

function DialogMainLineTaskNpc:control(name) return self.dialog:GetCtrlByName(name) end

function DialogMainLineTaskNpc:init()
    self:control('BtnClose'):AddOnClickListener(function() self:close() end)
    local observer = VyLuaObserver()
    observer.onDataChange = function(_, code, visit)
        if not alive(self.dialog) then VyDataSubjectManager.Instance:RemoveOnChangedCallback(VyDataType.emTask, observer)
        elseif code == DataTask.EChangeType.NPCVisit and visit.m_NpcTaskList then self:show(visit) end
    end
    VyDataSubjectManager.Instance:AddOnChangedCallback(VyDataType.emTask, observer)
end

local function gains(quest)
    local words = {}
    for _, reward in pairs(quest.m_LstReward) do
        local item = GameDBConfig.Instance:GetItemBase(reward.id)
        words[#words + 1] = (reward.id == money and '金币' or item.m_strItemName) .. '×' .. reward.count
    end
    return table.concat(words, ' ')
end

-- What the quest's table has the NPC say, or else the server.
local function talk(quest, isDone)
    local row, lines = GameDBConfig.Instance:getTaskInfo(quest.m_QuestID), {}
    for _, line in pairs(row and (isDone and row.m_SubmitTaskDialogueArray or row.m_RecivedTaskDialogueArray) or {}) do
        lines[#lines + 1] = line
    end
    return #lines > 0 and table.concat(lines, '\n') or quest.m_queStrDescribe
end

function DialogMainLineTaskNpc:show(visit)
    self:control('Who').Text = visit.m_NpcName
    local number, says = 0, visit.m_NpcNormalSay
    local function add(name, gain, choose)
        number = number + 1
        if number > entries then return end
        self:control('EntryName' .. number).Text = name
        self:control('EntryGain' .. number).Text = gain
        local button = self:control('Entry' .. number)
        button.object:setActive(true)
        button:AddOnClickListener(function()
            self:close() -- first: what the server answers opens it again
            choose()
        end)
    end
    for i = 1, entries do self:control('Entry' .. i).object:setActive(false) end
    for _, quest in pairs(visit.m_NpcTaskList) do
        local isDone = quest.m_emTaskState == emTaskState.QUESTCOMPLETED
        if number == 0 then says = talk(quest, isDone) end
        add((isDone and '完成：' or '接受：') .. quest.m_QuestName, gains(quest),
            function() ClientQuestCmdGlobal.stQuestSubmit(quest) end)
    end
    for _, button in pairs(visit.funcList) do
        add(button.btnName, '', function() ClientQuestCmdScript.Instance:SendQuestClientData(button.strFunc) end)
    end
    self:control('Says').Text = says
    self.dialog.transform:find('window').sizeDelta = Vector2(700, 230 + 82 * math.min(number, entries))
end

function DialogMainLineTaskNpc:close() VyUGUI.VyUGUIHelper.Instance:RemoveDialog('DialogMainLineTaskNpc') end
