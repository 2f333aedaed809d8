-- All that may be seen in a fight on one picture, gallery.png: ./run --offscreen --script tests/app/gallery.lua
-- From top to bottom: numbers, tints, states, how far a skill reaches.
enterGame()
waitFor(function() return VyPlayerActor.Instance end, 60)
local player, pools = VyPlayerActor.Instance, VyPoolManagerNew.Instance
waitFor(function() return player.ghostShadow and player.ghostShadow.matCtrl.body end)
wait(2)
local here = player.transform.position
player:ShowSkillIndicate(5)

-- The player's after-images, which don't fade.
local look = player.ghostShadow.matCtrl
for i, tint in ipairs {'setEnableHitColor', 'setEnablePoisonColor', 'setEnableGrayColor', 'setEnableBurnColor'} do
    local copy, drawn, item = GhostItemCreater.GetMe(player.ghostShadow.body)
    drawn._renderer = copy:getComponentsInChildren(Renderer, true)[0]
    drawn:SetBodyOrder(look.sortOrder + i)
    look:Clone(drawn)
    drawn[tint](drawn, true)
    item.duration, item.deleteTime = 1000, 1e9
    copy.transform:setPosition(Vector3(here.x - 3.4 + i * 0.8, here.y + 1.5, here.z))
end

local states = {'2004', '1010', 'break', 'block', '6065', '6066', '6067', '6068', '6069', '6070', '6071', '6072', '6074'}
local seen = 0
for i, name in ipairs(states) do
    pools:Spawn(EmMapLoadObjType.ActorBuff, name, false, false, LoadOptions.LowPriority, function(made)
        made.transform:setPosition(Vector3(here.x - 4.2 + (i - 1) % 7 * 1.3, here.y + (i < 8 and 1 or -1.6), 0))
        for _, part in pairs(made:getComponentsInChildren(SpriteRenderer, true)) do part.sortingOrder = 20000 end
        if name == '1010' then made:getComponentsInChildren(Animator, true)[0]:play(Animator.hash('start'), 0) end
        seen = seen + 1
    end)
end
waitFor(function() return seen == #states end)

local numbers, last = {
    'PlayerDamageHUDCtrl', 'PlayerCritDamageHUDCtrl', 'HealthChangeHUDCtrl', 'PlayerFrightenDamageHUDCtrl',
    'PlayerMabiDamageHUDCtrl', 'PlayerRecoverHUDCtrl', 'MonsterDamageHUDCtr', 'MonsterCritDamageHUDCtr',
    'MonsterBeheadingDamageHUDCtrl', 'MonsterRuyiyDamageHUDCtrl', 'MabiDamageHUDCtrl', 'MonsterRecoverHUDCtrl',
    'PetDamageHUDCtrl', 'MabiDamageHUDCtrl'}, nil
for i, name in ipairs(numbers) do
    pools:Spawn(EmMapLoadObjType.ActorHUD, name, false, false, LoadOptions.HightPriority, function(made)
        local by = i == #numbers and emMapObjType.CRET_PET or emMapObjType.CRET_PLAYER
        last = made:getComponent(VyActorStruckCtrlBase)
        last:Init(player)
        last:OnPlay(1234567890 // (i % 3 * 999 + 1), EFaceDir.Left, by)
        last.rt:setAnchoredPosition(Vector2(330 + (i - 1) % 3 * 300, 640 - (i - 1) // 3 * 110))
    end)
end
waitFor(function() return last and last.canvasGroup.alpha > 0.85 end)
picture('gallery.png')
quit(0)
