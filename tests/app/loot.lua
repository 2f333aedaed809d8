-- What lies on the ground is asked for by walking past, by stopping on it, by a tap, and by the follower; with a full bag by
-- nobody.
enterWorld()
local player, drops, own = VyPlayerActor.Instance, VyDropItemCreaterManager.Instance, UserInfo.Instance.m_dwUserOnlyId
local function walk(x, y)
    player:MoveToTarget(VyMapData.GridIndex(x, y), 0)
    waitFor(function()
        local cell = player.actorBindData.grid
        return cell.xIndex == x and cell.yIndex == y and not player.IsMoveState
    end)
end
local asked, isFull, fromAfar = {}, false, false
patch(ClientQuestCmdGlobal, 'stPickItem', function(id)
    asked[#asked + 1] = id
    hear(stMapItemEventDel, {i64Id = id})
end)
patch(PackageController, 'IsBagPackageFull', function() return isFull end)
patch(LuaDataHostCaller, 'CanRangePick', function() return fromAfar end)
local last = 7000
local function drop(x, y)
    last = last + 1
    hear(stMapItemEventAdd, {i64ItemID = last, dwBaseID = 41, dwCount = 1, i64OwnerId = own, wX = x, wY = y})
    waitFor(function() return drops.m_DropItemDic:ContainsKey(last) end)
end
local function check(how, count)
    wait(4)
    assert(#asked == count, how .. ': asked ' .. #asked .. ' times')
    assert(drops.m_DropItemDic.Count == (count == 0 and 1 or 0), how .. ': ' .. drops.m_DropItemDic.Count .. ' lie there')
    for id in pairs(drops.m_DropItemDic:Keys()) do drops:OnDespawn(drops.m_DropItemDic:Keys()[id]) end
    asked = {}
end

for _, full in ipairs{false, true} do
    isFull = full
    local count = full and 0 or 1
    walk(16, 13)
    fromAfar = true
    drop(20, 15) walk(24, 13) check('walking past', count)
    drop(16, 15) walk(22, 13) check('walking far from it', 0)
    fromAfar = false
    drop(20, 13) walk(16, 13) check('walking over it', 0)
    waitFor(function() return PlayerSpirit.Instance end)
    PlayerSpirit.Instance:Show()
    PlayerSpirit.Instance.autoPickUp = true
    drop(18, 15) check('the follower', count)
    PlayerSpirit.Instance.autoPickUp = false
end
isFull = false
drop(20, 13) walk(20, 13) check('stopping on it', 1)
for _, from in ipairs{20, 16} do
    walk(from, 13)
    drop(20, 13)
    local at = Camera.Main:toScreen(drops.m_DropItemDic:Get(last).transform.position)
    tap(at.x, at.y) check('a tap from cell ' .. from, 1)
end
quit(0)
