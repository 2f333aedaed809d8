-- The tracker: what the player is about to do. A tap leads there.
DialogZuoZhuxian = {}
DialogZuoZhuxian.__index = DialogZuoZhuxian
setmetatable(DialogZuoZhuxian, {__call = function(class) return setmetatable({}, class) end})

local rows = 3

function DialogZuoZhuxian:OnCreate(dialog)
    self.dialog = dialog
    dialog.onInit = function() self:init() end
end

function DialogZuoZhuxian:control(name) return self.dialog:GetCtrlByName(name) end

function DialogZuoZhuxian:init()
    local observer = VyLuaObserver()
    observer.onDataChange = function()
        if alive(self.dialog) then return self:show() end
        VyDataSubjectManager.Instance:RemoveOnChangedCallback(VyDataType.emTask, observer)
    end
    VyDataSubjectManager.Instance:AddOnChangedCallback(VyDataType.emTask, observer)
    self:show()
    VyTaskMain.Instance.Data:RequestAcceptableTask()
end

function DialogZuoZhuxian:show()
    local store, quests = VyTaskMain.Instance.Data, {}
    for _, quest in pairs(store:GetTaskList()) do quests[#quests + 1] = quest end
    for _, type in ipairs({emTaskType.SYSTEM, emTaskType.EVERYDAY}) do
        local quest = store:GetFirstAcceptTask(type)
        if quest then quests[#quests + 1] = quest end
    end
    for i = 1, rows do
        local row, quest = self:control('Quest' .. i), quests[i]
        row.object:setActive(quest ~= nil)
        if quest then
            self:control('QuestName' .. i).Text = quest.questname
            self:control('QuestGoal' .. i).Text = quest.TargetEvent.m_strDescribe
            row:AddOnClickListener(function() VyTaskMain.Instance.NavMain:AutoHandTask(quest) end)
        end
    end
end
