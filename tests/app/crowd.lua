-- A crowd of 200 around the player comes, walks, fights, dies, lives again and leaves, while bodies still load and numbers are
-- given to others at once. After each pause exactly those are there whom the server has, and who stands lower is in front.
local minutes, size, first = 1, 200, 100000
local seed = 1
local function random(from, to)
    seed = (seed * 1103515245 + 12345) % 2147483648
    return from + seed // 65536 % (to - from + 1)
end

enterWorld()
local actors, maps, there = VyActorCreaterManager.Instance, VyGameMapMgr.Instance, {}
local own = VyPlayerActor.Instance.actorBindData.grid
local function isFree(x, y) return maps:Check(VyMapData.GridIndex(x, y), VyMapData.emMapGridType._CanWalk_) end
local function place(one) return make(stCretLocation, {mapid = 1001, ncurx = one.x, ncury = one.y}) end

local deeds = {}
function deeds.come(id)
    local one = {name = '甲' .. random(0, 9999), isPlayer = random(0, 2) == 0, lives = true}
    repeat one.x, one.y = own.xIndex + random(-9, 9), own.yIndex + random(-6, 6) until isFree(one.x, one.y)
    local looks, feature = {bytesex = 1, bytejob = 1}, {btCretType = emMapObjType.CRET_NETWORKPLAYER}
    if not one.isPlayer then
        looks.dress = 5001
        feature = {btCretType = emMapObjType.CRET_MONSTER, crettypeid = 5001, dwMonsterFeatureId = 5001}
    end
    feature.siFeature = make(stSimpleFeature, looks)
    there[id] = one
    hear(stMapCreateCret, {location = place(one), dwTmpId = id, szShowName = one.name, dwLevel = 5, btDir = 4, nNowHp = 100,
        nMaxHp = 100, feature = make(stCretFeature, feature)})
end
function deeds.leave(id)
    there[id] = nil
    hear(stMapRemoveCret, {dwTmpId = id})
end
function deeds.walk(id)
    local one, dx, dy = there[id], random(-1, 1), random(-1, 1)
    if not one.lives or not isFree(one.x + dx, one.y + dy) or dx == 0 and dy == 0 then return end
    one.x, one.y = one.x + dx, one.y + dy
    local dir = ({[-1] = {7, 6, 5}, [0] = {0, 0, 4}, [1] = {1, 2, 3}})[dx][dy + 2]
    hear(stCretMoveRet, {location = place(one), dwTmpId = id, btmovesetp = 1, dir = dir})
end
function deeds.strike(id)
    local one, whom = there[id], first + random(1, size)
    if not one.lives or not there[whom] or not there[whom].lives then return end
    local skill = one.isPlayer and 1000 or 9001
    hear(stCretAttackRet, {dwtmpid = id, ncurx = one.x, ncury = one.y, btDirect = random(0, 7), btMagicLevel = 1, dwMagicid = skill})
    hear(stCretOnStruck, {dwTempId = whom, dwAcTmpID = id, npower = 5, nHp = 95, nMaxhp = 100, dwMagicID = skill})
end
function deeds.turn(id) -- to death or life
    local one = there[id]
    one.lives = not one.lives
    hear(stCreatureChangeHealth, {dwtmpid = id, nNowHP = one.lives and 100 or 0, nMaxHp = 100})
    hear(stCretLifestateChange, {dwTmpId = id, bytecurLifeState = one.lives and 0 or 1})
end
function deeds.replace(id) -- the next one gets the number at once
    deeds.leave(id)
    deeds.come(id)
end
local usual = {'walk', 'walk', 'walk', 'strike', 'strike', 'turn', 'leave', 'replace'}

local function check()
    local count, shown = 0, {}
    for id, one in pairs(there) do
        local actor = actors:GetActorBase(id)
        local what = id .. ' ' .. one.name .. ': '
        assert(actor, what .. 'missing')
        assert(actor.actorData.strName == one.name, what .. 'is ' .. actor.actorData.strName)
        assert(actor.IsDie ~= one.lives, what .. (one.lives and 'should live' or 'should be dead'))
        local grid = actor.actorBindData.grid
        assert(not one.lives or grid.xIndex == one.x and grid.yIndex == one.y,
            what .. 'stands at ' .. grid.xIndex .. ',' .. grid.yIndex .. ' instead of ' .. one.x .. ',' .. one.y)
        if one.lives and actor.smCtrl then shown[#shown + 1] = {one.y, actor.smCtrl._renderer.sortingOrder, what} end
        count = count + 1
    end
    for _, id in pairs(VyActorCreaterBase.Actor:Keys()) do
        assert(id < first or id > first + size or there[id], id .. ' is still there')
    end
    table.sort(shown, function(a, b) return a[1] < b[1] end)
    for i = 2, #shown do
        local above, below = shown[i - 1], shown[i]
        assert(above[1] == below[1] or above[2] < below[2], below[3] .. 'is behind ' .. above[3])
    end
    return count, #shown
end

local ends = program_time() + minutes * 60
while program_time() < ends do
    for _ = 1, 200 do
        for _ = 1, 12 do
            local id = first + random(1, size)
            deeds[there[id] and usual[random(1, #usual)] or 'come'](id)
        end
        wait(0.1)
    end
    wait(6)
    local all, seen = check()
    assert(all > size // 2 and seen > all // 4, all .. ' are there, ' .. seen .. ' are seen')
end
for id in pairs(there) do deeds.leave(id) end
wait(1)
check()
quit(0)
