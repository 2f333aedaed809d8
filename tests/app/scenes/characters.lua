-- What the player owns, from messages as servers send them; and what two characters leave on one device for its next start.
local function receive(message) MsgReciveer.Instance:OnReceiveMsg(message:GetBytes()) end
local function expect(what, found, wanted)
    if found ~= wanted then error(what .. ' is ' .. tostring(found) .. ' instead of ' .. tostring(wanted), 2) end
end

-- The characters. Their list leads the program on to where it loads the tables, while frames go on.
waitFor(function()
    local stages = VySceneManager.Instance
    return stages and stages.CurScene and not stages.IsChanging
end)
local characters = stUserLoginRet()
for i, name in ipairs{'李白', '杜甫'} do
    local one = stSelectPlayerInfo()
    one.szName, one.i64UserOnlyId, one.lastlogintime = name, 5000000000 + i, i
    characters.players:Add(one)
end
receive(characters)
local frames = 0
waitFor(function() frames = frames + 1 return InitScene.isPhaseCompleted end, 60)
assert(frames > 3, 'the program stood still while it loaded')
expect('the character chosen at first', UserInfo.Instance.m_strName, '杜甫')

-- The bag
local list = stCretItems()
list.btType, list.btPosition = 3, 3
for i, what in ipairs{{1001, 1}, {41, 20}, {1201, 1}} do
    local item = stItem()
    item.i64ItemID, item.dwBaseID, item.dwCount = 7000000000 + i, what[1], what[2]
    item.Location = {btLocation = 3, btIndex = i * 2}
    list.items:Add(item)
end
receive(list)
local seen = {}
for _, item in pairs(PackageController.Instance:GetAllPackageItemList()) do
    if item then
        seen[#seen + 1] = item.m_ItemBase.m_strItemName .. ' x' .. item.m_Item.dwCount .. ' ' .. item.EffectScore
    end
end
print(table.concat(seen, ', '))
expect('the bag', table.concat(seen, ', '), '青锋剑 x1 60, 回春丹 x20 0, 平安玉 x1 50')

-- What each character keeps on this device; characters_again.lua looks for it
local controls = BoxBundsSaveManager.Instance
for character, health in ipairs{30, 70} do
    VyBaseData.ClearAllData() -- as at logout
    UserInfo.Instance.m_dwUserOnlyId = 5000000000 + character
    controls:InitPlayerPrefs()
    receive(stCretClientSet()) -- nothing is known of the character yet
    local settings = VyBaseData.GetData('VyPlayerSettingData')
    settings.nProtect1Value = health
    settings:InitPlayerPreference()
    controls:SetPlayerPrefs(1, 6 + character, '1', '2', '3')
    controls:SavePlayerPrefs()
end
wait(0.1)
quit(0)
