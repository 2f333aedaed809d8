-- Near the lower edge of the world's screen: the last lines of the chat.
require 'WorldPanel'
PanelButtomLeftTabPanel = WorldPanel.class()

local lines = 4
local channels = {
    [emChatType.CHAT_TYPE_PRIVATE] = {'私聊', '#ff9ad5'}, [emChatType.CHAT_TYPE_GROUP] = {'队伍', '#8fd0ff'},
    [emChatType.CHAT_TYPE_CLAN] = {'行会', '#8ff0a0'}, [emChatType.CHAT_TYPE_WORLD] = {'世界', '#fff3d6'},
    [emChatType.CHAT_TYPE_SIMPLE] = {'附近', '#fff3d6'},
}
local others = {'系统', '#ffd978'}

function PanelButtomLeftTabPanel:init()
    self:observe(VyDataType.emChatData, function(code)
        if code == VyChatData.ChatEventType.UPDATECHAT then self:show() end
    end)
    self:show()
end

function PanelButtomLeftTabPanel:show()
    local said = VyBaseData.GetData(VyChatData).chatData
    self:control('Said').object:setActive(#said > 0)
    self:control('Said').RectTrans.sizeDelta = {x = 460, y = 12 + 25 * math.min(#said, lines)}
    for i = 1, lines do
        local line, index = self:control('Line' .. i), math.max(#said - lines, 0) + i - 1
        local chat = index < #said and said[index]
        local channel = chat and channels[chat.ChatType] or others
        line.Text = chat and self:wordsOf(chat, channel[1]) or ''
        line:SetTextColor(channel[2])
    end
end

function PanelButtomLeftTabPanel:wordsOf(chat, channel)
    local words = chat.ChatMsg:gsub('<[^<>]*>', ''):gsub('%s+', ' ')
    return '[' .. channel .. '] ' .. (chat.PlayerName ~= '' and chat.PlayerName .. '：' or '') .. words
end
