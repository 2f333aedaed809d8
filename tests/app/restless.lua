-- A player who never rests. He does whatever comes to mind, as the seed says, while the server pushes, kills and delays him.
-- Every few seconds he looks at what must always hold. The lines before a failure are his last deeds.
local number, minutes = math.tointeger(tonumber(seed)) or 1, tonumber(minutes) or 4
local dialogs, own, battle = VyUGUI.VyUGUIHelper.Instance, UserInfo.Instance, VyAutoBattleManager.Instance
local begin, deed = program_time(), 0

local function say(text) print(('%7.2f s  %s'):format(program_time() - begin, text)) end
local function fail(what) error(('seed %d, %.2f s: %s'):format(number, program_time() - begin, what), 0) end
-- One draw for each choice, however many there are.
local function random(from, to) return from + math.floor(math.random() * (to - from + 1)) end
local function pick(list) return list[random(1, math.max(#list, 1))] end
local function isSoon(seconds, what)
    local ends = program_time() + seconds
    repeat
        if what() then return true end
        wait(0.1)
    until program_time() > ends
    return false
end

-- ---- Who is there ----

local function isInWorld()
    local player = VyPlayerActor.Instance
    return hero() and player and player.root and not player.IsDie and VyGameMapMgr.Instance.isInitOK and
        not own.WaitClientIsReady and not VySceneManager.Instance.IsChanging and dialogs:IsDialogVisible('DialogMainCity') and
        not VyNetworkEngine.Instance:IsOfflineReConnecting()
end
local function cell() return VyPlayerActor.Instance.actorBindData.grid end
-- What the server has on this map, by number; and the hero.
local function known()
    local all, himself = {}
    for line in beings():gmatch('[^\n]+') do
        local one, facts = {}, line:gmatch('%-?%d+')
        for _, name in ipairs{'id', 'kind', 'x', 'y', 'health', 'mana'} do one[name] = tonumber(facts()) end
        if himself then all[one.id] = one else himself = one end
    end
    return all, himself
end
local function figures()
    local all, there = {}, VyActorCreaterBase.Actor
    for _, id in pairs(there:Keys()) do all[id] = there:Get(id) end
    return all
end
local function distance(a, b) return math.max(math.abs(a.xIndex - b.xIndex), math.abs(a.yIndex - b.yIndex)) end
local function onScreen(position, higher)
    return Camera.Main:toScreen(Vector3(position.x, position.y + (higher or 0), 0))
end
local function isUncovered(at)
    return at.x > 0 and at.y > 0 and at.x < 1280 and at.y < 720 and not VyInputManager.Instance:IsTouchOnUI(Vector3(at.x, at.y, 0))
end
-- Where a finger reaches those of a kind, the nearest first.
local function inReach(kind, cells)
    local all = {}
    for id, one in pairs(figures()) do
        local far, at = distance(one.actorBindData.grid, cell()), onScreen(one.transform.position, 0.3)
        if one.actorType == kind and far <= cells and isUncovered(at) and not (kind == emMapObjType.CRET_MONSTER and one.IsDie) then
            all[#all + 1] = {id = id, far = far, at = at}
        end
    end
    table.sort(all, function(a, b) return a.far < b.far or a.far == b.far and a.id < b.id end)
    return all
end

-- ---- Buttons and dialogs ----

local function touch(what)
    if program_whyOutOfReach(what) ~= '' then return false end
    say('taps ' .. what)
    tap(what)
    return true
end
-- By their paths, for tap().
local function buttonsOf(dialog)
    local all, top = {}, dialog.object
    for _, button in pairs(top:getComponentsInChildren(Button, false)) do
        local path, object = button.object.name, button.object.parent
        while object and object ~= top do path, object = object.name .. '/' .. path, object.parent end
        all[#all + 1] = top.name .. '/' .. path
    end
    return all
end
-- What the world has around it, or closes by itself.
local lasting = {DialogMainCity = true, DialogZuoZhuxian = true, DialogCenterCommon = true, DialogAbilityChange = true,
    DialogTeam = true, DialogComMessageTips = true, DialogNLoading = true, DialogPlayerLevelUp = true}
local function openDialogs()
    local all = {}
    for _, name in pairs(dialogs.AllDialogName) do
        if not lasting[name] and not name:find('^Panel') and dialogs:IsDialogVisible(name) then all[#all + 1] = name end
    end
    return all
end
local function close(name)
    for _, path in ipairs(buttonsOf(dialogs:GetDialogOfExsit(name))) do
        for _, way in ipairs{'BtnClose', 'BtnCancel', 'No'} do
            if path:sub(-#way) == way and touch(path) then return true end
        end
    end
end
local function closeDialogs()
    if #openDialogs() == 0 then return end
    local gone = isSoon(15, function()
        for _, name in ipairs(openDialogs()) do
            if close(name) then break end -- others may be below it
        end
        return #openDialogs() == 0
    end)
    if not gone then fail('nothing closes ' .. table.concat(openDialogs(), ', ')) end
end

-- Wherever he has come to, he wants back into the world.
local function comeBack()
    if isInWorld() then return end
    answerEvery(0)
    loadEvery(0)
    local isBack = isSoon(180, function()
        if isInWorld() then return true end
        wait(0.5)
        local login = dialogs:GetDialogOfExsit('Dialogfuwuqixuanzexin')
        local isReady = login and program_whyOutOfReach('CheckBoxxuanze') == '' and login:GetCtrlByName('CheckBoxxuanze').IsOn
        local _ = touch('确定') or touch('Buttonguanbi') or touch('Btn_LoadGame') or touch('Create') or
            touch(isReady and 'Buttonjinruyouxi' or 'CheckBoxxuanze')
    end)
    if not isBack then fail('he doesn\'t get back into the world') end
    say('is in the world again')
    wait(1)
end

-- ---- Deeds ----

local deeds = {}
local function often(times, name, act)
    for _ = 1, times do deeds[#deeds + 1] = {name, act} end
end
local function order(text) ClientQuestCmdGlobal.SendChatCmd(emChatType.CHAT_TYPE_WORLD, text, '', '', 0) end
local function tapOne(list)
    local one = pick(list)
    if one then tap(one.at.x, one.at.y) end
    return one and one.id or 'nobody'
end
local function somewhere() return random(150, 1130), random(130, 640) end

often(8, 'taps the ground', function()
    local x, y = somewhere()
    tap(x, y)
    return x .. ', ' .. y
end)
often(5, 'steers', function()
    hold(somewhere())
    for _ = 1, random(0, 3) do
        wait(random(1, 15) / 10)
        hold(somewhere())
    end
    letGo()
end)
often(3, 'pushes the stick', function()
    hold(random(100, 250), random(100, 250))
    hold(random(50, 350), random(50, 350))
    wait(random(1, 30) / 10)
    letGo()
end)
often(3, 'taps a person', function() return tapOne(inReach(emMapObjType.CRET_NPC, 20)) end)
often(6, 'taps a monster', function() return tapOne(inReach(emMapObjType.CRET_MONSTER, 12)) end)
often(2, 'meets another player', meet)
often(3, 'taps another player', function() return tapOne(inReach(emMapObjType.CRET_NETWORKPLAYER, 12)) end)
often(2, 'is asked', function() pick{askToTrade, inviteIntoTeam}() end)
often(2, 'taps an item', function()
    local all, drops = {}, VyDropItemCreaterManager.Instance.m_DropItemDic
    for _, id in pairs(drops:Keys()) do all[#all + 1] = {id = id, at = onScreen(drops:Get(id).transform.position)} end
    return tapOne(all)
end)
often(10, 'casts', function() return touch('Buttonjineng' .. random(1, 4)) end)
often(4, 'presses', function() return touch(pick{'Auto', 'Potion', 'Quest1', 'GuideHand(Clone)'}) end)
often(2, 'opens', function()
    touch(pick{'Bag', 'Bag', 'Talk'})
    wait(random(0, 10) / 10)
end)
often(6, 'presses in a dialog', function()
    local open = pick(openDialogs())
    if open then touch(pick(buttonsOf(dialogs:GetDialogOfExsit(open)))) end
end)
often(2, 'closes all', function() if isInWorld() then closeDialogs() end end)
often(2, 'flies', function()
    local map, x, y = pick{1001, 1002}, random(3, 36), random(8, 22)
    jump(map, x, y)
    return map .. ', ' .. x .. ', ' .. y
end)
often(2, 'goes to the monsters', function() jump(table.unpack(pick{{1001, 33, 19}, {1002, 20, 13}, {1002, 33, 18}})) end)
often(1, 'gets an item', function() order('@makeitem baseid=' .. pick{41, 42, 1001, 1101, 1201, 301} .. ' count=' .. random(1, 5)) end)
often(1, 'gets a level', function() order('@level lvl=' .. random(1, 30)) end)
often(1, 'changes the character', function()
    if touch(pick{'OtherRole', 'OtherRole', 'Leave'}) then isSoon(30, function() return program_whyUnseen('Btn_LoadGame') == '' end) end
    if random(1, 2) == 1 then touch('BtnCreateOrSelectPanel' .. random(1, 2) .. '/CreatePlayer/BtnClick') end
    wait(1)
    touch(pick{'战士', '法师', '道士'})
end)
often(1, 'nearly quits', function()
    press('Escape')
    isSoon(3, function() return touch('BtnCancel') end)
end)
often(4, 'is pushed', function() push(random(-3, 3), random(-3, 3)) end)
often(2, 'is struck down', strikeDown)
often(1, 'loses the line', hangUp)
often(2, 'has a slow disk', function()
    local pause = pick{0, 0.1, 0.5, 2}
    loadEvery(pause)
    return pause .. ' s'
end)
often(2, 'has a slow server', function()
    local pause = pick{0, 0.1, 0.3, 0.6, 3}
    answerEvery(pause)
    if pause > 1 then wait(pause) answerEvery(0) end
    return pause .. ' s'
end)

local function doSomething()
    deed = deed + 1
    math.randomseed(number, deed)
    local name, act = table.unpack(pick(deeds))
    say(name)
    local what = act()
    if what then say('  ' .. tostring(what)) end
    wait(pick{0, 0.02, 0.1, 0.3, 0.6, 1, 2})
end

-- ---- What must always hold ----

local function state()
    local p, doing = VyPlayerActor.Instance, {}
    for name, value in pairs(emStateType) do if p:IsState(value) then doing[#doing + 1] = name end end
    return ('he stands at %d,%d, %s%s'):format(cell().xIndex, cell().yIndex, table.concat(doing, ' '), battle.IsAutoBattleState and ', fights by himself' or '')
end

-- Whoever dies or is elsewhere meanwhile tries again.
local function must(name, seconds, try)
    for _ = 1, 6 do
        comeBack()
        local didHold = isSoon(seconds, function()
            if isInWorld() then closeDialogs() end -- quests go on, and open some
            return not isInWorld() or try()
        end)
        if didHold and isInWorld() then return end
        if isInWorld() then fail(name .. '; ' .. state()) end
    end
end
local function stop() if battle.IsAutoBattleState then touch('Auto') end end

local why
local function isAsKnown()
    local data, truth, _, himself = VyPlayerActor.Instance.actorData, hero(), known()
    if not truth then return false end
    local function same(what, shown, wanted)
        if shown == wanted then return true end
        why = ('%s is %s, the server has %s'):format(what, shown, wanted)
    end
    local bag, items, quests = PackageController.Instance, 0, VyTaskMain.Instance.Data
    for _, item in pairs(truth.items) do
        local seen = bag:GetBagItemByOnlyId(item.id) or bag:GetEquipItemByOnlyId(item.id) or bag:GetWareHouseItemByOnlyId(item.id)
        if not same('item ' .. item.id, seen and seen.m_Item.dwCount, item.count) then return false end
        items = items + 1
    end
    local carried = 0
    for _, place in ipairs{bag:GetAllPackageItemList(), bag:GetEquipPackageItemList(), bag:GetWareHousePackageItemList()} do
        for _, item in pairs(place) do carried = carried + (item and 1 or 0) end
    end
    for _, quest in pairs(truth.quests) do
        if not quests:FindDoingTask(quest.id) then return same('quest ' .. quest.id, 'not there', 'it') end
    end
    return same('the health', data.nowHP, himself.health) and same('the mana', data.nowMp, himself.mana) and
        same('the level', own.m_nLevel, truth.level) and same('the level of the looks', data.feature.nLevel, truth.level) and
        same('the experience', data.i64NowExp, truth.experience) and
        same('the money', VyBaseData.GetData(VySimpFeatureData).playerBaseInfo.dwGold, truth.money) and
        same('the number of items', carried, items) and
        same('the cell', cell().xIndex .. ',' .. cell().yIndex, himself.x .. ',' .. himself.y)
end
local function isCrowdAsKnown()
    local there, seen = known(), figures()
    for id, one in pairs(seen) do
        local grid = one.actorBindData.grid
        if not there[id] then why = id .. ' is nobody' return false end
        if grid.xIndex ~= there[id].x or grid.yIndex ~= there[id].y then
            why = ('%d stands at %d,%d instead of %d,%d'):format(id, grid.xIndex, grid.yIndex, there[id].x, there[id].y)
            return false
        end
    end
    for id in pairs(there) do if not seen[id] then why = id .. ' isn\'t seen' return false end end
    return true
end

local function isAtRest()
    stop()
    return VyPlayerActor.Instance:IsState(emStateType.emIdle)
end
-- A tap on the ground beside him.
local function canStep()
    stop()
    local from, taken = cell(), {}
    for _, one in pairs(figures()) do -- bodies are two cells high
        local at = one.actorBindData.grid
        for up = 0, 2 do taken[at.xIndex .. ',' .. at.yIndex - up] = true end
    end
    for _, gate in pairs(VyMapManager.Instance.CurMapInfo:MapTranses()) do taken[gate.x .. ',' .. gate.y] = true end -- takes taps
    for _, way in ipairs{{1, 0}, {-1, 0}, {0, 1}, {1, 1}, {-1, 1}} do
        local x, y = from.xIndex + way[1], from.yIndex + way[2]
        local at = onScreen(VyGameMapMgr.Instance:Grid2Pos(x, y, 0))
        if not taken[x .. ',' .. y] and VyGameMapMgr.Instance:Check(VyMapData.GridIndex(x, y), VyMapData.emMapGridType._CanWalk_) and isUncovered(at) then
            tap(at.x, at.y)
            return isSoon(1.5, function() return not isInWorld() or distance(cell(), from) > 0 end)
        end
    end
    return true -- there is no room
end
-- Whether a monster loses health within so many seconds.
local function strikes(seconds)
    local before = known()
    return isSoon(seconds, function()
        local now = known()
        for id, one in pairs(before) do
            if one.kind == 3 and one.health > 0 and (not now[id] or now[id].health < one.health) then return true end
        end
        return not isInWorld()
    end)
end
local function canStrike()
    stop()
    for _, monster in ipairs(inReach(emMapObjType.CRET_MONSTER, 5)) do
        local isHidden = false -- somebody to talk to takes the tap first
        for _, kind in ipairs{emMapObjType.CRET_NPC, emMapObjType.CRET_NETWORKPLAYER} do
            for _, person in ipairs(inReach(kind, 9)) do
                isHidden = isHidden or math.abs(person.at.x - monster.at.x) + math.abs(person.at.y - monster.at.y) < 200
            end
        end
        if not isHidden then
            tap(monster.at.x, monster.at.y)
            return strikes(1.5) -- a monk may heal himself first
        end
    end
    return true
end
local function canFight()
    if not battle.IsAutoBattleState then touch('Auto') end
    return strikes(20)
end

local abilities = {{'he can\'t step', 8, canStep}, {'a tap on a monster leads to no blow', 15, canStrike},
    {'he doesn\'t fight by himself', 40, canFight}}

local harmless = {'^Socket异常', '^ConnectLoginServer', '^预登陆返回', '^登陆Login服务器游戏返回', '^断开连接', '^尝试重新连接', '^ReTryLogin'}
local function checkErrors()
    for line in complaints():gmatch('[^\n]+') do
        local isError = true
        for _, known in ipairs(harmless) do isError = isError and not line:find(known) end
        if isError then fail('an error was logged: ' .. line) end
    end
end

local function look()
    say('looks')
    answerEvery(0)
    loadEvery(0)
    must('he runs on the spot', 30, isAtRest)
    local first = random(0, 2) -- each may free him for the next
    for i = first, first + 2 do must(table.unpack(abilities[i % 3 + 1])) end
    stop()
    why = ''
    if not isSoon(10, function() return not isInWorld() or isAsKnown() end) then fail(why) end
    if not isSoon(10, function() return not isInWorld() or isCrowdAsKnown() end) then fail(why) end
    checkErrors()
end

say('seed ' .. number)
enterWorld()
local ends = program_time() + minutes * 60
while program_time() < ends do
    for _ = 1, 8 do
        if not isInWorld() and random(1, 4) == 1 then comeBack() end
        doSomething()
    end
    look()
end
say('fine')
quit(0)
