-- The follower keeps up with the player, and its skill is seen while it is shown.
enterWorld()
local player, Pose = VyPlayerActor.Instance, PlayerSpirit.StateType
waitFor(function() return PlayerSpirit.Instance end)
local spirit = PlayerSpirit.Instance
spirit:InitSprites('1')
spirit:Show()
waitFor(function() return spirit.spriteRenderer.sprite end)
local function poses(pose) return function() return spirit.stateType == pose end end

player:MoveToTarget(VyMapData.GridIndex(24, 13), 0)
waitFor(poses(Pose.Move))
waitFor(function() return not player.IsMoveState and spirit.stateType == Pose.Idle end)

local waited, finish
finish = patch(Spirit_State_Attack, 'WaitAttackFinish', function(state, seconds)
    waited = seconds
    finish(state, seconds)
end)
local function isSeen() return counts(shown())['part0/picture'] end
assert(not isSeen())
spirit:CastSkill(20020)
assert(spirit.spriteRenderer.sprite.name:find('^attack_'), spirit.spriteRenderer.sprite.name)
waitFor(isSeen)
waitFor(poses(Pose.Idle))
assert(math.abs(waited - 0.1) < 0.001 and spirit.spriteRenderer.sprite.name:find('^stand_'))
waitFor(function() return not isSeen() end)

spirit:Hide()
spirit:CastSkill(20020)
for _ = 1, 10 do
    wait(0.1)
    assert(not isSeen(), 'the skill of a hidden follower is seen')
end
quit(0)
