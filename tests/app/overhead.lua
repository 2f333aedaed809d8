-- The bar of who gathers and the bubble of who speaks, each twice: the second comes from the pool.
enterWorld()
local player = VyPlayerActor.Instance
local function spawn(name, class)
    local made
    VyPoolManagerNew.Instance:Spawn(EmMapLoadObjType.ActorHUD, name, true, false, LoadOptions.LowPriority, function(it) made = it end, {})
    waitFor(function() return made end)
    return made:getComponent(class)
end

local sent = {}
patch(ClientQuestCmdScript, 'SendQuestClientData', function(_, text) sent[#sent + 1] = text end)
for use = 1, 2 do
    sent = {}
    VyAutoBattleManager.Instance:SetColletState(true)
    local bar = spawn('autoColletTemplate', VyCaiJiHUDCtrl)
    bar:StartCollet(use)
    wait(1.5)
    assert(#sent == 0 and math.abs(bar.proess.FillAmount - 0.5) < 0.1, 'half full after half of the time')
    wait(5)
    assert(#sent == 2 and sent[2] == 'youliquest_caijikaishi(' .. use .. ')', 'asks every three seconds')
    local here = player.actorBindData.grid
    if use == 1 then player:MoveToTarget({xIndex = here.xIndex + 2, yIndex = here.yIndex}, 0)
    else hear(stCretLifestateChange, {dwTmpId = UserInfo.Instance.m_uTempID, bytecurLifeState = 1}) end
    wait(3)
    assert(not bar.object.active and #sent == 2 and not VyAutoBattleManager.Instance.isColletState, 'a step ends it, and death')
end
hear(stCretLifestateChange, {dwTmpId = UserInfo.Instance.m_uTempID, bytecurLifeState = 0})

local bubble = spawn('Monstertalk', VyMonsterTalkCtrl)
bubble:Init('', player)
assert(not bubble.bgImage.enabled, 'a bubble without words')
wait(5.2)
bubble = spawn('Monstertalk', VyMonsterTalkCtrl)
bubble:Init(('好'):rep(30) .. '#' .. ('嗯'):rep(30), player)
wait(4.8)
local size, at = bubble.bgImage.transform.sizeDelta, bubble.rt.anchoredPosition
assert(bubble.object.active and bubble.bgImage.enabled and utf8.len(bubble.talkTxt.text) == 30, 'one of its texts')
assert(size.x > 200 and size.x <= 230 and size.y > 70, 'a long text has several lines')
local feet = VyMonsterTalkCtrl.WordToScenePoint(player.transform.position)
assert(math.abs(at.x - feet.x) < 1 and at.y > feet.y + 80 and math.abs(at.y) < 384, 'above who speaks, counted from the middle')
wait(0.4)
assert(not bubble.object.active, 'gone after five seconds')
quit(0)
