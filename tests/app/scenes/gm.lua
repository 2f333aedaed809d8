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
expect("Button4", {UserNameInputField6 = "9"}, "@level lvl=9")
expect("Button5", {UserNameInputField10 = "5"})
tap("CheckBox3")
tap("CheckBox2")
expect("Button5", {UserNameInputField10 = "5"}, "@gold gold=5 type=2")
expect("Button10", {UserNameInputField12 = "7"}, '@dolua call="cesi_shuxingxitong(7)"')
expect("Button15", {}, "@clearitem")
expect("Button16", {}, "@wd")
expect("Button18", {}, '@dolua call="__a__GM_taozhuanghuoqu(1,1)"')
expect("Button19", {}, '@dolua call="qinallquest()"')
expect("Button23", {UserNameInputField14 = "1"})
expect("Button23", {UserNameInputField115 = "2"}, '@dolua call="__a__GM_shuxingtianjia(1,1,2)"')
expect("Button25", {}, '@dolua call = "gm_tmpStudyAllSkill()"')
expect("VIP", {}, '@dolua call="VIP_yuanbaojilv(500000)"')
expect("Button3", {UserNameInputField7 = "999999"}) -- the tour goes on, but not with the next character
dialog:AutoTransMapListener(nil, nil)
UserInfo.Instance.m_dwUserOnlyId = 7
dialog:AutoTransMapListener(nil, nil)
assert(#sent == 1, #sent)
local dialogs = VyUGUI.VyUGUIHelper.Instance
tap("Button17")
waitFor(function() return dialogs:ContainsInstance("DialogShowParameter") end)
tap("Button17")
assert(not dialogs:ContainsInstance("DialogShowParameter"))
quit(0)
