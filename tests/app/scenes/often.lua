-- Dialogs, tips and slots come and go a hundred times, and nothing stays behind.
ready()
local dialogs, tools = VyUGUI.VyUGUIHelper.Instance, VyUGUITools.Instance
local function round()
    dialogs:GetDialog("DialogSample", function(dialog) dialog:ShowDlg(true, true) end)
    wait(0.02)
    assert(dialogs:IsDialogVisible("DialogSample"))
    dialogs:RemoveDialog("DialogSample")
    MsgDlg.ShowTimeTipsCountDown("", nil, nil, 5)
    wait(0.02)
    dialogs:RemoveDialog("DialogMessageTips")
end
local function objects() return #tools.object.parent:getComponentsInChildren(Transform, true) end

round() -- pools and templates stay from now on
local before = objects()
for _ = 1, 100 do round() end
wait(0.1)
assert(objects() == before, objects() .. " objects instead of " .. before)
quit(0)
