-- In the upper right corner of the world's screen: the bag, the settings, and the ways out.
require 'WorldPanel'
PanelTopRightTabPanel = WorldPanel.class()

function PanelTopRightTabPanel:init()
    for button, dialog in pairs{Bag = 'DialogBag', Settings = 'DialogSettings'} do
        self:control(button):AddOnClickListener(function()
            VyUGUI.VyUGUIHelper.Instance:GetDialog(dialog, function(made) made:ShowDlg(true, true) end, '')
        end)
    end
    self:control('OtherRole'):AddOnClickListener(function()
        UserInfo.Instance.m_bGoToSelectRole = true
        VyNetworkEngine.Instance:GoLoginStage()
    end)
    self:control('Leave'):AddOnClickListener(function()
        MsgDlg.Show('要离开桃溪村，回到登录界面吗？', function() SDKFunction.Instance:Logout() end)
    end)
end
