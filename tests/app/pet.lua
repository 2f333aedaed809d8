-- A monk's wolf looks like one, keeps up with him, also to the next map, and bites what is after him.
enterWorld('Monk')
local player, actors = VyPlayerActor.Instance, VyActorCreaterManager.Instance
local function pet()
    for _, one in pairs(actors:GetCreateCretListByType(emMapObjType.CRET_PET)) do return actors:GetActorBase(one.dwTmpId) end
end
local function isBeside()
    local wolf = pet()
    return wolf and VyCommonHander.IsInRange(wolf.actorBindData.grid, player.actorBindData.grid, 2, false)
end
waitFor(isBeside)
local function isDressed()
    local state = pet().mVyActorStateManager.m_CurActorState
    return state and state.animaClothAtlas and pet().smCtrl._renderer.sprite.name:find('^5002_')
end
waitFor(isDressed)

player:MoveToTarget(VyMapData.GridIndex(24, 13), 0)
waitFor(function() return player.actorBindData.grid.yIndex == 13 end)
waitFor(isBeside)

for _, place in ipairs{{1002, 20, 13}, {1001, 33, 19}} do -- the second is among the boars
    jump(table.unpack(place))
    arrive()
    waitFor(function() return isBeside() and isDressed() end)
end
local bites, damage = 0, nil
damage = patch(VyActorStruckCtrlManager, 'OnDamage', function(manager, by, ...)
    if by == pet() then bites = bites + 1 end
    return damage(manager, by, ...)
end)
VyAutoBattleManager.Instance:SetAutoBattleState(true, false)
waitFor(function() return bites > 2 end, 60)
quit(0)
