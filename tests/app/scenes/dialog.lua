-- A dialog with every control is used as a player would.
ready()
local dialogs = VyUGUI.VyUGUIHelper.Instance
dialogs:GetDialog("DialogSample", function(dialog) dialog:ShowDlg(true, true) end)
waitFor("BtnGo")
tap("BtnGo")
waitFor("先告诉我你的名字。")
tap("Name")
write("李白")
tap("Place")
picture("choice.png")
tap("渡口")
tap("Umbrella")
tap("ByBoat")
drag("Silver/track/knob", "SilverText")
drag("DayText", "Slot5")
drag{{"Sword", "Slot5"}, {"Peach", "Slot6"}}
picture("used.png")

local dialog = dialogs:GetDialogOfExsit("DialogSample")
local function control(name) return dialog:GetCtrlByName(name) end
assert(control("Umbrella").IsOn and control("ByBoat").IsOn and not control("OnFoot").IsOn)
assert(control("SilverText").Text == "100 两", control("SilverText").Text)
assert(control("Sword").object.parent.name == "Slot5" and control("Peach").object.parent.name == "Slot6")
assert(control("Days"):GetListItem(0) == nil, "the list didn't move")

tap("BtnGo")
waitFor("李白，现在就去渡口吗？")
picture("asked.png")
tap("BtnCancel")
tap("BtnGo")
tap("BtnSubmit")
assert(not dialogs:ContainsInstance("DialogSample") and not dialogs:ContainsInstance("DialogMessageTips"))
quit(0)
