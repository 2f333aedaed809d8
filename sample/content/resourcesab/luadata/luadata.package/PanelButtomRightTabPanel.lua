-- In the lower right corner of the world's screen: the player's skills, a potion and automatic fighting.
require 'WorldPanel'
PanelButtomRightTabPanel = WorldPanel.class()

local pictures, buttons, potion = 'resourcesab/sprite/ui_mian.package', 7, 41
local subjects, changes = VyDataType, VySkillInfoData.SkillInfoChildEnum

-- Whether the hero goes on to the next enemy by himself. A monk may do so when the player has named only one, until
-- something drops.
local function fightsOn()
    local fight = VyAutoBattleManager.Instance.m_AutoBattle
    return fight ~= nil and (fight.IsNormalAutoBattleMode or not (fight.bLockTarget or fight.m_PickPos))
end

function PanelButtomRightTabPanel:init()
    self.skills, self.cooldowns, self.effects = {}, {}, {} -- by button; by skill; by number
    for i = 1, buttons do
        self:control('Buttonjineng' .. i):AddOnClickListener(function() self:cast(self.skills[i]) end)
    end
    self:control('Potion'):AddOnClickListener(function() self:drink() end)
    self:control('Auto'):AddOnClickListener(function()
        if not self:isMeant('Auto') then return end
        if fightsOn() then return Quests.stop() end
        Quests.goOn()
        VyAutoBattleManager.Instance:SetAutoBattleState(true, false)
    end)

    self:observe(subjects.emSkillData, function(code, about)
        if code == changes.RefreshAllSkill then self.effects = {} end -- after a new login nothing is loaded
        if code == changes.RefreshSkillCDTime then self:coolDown(about.dwMagicId, about.dwSelfTick) else self:showSkills() end
    end)
    self:observe(subjects.emPackageData, function() self:showPotion() end)
    self:hear(MessageEventType.STR_SKILL_CAST, function(id)
        local row = SkillDataManager.Instance:GetSkillBaseData(id, -1)
        if row then self:coolDown(id, row.nTrueCdTime) end
    end)
    self:hear(MessageEventType.STR_AUTOUISTATE_UPDATE, function(on) self:showAuto(on) end)
    self:told('STR_AUTOBATTLEGUIDE', function() self:hint('点这里自动战斗') end)
    self:told('STR_CLOSETASKBATTLEGUIDE', function() self:hint('') end)
    self:hear(MessageEventType.MainCityActiveMsg, function(shown)
        if not shown then return end
        self:showCooldowns()
        self:watchFights()
        self:showPotion() -- nothing tells of an empty bag, as the next character may have
    end)
    self:showSkills()
    self:showPotion()
    self:watchFights()
end

-- ---- Skills ----

function PanelButtomRightTabPanel:showSkills()
    local data, learned = VyBaseData.GetData(VySkillInfoData), {}
    if data.m_commonAttack then learned[1] = data.m_commonAttack.m_skillBaseData end
    for _, id in pairs(data.m_hasStudySkillList:Keys()) do
        local skill = data.m_hasStudySkillList:Get(id)
        if skill.IsStudyThisSkill then table.insert(learned, skill.m_skillBaseData) end
    end
    self.skills = learned
    PreloadEffects(learned, self.effects)
    for i = 1, buttons do
        local button, skill = self:control('Buttonjineng' .. i), learned[i]
        button.object:setActive(skill ~= nil)
        if skill then
            button:SetSprite(pictures, 'ui_mian', 'main_skillC_' .. skill.nSkillIcon .. '_1')
            button:SetGray(skill.nHitSkill ~= 0 and not data:SkillBuffCheck(skill.nSkillID)) -- switched off
        end
    end
    self:showCooldowns()
end

local function tell(why) TipManager.Instance:ShowTipForlua(textOf(AttackRetErrorCode, why)) end

-- Whom it is for, the player needn't say: whoever was attacked last, or the nearest.
function PanelButtomRightTabPanel:cast(skill)
    local player = VyPlayerActor.Instance
    if not player then return end
    if skill.nHitSkill ~= 0 then return player:OnCastSkill(skill.nSkillID, false, player) end -- switched over
    self:warn(skill)
    if skill.nAttackRange <= 0 or skill.istoSelf then
        return player:OnCastSkill(skill.nSkillID, true, player) -- whoever is walking stops for it
    end
    VyAutoBattleManager.Instance:SetAttackTarget(skill.nSkillID, nil, emMapObjType.CRET_MONSTER, false, false)
    if not VyAutoBattleManager.Instance:IsHaveAttackTarget() then tell(AttackRetErrorCode.CRET_MAGICFAIL_TARGET) end
end

-- Who taps a skill in vain reads why. Short cooldowns pass before he has read it.
function PanelButtomRightTabPanel:warn(skill)
    local cooldown, own = self.cooldowns[skill.nSkillID], VyPlayerActor.Instance.actorData
    if own.nowHP <= 0 then tell(AttackRetErrorCode.CRET_MAGICFAIL_DEAD)
    elseif cooldown and cooldown.seconds > 2 and cooldown.ends > CommonFunc.TimeStamp() then tell(AttackRetErrorCode.CRET_MAGICFAIL_NOCOOLING)
    elseif own.nowMp < skill.nCostMp then tell(AttackRetErrorCode.CRET_MAGICFAIL_MAGICLACKING) end
end

function PanelButtomRightTabPanel:coolDown(id, milliseconds)
    if milliseconds <= 0 then return end
    self.cooldowns[id] = {ends = CommonFunc.TimeStamp() + milliseconds / 1000, seconds = milliseconds / 1000}
    self:showCooldowns()
end

-- Shadows that shrink as long as they can be seen.
function PanelButtomRightTabPanel:showCooldowns()
    for i = 1, buttons do
        local skill, shadow = self.skills[i], self:control('Cooldown' .. i)
        local function step()
            local cooldown = skill and self.cooldowns[skill.nSkillID]
            local left = cooldown and cooldown.ends - CommonFunc.TimeStamp() or 0
            shadow.image.fillAmount = left > 0 and left / cooldown.seconds or 0
            return left > 0 and Wait.nextFrame() or Wait.done()
        end
        shadow.object:stopRoutines()
        shadow.object:startRoutine(step)
    end
end

-- ---- The rest ----

function PanelButtomRightTabPanel:showPotion()
    local count = PackageController.Instance:GetItemCountHash(potion)
    self:control('PotionCount').Text = count
    self:control('PotionIcon'):SetGray(count == 0)
end

function PanelButtomRightTabPanel:drink()
    local item = PackageController.Instance:GetBagItemByBaseId(potion)
    if not item then return TipManager.Instance:ShowTipForlua('回春丹已经用完了') end
    ClientQuestCmdGlobal.UsePackageItem(item.m_Item.i64ItemID)
end

-- Nothing tells when a chase becomes more than that.
function PanelButtomRightTabPanel:watchFights()
    local button, before = self:control('Auto').object, nil
    button:stopRoutines()
    button:startRoutine(function()
        local now = fightsOn()
        if now ~= before then self:showAuto(now) end
        before = now
        return Wait.seconds(0.2)
    end)
end

function PanelButtomRightTabPanel:showAuto(on)
    self:control('Auto'):SetSprite(pictures, 'ui_mian', on and 'main_auto_2' or 'main_auto_1')
    if on then self:hint('') end
end
