-- The own team beside the world, as long as there is one. A tap on a member opens the menu of other
-- players, on oneself asks about leaving.
require 'WorldPanel'
DialogTeam = WorldPanel.class()

local rows = 5

function DialogTeam:init()
    self.dialog.transform:setParent(VyUGUITools.Instance.rectDialog, false)
    self.dialog.transform:setSiblingIndex(0)
    self.dialog.onChangeScene = function() self:close() end
    self:observe(VyDataType.emSimpFeatureData, function()
        if UserInfo.Instance.m_nGroupID == 0 then self:close() end
    end)
    for i = 0, rows - 1 do
        self:control('Member' .. i):AddOnClickListener(function()
            if Teams.members[i] then self:ask(Teams.members[i]) end
        end)
    end
    Teams.show = function() if alive(self.dialog) then self:show() end end
    self:show()
end

function DialogTeam:close() VyUGUI.VyUGUIHelper.Instance:RemoveDialog('DialogTeam') end

function DialogTeam:show()
    for i = 0, rows - 1 do
        local member = i < #Teams.members and Teams.members[i]
        self:control('Member' .. i).object:setActive(member and true or false)
        if member then
            local leads = member.i64OnlyId == Teams.leader
            self:control('Name' .. i).Text = member.szName
            self:control('Name' .. i):SetTextColor(leads and '#ffd978' or member.dwMaxHP > 0 and '#fff3d6' or '#a08a70')
            self:control('Level' .. i).Text = member.dwLevel
            self:control('Health' .. i).FillAmount = member.dwMaxHP > 0 and member.dwHP / member.dwMaxHP or 0
        end
    end
end

function DialogTeam:ask(member)
    local own = UserInfo.Instance.m_dwUserOnlyId
    if member.i64OnlyId ~= own then return DialogPlayerMenu.open(member.szName, Teams.numberOf(member)) end
    MsgDlg.Show('要离开队伍吗？', function() ClientQuestCmdGlobal.stLeaveTeam(own) end, nil, '离开')
end
