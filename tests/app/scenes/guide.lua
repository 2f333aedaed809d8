-- The hand that leads newcomers: it passes a tap on, and whatever becomes of it, its guide doesn't go on without it.
ready()
local guides, dialogs = VyGuideManager.Instance, VyUGUI.VyUGUIHelper.Instance
local pressed = 0
local function open()
    dialogs:GetDialog("DialogSample", function(dialog)
        dialog:ShowDlg(true, true)
        dialog:GetCtrlByName("BtnGo"):AddOnClickListener(function() pressed = pressed + 1 end)
    end)
    waitFor("BtnGo")
end
local function begin(hand, level, outside)
    guides:LoadFile(string.format([==[[{"id": 1,
        "eventType": [{"class": "VyGuideEventIsComplete", "id": 1}, {"class": "VyGuideFunOpen"},
                      {"class": "VyGuideEventLevel", "level": %d, "state": -1}],
        "actionType": {"class": "VyGuideActionShowGuide", "strDialogName": "DialogSample", "strBtnName": "BtnGo",
                       "strPreName": "%s", "isUpdateIf": true, "isInOut": %s}}]]==], level or 99, hand, outside or false))
    PlayerPreference.Instance:set_GuideCompleteId(0)
    VyDataSubjectManager.Instance:Notify(VyBaseData.GetData(DataCustom), 0, nil)
end
local function hand() return guides:getGuideData(1).template end
local function isDone() return guides:getGuideData(1).isComplete end

begin("GuideHand")
wait(0.2)
assert(not guides.isbGuiding, "there is nothing to point at yet")
open()
waitFor(hand, 3) -- it looks each second
assert(guides.isbGuiding)
dialogs:RemoveDialog("DialogSample")
waitFor(function() return not guides.isbGuiding end, 1)
assert(not isDone())

open()
local button = dialogs:GetDialogOfExsit("DialogSample"):GetCtrlByName("BtnGo").object
button:setActive(false)
waitFor(hand, 3)
assert(not hand().object:isActive(), "it points at a button that isn't there yet")
assert(not guides.isbGuiding, "quests rest for a hand that nobody sees")
button:setActive(true)
waitFor(function() return guides.isbGuiding end, 1)
tap("GuideHand(Clone)")
assert(pressed == 1 and isDone() and not guides.isbGuiding and not hand())

begin("GuideHand", 99, true) -- beside the dialog's own objects
waitFor(hand, 3)
waitFor("GuideHand(Clone)")
dialogs:RemoveDialog("DialogSample")
waitFor(function() return not hand() end, 1)
assert(not guides.isbGuiding and not isDone())
open()
guides:Clear()

begin("GuideHand")
guides:Clear() -- a logout
wait(1.5)
assert(not hand() and not guides.isbGuiding)

begin("NoSuchHand")
wait(0.2)
assert(not guides.isbGuiding and not isDone())

begin("GuideHand", 5)
waitFor(hand, 3)
UserInfo.Instance.m_nLevel = 5 -- the player has done it some other way
waitFor(isDone, 1)
assert(not guides.isbGuiding)
wait(1.5)
assert(dialogs:GetDialogOfExsit("DialogSample").transform:find("GuideHand(Clone)").object:isActive() == false)
quit(0)
