-- Near the lower edge of the world's screen: the last lines of the chat.
require 'WorldPanel'
PanelButtomLeftTabPanel = WorldPanel.class()

local lines = 4

function PanelButtomLeftTabPanel:init()
    self:control('Talk'):AddOnClickListener(function()
        VyUGUI.VyUGUIHelper.Instance:GetDialog('DialogChatSystem', function(chat) chat:ShowDlg(true, true) end, '')
    end)
    self:observe(VyDataType.emChatData, function(code)
        if code == VyChatData.ChatEventType.UPDATECHAT then self:show() end
    end)
    self:hear(MessageEventType.MainCityActiveMsg, function() self:show() end) -- nothing tells that the next character's chat is empty
    self:show()
end

function PanelButtomLeftTabPanel:show()
    local said = VyBaseData.GetData(VyChatData).chatData
    self:control('Said').object:setActive(#said > 0)
    self:control('Said').RectTrans.sizeDelta = {x = 460, y = 12 + 25 * math.min(#said, lines)}
    for i = 1, lines do
        local line, index = self:control('Line' .. i), math.max(#said - lines, 0) + i - 1
        local chat = index < #said and said[index]
        line.Text = chat and ChatLines.wordsOf(chat) or ''
        if chat then line:SetTextColor(ChatLines.channelOf(chat).colour) end
    end
end
