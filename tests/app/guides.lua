-- The conditions of guides that look at the world, and a guide that breaks another one off.
enterWorld()
local guides, dialogs, player = VyGuideManager.Instance, VyUGUI.VyUGUIHelper.Instance, VyPlayerActor.Instance
local News = VyGuideDataEvent.DataNotifyType
assert(News.NULL == 0 and VyGuideDataEvent.NotifyType.NULL == 0 and VyGuideDataEvent.NotifyType.RefreshData == 1)

local hasRun
VyGuideActionLua.onBindLua = function() hasRun = true end
-- Whether a guide with this condition runs on that news.
local function runs(news, class, members)
    guides:LoadFile(('[{"id": 1, "eventType": [{"class": "%s", %s}], "actionType": {"class": "VyGuideActionLua"}}]'):format(class, members))
    hasRun = false
    VyDataSubjectManager.Instance:Notify(VyBaseData.GetData(VyGuideDataEvent), news, nil)
    return hasRun
end
-- The same for one that asks for `flag`, which is as `is` says.
local function check(is, news, class, flag, members)
    for _, wanted in ipairs{true, false} do
        local all = ('%s"%s": %s'):format(members and members .. ', ' or '', flag, wanted)
        assert(runs(news, class, all) == (wanted == is), class .. ' ' .. all)
    end
end

check(true, News.MapChange, 'VyGuideMapChange', 'isMapChange', '"id": 1001')
check(false, News.MapChange, 'VyGuideMapChange', 'isMapChange', '"id": 1002')

local function checkBag(isOpen)
    for _, news in ipairs{News.ShowDlg, News.ShowTab} do check(isOpen, news, 'VyGuideShowDlg', 'isOpen', '"strDialogName": "DialogBag"') end
    check(isOpen, News.Time, 'VyGuideTragetIsShow', 'isShow', '"strDialogName": "DialogBag", "strPreName": "BtnClose"')
    check(false, News.Time, 'VyGuideTragetIsShow', 'isShow', '"strDialogName": "DialogBag", "strPreName": "Nothing"')
end
checkBag(false) -- never opened
tap('行囊')
waitFor('BtnClose')
checkBag(true)
dialogs:HideDialog('DialogBag')
checkBag(false)

local quest = make(stQuestInfo, {id = 4711, nState = emTaskState.QUESTDOING})
VyTaskMain.Instance.Data:AddCompleteTask(quest)
assert(not runs(News.TaskComplete, 'VyGuideTaskComplete', '"id": 4711'))
quest.nState = emTaskState.QUESTCOMPLETED
assert(runs(News.TaskComplete, 'VyGuideTaskComplete', '"id": 4711, "isOpen": false'))
assert(not runs(News.TaskComplete, 'VyGuideTaskComplete', '"id": 4712'))

check(false, News.Time, 'VyGuideEventIsMove', 'isMove')
player:MoveToTarget(VyMapData.GridIndex(24, 13), 0)
waitFor(function() return player.IsMoveState end)
check(true, News.Time, 'VyGuideEventIsMove', 'isMove')

guides:LoadFile([==[[
    {"id": 1, "actionType": {"class": "VyGuideActionShowGuide", "strDialogName": "PanelTopRightTabPanel", "strBtnName": "Bag",
                             "strPreName": "GuideHand", "isUpdateIf": true}},
    {"id": 2, "actionType": {"class": "VyGuideActionBreakGuide", "id": 1}}]]==])
local first, breaks = guides:getGuideData(1), guides:getGuideData(2).actionType
assert(not breaks:Run())
guides:ShowGuide(1)
waitFor(function() return first.template end)
assert(breaks:Run() and not guides.isbGuiding)
wait(0.2)
assert(not first.template and not first.isRun and not first.isComplete)
assert(program_whyUnseen('GuideHand(Clone)') ~= '')

-- A hand calls a panel's method only if somebody sees the panel.
local bag, login, calls = dialogs:GetDialogOfExsit('DialogBag'), dialogs:GetDialogOfExsit('Dialogfuwuqixuanzexin'), 0
patch(VyUGUI.VyUGUIDialogBase, 'ClearUI', function() calls = calls + 1 end)
for times, isShown in ipairs{false, true} do
    bag:ShowDlg(isShown, false)
    guides:LoadFile([==[[{"id": 1, "actionType": {"class": "VyGuideActionShowGuide", "strDialogName": "DialogBag",
                                                  "strFunName": "ClearUI", "strPreName": "GuideHand", "isInOut": true}}]]==])
    guides:ShowGuide(1)
    waitFor('GuideHand(Clone)')
    tap('GuideHand(Clone)')
    wait(1)
    assert(calls == times - 1)
end
bag:ShowDlg(false, false)
login:ShowDlg(true, false)
assert(not login:IsVisible(), 'a quest could open the login in the game')

check(false, News.Time, 'VyGuideEventIsDead', 'isDead')
hear(stCretLifestateChange, {dwTmpId = UserInfo.Instance.m_uTempID, bytecurLifeState = eLifeState.ISDIE})
check(true, News.Time, 'VyGuideEventIsDead', 'isDead')
quit(0)
