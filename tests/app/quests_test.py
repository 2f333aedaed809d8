#!/usr/bin/env python3
"""Quests in the sample's world, with the real program:
tests/app/quests_test.py FOLDER-OF-THE-PROGRAMS [SCENE...]"""
from connection_test import ENTER, character, keep, kept
from installation import play_scenes

QUESTER = character(1, "李白", [(900, 1001, 1)]) | {"level": 20, "map": 1001}  # no wolf kills it, however slow the machine
LAST_WOLF = QUESTER | {"x": 35, "quests": [{"id": 1002, "done": 9}], "finishedQuests": [1000, 1001]}


def watches(game):
    """Who touches nothing is led through the gate, fights, comes back and hands the quest in."""
    keep(game, li=LAST_WOLF)
    game.serve()
    game.play({"li": ENTER + """
        waitFor(function() return VyMapManager.Instance.CurMapID == 1002 end, 120)
        waitFor(function() return VyAutoBattleManager.Instance.IsAutoBattleState end, 120)
        waitFor(function() return VyMapManager.Instance.CurMapID == 1001 end, 120)
        waitFor(function() return #VyTaskMain.Instance.Data:GetTaskList() == 0 end, 120)
        quit(0)"""})
    game.server.terminate()
    game.server.wait()
    player = kept(game, "li")
    assert player["finishedQuests"] == [1000, 1001, 1002] and player["money"] >= 600, player


def leaves(game):
    """Who leaves at the moment when a quest's goal is reached leaves nothing behind: the next character stands still."""
    keep(game, li=[LAST_WOLF | {"map": 1002, "x": 18}, LAST_WOLF | {"id": 2, "name": "杜甫", "x": 20, "y": 12}])
    game.serve()
    game.play({"li": ENTER + """
        local function quest() return VyTaskMain.Instance.Data:FindDoingTask(1002) end
        waitFor(function() return quest().nState == emTaskState.QUESTCOMPLETED end, 120)
        Messenger.Instance:BroadCastEventMsgForLua("STR_YABIAO_UPDATE", true)
        assert(VyAutoStateUIManager.Instance.m_State == EmAutoState.emYabiao)
        patch(VyAutoStateUIManager, "AutoBattleState", function() end) -- no other sign takes its place
        patch(VyAutoStateUIManager, "AutoNavgationState", function() end)
        tap("换角色") tap("杜甫") tap("Btn_LoadGame")
        waitFor(function() return user.m_strName == "杜甫" and quest() and VyPlayerActor.Instance and connected() end, 60)
        wait(5)
        assert(cell().xIndex == 20 and cell().yIndex == 12, "the player was led on")
        assert(VyAutoStateUIManager.Instance.m_State ~= EmAutoState.emYabiao, "the player still escorts")
        quit(0)"""})


def kinds(game):
    """The tracker shows each kind of quest, and a tap begins it."""
    keep(game, li=QUESTER | {"finishedQuests": [1000, 1001, 1002]})
    game.serve()
    game.play({"li": ENTER + """
        local data, sent, offered = VyTaskMain.Instance.Data, "", 0
        patch(ClientQuestCmdScript, "SendQuestClientData", function(_, text) sent = text end)
        local observer = VyLuaObserver()
        observer.onDataChange = function(_, code, quest)
            if code == DataTask.EChangeType.openChoosePanel then offered = #quest.TargetEvent.choosePanelBtn end
        end
        VyDataSubjectManager.Instance:AddOnChangedCallback(VyDataType.emTask, observer)
        local function near(x, y) return math.max(math.abs(cell().xIndex - x), math.abs(cell().yIndex - y)) < 2 end
        local steps = VyGameData.TaskTarget()
        steps.questID = 2001
        steps.questDescrib = '[{"dlgName":"PanelTopRightTabPanel","ctrlName":"Bag","targetDlgName":"DialogBag"}]'
        GameDBConfig.Instance.m_TaskTargetDic:Set(2001, steps)

        for i, kind in ipairs{
            {"opendialog", function() return pcall(waitFor, "DialogBag(Clone)", 0) end, "BtnClose"},
            {"sendluapack", function() return sent == "quest_fb_jinru(2002)" end},
            {"openChoose`1`2", function() return offered == 2 end},
            {"submitTask`7", function() return sent == "finishquest@7" end, state = emTaskState.QUESTCOMPLETED},
            {"findnpc`4", function() return near(10, 13) and pcall(waitFor, "DialogMainLineTaskNpc(Clone)", 0) end, "BtnClose"},
            {"findpoint`1001`14`12", function() return near(14, 12) end},
        } do
            local quest = stQuestInfo()
            quest.id, quest.uiquestType, quest.byteState = 2000 + i, emTaskType.CLAN, kind.state or emTaskState.QUESTDOING
            quest.targetdis = "<font color='#ffffff'>去<a href='event:" .. kind[1] .. "'>" .. i .. "</a></font>"
            local all = stQuestLogin()
            all.questinfos:Add(quest)
            MsgReciveer.Instance:OnReceiveMsg(all:GetBytes())
            tap("Quest1")
            waitFor(kind[2])
            if kind[3] then tap(kind[3]) end
            data:RemoveTaskFromDicTask(emTaskType.CLAN, quest.id)
        end
        quit(0)"""})


SCENES = [watches, leaves, kinds]

if __name__ == "__main__":
    play_scenes(SCENES)
