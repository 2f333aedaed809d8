-- Controls fall asleep or end while a finger holds them. Afterwards nothing moves by itself, and all works as before.
ready()
local dialogs, tools = VyUGUI.VyUGUIHelper.Instance, VyUGUITools.Instance
local name, dialog = "DialogSample", nil
local joysticks, presses = true, 0
patch(VyUGUITools, "EnableJoyStick", function(_, on) joysticks = on end)

local function open()
    dialogs:GetDialog(name, function(opened) dialog = opened end)
    dialog:ShowDlg(true, true)
    dialog:GetCtrlByName("BtnGo").object:getOrAddComponent(RepeatButton).onPress:Add(function() presses = presses + 1 end)
    local portrait = dialog:GetCtrlByName("Portrait").object
    portrait:getComponent(Image).catchesPointer = true
    portrait:getOrAddComponent(DragEvent).isMutexJoystick = true
    waitFor("BtnGo")
end
local function copies() return #tools.object:getComponentsInChildren(DragItem, true) end

local begun = { -- what shows that the finger has hold of it
    Sword = function() return copies() == 3 end,
    Portrait = function() return not joysticks end,
    BtnGo = function() return presses > 0 end,
    DayText = function() return dialog:GetCtrlByName("Days"):GetContent().anchoredPosition.y > 50 end,
    ["Silver/track/knob"] = function() return dialog:GetCtrlByName("SilverText").Text == "100 两" end,
}
local pulled = {DayText = "Slot2", ["Silver/track/knob"] = "SilverText", BtnGo = "BtnGo"}
for held, isHeld in pairs(begun) do
    for _, finish in ipairs{function() dialog:ShowDlg(false, true) end, function() dialogs:RemoveDialog(name) end} do
        open()
        hold(held)
        hold(pulled[held] or "Advice")
        assert(pcall(waitFor, isHeld, 2), held .. " can't be held")
        finish()
        wait(0.1)
        presses = 0
        hold(300, 300)
        assert(joysticks, "the joystick stays off")
        open()
        assert(copies() == 2, "the copy that followed the finger stays")
        hold("BtnGo")
        wait(0.2)
        letGo()
        assert(presses == 0, held .. " goes on by itself")
        tap("Umbrella")
        assert(dialog:GetCtrlByName("Umbrella").IsOn)
        drag("Sword", "Slot5")
        assert(dialog:GetCtrlByName("Sword").object.parent.name == "Slot5")
        dialogs:RemoveDialog(name)
    end
end
quit(0)
