-- Opens when another player is tapped, or a member of the team: what can be done together. A tap beside it closes it.
require 'WorldPanel'
require 'DialogChatSystem'
DialogPlayerMenu = WorldPanel.class()

local dialogs = VyUGUI.VyUGUIHelper.Instance
local asked = '已发出：'
local function tell(what) return function() TipManager.Instance:ShowTipForlua(asked .. what) end end

local choices = {
    Talk = function(who)
        DialogChatSystem.partner = who.strName
        ShejiaoSendMsgCommon.SendMesForPrivate(who.strName)
    end,
    Trade = function(who)
        ClientQuestCmdGlobal.TradeRequestEnDecoder(VyPlayerActor.Instance.actorData.tempID, who.tempID)
        tell('交易请求')()
    end,
    Invite = function(who) Teams.invite(who.strName, tell('组队邀请')) end,
    Join = function(who)
        local own = UserInfo.Instance
        ShejiaoSendMsgCommon.ApplyJoinTeam(who.strName, own.job, own.m_nLevel)
    end,
    -- What has become of these, the server says.
    Friend = function(who) ShejiaoSendMsgCommon.AddFriend(who.strName) end,
    Enemy = function(who) ShejiaoSendMsgCommon.AddEnemy(who.strName) end,
    Block = function(who) ShejiaoSendMsgCommon.AddBlack(who.strName) end,
    Guild = function(who) ShejiaoSendMsgCommon.InviteJoinGuild(who.strName) end,
    Equipment = function(who) ShejiaoSendMsgCommon.LookEquip(who.strName) end,
}
-- What the leader can do with a member instead.
local forMembers = {
    Invite = {'转让队长', function(who) ShejiaoSendMsgCommon.MoveTeamMaster(who.strName) end},
    Join = {'请离队伍', function(who)
        local member = Teams.memberCalled(who.strName) -- unless gone meanwhile
        if member then ShejiaoSendMsgCommon.DeletePlayerFromTeam(member.i64OnlyId) end
    end},
}

Messenger.Instance:AddEventListenerForLua(MessageEventType.ClickActorEventForLua, function(actor)
    if not actor or actor.actorType ~= emMapObjType.CRET_NETWORKPLAYER then return end
    DialogPlayerMenu.open(actor.actorData.strName, actor.actorData.tempID)
end)

function DialogPlayerMenu.open(name, number)
    dialogs:RemoveDialog('DialogPlayerMenu')
    DialogPlayerMenu.who = {strName = name, tempID = number}
    dialogs:GetDialog('DialogPlayerMenu', function(menu) menu:ShowDlg(true, true) end, '')
end

function DialogPlayerMenu:init()
    local who = DialogPlayerMenu.who or {strName = '', tempID = 0}
    local isMember = Teams.memberCalled(who.strName) ~= nil
    self.dialog.transform:setParent(VyUGUITools.Instance.rectDialog, false)
    self.dialog.onChangeScene = function() self:close() end
    self.dialog.onChangeMap = self.dialog.onChangeScene
    self:hear(MessageEventType.VyMessageTypeGroundClickForLua, function() self:close() end)
    self:control('Who').Text = who.strName
    self:control('BtnClose'):AddOnClickListener(function() self:close() end)
    for name, choose in pairs(choices) do
        if isMember and forMembers[name] then
            if Teams.leader == UserInfo.Instance.m_dwUserOnlyId then
                self:control(name).Name, choose = table.unpack(forMembers[name])
            else self:control(name):Disable(false) end
        end
        self:control(name):AddOnClickListener(function()
            self:close()
            choose(who)
        end)
    end
end

function DialogPlayerMenu:close() dialogs:RemoveDialog('DialogPlayerMenu') end
