-- The chat: all that was said, or the talk with one partner, and a place to answer. Who taps a line talks to its speaker
-- in private.
require 'WorldPanel'
DialogChatSystem = WorldPanel.class()

local channels = {
    World = emChatType.CHAT_TYPE_WORLD, Near = emChatType.CHAT_TYPE_SIMPLE, Group = emChatType.CHAT_TYPE_GROUP,
    Clan = emChatType.CHAT_TYPE_CLAN, Private = emChatType.CHAT_TYPE_PRIVATE,
}
DialogChatSystem.partner = '' -- of the private chat; whoever opens the dialog for somebody sets it

function DialogChatSystem:init()
    self.dialog.transform:setParent(VyUGUITools.Instance.rectDialog, false)
    self.dialog.onChangeScene = function() self:close() end
    self.dialog.onShowDlg = function(shown) if shown then self:focus() end end
    self.channel = 'World'
    for name in pairs(channels) do
        self:control(name):OnValueChanged(function(on) if on then self:choose(name) end end)
    end
    self:control('BtnClose'):AddOnClickListener(function() self:close() end)
    self:control('Send'):AddOnClickListener(function() self:send() end)
    self:control('Message').inputField.entered:Add(function() self:send() end)
    self.lines = self:control('Lines')
    self.lines.onUpdateItem = function(row, index) if index >= 0 then self:fill(row, index) end end
    self.lines:InitItemForReUseForLua(self:control('Said').object)
    self:observe(VyDataType.emChatData, function(code, chat)
        if code ~= VyChatData.ChatEventType.UPDATECHAT then return end
        if chat.PlayerName == UserInfo.Instance.m_strName then self:clear() end
        self:show()
    end)
    self:show()
    if DialogChatSystem.partner ~= '' then self:talkTo(DialogChatSystem.partner) end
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

-- The newest line is the first.
function DialogChatSystem:lineAt(index)
    local said = self:said()
    return said[#said - index]
end

function DialogChatSystem:show()
    self.lines:setDataCount(#self:said())
    self.lines:UpdateListBoxForReUse()
end

function DialogChatSystem:fill(row, index)
    row:GetCtrlByName('Words').Text = ChatLines.wordsOf(self:lineAt(index))
    row:GetCtrlByName('Line'):AddOnClickListener(function()
        local who = self:lineAt(row.Index).PlayerName
        if who ~= '' and who ~= UserInfo.Instance.m_strName then self:talkTo(who) end
    end)
end

function DialogChatSystem:talkTo(who)
    DialogChatSystem.partner = who
    self:control('Private').IsOn = true
    self:choose('Private')
end

function DialogChatSystem:choose(channel)
    self.channel, self.sent = channel, nil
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
        self:close()
        return VyUGUI.VyUGUIHelper.Instance:GetDialog('DialogGM', function(dialog) dialog:ShowDlg(true, true) end, '')
    end
    if self.channel == 'Private' and partner == '' then return TipManager.Instance:ShowTipForlua('点一句话，就能和说话的人私聊') end
    local now = CommonFunc.TimeStamp()
    if words == self.sent and now < self.sentAt + 1 then return end -- tapped twice
    self.sent, self.sentAt = words, now
    ClientQuestCmdGlobal.SendChatCmd(channels[self.channel], words, partner, '', 0)
    if words:sub(1, 1) == '@' then self:clear() end -- an order, which nobody hears
end

-- What the server refuses stays in the field: only what was heard is gone.
function DialogChatSystem:clear()
    local field = self:control('Message')
    if field.Text:match('^%s*(.-)%s*$') == self.sent then field.Text = '' end
    self.sent = nil
end
