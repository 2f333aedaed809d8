-- Whose health has fallen too low drinks one potion after another until it is enough; the dead drink nothing.
enterWorld()
for _ = 1, 3 do ClientQuestCmdGlobal.SendChatCmd(emChatType.CHAT_TYPE_WORLD, '@makeitem baseid=41', '', '', 0) end
waitFor(function() return PackageController.Instance:GetBagItemByBaseId(41) end)
local drunk = 0
patch(ClientQuestCmdGlobal, 'UsePackageItem', function() drunk = drunk + 1 end)
for _, case in ipairs{{10, 4}, {100, 0}, {0, 0}} do
    local health, expected = table.unpack(case)
    hear(stCreatureChangeHealth, {dwtmpid = UserInfo.Instance.m_uTempID, nNowHP = health, nMaxHp = 120})
    wait(1.2) -- for the last one
    drunk = health == 10 and drunk or 0
    wait(2.5)
    assert(drunk == expected, drunk .. ' potions at a health of ' .. health)
end
quit(0)
