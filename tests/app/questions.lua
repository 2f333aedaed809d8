-- What other players ask comes one after another, also on the next map, but not to who has left the world.
enterWorld()
local function invite(...) for _, name in ipairs{...} do hear(stGlobalInviteJoinGroup, {szName = name}) end end
invite('<size=90>李白', '杜甫', '白居易')
waitFor('李白邀请你加入队伍')
jump(1002) arrive()
tap('No') waitFor('杜甫邀请你加入队伍')
tap('No') tap('换角色')
waitFor('Btn_LoadGame')
wait(2)
assert(not VyUGUI.VyUGUIHelper.Instance:ContainsInstance('DialogQuestion'), 'asked at the choice of characters')
quit(0)
