-- Whose quest of the ring or of the mine is done is brought to whoever takes it back, and asks for the next one behind it.
enterWorld()
local quests, fights, actors = VyTaskMain.Instance.Data, VyAutoBattleManager.Instance, VyActorCreaterManager.Instance
local ringNpc, asked = 2, ''
for class, name in pairs{[GameDBConfig] = 'GetNpcInfo', [VyActorCreaterManager] = 'GetNPCActorByBaseID'} do
    local find
    find = patch(class, name, function(all, id) return find(all, id == 312 and ringNpc or id) end)
end
local ask
ask = patch(ClientQuestCmdScript, 'SendQuestClientData', function(script, text)
    asked = asked .. text .. ';'
    return ask(script, text)
end)
local function isTalking() return VyUGUI.VyUGUIHelper.Instance:IsDialogVisible('DialogMainLineTaskNpc') end
local function complete(id, kind, npc)
    local boars = "<a href='event:findpoint`1001`33`20'>野猪</a>"
    hear(stQuestLogin, {questinfos = {make(stQuestInfo, {id = id, uiquestType = kind, byteState = emTaskState.QUESTDOING, targetdis = boars})}})
    assert(quests:FindDoingTask(id))
    fights:SetAutoBattleState(true, true)
    hear(stQuestDoing, {id = id, btQuestStatus = emTaskState.QUESTCOMPLETED, btMenuarr = "<a href='event:findnpc`" .. npc .. "'>回去</a>"})
    waitFor(isTalking, 30)
    local at, own = actors:GetNPCActorByBaseID(npc).actorBindData.grid, VyPlayerActor.Instance.actorBindData.grid
    assert(math.max(math.abs(at.xIndex - own.xIndex), math.abs(at.yIndex - own.yIndex)) < 3, 'with somebody else')
    tap('BtnClose') wait(1)
    asked = ''
    hear(stQuestFinish, {id = id, queststatus = emTaskState.QUESTFINISH})
    assert(not quests:FindDoingTask(id))
end

complete(7001, emTaskType.RUNRING, 312)
assert(asked == 'huanrenwu_dakaimianban();huanrenwu_huoquhuanshu(control`4);', asked)
waitFor(isTalking, 5)
tap('BtnClose')

UserInfo.Instance.m_nLevel = 66
complete(GameConst._Instance.m_wakuangQuestID, emTaskType.LIFEEXP, 4)
assert(asked == 'wakuangnumget(wakuang-1);' and not fights.IsAutoBattleState, asked)
quit(0)
