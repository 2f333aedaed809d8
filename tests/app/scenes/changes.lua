-- The map and the stage change while dialogs, a tip and a countdown are open.
ready()
local dialogs, stages = VyUGUI.VyUGUIHelper.Instance, VySceneManager.Instance
local answers = ""
local function open()
    dialogs:GetDialog("DialogSample", function(dialog) dialog:ShowDlg(true, true) end)
    waitFor("BtnGo")
    MsgDlg.ShowTimeTips(function() answers = answers .. "yes " end, nil, 8, function(box, left) box:SetTipsDesc("还有 " .. left .. " 秒") end)
    TipManager.Instance:ShowTipForlua("起风了")
    VyAttackTipManager.Instance:EnqueueStr("120")
    VyAttackTipManager.Instance:EnqueueStr("7")
    waitFor("起风了")
end
local function change(deep)
    stages:ChangeScene(LoginScene, nil, EnumLoadType.NONE, 1, deep)
    waitFor(function() return not stages.IsChanging end)
end

open()
change(false) -- another map: the question stays and answers itself
assert(dialogs:IsDialogVisible("DialogSample") and dialogs:IsDialogVisible("DialogMessageTips"))
waitFor(function() return answers == "yes " end, 20)
open()
change(true)
assert(not dialogs:ContainsInstance("DialogSample") and not dialogs:ContainsInstance("DialogMessageTips"))
wait(8.5)
assert(answers == "yes ", "a closed question answered")
open()
waitFor(function() return answers == "yes yes " end, 20)
quit(0)
