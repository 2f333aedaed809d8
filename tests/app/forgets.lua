-- What one character was and did is forgotten before the next one comes: nothing that scripts can read tells of it.
enterGame() arrive()
local function choose() wait(1) tap('换角色') waitFor('Btn_LoadGame', 60) wait(1) end
local function known()
    local all = {}
    for what, value in readable():gmatch('([^\n]-) = ([^\n]*)') do all[what] = value end
    return all
end
local function bodies() return counts(census()).VyActorTrmBindData end
choose()
known() TipManager.Instance:ShowTip('一') -- make what is made when it is first asked for
tap('Btn_LoadGame') arrive() choose()
local before, bodiesBefore = known(), bodies() -- with what a mere visit leaves
tap('Btn_LoadGame') arrive()

local user, player = UserInfo.Instance, VyPlayerActor.Instance
local own, cell = user.m_uTempID, player.actorBindData.grid
strikeDown() waitFor(function() return player.IsDie end)
hear(stCretLevelUp, {objid = own, level = 40, leftexp = 5, maxexp = 9})
hear(stRefreshAbility, {objid = own, ability = make(stAbility, {nMaxDC = 99})})
hear(stGlobalCreateGroupRet, {dwGroupId = 7})
hear(stCretBuffState, {dwMagicID = 2004, btBuffOrAction = 1, dwTick = 600000, btLevel = 3})
hear(stMagicCDTime, {dwMagicId = 1001, dwPublicTick = 600000, dwSelfTick = 600000})
hear(stMapItemEventAdd, {i64ItemID = 7001, dwBaseID = 41, dwCount = 1, wX = cell.xIndex + 3, wY = cell.yIndex})
hear(stCretItems, {btType = 3, btPosition = 3, items = {make(stItem, {i64ItemID = 7002, dwBaseID = 1002, dwCount = 1,
    Location = {btLocation = 3, btIndex = 9}})}})
hear(stBossOwner, {dwTmpId = 9, szOwnerName = 'Tom', m_dwOwnerShipchangetime = 60000})
hear(stMagicMapEventAdd, {dwId = 2004, dwTmpId = 8, wX = cell.xIndex, wY = cell.yIndex, dwTime = 600000})
for gain = 1, 50 do VyAttackTipManager.Instance:EnqueueStr(tostring(gain)) end
VyAutoTaskManager.Instance.isNeedProcessAutoTask = true
VyAutoBattleManager.Instance:SetAutoBattleState(true, true)
VyAutoGotoManager.Instance:Go(VyAutoParam(1002, VyMapData.GridIndex(30, 13), 0, 0, 0), nil, false)
wait(0.5)
local told, call = {}, nil
call = patch(VyLuaEngine, 'CallLuaBridgeFunction', function(engine, name, ...)
    told[name] = true
    return call(engine, name, ...)
end)
choose()
assert(told.CleanMsg, 'the scripts keep their messages')
assert(VyCameraCtrl.Instance.object:getComponent(BrightnessSaturationAndContrast).saturation == 1, 'the world stays grey')
assert(bodies() == bodiesBefore, bodies() .. ' bodies instead of ' .. bodiesBefore)

-- Clocks, tables that are read when they are needed, and what the next login and map set anew.
local stays = {'GameDBConfig', 'UGUICommFunc.dicItemNameColor', 'LuaUpdate.lastGCTime', 'Ping', 'VyNetworkEngine.receiveBeginTime',
    'UserInfo.Instance.m_logintoken', 'UserInfo.Instance.m_tokencheck', 'SDKDataManager.Instance.level',
    'VyUserRoleData.mRoleArray', 'VyPlayerBaseData',
    'VySimpFeatureData.m_stCreatureFeature', 'VyCameraCtrl', 'VyGameMapMgr', 'PlayerSpirit', 'VyEffectGun.Instance.skillEffectQuality',
    'VyEffectGun.Instance.m_fCurTime', 'VyAutoBattleManager.Instance.counter', 'Messenger'}
local after, left = known(), {}
for what in pairs(before) do after[what] = after[what] or 'nothing' end
for what, value in pairs(after) do
    local isNew = before[what] ~= value
    for _, start in ipairs(stays) do isNew = isNew and what:sub(1, #start) ~= start end
    if isNew then left[#left + 1] = what .. ' is ' .. value .. ', and was ' .. tostring(before[what]) end
end
table.sort(left)
assert(#left == 0, 'the next character finds:\n' .. table.concat(left, '\n'))
quit(0)
