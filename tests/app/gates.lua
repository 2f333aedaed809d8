-- Back and forth between two maps, faster than they load, then out and in again. More of that leaves no more behind.
local function travel()
    for i = 1, 30 do
        jump(i % 2 == 0 and 1001 or 1002)
        wait(i % 5 * 0.15)
    end
    arrive()
    assert(VyMapManager.Instance.CurMapID == 1001)
    assert(VyActorCreaterManager.Instance:GetNPCActorByBaseID(1), 'nobody is there')
    tap('换角色') waitFor('Btn_LoadGame') wait(0.6) tap('Btn_LoadGame') arrive()
    tap('退出') tap('确定') waitFor('Buttonguanbi') wait(1) enterWorld()
end
local function count()
    wait(20)
    collectgarbage() collectgarbage()
    wait(1)
    local all = counts(census())
    all['all blocks of memory'], all.Sprite = nil, nil -- pictures are read when a monster first turns that way
    return all
end

enterWorld()
travel() travel() -- the second time shows what is read ahead
local before, rounds = count(), 4
for _ = 1, rounds do travel() end
for class, number in pairs(count()) do
    local more = number - (before[class] or 0)
    assert(more < rounds, more .. ' more ' .. class)
end
quit(0)
