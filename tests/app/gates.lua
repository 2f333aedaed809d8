-- Back and forth between two maps, faster than they load, then out and in again. More of that leaves no more behind.
local function arrive()
    waitFor(function()
        local player = VyPlayerActor.Instance
        return player and player.root and VyGameMapMgr.Instance.isInitOK and not UserInfo.Instance.WaitClientIsReady
    end, 120)
    wait(3)
end
local function jump(map)
    local way = map .. '~20~9'
    ClientQuestCmdScript.Instance:SendQuestClientData('xfxmove@' .. CommonFunc.GetMD5Key(way) .. ',' .. way)
end
local function travel()
    for i = 1, 30 do
        jump(i % 2 == 0 and 1001 or 1002)
        wait(i % 5 * 0.15)
    end
    wait(3)
    arrive()
    assert(VyMapManager.Instance.CurMapID == 1001)
    assert(VyActorCreaterManager.Instance:GetNPCActorByBaseID(1), 'nobody is there')
    tap('换角色') waitFor('Btn_LoadGame') wait(0.6) tap('Btn_LoadGame') wait(1) arrive()
    tap('退出') waitFor('Buttonguanbi') wait(1) enterGame() wait(1) arrive()
end
local function count()
    wait(20)
    collectgarbage() collectgarbage()
    wait(1)
    local counts = {}
    for number, class in census():gmatch('(%d+) ([^\n]+)') do counts[class] = tonumber(number) end
    counts['all blocks of memory'] = nil
    return counts
end

enterGame() arrive()
travel() travel() -- the second time shows what is read ahead
local before, rounds = count(), 4
for _ = 1, rounds do travel() end
for class, number in pairs(count()) do
    local more = number - (before[class] or 0)
    assert(more < rounds, more .. ' more ' .. class)
end
quit(0)
