-- What the server passes on of what is said, and its tips.
require 'ChatDraft'
LuaBridgeCtrl.listeners[stCretChat.__value] = function(message)
    VyBaseData.GetData(VyChatData):PutData(CMDFunc.toCMD(message, 'stCretChat'))
end
LuaBridgeCtrl.listeners[stTipMsg.__value] = function(tip)
    TipManager.Instance:ShowTipForlua(tip.SzTipMsg)
    ChatDraft.refused() -- if anything was said
end

local talks = VyLuaObserver()
talks.onDataChange = function(_, code, chat)
    if code ~= VyChatData.ChatEventType.UPDATECHAT then return end
    if chat.PlayerName == UserInfo.Instance.m_strName then ChatDraft.heard(chat.ChatMsg) end
    -- What was said in private is kept longer, for each partner.
    if chat.ChatType == emChatType.CHAT_TYPE_PRIVATE then ChatLogManger.Instance:BuffChatData(chat) end
end
VyDataSubjectManager.Instance:AddOnChangedCallback(VyDataType.emChatData, talks)

-- How lines of the chat are shown.
ChatLines = {}

local channels = {
    [emChatType.CHAT_TYPE_PRIVATE] = {name = '私聊', colour = '#ff9ad5'},
    [emChatType.CHAT_TYPE_GROUP] = {name = '队伍', colour = '#8fd0ff'},
    [emChatType.CHAT_TYPE_CLAN] = {name = '行会', colour = '#8ff0a0'},
    [emChatType.CHAT_TYPE_WORLD] = {name = '世界', colour = '#fff3d6'},
    [emChatType.CHAT_TYPE_SIMPLE] = {name = '附近', colour = '#fff3d6'},
}
local others = {name = '系统', colour = '#ffd978'}

function ChatLines.channelOf(chat) return channels[chat.ChatType] or others end

local longest = 200 -- characters

-- One short line without the clutter of tags. Players write what they like, and others may appear when these are gone: it is
-- for labels whose tags are off.
function ChatLines.plain(words)
    words = words:sub(1, (utf8.offset(words, longest + 1) or 0) - 1)
    return (words:gsub('</?%a[^<>]*>', ''):gsub('%s+', ' '))
end
function ChatLines.wordsOf(chat)
    local who = chat.PlayerName
    if chat.ChatType == emChatType.CHAT_TYPE_PRIVATE then who = who .. ' → ' .. chat.TargetName end
    return ChatLines.plain('[' .. ChatLines.channelOf(chat).name .. '] ' .. (who ~= '' and who .. '：' or '') .. chat.ChatMsg)
end
