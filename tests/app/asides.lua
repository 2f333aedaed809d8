-- Three short cuts: a script that opens a dialog through its buttons, a double tap that ends the fighting, a visit to somebody who is still to come.
enterWorld()
local opened = false
GameExtendForLua.OpenDialogAndSub('PanelTopRightTabPanel-Bag-DialogBag', function() opened = true end)
waitFor(function() return opened and VyUGUI.VyUGUIHelper.Instance:IsDialogVisible('DialogBag') end)
VyUGUI.VyUGUIHelper.Instance:RemoveDialog('DialogBag')

local battle = VyAutoBattleManager.Instance
battle:SetAutoBattleState(true, true)
wait(2)
assert(battle.IsAutoBattleState, 'without a monster near it has ended')
tap(640, 300) tap(640, 300)
waitFor(function() return not battle.IsAutoBattleState end, 1)

jump(1001) arrive()
local actors, visited = VyActorCreaterManager.Instance, nil
local at = actors:GetNPCActorByBaseID(1).actorBindData.grid
local x, y = at.xIndex, at.yIndex
jump(1002) arrive()
assert(not actors:GetNPCActorByBaseID(1))
patch(ClientQuestCmdGlobal, 'stToNpcVisit', function(id) visited = id end)
actors:GetActorCreater(emMapObjType.CRET_NPC):RecordNpcClickBaseID(1)
jump(1001, x + 2, y + 2) arrive()
waitFor(function() return visited == actors:GetNPCActorByBaseID(1).actorData.tempID end)
quit(0)
