-- What no sound server says in a fight: whatever it shows, the next blow must be seen again.
enterWorld()
local own, cell = UserInfo.Instance.m_uTempID, VyPlayerActor.Instance.actorBindData.grid
local smallest, largest, nobody = -2147483648, 4294967295, 987654
local function with(members, others)
    for name, value in pairs(others) do members[name] = value end
    return members
end
local function struck(members)
    hear(stCretOnStruck, with({dwTempId = own, dwAcTmpID = own, npower = 5, nHp = 95, nMaxhp = 100}, members))
end
local function attack(members, count, hurt)
    local reply = make(stCretAttackRet, with({dwtmpid = own, dwMagicid = 1000, btMagicLevel = 1, btDirect = 2,
        ncurx = cell.xIndex, ncury = cell.yIndex}, members))
    for _ = 1, count do reply.AttackHurt:Add(make(stCretAttackHurt, with({dwtmpid = own, hurtValue = 5}, hurt or {}))) end
    MsgReciveer.Instance:OnReceiveMsg(reply:GetBytes())
end

local cases = {
    {'many hits', function() attack({}, 10000) attack({}, 10000, {dwtmpid = nobody}) end},
    {'the smallest number', function()
        for _, skill in ipairs{1000, 1003} do attack({dwMagicid = skill}, 1, {hurtValue = smallest}) end
        struck{npower = smallest, nHp = smallest, nMaxhp = smallest}
        hear(stCreatureChangeHealth, {dwtmpid = own, nNowHP = 2147483647, nMaxHp = smallest})
    end},
    {'unknown actors', function()
        attack({dwtmpid = nobody}, 3)
        struck{dwAcTmpID = nobody}
        struck{dwTempId = nobody}
        hear(stCretActionRet, {dwTempId = own, dwTargetId = nobody, btDir = 255, nX = smallest, nY = smallest, dwMagicId = 3003})
    end},
    {'no such skill or level', function()
        attack({dwMagicid = largest}, 3)
        attack({btMagicLevel = 255}, 3)
        struck{dwMagicID = largest}
        hear(stCretActionRet, {dwTempId = own, dwMagicId = largest})
        hear(stAddMagicCmd, {magicdata = make(stMagicData, {id = 1001, level = largest})})
        hear(stMagicMapEventAdd, {dwId = largest, dwTmpId = 1, wX = 65535, wY = 65535, dwTime = largest})
    end},
    {'no such damage', function()
        for _, kind in ipairs{-1, 77, smallest} do struck{nDamageType = kind} end
        attack({}, 1, {damageType = 200})
    end},
    {'a long list of switches', function()
        VyBaseData.GetData(VySkillInfoData):SetJoinAiSkill('SkillSwitchText', ('1001+x+-5+99999999999+'):rep(5000))
    end},
}
for _, case in ipairs(cases) do
    case[2]()
    waitFor(function() return VyActorStruckCtrlManager.Instance.m_sInfo.Count == 0 end, 3)
    waitFor(function() return not shown():find('digit(Clone)', 1, true) end, 12)
    struck{}
    wait(0.3)
    assert(shown():find('digit(Clone)', 1, true), 'no number after ' .. case[1])
end
quit(0)
