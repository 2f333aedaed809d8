-- An NPC's menu. One tap takes a quest, or hands it in.
DialogMainLineTaskNpc = {}
DialogMainLineTaskNpc.__index = DialogMainLineTaskNpc
setmetatable(DialogMainLineTaskNpc, {__call = function(class) return setmetatable({}, class) end})

local entries, patience = 5, 8

function DialogMainLineTaskNpc:OnCreate(dialog)
    self.dialog = dialog
    dialog.transform:setParent(VyUGUITools.Instance.uguiRoot.gmobjCanvas2D.transform, false)
    dialog.onInit = function() self:init() end
    dialog.onChangeScene = function() self:close() end
    dialog.onChangeMap = dialog.onChangeScene
end

function DialogMainLineTaskNpc:control(name) return self.dialog:GetCtrlByName(name) end

function DialogMainLineTaskNpc:init()
    self:control('BtnClose'):AddOnClickListener(function() self:close() end)
    local observer = VyLuaObserver()
    observer.onDataChange = function(_, code, visit)
        if code == DataTask.EChangeType.NPCVisit and visit.m_NpcTaskList then self:show(visit) end
    end
    VyDataSubjectManager.Instance:AddOnChangedCallback(VyDataType.emTask, observer)
    self.dialog.onDestroy = function()
        VyDataSubjectManager.Instance:RemoveOnChangedCallback(VyDataType.emTask, observer)
        observer.onDataChange = nil -- it and what it calls would keep each other
    end
end

local function gains(quest)
    local words = {}
    for _, reward in pairs(quest.m_LstReward) do
        local item = GameDBConfig.Instance:GetItemBase(reward.id)
        local name = reward.id == Quests.money and '铜钱' or item and item.m_strItemName -- it may be newer than the tables
        if name then words[#words + 1] = name .. '×' .. reward.count end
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
    self.visit = visit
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
        local isHeld = isDone and not Quests.hasRoomFor(quest.m_LstReward)
        if number == 0 then says = isHeld and '这些东西你的行囊放不下，腾出地方再来拿吧。' or talk(quest, isDone) end
        add((isDone and '完成：' or '接受：') .. quest.m_QuestName, gains(quest),
            function() ClientQuestCmdGlobal.stQuestSubmit(quest) end)
        if quest == visit.mainNpcTask and not isHeld and number <= entries then self:countDown(number, patience) end
    end
    for _, button in pairs(visit.funcList) do
        add(button.btnName, '', function() ClientQuestCmdScript.Instance:SendQuestClientData(button.strFunc) end)
    end
    if number == 0 then self:closeSoon(visit) end
    self:control('Says').Text = says
    self.dialog.transform:find('window').sizeDelta = Vector2(700, 230 + 82 * math.min(number, entries))
end

-- Who would rather watch is carried on: after a while the main quest chooses itself.
function DialogMainLineTaskNpc:countDown(entry, seconds)
    local visit, name = self.visit, self:control('EntryName' .. entry)
    local words = name.Text
    local function step()
        if not alive(self.dialog) or self.visit ~= visit then return Wait.done() end
        if VyGuideManager.Instance.isbGuiding or Quests.isHeld() then seconds = patience end -- the hand waits, however long
        if seconds == 0 then self:control('Entry' .. entry):getclickEvent() return Wait.done() end
        name.Text = words .. (seconds < patience and '（' .. seconds .. '）' or '')
        seconds = seconds - 1
        return Wait.seconds(1)
    end
    self.dialog.object:startRoutine(step)
end

-- Nothing goes on while a menu is open, so one without a choice doesn't stay.
function DialogMainLineTaskNpc:closeSoon(visit)
    VyUGUITools.Instance:WaitForSeconds(patience, function()
        if alive(self.dialog) and self.visit == visit then self:close() end
    end)
end

function DialogMainLineTaskNpc:close() VyUGUI.VyUGUIHelper.Instance:RemoveDialog('DialogMainLineTaskNpc') end
