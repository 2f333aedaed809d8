-- The player's settings. Each has its effect at once. What the server keeps goes there with each switch, when a slider is let
-- go, and when the dialog closes.
require 'WorldPanel'
DialogSettings = WorldPanel.class()

local shown = {'ShowMonsterName', 'ShowBloodBar', 'ShowNumberBloodHUD', 'ShowNumberDamageHUD', 'SkillEffect'}
local skillBoxes = 2
local usualView = 1.02

local function save() VyBaseData.GetData('VyPlayerSettingData'):SaveMsg() end

function DialogSettings:init()
    self.dialog.transform:setParent(VyUGUITools.Instance.rectDialog, false)
    self.dialog.onChangeScene = function() self:close() end
    self:control('BtnClose'):AddOnClickListener(function() self:close() end)
    local device, kept = PlayerPreference.Instance, VyBaseData.GetData('VyPlayerSettingData')
    local function percent(value) return math.floor(value * 100 + 0.5) end
    local function part(value) return percent(value) .. '%' end
    local function potion(value) return value > 0 and '低于' .. part(value) or '不用' end
    self:slide('Music', device.BgVolume, part, function(value) device.BgVolume = value end)
    self:slide('Sounds', device.SoundVolume, part, function(value) device.SoundVolume = value end)
    self:slide('View', device.ViewScaleValue / usualView, part, function(value) device.ViewScaleValue = value * usualView end)
    self:slide('Health', kept.nProtect1Value / 100, potion, function(value) kept.nProtect1Value = percent(value) end)
    self:slide('Mana', kept.nProtect2Value / 100, potion, function(value) kept.nProtect2Value = percent(value) end)
    for _, name in ipairs(shown) do
        local setting = PlayerGameSettingType[name]
        self:switch(name, kept:GetPlayerSetting(setting, true), function(on) kept:SetGameSettingData(setting, on) end)
    end
    self:offerSkills()
    table.insert(self.endings, save)
end

function DialogSettings:close() VyUGUI.VyUGUIHelper.Instance:RemoveDialog('DialogSettings') end

function DialogSettings:slide(name, value, words, change)
    local control = self:control(name)
    control.sliderValue = value
    self:control(name .. 'Text').Text = words(value)
    control:OnValueChanged(function(now)
        self:control(name .. 'Text').Text = words(now)
        change(now)
    end)
    EventTriggerListener.Get(control.object).onUp = save
end

function DialogSettings:switch(name, isOn, change)
    local control = self:control(name)
    control.IsOn = isOn
    control:OnValueChanged(function(on)
        change(on)
        save()
    end)
end

-- Those that fights choose by themselves.
function DialogSettings:offerSkills()
    local number, data = 0, VyBaseData.GetData(VySkillInfoData)
    for _, id in ipairs(AutomaticSkills.all) do
        if data:IsStudyThisSkill(id) then
            number = number + 1
            self:control('Skill' .. number .. 'Name').Text = data:GetSkillData(id).m_skillBaseData.strSkillName
            self:switch('Skill' .. number, data.aiSkill:IsOpen(id), function(on) AutomaticSkills.use(id, on) end)
        end
    end
    for i = number + 1, skillBoxes do self:control('Skill' .. i).object:setActive(false) end
end
