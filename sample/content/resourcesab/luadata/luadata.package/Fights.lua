-- What the server's scripts say about fights: "name`what".
local heard = {}

-- Where the nearest monster is, for who fights automatically.
function heard.GuaJi_ZhaoGuai(place)
    local map, x, y = place:match('^(%d+),(%d+),(%d+)')
    if map then VyAutoBattleManager.Instance:AttackMonsterOnMoveToTarget(tonumber(map), tonumber(x), tonumber(y)) end
end

-- The skills that automatic fighting may use.
function heard.SkillSwitchText(skills) VyBaseData.GetData(VySkillInfoData):SetJoinAiSkill('SkillSwitchText', skills) end

function LuaBridgeCtrl.OnMsgProcessing(text)
    local name, what = text:match('^([^`]*)`(.*)$')
    if heard[name] then heard[name](what) end
end
