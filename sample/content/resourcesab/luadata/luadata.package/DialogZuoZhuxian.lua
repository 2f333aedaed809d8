-- The tracker: what the player is about to do. A tap leads there; who stands still is told so.
require 'WorldPanel'
DialogZuoZhuxian = WorldPanel.class()

local rows = 3
local hints = {STR_MAINTASKGUIDE = '点这里继续任务', STR_AUTOBATTLEGUIDE = '点“自动”，自动战斗'}

function DialogZuoZhuxian:init()
    self:observe(VyDataType.emTask, function() self:show() end)
    for event, words in pairs(hints) do
        self:told(event, function() self:hint(Quests.isHeldByBag() and '行囊满了，先腾出地方' or words) end)
    end
    self:told('STR_CLOSETASKBATTLEGUIDE', function() self:hint('') end)
    self:show()
    VyTaskMain.Instance.Data:RequestAcceptableTask()
end

-- Events without parameters.
function DialogZuoZhuxian:told(event, act)
    Messenger.Instance:AddEventListener(event, act)
    table.insert(self.endings, function() Messenger.Instance:RemoveEventListener(event, act) end)
end

-- It comes again as long as nobody does anything.
function DialogZuoZhuxian:hint(words)
    self:control('Hint').object:setActive(words ~= '' and self:control('Quest1').object:isActive())
    self:control('HintText').Text = words
    self.hints = (self.hints or 0) + 1
    local number = self.hints
    VyUGUITools.Instance:WaitForSeconds(2.5, function()
        if alive(self.dialog) and self.hints == number then self:control('Hint').object:setActive(false) end
    end)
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
            local guide = GameDBConfig.Instance.m_taskGuideDic:Get(quest.id) -- the client's own have no name
            self:control('QuestName' .. i).Text = quest.questname == '' and guide and guide.uiNameChinese or quest.questname
            self:control('QuestGoal' .. i).Text = quest.TargetEvent.m_strDescribe
            row:AddOnClickListener(function() VyTaskMain.Instance.NavMain:AutoHandTask(quest) end)
        end
    end
end
