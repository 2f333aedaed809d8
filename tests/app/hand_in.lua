-- Handing in a quest. With a full bag the player is told why it can't be, once, and goes on when there is room. However
-- slow the server is and however often an impatient player asks, the menu doesn't come back behind it.
enterGame()
waitFor(function() return VyPlayerActor.Instance end, 120)
wait(1)
local bag, quests, menu = PackageController.Instance, VyTaskMain.Instance.Data, 'DialogMainLineTaskNpc'
local function isOpen() return VyUGUI.VyUGUIHelper.Instance:IsDialogVisible(menu) end
local function never(seconds)
    local ends = program_time() + seconds
    repeat
        wait(0.1)
        assert(not isOpen(), 'the menu came back')
    until program_time() >= ends
end

for _ = 1, 40 do ClientQuestCmdGlobal.SendChatCmd(emChatType.CHAT_TYPE_WORLD, '@makeitem baseid=1201', '', '', 0) end
waitFor(function() return bag:IsBagPackageFull() end)
tap('GuideHand(Clone)') waitFor(isOpen)
waitFor('接受：山路不太平') tap('GuideHand(Clone)')
waitFor('这些东西你的行囊放不下，腾出地方再来拿吧。')
wait(1)
tap('BtnClose')
never(30)
waitFor('行囊满了，先腾出地方')

tap('行囊') tap('丢弃') tap('确定')
waitFor(function() return not bag:IsBagPackageFull() end)
tap('BtnClose')
waitFor('完成：山路不太平')

ClientQuestCmdGlobal.stToNpcVisit(999, VyPlayerActor.Instance.actorBindData.grid) -- nobody, who never answers
local waiting, receive = {}, nil
receive = patch(MsgReciveer, 'OnReceiveMsg', function(_, message) waiting[#waiting + 1] = message end)
tap('完成：山路不太平') tap('Quest1') tap('Quest1')
wait(1)
patch(MsgReciveer, 'OnReceiveMsg', nil)
for _, message in ipairs(waiting) do MsgReciveer.Instance:OnReceiveMsg(message) end
assert(quests:FindDoingTask(1001))
never(0.5)
for _, npc in pairs(VyActorCreaterManager.Instance:GetCreateCretListByType(emMapObjType.CRET_NPC)) do
    if npc.szShowName == '巡山客' then
        ClientQuestCmdGlobal.stToNpcVisit(npc.dwTmpId, VyPlayerActor.Instance.actorBindData.grid)
    end
end
waitFor(isOpen, 3)
tap('BtnClose')
never(5)
quit(0)
