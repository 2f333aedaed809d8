-- Ways that few take: a script that opens a dialog through its buttons, a double tap that ends the fighting, a fight with no
-- monster near, a stick to walk and one to run, a visit to somebody who is still to come.
enterWorld()
local dialogs, opened = VyUGUI.VyUGUIHelper.Instance, false
GameExtendForLua.OpenDialogAndSub('PanelTopRightTabPanel-Bag-DialogBag+PanelTopRightTabPanel-Settings-DialogSettings',
    function() opened = true end)
waitFor(function() return opened and dialogs:IsDialogVisible('DialogBag') and dialogs:IsDialogVisible('DialogSettings') end)
dialogs:RemoveDialog('DialogBag')
dialogs:RemoveDialog('DialogSettings')

local battle = VyAutoBattleManager.Instance
battle:SetAutoBattleState(true, true)
waitFor(function() return VyPlayerActor.Instance.IsMoveState end) -- the next monster is some seconds away
tap(640, 300) tap(640, 300)
waitFor(function() return not battle.IsAutoBattleState and not VyPlayerActor.Instance.IsMoveState end, 1)
battle:SetAutoBattleState(true, true)
wait(2)
assert(battle.IsAutoBattleState, 'without a monster near it has ended')
waitFor(function() return battle:IsHaveAttackTarget() end, 60) -- the server knows where some are
battle:Clear(false, false)

VyPlayerControlSetting.Instance:SetJoyStickMode(1)
jump(1002, 6, 9) arrive() -- where no monster stands in the way
local function secondsPerCell(stick, push)
    local player, x, y = VyPlayerActor.Instance, program_placeOf(stick).x, program_placeOf(stick).y
    local function goOn()
        local column = player.actorBindData.grid.xIndex
        waitFor(function() return player.actorBindData.grid.xIndex > column end, 3)
    end
    hold(x, y) hold(x + push, y)
    goOn()
    local begin = program_time()
    goOn()
    letGo()
    return program_time() - begin
end
local walking, running = secondsPerCell('walk', 60), secondsPerCell('run', 20) -- however far they are pushed
assert(running < walking * 0.7, running .. ' and ' .. walking .. ' seconds')
VyPlayerControlSetting.Instance:SetJoyStickMode(0)

jump(1001) arrive()
assert(program_whyUnseen('walk') ~= '' and program_whyUnseen('run') ~= '')
local actors, visited = VyActorCreaterManager.Instance, nil
local at = actors:GetNPCActorByBaseID(1).actorBindData.grid
local x, y = at.xIndex, at.yIndex
jump(1002) arrive()
assert(not actors:GetNPCActorByBaseID(1))
patch(ClientQuestCmdGlobal, 'stToNpcVisit', function(id) visited = id end)
actors:GetActorCreater(emMapObjType.CRET_NPC):RecordNpcClickBaseID(1)
jump(1001, x + 2, y + 2) arrive()
waitFor(function() return visited == actors:GetNPCActorByBaseID(1).actorData.tempID end)
visited = nil
jump(1002) arrive()
jump(1001, x + 2, y + 2) arrive()
assert(actors:GetNPCActorByBaseID(1) and not visited, 'once is enough')
quit(0)
