-- The chat: all that was said, or the talk with one partner, and a place to answer. Who taps a line talks to its speaker
-- in private.
require 'WorldPanel'
require 'Letters'
DialogChatSystem = WorldPanel.class()

local channels = {
    World = emChatType.CHAT_TYPE_WORLD, Near = emChatType.CHAT_TYPE_SIMPLE, Group = emChatType.CHAT_TYPE_GROUP,
    Clan = emChatType.CHAT_TYPE_CLAN, Private = emChatType.CHAT_TYPE_PRIVATE,
}
DialogChatSystem.partner = '' -- of the private chat; whoever opens the dialog for somebody sets it
local quickest, slowest = 0.3, 1 -- seconds from what somebody reads to his tap on it
local stillness = 5 -- seconds for who seeks a partner

function DialogChatSystem:init()
    self.dialog.transform:setParent(VyUGUITools.Instance.rectDialog, false)
    self.dialog.onChangeScene = function() self:close() end
    self.dialog.onShowDlg = function(shown) if shown then self:focus() end end
    for name in pairs(channels) do
        self:control(name):OnValueChanged(function(on) if on then self:choose(name) end end)
        EventTriggerListener.Get(self:control(name).object).onClick = function() self:focus() end -- also if it is on already
    end
    self:control('BtnClose'):AddOnClickListener(function() self:close() end)
    self:control('Send'):AddOnClickListener(function() self:send() end)
    self:control('Message').inputField.entered:Add(function() self:send() end)
    self:control('Message'):OnValueChanged(function(text) self.texts[1] = text end)
    ChatDraft.show = function() if alive(self.dialog) then self:showText() end end
    self.lines = self:control('Lines')
    self.lines.onUpdateItem = function(row, index) if index >= 0 then self:fill(row, index) end end
    self.lines:InitItemForReUseForLua(self:control('Said').object)
    self:observe(VyDataType.emChatData, function(code)
        if code ~= VyChatData.ChatEventType.UPDATECHAT then return end
        if self:seeksPartner() then self:showLater() else self:show() end
    end)
    self:goOn()
end

-- With the words that he left here, and where he meant to say them, unless he has come to talk to somebody.
function DialogChatSystem:goOn()
    local draft = ChatDraft.own()
    if DialogChatSystem.partner ~= '' then return self:talkTo(DialogChatSystem.partner) end
    if ChatDraft.texts(draft.channel, draft.partner)[1] == '' then return self:speakIn('World') end
    DialogChatSystem.partner = draft.partner
    self:speakIn(draft.channel)
end

function DialogChatSystem:close()
    DialogChatSystem.partner = ''
    VyUGUI.VyUGUIHelper.Instance:RemoveDialog('DialogChatSystem')
end

-- Enter and every tap beside the field take the keys from it.
function DialogChatSystem:focus() self:control('Message').inputField:focus() end

-- Who speaks to the world sees everything, and so does who seeks a partner.
function DialogChatSystem:said()
    local said, isPrivate = {}, self.partner ~= ''
    local key = isPrivate and CRC32.GetCRC32(UserInfo.Instance.m_strName .. self.partner)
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
    while #shown > 1 and shown[2].since < now - slowest do table.remove(shown, 1) end
    self.lines:setDataCount(#shown[#shown].said)
    self.lines:UpdateListBoxForReUse()
end

function DialogChatSystem:showLater()
    if self.isLate then return end
    self.isLate = true
    VyUGUITools.Instance:WaitForSeconds(stillness, function()
        self.isLate = false
        if alive(self.dialog) then self:show() end
    end)
end

local function lineAt(list, index) return list.said[#list.said - index] end

-- The line that stood there when he made up his mind to tap it, unless that may have been one or another.
function DialogChatSystem:meantAt(index)
    local now, meant = CommonFunc.TimeStamp(), nil
    for i = #self.shown, 1, -1 do
        local list = self.shown[i]
        if list.since < now - quickest then
            local line = lineAt(list, index)
            if meant and line and line ~= meant then return end
            meant = meant or line
            if list.since < now - slowest then break end
        end
    end
    return meant
end

function DialogChatSystem:fill(row, index)
    row:GetCtrlByName('Words').Text = ChatLines.wordsOf(lineAt(self.shown[#self.shown], index))
    if row.luaItem then return end -- it listens already
    row.luaItem = {}
    local line, meant = row:GetCtrlByName('Line'), nil
    line:AddOnBtnDownListener(function() meant = self:meantAt(row.Index) end)
    line:AddOnClickListener(function()
        if self.partner ~= '' then return end
        if not meant then return self:seekPartner() end
        local who = meant.PlayerName
        if who ~= '' and who ~= UserInfo.Instance.m_strName then self:talkTo(who) end
    end)
end

function DialogChatSystem:seeksPartner() return self.channel == 'Private' and self.partner == '' end

-- Here the lines stand still, so that he can tap the right one.
function DialogChatSystem:seekPartner()
    DialogChatSystem.partner = ''
    self:speakIn('Private')
    TipManager.Instance:ShowTipForlua('点一句话，就能和说话的人私聊')
end

function DialogChatSystem:talkTo(who)
    if self:seeksPartner() then -- he has written before he chose
        table.insert(ChatDraft.texts('Private', who), self.texts[1])
        self.texts[1] = ''
    end
    DialogChatSystem.partner = who
    self:speakIn('Private')
end
function DialogChatSystem:speakIn(channel)
    self:control(channel).IsOn = true
    self:choose(channel)
end

function DialogChatSystem:choose(channel)
    local draft, partner = ChatDraft.own(), channel == 'Private' and DialogChatSystem.partner or ''
    draft.channel, draft.partner = channel, partner
    self.channel, self.partner, self.shown = channel, partner, {}
    self:control('Partner').Text = partner ~= '' and '对 ' .. partner or ''
    self:showText()
    self:show()
    self:focus()
end

function DialogChatSystem:showText()
    local field = self:control('Message')
    self.texts = ChatDraft.texts(self.channel, self.partner)
    if field.Text ~= self.texts[1] then field.Text = self.texts[1] end -- or the cursor would move while he writes
end

function DialogChatSystem:send()
    local field = self:control('Message')
    local words = field.Text:match('^%s*(.-)%s*$')
    self:focus()
    if words == '' then return end
    if words == '@gm' then -- their panel
        field.Text = ''
        self:close()
        return VyUGUI.VyUGUIHelper.Instance:GetDialog('DialogGM', function(dialog) dialog:ShowDlg(true, true) end, '')
    end
    if self:seeksPartner() then return self:seekPartner() end
    if not canBeWritten(words) then return end
    ClientQuestCmdGlobal.SendChatCmd(channels[self.channel], words, self.partner, '', 0)
    ChatDraft.send(words, self.texts)
    field.Text = ''
end
