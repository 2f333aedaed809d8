-- Every dialog opens and closes a hundred times, and nothing stays behind.
ready()
wait(1) -- the scripts have some templates read ahead
local dialogs, tools = VyUGUI.VyUGUIHelper.Instance, VyUGUITools.Instance
local opened = 0
local function round()
    for _, dialog in ipairs(dialogNames) do
        dialogs:GetDialog(dialog[1], function(d)
            if not d then return end -- a template without a class is no dialog
            d:ShowDlg(true, true)
            opened = opened + 1
        end, dialog[2])
    end
    MsgDlg.ShowTimeTipsCountDown("", nil, nil, 5)
    wait(0.01)
    for _, dialog in ipairs(dialogNames) do dialogs:RemoveDialog(dialog[1]) end
    dialogs:RemoveDialog("DialogMessageTips")
end
local function objects() return #tools.object.parent:getComponentsInChildren(Transform, true) end

round() -- pools and templates stay from now on
wait(0.1)
local before, each = objects(), opened
assert(each > 0)
for _ = 1, 100 do round() end
wait(0.1)
assert(opened == 101 * each, "some didn't open again")
assert(objects() == before, objects() .. " objects instead of " .. before)
quit(0)
