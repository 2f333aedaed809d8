-- The tracker: what the player is about to do. A tap leads there; who stands still is told so.
require 'WorldPanel'
DialogZuoZhuxian = WorldPanel.class()

local rows = 3

function DialogZuoZhuxian:init()
    self:observe(VyDataType.emTask, function() self:show() end)
    for event, words in pairs{STR_MAINTASKGUIDE = '点这里继续任务', STR_AUTOBATTLEGUIDE = ''} do -- that one is at its button
        self:told(event, function()
            if VyUGUI.VyUGUIHelper.Instance:IsDialogVisible('DialogMainLineTaskNpc') then return end -- he is at it
            if self:control('Quest1').object:isActive() then self:hint(Quests.isHeldByBag() and '行囊满了，先腾出地方' or words) end
        end)
    end
    self:told('STR_CLOSETASKBATTLEGUIDE', function() self:hint('') end)
    self:show()
    VyTaskMain.Instance.Data:RequestAcceptableTask()
end

function DialogZuoZhuxian:show()
    local store, quests = VyTaskMain.Instance.Data, {}
    for _, quest in pairs(store:GetTaskList()) do quests[#quests + 1] = quest end
    for _, type in ipairs({emTaskType.SYSTEM, emTaskType.RANSYSTEM}) do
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
            row:AddOnClickListener(function() Quests.goOn(quest) end)
        end
    end
end
