-- Near the lower edge of the world's screen: the last lines of the chat, for a while.
require 'WorldPanel'
PanelButtomLeftTabPanel = WorldPanel.class()

local lines, seconds = 3, 15

function PanelButtomLeftTabPanel:init()
    self:control('Talk'):AddOnClickListener(function()
        VyUGUI.VyUGUIHelper.Instance:GetDialog('DialogChatSystem', function(chat) chat:ShowDlg(true, true) end, '')
    end)
    self:observe(VyDataType.emChatData, function(code)
        if code == VyChatData.ChatEventType.UPDATECHAT then self:show() end
    end)
    self:hear(MessageEventType.MainCityActiveMsg, function() -- nothing tells that the next character's chat is empty
        if #VyBaseData.GetData(VyChatData).chatData == 0 then self:control('Said').object:setActive(false) end
    end)
end

function PanelButtomLeftTabPanel:show()
    local said = VyBaseData.GetData(VyChatData).chatData
    self:control('Said').RectTrans.sizeDelta = {x = 460, y = 12 + 25 * math.min(#said, lines)}
    for i = 1, lines do
        local line, index = self:control('Line' .. i), math.max(#said - lines, 0) + i - 1
        local chat = index < #said and said[index]
        line.Text = chat and ChatLines.wordsOf(chat) or ''
        if chat then line:SetTextColor(ChatLines.channelOf(chat).colour) end
    end
    self:fadeLater()
end

function PanelButtomLeftTabPanel:fadeLater()
    local box, ends = self:control('Said').object, CommonFunc.TimeStamp() + seconds
    box:setActive(true)
    box:stopRoutines()
    box:startRoutine(function()
        local left = ends - CommonFunc.TimeStamp()
        box:getComponent(CanvasGroup).alpha = math.max(0, math.min(left, 1))
        if left > 0 then return left > 1 and Wait.seconds(left - 1) or Wait.nextFrame() end
        box:setActive(false)
        return Wait.done()
    end)
end
