-- Who taps only what the hand points at has finished the first three quests within ten minutes, and no hand is left over.
enterGame()
waitFor(function() return VyPlayerActor.Instance end, 120)
local ends, quests, maps, taps = program_time() + 600, VyTaskMain.Instance.Data, {}, 0
repeat
    wait(0.5)
    assert(program_time() < ends, 'level ' .. UserInfo.Instance.m_nLevel .. ', ' .. taps .. ' taps')
    maps[VyMapManager.Instance.CurMapID] = true
    if program_whyOutOfReach('GuideHand(Clone)') == '' then
        taps = taps + 1
        tap('GuideHand(Clone)')
    end
    local last = quests:FindTask(1002)
until last and not quests:FindDoingTask(1002)
assert(taps == 4 and maps[1002] and VyMapManager.Instance.CurMapID == 1001)
assert(#PackageController.Instance:GetEquipPackageItemList() == 1, 'the sword is not worn')
assert(not VyGuideManager.Instance.isbGuiding)
quit(0)
