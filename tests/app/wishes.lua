-- Whatever the hero is doing, what the player wants happens within a second behind it. What he does leads to the right or
-- nowhere, what the player wants to the left.
enterWorld('Mage')
local hero, fights, quests = VyPlayerActor.Instance, VyAutoBattleManager.Instance, VyAutoTaskManager.Instance
local actors, things = VyActorCreaterManager.Instance, VyDropItemCreaterManager.Instance.m_DropItemDic
local row, last, skill, visits, picks = 15, 7000, 1000, 0, 0 -- nothing is in the way there
patch(VySkillHelper, 'GetDefaultSkillIntel', function() return skill end)
patch(ClientQuestCmdGlobal, 'stToNpcVisit', function() visits = visits + 1 end)
patch(ClientQuestCmdGlobal, 'stPickItem', function() picks = picks + 1 end)
local moved
moved = patch(VyPlayerActor, 'AddMove', function(self, move) -- this server pushes nobody back: its charges do
    if move.btMoveType == 1 then move.btMoveType, move.dir = 2, VyCommonHander.FaceDirToServer(EFaceDir.Left) end
    return moved(self, move)
end)

local farthest -- to the right, since the wish
local function x() return hero.actorBindData.grid.xIndex end
local function placeOf(position, up)
    local at = Camera.Main:toScreen(Vector3(position.x, position.y + (up or 0), 0))
    assert(not VyInputManager.Instance:IsTouchOnUI(Vector3(at.x, at.y, 0)), 'a button is in the way')
    return at.x, at.y
end
local function touch(position, up) hold(placeOf(position, up)) wait(0.1) letGo() end
local function click(times, position) -- quickly on the same point of the screen, however the picture moves
    local left, bottom = placeOf(position)
    for _ = 1, times do
        tap(left, bottom) wait(0.06)
        farthest = math.max(farthest, x())
    end
end
local function touchGround() touch(VyGameMapMgr.Instance:Grid2Pos(x() - 2, row, 0)) end
local function touchBody(actor) touch(actor.transform.position, 0.3) end
local function appear(kind, number, dx, y)
    last = last + 1
    hear(stMapCreateCret, {location = make(stCretLocation, {mapid = 1001, ncurx = x() + dx, ncury = y}), dwTmpId = last, nNowHp = 9999,
        nMaxHp = 9999, feature = make(stCretFeature, {btCretType = kind, crettypeid = number, dwMonsterFeatureId = number,
            siFeature = make(stSimpleFeature, {dress = number})})})
    waitFor(function() return actors:GetActorBase(last) and actors:GetActorBase(last).root end)
    return actors:GetActorBase(last)
end
local function drop()
    last = last + 1
    hear(stMapItemEventAdd, {i64ItemID = last, dwBaseID = 41, dwCount = 1, i64OwnerId = UserInfo.Instance.m_dwUserOnlyId, wX = x() - 3, wY = row})
    waitFor(function() return things:ContainsKey(last) end)
    return things:Get(last)
end
local function attack(with)
    skill = with
    touchBody(appear(emMapObjType.CRET_MONSTER, 5001, 0, row + 1))
    waitFor(function() return hero:IsState(emStateType.emAttack) end)
    skill = 1000
end
local function draw(seconds) -- the stick, to the left
    local begin = program_time()
    hold(230, 150)
    repeat
        wait(0.01)
        hold(230 - 80 * math.min((program_time() - begin) / seconds, 1), 150)
    until program_time() > begin + 0.3
    letGo()
end

-- What he does, and how long that may still take.
local deeds = {
    {'stands', 0, function() end},
    {'is between two cells', 0.6, function() hero:MoveToTarget(VyMapData.GridIndex(x() + 1, row), 0) wait(0.3) end},
    {'steers', 0.6, function() hold(1000, 330) wait(0.7) letGo() end},
    {'strikes', 1, function() attack(1000) end},
    {'casts', 1, function() attack(2002) end},
    {'fights by himself', 1, function() attack(1000) fights:SetAutoBattleState(true, false) end},
    {'is pushed', 1.2, function() push(3, 0) waitFor(function() return hero.IsLock end) end},
    {'is led', 0.3, function() VyAutoGotoManager.Instance:Go(VyAutoParam(1001, VyMapData.GridIndex(x() + 9, row), 0, 0, 0), nil, true) wait(0.5) end},
    {'has just arrived', 0.3, function() jump(1001, x() + 1, row) waitFor(function() return hero.IsLock end) end}}
-- What the player wants, what that needs, how it is seen to happen, and what more time that takes.
local function goes(from) return x() < from end
local function monster() return appear(emMapObjType.CRET_MONSTER, 5001, -4, row) end
local function person() return appear(emMapObjType.CRET_NPC, 4, -3, row) end
local wishes = {
    {'the ground', function() end, touchGround, goes},
    {'the ground in haste', function() end, function() touchGround() wait(0.03) touchGround() end, goes},
    {'a monster', monster, touchBody, goes},
    {'a person', person, touchBody, function() return visits > 0 end},
    {'a thing', drop, function(thing) touch(thing.transform.position) end, goes},
    {'a thing, and clicks twice', drop, function(thing) click(2, thing.transform.position) end, function() return picks > 0 end, 1},
    {'to flee, and clicks quickly', function() end, function() click(20, VyGameMapMgr.Instance:Grid2Pos(x() - 5, row, 0)) end,
        function(from) return x() < from - 1 end},
    {'to push the stick shortly', function() end, function() draw(0.15) end, goes},
    {'to draw it quickly', function() end, function() draw(0.04) end, goes}}

local function begin()
    ClientQuestCmdGlobal.SendChatCmd(emChatType.CHAT_TYPE_WORLD, '@move mapid=1001 x=14 y=' .. row, '', '', 0) wait(1.5)
    quests:BreakAutoTask() quests.StopAutoTask = true
end
local failures = {}
for _, deed in ipairs(deeds) do
    for _, wish in ipairs(wishes) do
        begin()
        local first, it = last, wish[2]()
        deed[3]()
        visits, picks = 0, 0
        local isAutomatic = fights.IsAutoBattleState
        farthest = x()
        wish[3](it)
        if isAutomatic and wish[3] == touchGround then wait(0.2) touchGround() end -- two end the fight
        if isAutomatic and wish[1]:find('ground') then wait(0.2) touchGround() end
        local ends = program_time() + deed[2] + 1 + (wish[5] or 0)
        repeat
            wait(0.02)
            farthest = math.max(farthest, x())
        until wish[4](farthest) or program_time() > ends
        if program_time() > ends then failures[#failures + 1] = ('he %s, the player wants %s'):format(deed[1], wish[1]) end
        for id = first + 1, last do
            if things:ContainsKey(id) then hear(stMapItemEventDel, {i64Id = id}) else hear(stMapRemoveCret, {dwTmpId = id}) end
        end
    end
end
assert(#failures == 0, 'nothing happens: ' .. table.concat(failures, '; '))
quit(0)
