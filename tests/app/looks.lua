-- How others look: as the player wants it, plainer when there are too many. What somebody's steps leave behind is soon gone.
enterWorld()
local player, actors = VyPlayerActor.Instance, VyActorCreaterManager.Instance
local own = player.actorBindData.grid
local others = {[101] = {x = own.xIndex - 2}, [102] = {x = own.xIndex + 2}}
for _, part in ipairs{'Body', 'Weapon'} do
    local show
    show = patch(VyOneDrawCallMatCtrl, 'Set' .. part .. 'Sprite', function(ctrl, sprite)
        for id, one in pairs(others) do
            local actor = actors:GetActorBase(id)
            if actor and actor.smCtrl == ctrl then one[part] = sprite and sprite.name:match('%d+') end
        end
        return show(ctrl, sprite)
    end)
end
local function place(one) return make(stCretLocation, {mapid = 1001, ncurx = one.x, ncury = own.yIndex + 1}) end
local function come(id, one, feature, looks)
    feature.siFeature = make(stSimpleFeature, looks)
    hear(stMapCreateCret, {location = place(one), dwTmpId = id, szShowName = 'Tom', dwLevel = 5, btDir = 4, nNowHp = 100, nMaxHp = 100,
        feature = make(stCretFeature, feature)})
end
local function join(id, one)
    come(id, one, {btCretType = emMapObjType.CRET_NETWORKPLAYER, dwGroupId = id}, {bytesex = 1, bytejob = 1, dress = 30001, weapon = 21001})
end
for id, one in pairs(others) do join(id, one) end
player.data.feature.dwGroupId = 102
local function step(id) -- to and fro
    local one = others[id]
    one.step = one.step == 1 and -1 or 1
    one.x = one.x + one.step
    hear(stCretMoveRet, {location = place(one), dwTmpId = id, btmovesetp = 1, dir = one.step == 1 and 2 or 6})
end
local function wear(why, ...) -- a body and a weapon for each
    local wanted = table.concat({...}, ' ')
    local function seen() return ('%s %s %s %s'):format(others[101].Body, others[101].Weapon, others[102].Body, others[102].Weapon) end
    pcall(waitFor, function() return seen() == wanted end, 5)
    assert(seen() == wanted, why .. ': ' .. seen())
end
wear('usual', 30001, 21001, 30001, 21001)

local settings = VyBaseData.GetData(VyPlayerSettingData)
local function switch(name, on) settings:SetGameSettingData(PlayerGameSettingType[name], on) end
for name, looks in pairs{SimplePlayerModel = {30006, 21001, 30006, 21001}, BlockFriend = {30001, 21001, 'nil', 'nil'},
    BlockNetPlayer = {'nil', 'nil', 'nil', 'nil'}} do
    for _, on in ipairs{true, false} do
        switch(name, on)
        step(101) step(102)
        wear(name, table.unpack(on and looks or {30001, 21001, 30001, 21001}))
    end
end

local function reduce(id) VyNetWorkActorCreater.RefreshNetWorkShowOrNot(actors:GetActorBase(id), false) end
local function strike(id)
    hear(stCretAttackRet, {dwtmpid = id, ncurx = others[id].x, ncury = own.yIndex + 1, btMagicLevel = 1, dwMagicid = 1000})
    waitFor(function() return actors:GetActorBase(id):IsState(emStateType.emAttack) end)
    hear(stCretOnStruck, {dwTempId = UserInfo.Instance.m_uTempID, dwAcTmpID = id, npower = 5, nHp = 95, nMaxhp = 100, dwMagicID = 1000})
end
reduce(101)
wear('one too many', 30006, 'nil', 30001, 21001)
strike(101)
wear('the other one strikes', 30001, 21001, 30006, 'nil')
strike(101) strike(102)
wear('nobody who fights is stripped', 30001, 21001, 30001, 21001)
join(104, {x = own.xIndex})
waitFor(function() return actors:GetActorBase(104) end)
reduce(102) reduce(104)
hear(stMapRemoveCret, {dwTmpId = 101})
assert(VyNetWorkActorCreater.CurVisibleNetWorkCount == 1, 'for one who leaves, one appears')
hear(stMapRemoveCret, {dwTmpId = 104})
wear('and leaves', 'nil', 'nil', 30001, 21001)

local function monsters()
    local _, kinds = shown():gsub('MonsterBaseNew/', '')
    return kinds
end
assert(monsters() > 0)
switch('BlockMonster', true)
waitFor(function() return monsters() == 0 end)
come(103, {x = own.xIndex}, {btCretType = emMapObjType.CRET_MONSTER, crettypeid = 5001, dwMonsterFeatureId = 5001}, {dress = 5001})
waitFor(function() return actors:GetActorBase(103) end)
wait(1)
assert(monsters() == 0, 'the next one is seen')
assert(actors:GetActorBase(103).mHUDCtrl.bIsHpVisible, 'nothing shows where he is')
switch('BlockMonster', false)
waitFor(function() return monsters() > 0 end)

local function prints() return counts(shown())['100/picture'] or 0 end
player.data.feature.bufftitle = 100
player:MoveToTarget(VyMapData.GridIndex(own.xIndex + 3, own.yIndex), 0)
waitFor(function() return prints() == 1 end)
local at, left = program_placeOf('100'), VyGameMapMgr.Instance:Grid2Pos(own)
local first = VyCameraCtrl.Instance.MainCamera:toWorld(Vector3(at.x, at.y, 0))
assert(math.abs(first.x - left.x) + math.abs(first.y - left.y) < 0.01, 'the first one is elsewhere')
waitFor(function() return prints() == 3 end)
waitFor(function() return prints() == 0 end, 5)
actors:GetActorBase(102).data.feature.bufftitle = 100
step(102) step(102)
waitFor(function() return prints() == 2 end)
quit(0)
