-- Who goes with whom: the questions that others ask, and the own team's members.
Teams = {leader = 0, members = {}, show = function() end}

local listeners = LuaBridgeCtrl.listeners

local function tip(text) TipManager.Instance:ShowTipForlua(text) end
local function tipOf(answer)
    if answer.btErrorCode ~= 0 then tip(textOf(emGroupErrorCode, answer.btErrorCode)) end
end

listeners[stGlobalInviteJoinGroup.__value] = function(question)
    local answer = stGlobalInviteJoinGroupRet()
    answer.szName, answer.szMasterName = UserInfo.Instance.m_strName, question.szName
    local function reply(allow)
        answer.boAllow = allow
        CMDFunc.Send(answer, false)
    end
    MsgDlg.Show(question.szName .. '邀请你加入队伍', function() reply(1) end, function() reply(0) end, '加入', '谢绝')
end
listeners[stGlobalAskForJoinGroup.__value] = function(question)
    local name = question.szName
    local function reply(allow) ClientQuestCmdGlobal.sendMasterAgreeRefuse(name, allow) end
    MsgDlg.Show(name .. '想加入你的队伍', function() reply(1) end, function() reply(0) end, '同意', '拒绝')
end

listeners[stGlobalCreateGroupRet.__value] = function(answer)
    tip(answer.btErrorCode == 0 and '队伍已建立，可以邀请别人了' or textOf(emGroupErrorCode, answer.btErrorCode))
end
listeners[stGlobalInviteJoinGroupRetToMaster.__value] = tipOf
listeners[stGlobalAskForJoinGroupRetToPlayer.__value] = tipOf
listeners[stGlobalAskForJoinGroupRet.__value] = tipOf
listeners[stGlobalMasterDissolveGroupRet.__value] = tipOf

listeners[stGlobalGroupUserInfo.__value] = function(team)
    Teams.leader, Teams.members = team.i64MasterId, team.MemberInfoArr
    local dialogs = VyUGUI.VyUGUIHelper.Instance
    if dialogs:ContainsInstance('DialogTeam') then return Teams.show() end
    dialogs:GetDialog('DialogTeam', function(dialog) dialog:ShowDlg(true, true) end, '')
end
