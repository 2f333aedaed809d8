-- What other players ask. The world stays in use meanwhile, and the game's own questions are left alone: who doesn't answer
-- in time says no.
require 'WorldPanel'
DialogQuestion = WorldPanel.class()

local dialogs = VyUGUI.VyUGUIHelper.Instance
local seconds, most, pause = 20, 5, 0.7
local waiting = {} -- the first one is seen
local pauses = 0

local function showNext()
    if pauses > 0 or not waiting[1] then return end
    dialogs:GetDialog('DialogQuestion', function(dialog)
        if waiting[1] then dialog:ShowDlg(true, true) else dialogs:RemoveDialog('DialogQuestion') end -- just withdrawn
    end, '')
end

-- Calls answer(whether it is a yes) once. Who asks the same again has one question.
function DialogQuestion.ask(text, yes, no, answer)
    for _, question in ipairs(waiting) do
        if question.text == text then question.answer = answer return end
    end
    if #waiting == most then return answer(false) end
    table.insert(waiting, {text = text, yes = yes, no = no, answer = answer})
    showNext()
end

-- It needs no answer any more. The next one comes a moment later, or a tap that was meant for this one would answer it.
function DialogQuestion.withdraw(text)
    for i, question in ipairs(waiting) do
        if question.text == text then
            table.remove(waiting, i)
            if i > 1 then return end
            dialogs:RemoveDialog('DialogQuestion')
            pauses = pauses + 1
            return VyUGUITools.Instance:WaitForSeconds(pause, function()
                pauses = pauses - 1
                showNext()
            end)
        end
    end
end

-- Nobody asks who has left the world, also between two questions.
local leave
leave = patch(VyUGUI.VyUGUIHelper, 'OnChangeScene', function(self)
    waiting = {}
    leave(self)
end)

function DialogQuestion:init()
    self.dialog.transform:setParent(VyUGUITools.Instance.rectDialog, false)
    self.dialog.onChangeScene = function() dialogs:RemoveDialog('DialogQuestion') end
    local question, left = waiting[1], seconds
    if not question then return end
    local function answer(yes)
        DialogQuestion.withdraw(question.text)
        question.answer(yes)
    end
    self:control('Asked').Text = ChatLines.plain(question.text)
    self:control('Yes').Name = question.yes
    self:control('Yes'):AddOnClickListener(function() answer(true) end)
    self:control('No'):AddOnClickListener(function() answer(false) end)
    self.dialog.object:startRoutine(function()
        if left == 0 then
            answer(false)
            return Wait.done()
        end
        self:control('No').Name = question.no .. ' ' .. left
        self.dialog.transform:setSiblingIndex(1000) -- also over dialogs that came later
        left = left - 1
        return Wait.seconds(1)
    end)
end
