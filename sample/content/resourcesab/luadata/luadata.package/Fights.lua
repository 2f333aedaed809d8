-- What the server's scripts say about fights: "name`what".
require 'Quests'
local heard = {}

-- Where the nearest monster is, for who fights automatically.
function heard.GuaJi_ZhaoGuai(place)
    local map, x, y = place:match('^(%d+),(%d+),(%d+)')
    if not map or Quests.isReading() then return end
    VyAutoBattleManager.Instance:AttackMonsterOnMoveToTarget(tonumber(map), tonumber(x), tonumber(y))
end

-- Behind an open dialog nobody is attacked and nothing picked up, but who bites is fought off as long as he is beside.
local biters, patience = {}, 5 -- when each last bit
local function bites(actor)
    local last = actor and not actor.IsDie and biters[actor.actorData.tempID]
    if not last or last < CommonFunc.TimeStamp() - patience then return false end
    local own, his = VyPlayerActor.Instance.actorBindData.grid, actor.actorBindData.grid
    return math.max(math.abs(own.xIndex - his.xIndex), math.abs(own.yIndex - his.yIndex)) <= 1
end
local strike
strike = patch(VyActorStruckCtrlManager, 'OnActorStruck', function(self, attacker, victim, ...)
    strike(self, attacker, victim, ...)
    if not attacker or victim ~= VyPlayerActor.Instance then return end
    if not Quests.isReading() then biters = {} return end
    biters[attacker.actorData.tempID] = CommonFunc.TimeStamp()
    local fights = VyAutoBattleManager.Instance
    if Quests.heldBack and not fights.IsAutoBattleState then fights:SetAutoBattleState(true, false) end
end)
for _, fight in ipairs{VyAutoBattleBase, VyTaskAutoBattle} do
    local find
    find = patch(fight, 'DoFindActor', function(self)
        if not Quests.isReading() then return find(self) end
        for id in pairs(biters) do
            local biter = VyActorCreaterManager.Instance:GetActorBase(id)
            if bites(biter) then self:SetTarget(biter) break end
        end
        return self:ActorChecker(false)
    end)
end
local function isHeld(fight) return fight.IsNormalAutoBattleMode and Quests.isReading() end
local canAttack, canPickUp, findDrop
canAttack = patch(VyAutoBattleBase, 'ActorChecker', function(self, ...)
    if not canAttack(self, ...) then return false end
    local isForHimself = self.actor == VyPlayerActor.Instance or self.skillData and not self:NeedTargetOrNot()
    return isForHimself or not isHeld(self) or bites(self.actor)
end)
canPickUp = patch(VyAutoBattleBase, 'DropItemChecker', function(self, ...)
    return not isHeld(self) and canPickUp(self, ...)
end)
findDrop = patch(VyAutoBattleBase, 'DoFindDropItem', function(self) -- a quest's end only asks whether something lies there
    return not (isHeld(self) and self == VyAutoBattleManager.Instance.m_AutoBattle) and findDrop(self)
end)

-- The skills that fights choose by themselves, unless the player doesn't want them to. The client asks for the wall of
-- fire in another place.
local fireWall = 2007
AutomaticSkills = {all = {1001, 1003, 2004, fireWall, 3004}}
local function skillsChanged()
    PlayerPreference.Instance.IsAutoSkill2007 = VyBaseData.GetData(VySkillInfoData).aiSkill:IsOpen(fireWall)
end
function AutomaticSkills.use(id, on)
    VyBaseData.GetData(VySkillInfoData).aiSkill:Modify(id, on)
    skillsChanged()
end
function heard.SkillSwitchText(skills)
    VyBaseData.GetData(VySkillInfoData):SetJoinAiSkill('SkillSwitchText', skills)
    skillsChanged()
end

function LuaBridgeCtrl.OnMsgProcessing(text)
    local name, what = text:match('^([^`]*)`(.*)$')
    if heard[name] then heard[name](what) end
end

-- An effect that has to be loaded first is seen too late. What strikes from afar, or goes
-- with the common attack, has one more, with the skill's own number.
-- `known`: those that are there already.
function PreloadEffects(skills, known)
    local kind, pools = EmMapLoadObjType.ActorSkillAnimation, VyPoolManagerNew.Instance
    for _, skill in pairs(skills) do
        local hasOther = skill.nAttackRange > 1 or skill.nHitSkill ~= 0
        for _, effect in ipairs {skill.nEffectID, hasOther and skill.nSkillID or 0} do
            if effect ~= 0 and not known[effect] then
                known[effect] = true
                pools:Spawn(kind, tostring(effect), true, false, LoadOptions.LowPriority, function(made)
                    if made then pools:Despawn(made, kind, false) end
                end)
            end
        end
    end
end
