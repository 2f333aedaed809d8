-- Who taps only what the hand points at has finished the first three quests within ten minutes, wears the weapon of the own
-- job, and no hand is left over.
local function follow(weapon, card)
    ClientQuestCmdGlobal.SendChatCmd(emChatType.CHAT_TYPE_WORLD, '@makeitem baseid=41', '', '', 0) -- takes the bag's first cell
    local ends, quests, maps, taps, hasRead = program_time() + 600, VyTaskMain.Instance.Data, {}, 0, false
    repeat
        wait(0.5)
        assert(program_time() < ends, 'level ' .. UserInfo.Instance.m_nLevel .. ', ' .. taps .. ' taps')
        maps[VyMapManager.Instance.CurMapID] = true
        if program_whyOutOfReach('GuideHand(Clone)') == '' then
            taps, hasRead = taps + 1, hasRead or program_whyUnseen(card) == ''
            tap('GuideHand(Clone)')
        end
        local last = quests:FindTask(1002)
    until last and not quests:FindDoingTask(1002)
    assert(taps == 4 and maps[1002] and VyMapManager.Instance.CurMapID == 1001, taps .. ' taps')
    assert(hasRead, 'the card never said ' .. card)
    local bag = PackageController.Instance
    local worn = bag:GetEquipPackageItemList()
    assert(#worn == 1 and worn[0].m_ItemBase.m_strItemName == weapon, weapon .. ' is not worn')
    for _, id in ipairs{1001, 1003, 1004} do assert(not bag:GetBagItemByBaseId(id), 'the weapon of another job') end
    assert(not VyGuideManager.Instance.isbGuiding)
end

-- Behind an open bag nobody is led anywhere.
local function standsBehindBag()
    local function place()
        local cell = VyPlayerActor.Instance.actorBindData.grid
        return VyMapManager.Instance.CurMapID .. ': ' .. cell.xIndex .. ', ' .. cell.yIndex
    end
    wait(1) -- a step that was begun
    local before = place()
    wait(12)
    assert(place() == before, 'from ' .. before .. ' to ' .. place() .. ' behind the bag')
    tap('BtnClose')
end

-- Then the night's watch. 停止 lasts until the quest is tapped, an open bag holds back the way, the fight and, behind the last
-- wolf, the way home.
local function keepWatch()
    local quests, fights = VyTaskMain.Instance.Data, VyAutoBattleManager.Instance
    local function watch() return quests:FindDoingTask(1100) end
    local function killed() return tonumber(watch().TargetEvent.m_strDescribe:match('(%d+)/15')) end
    local function killsSome()
        local before = killed()
        waitFor(function() return killed() > before end, 60)
    end
    tap('Quest1') tap('接受：守夜')
    waitFor(watch)
    tap('Quest1') wait(1) tap('行囊')
    standsBehindBag()
    killsSome()

    tap('Auto')
    local before, ends = killed(), program_time() + 12
    repeat
        wait(0.1)
        assert(not fights.IsAutoBattleState, 'the fight goes on behind 停止')
    until program_time() >= ends
    assert(killed() == before)
    tap('Quest1')
    killsSome()

    tap('行囊') jump(1002, 6, 8) -- away from whom he fought
    standsBehindBag()
    local kept = hero().quests[0]
    repeat -- until who bites him is the last one
        local health = VyPlayerActor.Instance.actorData.nowHP
        waitFor(function()
            local before = health
            health = VyPlayerActor.Instance.actorData.nowHP
            return health < before
        end, 60)
        tap('行囊')
        kept.done = 14
        wait(12)
        local isOver = watch().nState == emTaskState.QUESTCOMPLETED
        if not isOver then kept.done = 1 tap('BtnClose') end
    until isOver
    standsBehindBag()
    waitFor('完成：守夜', 8)
    assert(VyMapManager.Instance.CurMapID == 1001 and not fights.IsAutoBattleState)
    tap('完成：守夜')
    waitFor(function() return not watch() end)
end

enterGame()
waitFor(function() return VyPlayerActor.Instance end, 120)
VyLuaEngine.Instance.mLoop.OnUpdate = function() end -- as an author's UpdateEvent:OnUpdate(), which takes no other's place
follow('青锋剑', '限战士')
keepWatch()
for i, hero in ipairs{{'Mage', '桃木杖', '限法师'}, {'Monk', '拂尘', '限道士'}} do
    tap('换角色') tap('BtnCreateOrSelectPanel' .. i .. '/CreatePlayer/BtnClick') tap(hero[1]) tap('Create')
    arrive()
    follow(hero[2], hero[3])
    keepWatch()
end
quit(0)
