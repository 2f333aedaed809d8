-- Every dialog opens and closes a hundred times, and nothing stays behind.
ready()
local dialogs, tools = VyUGUI.VyUGUIHelper.Instance, VyUGUITools.Instance
local opened = 0
local function round()
    local answers = 0
    for _, dialog in ipairs(dialogNames) do
        dialogs:GetDialog(dialog[1], function(d)
            answers = answers + 1
            if not d then return end -- a template without a class is no dialog
            d:ShowDlg(true, true)
            opened = opened + 1
        end, dialog[2])
    end
    MsgDlg.ShowTimeTipsCountDown("", nil, nil, 5)
    waitFor(function() return answers == #dialogNames end, 60)
    for _, dialog in ipairs(dialogNames) do dialogs:RemoveDialog(dialog[1]) end
    dialogs:RemoveDialog("DialogMessageTips")
end
local function objects() return #tools.object.parent:getComponentsInChildren(Transform, true) end

local before, each
for i = 1, 100 do
    round()
    if i == 50 then before, each = objects(), opened end -- what the first ones leave are pools and templates
end
assert(each > 0 and opened == 2 * each, "some didn't open again")
assert(objects() == before, objects() .. " objects instead of " .. before)
quit(0)
