-- What other players ask comes one after another, also on the next map, but not to who has left the world.
-- What this server can't do with them, it says. What was written is heard, or stays with its character, as private words do.
enterWorld()
local function isShown(words)
    for _, label in pairs(VyUGUITools.Instance.uguiRoot.gmobjCanvas2D:getComponentsInChildren(Label, false)) do
        if label.text:find(words, 1, true) then return true end
    end
end

local other = 100001
hear(stMapCreateCret, {dwTmpId = other, szShowName = '甲', nNowHp = 100, nMaxHp = 100,
    location = make(stCretLocation, {mapid = 1001, ncurx = 21, ncury = 13}),
    feature = make(stCretFeature, {btCretType = emMapObjType.CRET_NETWORKPLAYER,
        siFeature = make(stSimpleFeature, {bytesex = 1, bytejob = 1})})})
waitFor(function() return VyActorCreaterManager.Instance:GetActorBase(other) end)
for _, button in ipairs{'加为好友', '加为仇人', '拉黑', '行会邀请'} do
    Messenger.Instance:BroadCastEventMsgForLua(MessageEventType.ClickActorEventForLua, VyActorCreaterManager.Instance:GetActorBase(other))
    tap(button)
    waitFor(function() return isShown('本服务器没有') end)
    assert(not isShown('已发出'))
    waitFor(function() return not isShown('本服务器没有') end)
end

tap('Talk') waitFor('Message')
for _, words in ipairs{'第一句', '@Du 第二句', '@level up with me'} do -- without a tap into the field
    write(words) press('Enter')
    waitFor(function() return isShown('[世界] ' .. UserInfo.Instance.m_strName .. '：' .. words) end)
end
answerEvery(1)
for _, words in ipairs{'慢一句', '慢两句'} do write(words) press('Enter') end
waitFor(function() return isShown('：慢一句') and isShown('：慢两句') end)
ClientQuestCmdGlobal.TradeRequestEnDecoder(UserInfo.Instance.m_uTempID, other) -- its tip seems to refuse the line
write('慢三句') press('Enter')
waitFor(function() return isShown('：慢三句') end) wait(0.1)

local function written()
    local field = VyUGUI.VyUGUIHelper.Instance:GetDialogOfExsit('DialogChatSystem'):GetCtrlByName('Message')
    return field.Text
end
local function clear() while written() ~= '' do press('Backspace') end end
assert(written() == '', 'a heard line is still there to be said')
tap('队伍')
for _, words in ipairs{'对队伍说', '再说'} do write(words) press('Enter') end -- but he has no team
tap('世界') write('大家好')
waitFor(function() return isShown('你还没有队伍') end) wait(1.5)
press('Enter')
waitFor(function() return isShown('：大家好') end)
answerEvery(0)
for _, words in ipairs{'对队伍说', '再说'} do
    tap('队伍')
    assert(written() == words)
    clear() tap('世界')
end
write('Jörg') press('Enter')
waitFor(function() return isShown('有非法字符') end)
assert(written() == 'Jörg')
clear()

-- Another line comes at the moment of the tap, then a moment before: which one does he mean?
local function speak(who) hear(stCretChat, {btChatType = emChatType.CHAT_TYPE_WORLD, szName = who, szZeroChatMsg = 'a'}) end
speak('Li')
for i = 1, 3 do speak('Du' .. i) end -- the world's own lines are others now
wait(1)
local line = program_placeOf('[世界] Li：a')
speak('Bai') wait(0.2) tap(line.x, line.y)
waitFor('对 Li')
tap('世界') wait(1)
line = program_placeOf('[世界] Li：a')
speak('Meng') wait(0.6) tap(line.x, line.y) tap(line.x, line.y)
waitFor(function() return isShown('点一句话') end)
assert(not isShown('对 '), 'the second click of a double one took whoever stood there')
line = program_placeOf('[世界] Li：a')
speak('Wang') wait(0.6) tap(line.x, line.y) -- here the lines stand still
waitFor('对 Li')

write('半句') tap('BtnClose') tap('Talk') waitFor('对 Li')
assert(isShown('半句'), 'half a line is lost')
tap('BtnClose')
assert(program_whyOutOfReach('Said') == 'Said catches no taps')
waitFor(function() return program_whyUnseen('Said') ~= '' end)
ClientQuestCmdGlobal.SendChatCmd(emChatType.CHAT_TYPE_PRIVATE, '悄悄话', UserInfo.Instance.m_strName, '', 0)
waitFor(function() return isShown('悄悄话') end)

local function invite(...) for _, name in ipairs{...} do hear(stGlobalInviteJoinGroup, {szName = name}) end end
for _ = 1, 2 do -- who asks and takes it back doesn't shorten the pause between others' questions
    hear(stStartTrade, {dwMeID = other}) wait(0.1) hear(stCancelTrade, {}) wait(0.25)
end
invite('甲', '乙')
tap('No')
local answered = program_time()
waitFor('乙邀请你加入队伍')
assert(program_time() > answered + 0.6, 'a second tap would answer the next question')
tap('No')
invite('<size=90>李白', '杜甫', '白居易')
waitFor('李白邀请你加入队伍')
jump(1002) arrive()
tap('No') waitFor('杜甫邀请你加入队伍')
tap('No') tap('换角色')
waitFor('Btn_LoadGame')
wait(2)
assert(not VyUGUI.VyUGUIHelper.Instance:ContainsInstance('DialogQuestion'), 'asked at the choice of characters')
local update
update = patch(VyUserRoleData, 'UpdateUserList', function(self, list)
    list.nCurrSelPlayer = -1 -- not all servers mark the new one
    update(self, list)
end)
tap('BtnCreateOrSelectPanel1/CreatePlayer/BtnClick') waitFor('Create')
local name = VyUGUI.VyUGUIHelper.Instance:GetDialogOfExsit('DialogCreateHero'):GetCtrlByName('Name').Text
tap('Create')
arrive()
assert(VyPlayerActor.Instance.actorData.strName == name, 'another character has entered')
tap('Talk') waitFor('Message')
for _, words in ipairs{'悄悄话', '半句'} do assert(not isShown(words), words .. ' is the last character\'s') end
quit(0)
