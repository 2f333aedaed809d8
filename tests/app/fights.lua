-- A newcomer fights by itself: it kills, picks up, dies and begins anew. After some minutes of that, more of them must not
-- leave more objects behind.
enterWorld()
local settings = VyBaseData.GetData(VyPlayerSettingData)
waitFor(function() return settings.m_bReceived end)
settings.nProtect1Value = 0 -- with potions it wouldn't die
local fights, user = VyAutoBattleManager.Instance, UserInfo.Instance
local deaths, wasDead = 0, false

local function fight(seconds, enough)
    for _ = 1, seconds do
        wait(1)
        local player = VyPlayerActor.Instance
        if player.IsDie and not wasDead then deaths = deaths + 1 end
        wasDead = player.IsDie
        if not wasDead and not fights.IsAutoBattleState then tap('Auto') end
        if enough() then return end
    end
    assert(enough(), 'level ' .. user.m_nLevel .. ', ' .. deaths .. ' deaths')
end
local function count()
    VyLuaEngine.Instance.mLuaEnv:collectAll() -- a new level that has just been shown leaves much for a moment
    wait(0.1)
    local all = counts(census())
    -- Each cell that was once looked at keeps lists of who is there; pictures are read when they are first needed.
    for _, class in ipairs{'VyGridActorStore', 'List<VyActorBase>.Body', 'Dict<uint, VyActorBase>.Body', 'Sprite',
        'all blocks of memory'} do
        all[class] = nil
    end
    return all
end

local emptyCells = PackageController.Instance:GetBagPackageSurplusCount()
fight(1500, function()
    return user.m_nLevel > 1 and deaths > 0 and PackageController.Instance:GetBagPackageSurplusCount() < emptyCells
end)
local before, map
repeat -- another map has other things
    map, before = VyMapManager.Instance.CurMapID, count()
    local ends = program_time() + 240
    fight(300, function() return program_time() > ends end)
until VyMapManager.Instance.CurMapID == map
for class, number in pairs(count()) do
    local more = number - (before[class] or 0)
    assert(more < 50, more .. ' more ' .. class)
end
quit(0)
