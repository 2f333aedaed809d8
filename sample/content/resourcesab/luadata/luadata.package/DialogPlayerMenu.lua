-- Opens when another player is tapped: what can be done together. A tap beside it closes it.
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
    Trade = function(who) ClientQuestCmdGlobal.TradeRequestEnDecoder(VyPlayerActor.Instance.actorData.tempID, who.tempID) end,
    Invite = function(who) ShejiaoSendMsgCommon.InviteJoinTeam(who.strName) end,
    Join = function(who)
        local own = UserInfo.Instance
        ShejiaoSendMsgCommon.ApplyJoinTeam(who.strName, own.job, own.m_nLevel)
    end,
    Friend = function(who) ShejiaoSendMsgCommon.AddFriend(who.strName, tell('加为好友')) end,
    Enemy = function(who) ShejiaoSendMsgCommon.AddEnemy(who.strName, tell('加为仇人')) end,
    Block = function(who) ShejiaoSendMsgCommon.AddBlack(who.strName, tell('拉黑')) end,
    Guild = function(who) ShejiaoSendMsgCommon.InviteJoinGuild(who.strName, tell('行会邀请')) end,
    Equipment = function(who) ShejiaoSendMsgCommon.LookEquip(who.strName, tell('查看装备')) end,
}

Messenger.Instance:AddEventListenerForLua(MessageEventType.ClickActorEventForLua, function(actor)
    if not actor or actor.actorType ~= emMapObjType.CRET_NETWORKPLAYER then return end
    dialogs:RemoveDialog('DialogPlayerMenu')
    DialogPlayerMenu.who = actor.actorData
    dialogs:GetDialog('DialogPlayerMenu', function(menu) menu:ShowDlg(true, true) end, '')
end)

function DialogPlayerMenu:init()
    local chosen = DialogPlayerMenu.who or {strName = ''}
    local who = {strName = chosen.strName, tempID = chosen.tempID} -- the actor may go
    self.dialog.transform:setParent(VyUGUITools.Instance.rectDialog, false)
    self.dialog.onChangeScene = function() self:close() end
    self.dialog.onChangeMap = self.dialog.onChangeScene
    self:hear(MessageEventType.VyMessageTypeGroundClickForLua, function() self:close() end)
    self:control('Who').Text = who.strName
    self:control('BtnClose'):AddOnClickListener(function() self:close() end)
    for name, choose in pairs(choices) do
        self:control(name):AddOnClickListener(function()
            self:close()
            choose(who)
        end)
    end
end

function DialogPlayerMenu:close() dialogs:RemoveDialog('DialogPlayerMenu') end
