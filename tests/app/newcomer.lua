-- Who taps only what the hand points at has finished the first three quests within ten minutes, wears the weapon of the own
-- job, and no hand is left over.
local function follow(weapon, card)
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

enterGame()
waitFor(function() return VyPlayerActor.Instance end, 120)
follow('青锋剑', '限战士')
for i, hero in ipairs{{'Mage', '桃木杖', '限法师'}, {'Monk', '拂尘', '限道士'}} do
    tap('换角色') tap('BtnCreateOrSelectPanel' .. i .. '/CreatePlayer/BtnClick') tap(hero[1]) tap('Create')
    arrive()
    follow(hero[2], hero[3])
end
quit(0)
