-- A list of 10,000 wares is flung, and wares are sold while it glides.
ready()
local dialogs = VyUGUI.VyUGUIHelper.Instance
dialogs:GetDialog("DialogSampleMarket", function(dialog) dialog:ShowDlg(true, true) end)
waitFor("Wares")
local dialog = dialogs:GetDialogOfExsit("DialogSampleMarket")
local list = dialog:GetCtrlByName("Wares")

-- The numbers of the wares that can be seen, in their order.
local function seen()
    local numbers = {}
    for i = 0, list:GetNowItemNum() - 1 do
        local row = list:GetListItem(i)
        if row then numbers[#numbers + 1] = tonumber(row:GetCtrlByName("WareName").Text:match("%d+")) end
        if not row and #numbers > 0 then break end
    end
    return numbers
end

drag("玉佩 6", "青布袍 1")
for _ = 1, 8 do
    dialog:GetCtrlByName("BtnBuy"):getclickEvent()
    local numbers = seen()
    assert(#numbers >= 8, "rows are missing")
    for i = 2, #numbers do assert(numbers[i] == numbers[i - 1] + 1 or numbers[i - 1] <= 8, "a row shows another one's ware") end
    wait(0.05)
end
picture("sold.png")
assert(list:GetNowItemNum() == 9992)
list:SetViewPosition(1, 0.3)
wait(0.5)
tap("斗笠 9999")
waitFor("BtnBuy")
picture("chosen.png")
tap("BtnBuy")
tap("BtnClose")
wait(0.1)
assert(not dialogs:ContainsInstance("DialogSampleMarket"))
quit(0)
