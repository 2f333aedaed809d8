-- What one tap on the map leads to, seen as the player sees it.
enterWorld('道士')
VyAutoTaskManager.Instance:BreakAutoTask()
VyAutoTaskManager.Instance.StopAutoTask = true
local fights = VyAutoBattleManager.Instance
local function tapCell(x, y)
    local at = Camera.main():toScreen(VyGameMapMgr.Instance:Grid2Pos(x, y, 0))
    tap(at.x, at.y)
end

-- Who taps the light of a gate sets out for it, as on any other ground.
jump(1001, 35, 13) arrive()
tapCell(38, 13)
waitFor(function() return VyPlayerActor.Instance.actorBindData.grid.xIndex == 36 end)

-- A monk who was told to attack one monster goes on to the next until something drops. The button says so, and ends it.
jump(1001, 31, 18) arrive()
patch(VyDropItemCreaterManager, 'OnMapItemCreate', function() end)
patch(VyMapDropItemCtrl, 'CanWalkToGrid', function() return true end) -- whoever stands there
local function nearest()
    local own, best, least = VyPlayerActor.Instance.actorBindData.grid, nil, math.huge
    for _, one in pairs(VyActorCreaterManager.Instance:GetCreateCretListByType(emMapObjType.CRET_MONSTER)) do
        local actor = VyActorCreaterManager.Instance:GetActorBase(one.dwTmpId)
        local grid = actor and not actor.IsDie and actor.actorBindData.grid
        local far = grid and math.max(math.abs(grid.xIndex - own.xIndex), math.abs(grid.yIndex - own.yIndex))
        if far and far < least then best, least = actor, far end
    end
    return best
end
local function says(sprite)
    local panel = VyUGUI.VyUGUIHelper.Instance:GetDialogOfExsit('PanelButtomRightTabPanel')
    return panel:GetCtrlByName('Auto').object:getComponent(Image).sprite.name == sprite
end
local boar = nearest()
assert(says('main_auto_1'))
fights:OnActorDispatched(boar)
waitFor(function() return boar.IsDie end, 60) wait(1)
assert(says('main_auto_2'), 'he fights on, and the button offers to begin')
local drops, own = VyDropItemCreaterManager.Instance, UserInfo.Instance.m_dwUserOnlyId
patch(VyDropItemCreaterManager, 'OnMapItemCreate', nil)
hear(stMapItemEventAdd, {i64ItemID = 7001, dwBaseID = 41, dwCount = 1, i64OwnerId = own, wX = 31, wY = 18})
waitFor(function() return drops.m_DropItemDic:ContainsKey(7001) end)
patch(VyDropItemCreaterManager, 'OnMapItemCreate', function() end)
waitFor(function() return VyPlayerActor.Instance:IsState(emStateType.emIdle) end, 60) wait(5)
assert(says('main_auto_1'), 'he stands, and the button offers to stop him')
drops:OnDespawn(7001) wait(1)
assert(says('main_auto_2'))
tap('Auto') wait(1)
assert(says('main_auto_1') and not fights.m_AutoBattle, 'he cannot be stopped')
tap('Auto') tap('Auto') wait(1)
assert(says('main_auto_2') and fights.m_AutoBattle, 'a double click undoes itself')
quit(0)
