-- What hangs over a player: name, guild and life.
HeroHudCtrl = {}
HeroHudCtrl.__index = HeroHudCtrl
setmetatable(HeroHudCtrl, {__call = function(class) return setmetatable({}, class) end})

local dark, gold = Color(0.1, 0.06, 0.08, 1), Color(0.62, 0.36, 0.02, 1)
local function isOn(setting) return VyPlayerSettingData:GetPlayerSettingForHost(PlayerGameSettingType[setting]) == 1 end

function HeroHudCtrl:OnInit(hud)
    self.hud = hud
    self.changed = function() self:ShowBar() end
    Messenger.Instance:AddEventListenerForLua('PlayerSettingValueChange', self.changed)
    self:ShowBar()
    self:UpdateHpMp()
    self:UpdateName()
    self:OnSelect(false)
end

function HeroHudCtrl:Remove()
    Messenger.Instance:RemoveEventListenerForLua('PlayerSettingValueChange', self.changed)
end

-- The client shows other players' bars whatever the settings say.
function HeroHudCtrl:ShowBar()
    local shown = isOn('ShowBloodBar')
    self.hud.hpSlider.enabled = shown
    self.hud.hpBg:getComponent(Image).enabled = shown
end

function HeroHudCtrl:UpdateHpMp()
    local data = self.hud.actor.data
    self.hud.hpSlider.fillAmount = data.maxHP > 0 and data.nowHP / data.maxHP or 0
    self.hud.hp_mp_Text.text = data.nowHP .. '/' .. data.maxHP
end

function HeroHudCtrl:UpdateName()
    local hud = self.hud
    hud.name_Text.enabled = isOn('ShowPlayerName')
    hud:SetNameText(hud.actor.data.strName)
    local hasGuild, guild = hud:GetGuildName('')
    hud.playerTitle1_Text.enabled = hasGuild and isOn('ShowGuildName')
    hud.playerTitle1_Text.text = guild
end

function HeroHudCtrl:OnSelect(isSelected) self.hud.name_Text.shade = isSelected and gold or dark end
