-- A crowd of 200 around the player comes, walks, fights, dies, lives again and leaves, while bodies still load and numbers are
-- given to others at once. After each pause exactly those are there whom the server has, and who stands lower is in front.
local minutes, size, first = 1, 200, 100000
local seed = 1
local function random(from, to)
    seed = (seed * 1103515245 + 12345) % 2147483648
    return from + seed // 65536 % (to - from + 1)
end

enterGame()
waitFor(function() return VyPlayerActor.Instance and VyPlayerActor.Instance.root end, 60)
wait(3)
local actors, maps, there = VyActorCreaterManager.Instance, VyGameMapMgr.Instance, {}
local own = VyPlayerActor.Instance.actorBindData.grid
local function hear(message) MsgReciveer.Instance:OnReceiveMsg(message:GetBytes()) end
local function isFree(x, y) return maps:Check(VyMapData.GridIndex(x, y), VyMapData.emMapGridType._CanWalk_) end
local function place(one)
    local location = stCretLocation()
    location.mapid, location.ncurx, location.ncury = 1001, one.x, one.y
    return location
end

local deeds = {}
function deeds.come(id)
    local one = {name = '甲' .. random(0, 9999), isPlayer = random(0, 2) == 0, lives = true}
    repeat one.x, one.y = own.xIndex + random(-9, 9), own.yIndex + random(-6, 6) until isFree(one.x, one.y)
    local message, feature, looks = stMapCreateCret(), stCretFeature(), stSimpleFeature()
    message.location, message.dwTmpId, message.szShowName, message.dwLevel, message.btDir = place(one), id, one.name, 5, 4
    message.nNowHp, message.nMaxHp, message.feature, feature.siFeature = 100, 100, feature, looks
    feature.btCretType = emMapObjType[one.isPlayer and "CRET_NETWORKPLAYER" or "CRET_MONSTER"]
    looks.bytesex, looks.bytejob = 1, 1
    if not one.isPlayer then feature.crettypeid, feature.dwMonsterFeatureId, looks.dress = 5001, 5001, 5001 end
    there[id] = one
    hear(message)
end
function deeds.leave(id)
    local message = stMapRemoveCret()
    message.dwTmpId, there[id] = id, nil
    hear(message)
end
function deeds.walk(id)
    local one, dx, dy = there[id], random(-1, 1), random(-1, 1)
    if not one.lives or not isFree(one.x + dx, one.y + dy) or dx == 0 and dy == 0 then return end
    one.x, one.y = one.x + dx, one.y + dy
    local message = stCretMoveRet()
    message.location, message.dwTmpId, message.btmovesetp = place(one), id, 1
    message.dir = ({[-1] = {7, 6, 5}, [0] = {0, 0, 4}, [1] = {1, 2, 3}})[dx][dy + 2]
    hear(message)
end
function deeds.strike(id)
    local one, whom = there[id], first + random(1, size)
    if not one.lives or not there[whom] or not there[whom].lives then return end
    local cast, hit = stCretAttackRet(), stCretOnStruck()
    cast.dwtmpid, cast.ncurx, cast.ncury, cast.btDirect, cast.btMagicLevel = id, one.x, one.y, random(0, 7), 1
    cast.dwMagicid = one.isPlayer and 1000 or 9001
    hear(cast)
    hit.dwTempId, hit.dwAcTmpID, hit.npower, hit.nHp, hit.nMaxhp, hit.dwMagicID = whom, id, 5, 95, 100, cast.dwMagicid
    hear(hit)
end
function deeds.turn(id) -- to death or life
    local one, health, life = there[id], stCreatureChangeHealth(), stCretLifestateChange()
    one.lives = not one.lives
    health.dwtmpid, health.nNowHP, health.nMaxHp = id, one.lives and 100 or 0, 100
    life.dwTmpId, life.bytecurLifeState = id, one.lives and 0 or 1
    hear(health)
    hear(life)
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
