-- Players call themselves what they like and write what they like: wherever that is shown, its tags are only letters.
enterWorld()
local name, user = '<size=200>李白', UserInfo.Instance
local function labelWith(words)
    for _, label in pairs(VyUGUITools.Instance.uguiRoot.gmobjCanvas2D:getComponentsInChildren(Label, false)) do
        if label.text:find(words, 1, true) then return label end
    end
end
local function inGame(statement) -- the game's scripts have globals of their own
    VyLuaEngine.Instance:LoadStringAndExecuteFunction('none', ('local name = %q; '):format(name) .. statement, {})
end
local function isPlain(words, dialog)
    waitFor(function() return labelWith(words) end)
    assert(not labelWith(words).tags, 'tags work in ' .. dialog)
    VyUGUI.VyUGUIHelper.Instance:RemoveDialog(dialog)
    waitFor(function() return not labelWith(words) end)
end

inGame('DialogPlayerMenu.open(name, 0)')
isPlain(name, 'DialogPlayerMenu')
user.m_nGroupID = 1
hear(stGlobalGroupUserInfo, {dwGroupId = 1, MemberInfoArr = {make(stGmemberInfo, {szName = name})}})
isPlain(name, 'DialogTeam')
VyBaseData.GetData(VyUserPackageData):UpdateOtherPlayerEquipInfo(make(stCretViewEquipRet, {szName = name}))
isPlain(name, 'DialogOtherRoleMain')
inGame('DialogChatSystem.partner = name')
tap('Talk')
isPlain(name, 'DialogChatSystem')
local own = VyPlayerActor.Instance.actorData
own.strName = name -- it trades with itself
hear(stBeginTrade, {dwAskerID = own.tempID, dwAnswerID = own.tempID})
isPlain(name .. '给出', 'DialogTrade')
hear(stGlobalInviteJoinGroup, {szName = '<si<b>ze=200>杜甫'}) -- a tag that appears when another one is gone
isPlain('杜甫', 'DialogQuestion')

hear(stCretChat, {btChatType = emChatType.CHAT_TYPE_WORLD, szName = 'Du', szZeroChatMsg = ('<a'):rep(10000) .. ('>'):rep(10000) .. 'end'})
waitFor(function() return labelWith('Du：') end)
local line = labelWith('Du：').text
assert(utf8.len(line) <= 200 and not line:find('end'), 'the line was read to its end')
quit(0)
