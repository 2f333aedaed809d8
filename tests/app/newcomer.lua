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

-- Then the night's watch. 停止 lasts until the quest is tapped, an open bag holds the fight back, and behind the last wolf
-- everybody goes home.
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
    tap('Quest1')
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

    tap('行囊')
    wait(12) -- who was chosen or bites is fought off
    before = killed()
    wait(12)
    assert(killed() == before, 'the fight goes on behind the bag')
    tap('BtnClose')
    waitFor('完成：守夜', 300)
    assert(VyMapManager.Instance.CurMapID == 1001 and not fights.IsAutoBattleState)
    tap('完成：守夜')
    waitFor(function() return not watch() end)
end

enterGame()
waitFor(function() return VyPlayerActor.Instance end, 120)
follow('青锋剑', '限战士')
keepWatch()
for i, hero in ipairs{{'Mage', '桃木杖', '限法师'}, {'Monk', '拂尘', '限道士'}} do
    tap('换角色') tap('BtnCreateOrSelectPanel' .. i .. '/CreatePlayer/BtnClick') tap(hero[1]) tap('Create')
    arrive()
    follow(hero[2], hero[3])
    keepWatch()
end
quit(0)
