-- The bar of who gathers and the bubble of who speaks, each again and again: the second comes from the pool.
enterWorld()
local player = VyPlayerActor.Instance
local function spawn(name, class)
    local made
    VyPoolManagerNew.Instance:Spawn(EmMapLoadObjType.ActorHUD, name, true, false, LoadOptions.LowPriority, function(it) made = it end, {})
    waitFor(function() return made end)
    return made:getComponent(class)
end

GameDBConfig.Instance:GetMonsterInfo(5001).type = 99 -- what a tap gathers
local function tapAt(actor, right, up) -- in pixels from its feet
    local at = VyCameraCtrl.Instance.MainCamera:toScreen(actor.transform.position)
    tap(at.x + right, at.y + up)
end
local ore, sent = 100, {}
patch(ClientQuestCmdScript, 'SendQuestClientData', function(_, text) sent[#sent + 1] = text end)
local function tapNextOre()
    local here = player.actorBindData.grid
    ore, sent = ore + 1, {}
    hear(stMapCreateCret, {location = make(stCretLocation, {mapid = 1001, ncurx = here.xIndex + 3, ncury = here.yIndex}), dwTmpId = ore,
        nNowHp = 100, nMaxHp = 100, feature = make(stCretFeature, {btCretType = emMapObjType.CRET_MONSTER, crettypeid = 5001,
            dwMonsterFeatureId = 5001, siFeature = make(stSimpleFeature, {dress = 5001})})})
    waitFor(function() return VyActorCreaterManager.Instance:GetActorBase(ore) end)
    wait(1)
    tapAt(VyActorCreaterManager.Instance:GetActorBase(ore), 0, 20)
end
local function useUp() hear(stMapRemoveCret, {dwTmpId = ore}) end
loadEvery(0.4) -- the bar isn't there yet when somebody else takes the first one
tapNextOre()
waitFor(function() return VyAutoBattleManager.Instance.isColletState end)
useUp()
wait(5)
assert(not VyAutoBattleManager.Instance.isColletState, 'he gathers what is gone')
loadEvery(0)
tapNextOre() useUp()
wait(3)
assert(not VyAutoBattleManager.Instance.isColletState, 'somebody else has taken it')
for _, ending in ipairs{
    useUp,
    function() tapAt(player, -100, 0) end,
    function() hear(stCretLifestateChange, {dwTmpId = UserInfo.Instance.m_uTempID, bytecurLifeState = 1}) end,
} do
    tapNextOre()
    local bars
    waitFor(function()
        bars = VyUGUITools.Instance.uguiRoot.transHUDRoot.object:getComponentsInChildren(VyCaiJiHUDCtrl, false)
        return #bars == 1
    end)
    local bar = bars[0]
    wait(1.5)
    assert(#sent == 0 and math.abs(bar.proess.FillAmount - 0.5) < 0.1, 'half full after half of the time')
    wait(5)
    assert(#sent == 2 and sent[2] == 'youliquest_caijikaishi(' .. ore .. ')', 'asks every three seconds')
    ending()
    wait(3)
    assert(not bar.object.active and #sent == 2 and not VyAutoBattleManager.Instance.isColletState,
        'it ends when there is no more, with a step, and with death')
    useUp()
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
