-- What game masters type in becomes commands.
ready()
local sent = {}
patch(CMDFunc, "Send", function(record) sent[#sent + 1] = record.szZeroChatMsg end)
local dialog
VyUGUI.VyUGUIHelper.Instance:GetDialog("DialogGM", function(it) dialog = it it:ShowDlg(true, true) end)
waitFor("Button1")
local function expect(button, fields, ...)
    sent = {}
    for name, text in pairs(fields) do dialog:GetCtrlByName(name).Text = text end
    tap(button)
    local said = table.concat(sent, "|")
    assert(said == table.concat({...}, "|"), said)
end
expect("Button1", {UserNameInputField = "1001"}, "@makeitem baseid=1001")
expect("Button1", {UserNameInputField1 = "a", UserNameInputField2 = "2"}, "@makeitem baseid=a count=2")
expect("Button1", {})
expect("Button2", {UserNameInputField3 = "100-102", UserNameInputField5 = "5"}, "@makemon id=100 count=5",
       "@makemon id=101 count=5", "@makemon id=102 count=5")
expect("Button2", {UserNameInputField3 = "105-100"})
expect("Button11", {UserNameInputField11 = "150"}, "@ms rate=100")
expect("Button3", {UserNameInputField7 = "1002", UserNameInputField8 = "7"}, "@move mapid=1002 x=7 y=0")
expect("Button20", {UserNameInputField13 = string.rep("1", 23)}, '@dolua call="__a__zengjia_quest2(1,' .. string.rep("1", 23) .. ')"')
expect("Button20", {UserNameInputField13 = string.rep("1", 24)})
quit(0)
