-- In the upper right corner of the world's screen: the bag, and the ways out.
PanelTopRightTabPanel = {}
PanelTopRightTabPanel.__index = PanelTopRightTabPanel
setmetatable(PanelTopRightTabPanel, {__call = function(class) return setmetatable({}, class) end})

function PanelTopRightTabPanel:OnCreate(dialog)
    dialog.onInit = function()
        dialog:GetCtrlByName('Bag'):AddOnClickListener(function()
            VyUGUI.VyUGUIHelper.Instance:GetDialog('DialogBag', function(bag) bag:ShowDlg(true, true) end, '')
        end)
        dialog:GetCtrlByName('OtherRole'):AddOnClickListener(function()
            UserInfo.Instance.m_bGoToSelectRole = true
            VyNetworkEngine.Instance:GoLoginStage()
        end)
        dialog:GetCtrlByName('Leave'):AddOnClickListener(function() SDKFunction.Instance:Logout() end)
    end
end
