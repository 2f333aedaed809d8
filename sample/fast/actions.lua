-- What every script of `fast` can do beside app/trial.hpp: enter the world, travel, and hear what a server may say.

-- Until the player stands on the map that it was sent to, and all around it has appeared.
function arrive()
    wait(3)
    waitFor(function()
        local player = VyPlayerActor.Instance
        return player and player.root and VyGameMapMgr.Instance.isInitOK and not UserInfo.Instance.WaitClientIsReady
    end, 120)
    wait(4)
end
-- As a new character, of that job if one is named.
function enterWorld(job)
    local usual = tap
    function tap(what, ...) -- enterGame() takes whoever is chosen
        if what == 'Create' and job then usual(job) end
        return usual(what, ...)
    end
    enterGame()
    tap = usual
    arrive()
end
-- Asks the server to send the player to another map; arrive() waits for it.
function jump(map, x, y)
    local way = map .. '~' .. (x or 20) .. '~' .. (y or 9)
    ClientQuestCmdScript.Instance:SendQuestClientData('xfxmove@' .. CommonFunc.GetMD5Key(way) .. ',' .. way)
end

function make(class, members)
    local message = class()
    for name, value in pairs(members) do message[name] = value end
    return message
end
-- As if the server had sent it.
function hear(class, members) MsgReciveer.Instance:OnReceiveMsg(make(class, members):GetBytes()) end

-- The numbers by name in what census() and shown() give.
function counts(text)
    local all = {}
    for number, name in text:gmatch('(%d+) ([^\n]+)') do all[name] = tonumber(number) end
    return all
end
