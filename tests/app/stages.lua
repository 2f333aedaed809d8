-- From stage to stage: what is asked for before there is content, the scripts' own stage for the characters, a change of maps.
local stages, dialogs = VySceneManager.Instance, VyUGUI.VyUGUIHelper.Instance

-- Writes down the calls of some methods, which go on as usual.
local called = {}
local function watch(class, ...)
    for _, name in ipairs{...} do
        local usual
        usual = patch(class, name, function(...)
            called[name] = true
            return usual(...)
        end)
    end
end
local steps = {'ChangePhaseOnFrame', 'update', 'ParseCDN', 'SetLoadingBG', 'SetLoginLogo', 'SetVerText', 'GetConfigText'}
watch(VySceneManager, steps[1])
watch(VyGameMain, steps[2])
watch(Dialogfuwuqixuanzexin, table.unpack(steps, 3))

-- Nobody but the sounds' loader, which asks again, wants content at the login screen: not even after a change of accounts.
local load
load = patch(ResourceLoader, 'LoadResource', function(loader, bundle, asset, ...)
    assert(UpdateMgr.Get().isComplete or asset == 'SoundManager', asset .. ' is asked for too early')
    return load(loader, bundle, asset, ...)
end)
local constants
constants = patch(VyScriptableAssetManager, 'GetScriptableObject', function(manager, name)
    return assert(constants(manager, name), name .. ' is asked for too early')
end)
waitFor('Buttonguanbi') tap('Buttonguanbi') tap(640, 360) tap('Buttonqiehuan')
waitFor('Buttonguanbi') tap('Buttonguanbi') tap('CheckBoxxuanze') tap('Buttonjinruyouxi')
waitFor('Create', 120)
for _, name in ipairs(steps) do assert(called[name], name .. ' was passed by') end

heard()
stages:ChangeScene(CreateOrSelectHeroScene, nil, EnumLoadType.NONE, 1, true)
waitFor(function() return not stages.IsChanging and dialogs:ContainsInstance('DialogMainCity') end)
assert(heard():find('music 10002'))
waitFor('DialogSelectOrCreateHero(Clone)/DialogCreateHero(Clone)')
assert(not dialogs:IsDialogVisible('DialogMainCity'))
wait(0.6) tap('Create') arrive()
assert(not dialogs:ContainsInstance('DialogSelectOrCreateHero') and dialogs:IsDialogVisible('DialogMainCity'))

-- What goes on stays behind; the player looks the same way on the next map.
local player, fights, effects = VyPlayerActor.Instance, VyAutoBattleManager.Instance, VyEffectGun.Instance.mVyEffectItemBaseDic
local cell, asked, ask = player.actorBindData.grid, '', nil
ask = patch(ClientQuestCmdScript, 'SendQuestClientData', function(script, text)
    asked = asked .. text
    return ask(script, text)
end)
player:OnAttackedOrNot(true)
player:DoTurnTo(EFaceDir.Left)
fights:SetAutoBattleState(true, true)
jump(1002)
hear(stMagicMapEventAdd, {dwId = 2002, dwTmpId = 8, wX = cell.xIndex, wY = cell.yIndex})
assert(effects.Count == 1)
waitFor(function() return stages.IsChanging end)
assert(not player.mHUDCtrl.bIsVisible and not player.isArrowState)
assert(effects.Count == 0 and not fights.IsAutoBattleState and asked:find('chengjiu_huoqusuoyou(control`10)', 1, true))
arrive()
assert(player.mHUDCtrl.bIsVisible and player.actorBindData.eFaceDir == EFaceDir.Left)

-- The word that the last map is loaded meets the order to the next one on its way: the server takes it for the next one's,
-- shows who and what is there at once, and never again.
jump(1001) arrive()
patch(VyMapDropItemCtrl, 'OnGridEnter', function() end) -- what he drops stays there
patch(VyMapDropItemCtrl, 'TryDropIt', function() return false end)
ClientQuestCmdGlobal.SendChatCmd(emChatType.CHAT_TYPE_WORLD, '@makeitem baseid=41 count=1', '', '', 0)
waitFor(function() return PackageController.Instance:GetBagItemByBaseId(41) end)
ClientQuestCmdGlobal.DiscardPackageItem(PackageController.Instance:GetBagItemByBaseId(41).m_Item.i64ItemID)
local function seen()
    local text = VyDropItemCreaterManager.Instance.m_DropItemDic.Count .. ' things'
    for id = 1, 400 do
        local npc = VyActorCreaterManager.Instance:GetNPCActorByBaseID(id)
        if npc then text = text .. ', ' .. id .. ' marked ' .. tostring(npc.data.npcState) end
    end
    return text
end
jump(1002) arrive() jump(1001) arrive()
local usual = seen()
assert(usual:find('^1 things, .* marked'), usual)
jump(1002) jump(1001) ClientQuestCmdGlobal.stClientIsReady() arrive()
assert(seen() == usual, seen() .. ' instead of ' .. usual)

-- Who dies and loses the line is alive when he is back: nobody wakes him in the village any more.
jump(1002) arrive()
strikeDown() wait(0.5) hangUp()
wait(12) arrive()
assert(hero().map == 1002 and VyMapManager.Instance.CurMapID == 1002, 'the server has him elsewhere')

-- A script may tell a story before the server hears that the hero is there: it owes nothing meanwhile.
local ready
ready = patch(ClientQuestCmdGlobal, 'stClientIsReady', function() FrameEvent.Instance:EngineTimer(15, ready) end)
patch(VyConnecter, 'ConnectLoginServer', function() error('the line was cut') end)
jump(1001) arrive()
patch(VyConnecter, 'ConnectLoginServer', nil)
patch(ClientQuestCmdGlobal, 'stClientIsReady', nil)

-- A script's observer that fails keeps nobody from the characters.
local observer, failed = VyLuaObserver(), false
observer.onDataChange = function()
    if VyPlayerActor.Instance or failed then return end
    failed = true
    expectError('nobody is there')
    error('nobody is there')
end
VyDataSubjectManager.Instance:AddOnChangedCallback(VyDataType.emSimpFeatureData, observer)
tap('换角色') waitFor('Btn_LoadGame', 60)
assert(failed)
wait(1) tap('Btn_LoadGame') arrive()
assert(VyPlayerActor.Instance.actorBindData.eFaceDir == EFaceDir.Left, 'the player has turned')
quit(0)
