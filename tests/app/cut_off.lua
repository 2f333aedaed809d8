-- Whoever leaves in the middle of a fight, also while its effects still load, sees nothing of it afterwards and all of the
-- next one.
local delay = 0
local load
load = patch(VyEffectLoader, 'Load', function(...)
    local arguments = table.pack(...)
    if delay == 0 then return load(...) end
    FrameEvent.Instance:EngineTimer(delay, function() load(table.unpack(arguments, 1, arguments.n)) end)
end)
local function view()
    local all = counts(shown())
    for name in pairs(all) do -- monsters show their life only once it has changed
        if name:find('Tile') or name:find('^life/') or name == 'offset/digits' then all[name] = nil end
    end
    return all
end

local other, states = 100001, {'Poisoning', 'Mofadun', 'HuTiDun', 'YUANSHEN4', 'JINGGANG'}
local function fight() -- the player and somebody beside it use every skill on each other
    local own, player, features = UserInfo.Instance.m_uTempID, VyPlayerActor.Instance, 0
    local x, y = player.actorBindData.grid.xIndex, player.actorBindData.grid.yIndex
    for _, state in ipairs(states) do
        features = features + FeatureType['STATE_' .. state]
        VyActorBuffManager.Instance:AddBuff(FeatureType['STATE_' .. state], player, true, false)
    end
    hear(stMapCreateCret, {dwTmpId = other, szShowName = '甲', dwLevel = 5, btDir = 4, nNowHp = 100, nMaxHp = 100,
        location = make(stCretLocation, {mapid = VyMapManager.Instance.CurMapID, ncurx = x + 1, ncury = y}),
        feature = make(stCretFeature, {btCretType = emMapObjType.CRET_NETWORKPLAYER, n_bo_AllFeature = features,
            siFeature = make(stSimpleFeature, {bytesex = 1, bytejob = 1})})})
    wait(0.5)
    player:ShowSkillIndicate(5)
    for _, skill in ipairs{1000, 1002, 2002, 2004, 3001, 3003, 3004} do
        for by, whom in pairs{[own] = other, [other] = own} do
            hear(stCretAttackRet, {dwtmpid = by, dwMagicid = skill, btMagicLevel = 1, btDirect = 2, ncurx = x, ncury = y})
            hear(stCretActionRet, {dwTempId = by, dwTargetId = whom, dwMagicId = skill, nX = x, nY = y})
            hear(stCretOnStruck, {dwTempId = whom, dwAcTmpID = by, npower = 5, nHp = 95, nMaxhp = 100})
        end
    end
    hear(stMagicMapEventAdd, {dwId = 2007, dwTmpId = 5, wX = x, wY = y, dwTime = 5000})
    wait(0.3)
end

local leave = {}
function leave.map()
    VyPlayerActor.Instance:HiddenSkillIndicate() -- as long as the finger stays, so does the line
    jump(1002) arrive()
    jump(1001) arrive()
end
function leave.role() tap('换角色') waitFor('Btn_LoadGame') wait(0.6) tap('Btn_LoadGame') arrive() end
function leave.game() tap('退出') tap('确定') waitFor('Buttonguanbi') wait(1) enterWorld() end
function leave.connection()
    local user = UserInfo.Instance
    VyPlayerActor.Instance:HiddenSkillIndicate()
    VyNetworkEngine.Instance:Close()
    VyNetworkEngine.Instance:ProcessUnConnected(false)
    waitFor(function() return user.m_bReConGameSetrver end)
    waitFor(function() return not user.m_bReConGameSetrver end)
    arrive()
end

enterWorld()
jump(1001) arrive()
local calm, first = view(), nil
for how, go in pairs(leave) do
    for _, seconds in ipairs{0, 0.4, 2} do
        delay = seconds
        fight()
        if delay == 0 then
            local now = view()
            first = first or now
            assert(now['part0/picture'], 'no effects')
            for name in pairs(first) do assert(now[name], name .. ' is missing before leaving the ' .. how) end
        end
        go()
        local now = view()
        for name in pairs(now) do calm[name] = calm[name] or 0 end -- what wasn't there must be gone
        for name, number in pairs(calm) do
            local count = now[name] or 0
            assert(count == number, count .. ' instead of ' .. number .. ' ' .. name .. ' after leaving the ' .. how)
        end
    end
end
quit(0)
