-- Who goes with whom: the questions that others ask, and the own team's members.
require 'DialogQuestion'
Teams = {leader = 0, members = {}, show = function() end}

local listeners = LuaBridgeCtrl.listeners
local guest -- who is invited as soon as there is a team

-- Whoever has no team gets one first.
function Teams.invite(name, finished)
    guest = UserInfo.Instance.m_nGroupID == 0 and name or nil
    ShejiaoSendMsgCommon.InviteJoinTeam(name, finished)
end

function Teams.memberCalled(name)
    if UserInfo.Instance.m_nGroupID == 0 then return end
    for _, member in pairs(Teams.members) do if member.szName == name then return member end end
end

-- As the map has it; 0 for who isn't in sight.
function Teams.numberOf(member)
    for _, player in pairs(VyActorCreaterManager.Instance:GetCreateCretListByType(emMapObjType.CRET_NETWORKPLAYER)) do
        if player.szShowName == member.szName then return player.dwTmpId end
    end
    return 0
end

local function tip(text) TipManager.Instance:ShowTipForlua(text) end
local function tipOf(answer)
    if answer.btErrorCode ~= 0 then tip(textOf(emGroupErrorCode, answer.btErrorCode)) end
end

listeners[stGlobalInviteJoinGroup.__value] = function(question)
    local answer = stGlobalInviteJoinGroupRet()
    answer.szName, answer.szMasterName = UserInfo.Instance.m_strName, question.szName
    DialogQuestion.ask(question.szName .. '邀请你加入队伍', '加入', '谢绝', function(yes)
        answer.boAllow = yes and 1 or 0
        CMDFunc.Send(answer, false)
    end)
end
listeners[stGlobalAskForJoinGroup.__value] = function(question)
    local name = question.szName
    DialogQuestion.ask(name .. '想加入你的队伍', '同意', '拒绝', function(yes)
        ClientQuestCmdGlobal.sendMasterAgreeRefuse(name, yes and 1 or 0)
    end)
end

listeners[stGlobalCreateGroupRet.__value] = function(answer)
    tipOf(answer)
    if answer.btErrorCode ~= 0 then guest = nil end
end
listeners[stGlobalInviteJoinGroupRetToMaster.__value] = tipOf
listeners[stGlobalAskForJoinGroupRetToPlayer.__value] = tipOf
listeners[stGlobalAskForJoinGroupRet.__value] = tipOf
listeners[stGlobalMasterDissolveGroupRet.__value] = tipOf

listeners[stGlobalGroupUserInfo.__value] = function(team)
    Teams.leader, Teams.members = team.i64MasterId, team.MemberInfoArr
    if guest then ClientQuestCmdGlobal.stInviteTeam(guest) end
    guest = nil
    local dialogs = VyUGUI.VyUGUIHelper.Instance
    if dialogs:ContainsInstance('DialogTeam') then return Teams.show() end
    dialogs:GetDialog('DialogTeam', function(dialog) dialog:ShowDlg(true, true) end, '')
end
