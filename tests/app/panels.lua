-- Where the main screen says that its controls are, where an explanation appears, and what the keeper of a stall is told.
enterWorld()
local dialogs, player = VyUGUI.VyUGUIHelper.Instance, VyPlayerActor.Instance
local function near(found, x, y)
    if math.abs(found.x - x) + math.abs(found.y - y) > 0.5 then error(('%f, %f instead of %f, %f'):format(found.x, found.y, x, y), 2) end
end

local screen, Edge = dialogs:GetDialogOfExsit('DialogMainCity'), emMainCityTabPanelIndex
local function placeOf(edge, name, rect) return rect:toLocal(screen:GetBasePanel(edge):GetCtrlByName(name).transform.position) end
local skill = placeOf(Edge.emBottomRight, 'Buttonjineng2', screen.transform)
assert(skill.x > 200 and skill.y < 0)
near(screen:getcompenrntPos(2), skill.x, skill.y)
local corner = screen.m_PanelTopLeft.transform
for _, case in ipairs{{Edge.emTopRight, 'Bag', -50}, {Edge.emBottomCenter, 'Experience', 50}, {Edge.emBottomRight, 'Auto', 0}} do
    local edge, name, higher = table.unpack(case)
    local at = placeOf(edge, name, corner)
    near(screen:GetOpenFunctionCompenrntPos2(edge, name, corner), at.x, at.y)
    near(screen:GetOpenFunctionCompenrntPos(edge, name, corner), at.x, at.y + higher)
end
near(screen:GetOpenFunctionCompenrntPos(Edge.emCenterLeft, 'Bag', corner), 0, 0)
local bar = screen:GetBasePanel(Edge.emBottomCenter):GetCtrlByName('Experience')
bar.sliderValue = 0.25
near(screen:GetExpSliderCompenrntPos(Edge.emBottomCenter, 'Experience', bar.transform), -bar.transform.size.x / 4, 0)

local function explained(...)
    ItemExpalinManager.Instance:ShowItemExplain(...)
    waitFor(function()
        local dialog = dialogs:GetDialogOfExsit('DialogExplain')
        return dialog and dialog.m_CanvasGroup.alpha == 1
    end)
    local dialog = dialogs:GetDialogOfExsit('DialogExplain')
    return dialog.m_ItemPanelImage.transform, dialog
end
local function closeAt(x, y)
    wait(0.4) -- sooner it would be the second of a double click, which was meant for what is below
    tap(x, y)
    assert(not dialogs:ContainsInstance('DialogExplain'))
end
local bubble, dialog = explained('一', 300, 200, Vector3(10, -20, 0))
near(bubble.size, 300, 200)
near(bubble.anchoredPosition, 10, -20)
assert(dialog.m_m_explainText.transform.size.x == 260)
local middle = program_placeOf('DialogExplain(Clone)')
closeAt(middle.x, middle.y)
bubble = explained('一') -- left of the finger and below it
near(bubble.anchoredPosition, -bubble.size.x / 2, -bubble.size.y / 2)
local low = bubble.size.y
closeAt(2, 2)
bubble = explained('一\n二\n三') -- but within the screen
assert(bubble.size.y > low + 30)
local design = GameConst._Instance
near(bubble.anchoredPosition, (bubble.size.x - design.SCREENWIDTH) / 2 + 20, (bubble.size.y - design.SCREENHEIGHT) / 2 + 125)
closeAt(2, 2)

-- Who taps a skill in vain reads why.
tap('Buttonjineng3') wait(0.5) tap('Buttonjineng3')
waitFor('没有冷却')

local tips = {}
patch(TipManager, 'ShowTip', function(_, text) tips[#tips + 1] = text end)
local function pushes(...)
    for _, status in ipairs{...} do
        player.data.feature.isBaitanStatus = status
        player:RefreshFeature(player.data.feature, false)
    end
    player:OnMoveStart()
    waitFor(function() return player.bIsMoveUpdate end)
    player:OnMoveStop()
end
pushes(1, 1)
pushes(0)
assert(#tips == 1 and tips[1] == '摆摊时不能走动。', table.concat(tips, '|'))

-- The hint for who stands idle among monsters is at the button that it means.
Messenger.Instance:BroadCastEventMsg('STR_AUTOBATTLEGUIDE')
waitFor('点这里自动战斗')
local hint, button = program_placeOf('点这里自动战斗'), program_placeOf('Auto')
assert(math.abs(hint.x - button.x) < 1 and hint.y > button.y)

-- Whoever closes all dialogs leaves the world's screen as it is.
tap('行囊') waitFor('整理')
dialogs:closeAllOtherDlg({})
assert(not dialogs:ContainsInstance('DialogBag'))
for _, name in ipairs{'Bag', 'Auto', 'Talk', 'Health', 'Experience', 'Map'} do waitFor(name) end

-- What the player sets stays with the character.
local settings, volume = VyBaseData.GetData('VyPlayerSettingData'), {}
for _, name in ipairs{'SetVolumeBGM', 'SetVolumeSFX', 'ToggleBGM'} do
    local set
    set = patch(VySoundPlayerManager, name, function(sounds, value)
        volume[name] = value
        return set(sounds, value)
    end)
end
local function isHalfAsLoud() return math.abs(volume.SetVolumeBGM - 0.5) < 0.02 and math.abs(volume.SetVolumeSFX - 0.5) < 0.02 end
local save, saves = nil, 0
save = patch(VyPlayerSettingData, 'SaveMsg', function(self) saves = saves + 1 save(self) end)
tap('设置') tap('怪物名字') tap('Skill1') tap('Music') tap('Sounds')
assert(saves == 4, 'what was changed is lost if the game ends now')
PlayerPreference.Instance.ViewScaleValue = 1.2
assert(isHalfAsLoud())
settings.boBGMusic = false
tap('BtnClose')
tap('换角色') waitFor('Btn_LoadGame') wait(1)
assert(math.abs(VyCameraCtrl.Instance.MainCamera.orthographicSize - 2.55) < 0.01, 'the backdrop has another size')
volume = {}
tap('Btn_LoadGame') arrive()
assert(not settings:GetPlayerSetting(PlayerGameSettingType.ShowMonsterName, true))
assert(not VyBaseData.GetData(VySkillInfoData).aiSkill:IsOpen(1001))
assert(isHalfAsLoud() and volume.ToggleBGM == false)
quit(0)
