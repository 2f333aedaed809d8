-- Whose health has fallen too low drinks one potion after another until it is enough; the dead drink nothing.
-- The next character's button doesn't count them, and one that is drunk between two maps is seen to help.
enterWorld()
ClientQuestCmdGlobal.SendChatCmd(emChatType.CHAT_TYPE_WORLD, '@makeitem baseid=41 count=20', '', '', 0)
waitFor(function() return PackageController.Instance:GetBagItemByBaseId(41) end)
hear(stCreatureChangeHealth, {dwtmpid = UserInfo.Instance.m_uTempID, nNowHP = 110, nMaxHp = 120})
jump(1002)
waitFor(function() return UserInfo.Instance.WaitClientIsReady end)
ClientQuestCmdGlobal.UsePackageItem(PackageController.Instance:GetBagItemByBaseId(41).m_Item.i64ItemID)
arrive()
assert(VyPlayerActor.Instance.data.nowHP == 120, 'the server tells it too late')
local drunk, last = 0, nil
patch(ClientQuestCmdGlobal, 'UsePackageItem', function(id) drunk, last = drunk + 1, id end)
for _, case in ipairs{{10, 4}, {100, 0}, {0, 0}} do
    local health, expected = table.unpack(case)
    hear(stCreatureChangeHealth, {dwtmpid = UserInfo.Instance.m_uTempID, nNowHP = health, nMaxHp = 120})
    wait(1.2) -- for the last one
    drunk = health == 10 and drunk or 0
    wait(2.5)
    assert(drunk == expected, drunk .. ' potions at a health of ' .. health)
end

-- Mana has a part and a potion of its own.
hear(stCreatureChangeHealth, {dwtmpid = UserInfo.Instance.m_uTempID, nNowHP = 120, nMaxHp = 120})
VyBaseData.GetData(VyPlayerSettingData).nProtect2Value = 20
ClientQuestCmdGlobal.SendChatCmd(emChatType.CHAT_TYPE_WORLD, '@makeitem baseid=42 count=3', '', '', 0)
waitFor(function() return PackageController.Instance:GetBagItemByBaseId(42) end)
for _, case in ipairs{{30, 0}, {10, 2}} do
    wait(1.2) drunk = 0
    hear(stCretSpellChange, {dwTempId = UserInfo.Instance.m_uTempID, nMp = case[1], nMaxMp = 100})
    wait(1.5)
    assert(drunk == case[2], drunk .. ' potions at a mana of ' .. case[1])
end
assert(last == PackageController.Instance:GetBagItemByBaseId(42).m_Item.i64ItemID, 'mana drinks another potion')
waitFor('19') -- on the button
tap('换角色') tap('BtnCreateOrSelectPanel1/CreatePlayer/BtnClick') tap('Create')
arrive()
assert(program_whyUnseen('19') ~= '', 'a newcomer has the last character\'s potions')
quit(0)
