-- Each skill of each job, by taps: it is heard and seen, and the numbers say what the victim's bar loses.
local skills = {
    Warrior = {{1000, 'swing'}, {1001}, {1002, 'charge'}, {1003}}, -- 1001 and 1003 are only switched over
    Mage = {{1000, 'swing'}, {2002, 'thunder'}, {2004, 'shield'}, {2007, 'fire'}},
    Monk = {{1000, 'swing'}, {3001, 'poison'}, {3003, 'charm'}, {3004, 'heal'}}}
local harmless = {[1002] = true, [2004] = true, [3004] = true}

local chosen, shownDamage, victim -- damage by monster
patch(VySkillHelper, 'GetDefaultSkillIntel', function() return chosen end) -- a fight goes on with the same
patch(VyAutoBattleManager, 'AutoChecker', function() end) -- else the shield is there before the tap
local damage
damage = patch(VyActorStruckCtrlManager, 'OnDamage', function(manager, by, to, kind, value)
    if to.data.tempID ~= UserInfo.Instance.m_uTempID then
        victim = to
        shownDamage[to.data.tempID] = (shownDamage[to.data.tempID] or 0) + value
    end
    return damage(manager, by, to, kind, value)
end)

local function try(button, skill, sound)
    jump(1001, 33, 19) -- among the boars
    arrive()
    wait(6) -- the last one's poison and fire have ended
    chosen, shownDamage, victim = harmless[skill] and 1000 or skill, {}, nil
    local data = VyBaseData.GetData(VySkillInfoData)
    if not sound then
        local was = data:SkillBuffCheck(skill)
        tap(button)
        return waitFor(function() return data:SkillBuffCheck(skill) ~= was end)
    end
    heard()
    local lives, actors = {}, VyActorCreaterManager.Instance
    local function look() -- at all monsters, as soon as they can be seen
        for _, one in pairs(actors:GetCreateCretListByType(emMapObjType.CRET_MONSTER)) do
            local monster = actors:GetActorBase(one.dwTmpId)
            if monster and not lives[one.dwTmpId] then lives[one.dwTmpId] = monster.data.nowHP end
        end
    end
    look()
    tap(button)
    local sounds, isSeen, fits = '', false, harmless[skill]
    waitFor(function() -- each at its own time: a monster may be dead before the picture has been loaded
        look()
        sounds = sounds .. heard()
        isSeen = isSeen or counts(shown())['part0/picture'] ~= nil
        local life = victim and victim.data
        local lost = life and shownDamage[life.tempID]
        local before = lost and lives[life.tempID]
        fits = fits or before and math.min(lost, before) == before - life.nowHP and -- the last blow is too hard
            math.abs(victim.mHUDCtrl.hpSlider.fillAmount - life.nowHP / life.maxHP) < 0.001
        return fits and isSeen and sounds:find('play ' .. sound, 1, true)
    end)
end

local function become(job, number)
    if number > 0 then
        tap('换角色')
        waitFor('创建新角色')
        wait(0.6)
        tap('BtnCreateOrSelectPanel' .. number .. '/CreatePlayer/BtnClick')
        waitFor('Create')
        wait(0.6)
        tap(job)
        tap('Create')
        return arrive()
    end
    enterWorld(job)
end
local number = 0
for job, all in pairs(skills) do
    become(job, number)
    number = number + 1
    for i, skill in ipairs(all) do try('Buttonjineng' .. i, table.unpack(skill)) end
end
quit(0)
