-- The chat: all that was said, or the talk with one partner, and a place to answer. Who taps a line talks to its speaker
-- in private.
require 'WorldPanel'
DialogChatSystem = WorldPanel.class()

local channels = {
    World = emChatType.CHAT_TYPE_WORLD, Near = emChatType.CHAT_TYPE_SIMPLE, Group = emChatType.CHAT_TYPE_GROUP,
    Clan = emChatType.CHAT_TYPE_CLAN, Private = emChatType.CHAT_TYPE_PRIVATE,
}
DialogChatSystem.partner = '' -- of the private chat; whoever opens the dialog for somebody sets it
local reaction = 0.35 -- seconds in which nobody answers what he sees

function DialogChatSystem:init()
    self.dialog.transform:setParent(VyUGUITools.Instance.rectDialog, false)
    self.dialog.onChangeScene = function() self:close() end
    self.dialog.onShowDlg = function(shown) if shown then self:focus() end end
    for name in pairs(channels) do
        self:control(name):OnValueChanged(function(on) if on then self:choose(name) end end)
    end
    self:control('BtnClose'):AddOnClickListener(function() self:close() end)
    self:control('Send'):AddOnClickListener(function() self:send() end)
    self:control('Message').inputField.entered:Add(function() self:send() end)
    self:control('Message'):OnValueChanged(function(text) ChatDraft.own().text = text end)
    ChatDraft.show = function() if alive(self.dialog) then self:control('Message').Text = ChatDraft.own().text end end
    self.lines = self:control('Lines')
    self.lines.onUpdateItem = function(row, index) if index >= 0 then self:fill(row, index) end end
    self.lines:InitItemForReUseForLua(self:control('Said').object)
    self:observe(VyDataType.emChatData, function(code)
        if code == VyChatData.ChatEventType.UPDATECHAT then self:show() end
    end)
    self:goOn()
end

-- With the words that he left here, and where he meant to say them, unless he has come to talk to somebody.
function DialogChatSystem:goOn()
    local draft = ChatDraft.own()
    ChatDraft.show()
    if DialogChatSystem.partner ~= '' then return self:talkTo(DialogChatSystem.partner) end
    if draft.text == '' then return self:speakIn('World') end
    DialogChatSystem.partner = draft.partner
    self:speakIn(draft.channel)
end

function DialogChatSystem:close()
    DialogChatSystem.partner = ''
    VyUGUI.VyUGUIHelper.Instance:RemoveDialog('DialogChatSystem')
end

-- Enter and every tap beside the field take the keys from it.
function DialogChatSystem:focus() self:control('Message').inputField:focus() end

-- Who speaks to the world sees everything, and so does who looks for a partner.
function DialogChatSystem:said()
    local partner, said = DialogChatSystem.partner, {}
    local isPrivate = self.channel == 'Private' and partner ~= ''
    local key = isPrivate and CRC32.GetCRC32(UserInfo.Instance.m_strName .. partner)
    local all = isPrivate and (ChatLogManger.Instance:GetTargetQueue(key) or {}) or VyBaseData.GetData(VyChatData).chatData
    local isOpen = self.channel == 'World' or self.channel == 'Private'
    for _, chat in pairs(all) do
        if isOpen or chat.ChatType == channels[self.channel] then table.insert(said, chat) end
    end
    return said
end

-- The newest line is the first and pushes all others down. What was seen until a moment ago is kept for who taps just then.
function DialogChatSystem:show()
    local now, shown = CommonFunc.TimeStamp(), self.shown
    table.insert(shown, {said = self:said(), since = now})
    while #shown > 1 and shown[2].since < now - reaction do table.remove(shown, 1) end
    self.lines:setDataCount(#shown[#shown].said)
    self.lines:UpdateListBoxForReUse()
end

local function lineAt(list, index) return list.said[#list.said - index] end

-- The line that stood there when he made up his mind to tap it.
function DialogChatSystem:meantAt(index)
    local i, decided = #self.shown, CommonFunc.TimeStamp() - reaction
    while i > 1 and self.shown[i].since > decided do i = i - 1 end
    return lineAt(self.shown[i], index)
end

function DialogChatSystem:fill(row, index)
    row:GetCtrlByName('Words').Text = ChatLines.wordsOf(lineAt(self.shown[#self.shown], index))
    if row.luaItem then return end -- it listens already
    row.luaItem = {}
    local meant
    row:GetCtrlByName('Line'):AddOnBtnDownListener(function() meant = self:meantAt(row.Index) end)
    row:GetCtrlByName('Line'):AddOnClickListener(function()
        local who = meant and meant.PlayerName or ''
        if who ~= '' and who ~= UserInfo.Instance.m_strName then self:talkTo(who) end
    end)
end

function DialogChatSystem:talkTo(who)
    DialogChatSystem.partner = who
    self:speakIn('Private')
end
function DialogChatSystem:speakIn(channel)
    self:control(channel).IsOn = true
    self:choose(channel)
end

function DialogChatSystem:choose(channel)
    local draft = ChatDraft.own()
    draft.channel, draft.partner = channel, DialogChatSystem.partner
    self.channel, self.shown = channel, {}
    self:control('Partner').Text = channel == 'Private' and DialogChatSystem.partner ~= '' and '对 ' .. DialogChatSystem.partner or ''
    self:show()
    self:focus()
end

function DialogChatSystem:send()
    local field, partner = self:control('Message'), self.channel == 'Private' and DialogChatSystem.partner or ''
    local words = field.Text:match('^%s*(.-)%s*$')
    self:focus()
    if words == '' then return end
    if words == '@gm' then -- their panel
        field.Text = ''
        self:close()
        return VyUGUI.VyUGUIHelper.Instance:GetDialog('DialogGM', function(dialog) dialog:ShowDlg(true, true) end, '')
    end
    if self.channel == 'Private' and partner == '' then return TipManager.Instance:ShowTipForlua('点一句话，就能和说话的人私聊') end
    ClientQuestCmdGlobal.SendChatCmd(channels[self.channel], words, partner, '', 0)
    ChatDraft.send(words)
end
