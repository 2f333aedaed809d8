#!/usr/bin/env python3
"""Plays in the sample's world with the real program and the stand-in server:
tests/app/world_test.py FOLDER-OF-THE-PROGRAMS [SCENE...]"""
import json
from connection_test import character, keep, kept
from installation import play_scenes

ENTER = """
waitFor("Buttonguanbi", 60)
enterGame()
waitFor(function() return VyPlayerActor.Instance end, 60)
local player = VyPlayerActor.Instance
waitFor(function() return player.actorBindData end)
local function cell() return player.actorBindData.grid end
local function walk(x, y)
    player:MoveToTarget(VyMapData.GridIndex(x, y), 0)
end
wait(1)
"""
# What is worn, taken off, drunk and said is seen on the panels around the world.
USES_THE_PANELS = ENTER + """
local function seen(panel, control, text)
    waitFor(function() return VyUGUI.VyUGUIHelper.Instance:GetDialogOfExsit(panel):GetCtrlByName(control).Text == text end)
end
seen("PanelTopLeftTabPanel", "HealthText", "120/120")
seen("PanelButtomRightTabPanel", "PotionCount", "2")
tap("Potion")
seen("PanelButtomRightTabPanel", "PotionCount", "1")
tap("Bag") waitFor("青锋剑")
tap("Cell1") waitFor("平安玉") tap("使用")
seen("PanelTopLeftTabPanel", "HealthText", "120/150")
wait(0.6) tap("卸下") -- in haste it would be a second tap on "使用"
seen("PanelTopLeftTabPanel", "HealthText", "120/120")
tap("Cell2") waitFor("回春丹") tap("使用")
seen("PanelButtomRightTabPanel", "PotionCount", "0")
wait(0.1)
assert(program_whyUnseen("Use") ~= "", "one tap more would put on the sword")
tap("BtnClose") wait(0.2)
tap("Talk") waitFor("Message") tap("Message") write("1<2 <size=90>大家好") press("Enter")
seen("PanelButtomLeftTabPanel", "Line1", "[世界] " .. UserInfo.Instance.m_strName .. "：1<2 大家好")
"""
# Back and forth, faster than the maps load: in the end everybody is there. Whoever talks to an NPC and is sent away has no
# menu before him.
HURRIES = """
local function jump(map, visit)
    local way = map .. "~20~9" .. (visit or "")
    ClientQuestCmdScript.Instance:SendQuestClientData("xfxmove@" .. CommonFunc.GetMD5Key(way) .. "," .. way)
end
for _, map in ipairs{1001, 1002, 1001, 1002, 1001} do jump(map) wait(0.05) end
wait(3)
local npcs = VyActorCreaterManager.Instance
waitFor(function() return npcs:GetCreateCretListByType(emMapObjType.CRET_NPC).Count > 0 end)
ClientQuestCmdGlobal.stToNpcVisit(npcs:GetNPCActorByBaseID(1).actorData.tempID, cell())
waitFor("DialogMainLineTaskNpc(Clone)")
jump(1002)
waitFor(function() return VyMapManager.Instance.CurMapID == 1002 and VyGameMapMgr.Instance.isInitOK end, 60)
assert(not VyUGUI.VyUGUIHelper.Instance:ContainsInstance("DialogMainLineTaskNpc"), "the menu has come along")
"""
# The item that lies on the ground is tapped from five cells away; then the gate leads to the next map.
PICKS_UP_AND_LEAVES = ENTER + """
local drops = VyDropItemCreaterManager.Instance.m_DropItemDic
local function has() return PackageController.Instance:GetBagItemByOnlyId(900) ~= nil end
assert(has())
local x, y = cell().xIndex, cell().yIndex
ClientQuestCmdGlobal.DiscardPackageItem(900)
waitFor(function() return drops.Count == 1 and not has() end)
walk(x - 5, y)
waitFor(function() return cell().xIndex == x - 5 end)
wait(1)
local at = VyCameraCtrl.Instance.MainCamera:toScreen(drops:Get(900).transform.position)
tap(at.x, at.y)
waitFor(function() return drops.Count == 0 and has() end)
assert(cell().xIndex == x and cell().yIndex == y)

local gate = VyMapManager.Instance.CurMapInfo:MapTranses()[0]
walk(gate.x, gate.y)
waitFor(function() return VyMapManager.Instance.CurMapID == 1002 and VyGameMapMgr.Instance.isInitOK end, 60)
waitFor(function() return VyGameMapMgr.Instance:Check(cell(), VyMapData.emMapGridType._CanWalk_) end)
"""

MEETS = ENTER + """
local requests, dialogs = ClientQuestCmdGlobal, VyUGUI.VyUGUIHelper.Instance
local function other()
    for _, actor in pairs(VyActorCreaterManager.Instance:GetCreateCretListByType(emMapObjType.CRET_NETWORKPLAYER)) do return actor.dwTmpId end
end
local function ask() requests.TradeRequestEnDecoder(UserInfo.Instance.m_uTempID, other()) end
local function carried(row) return PackageController.Instance:GetBagItemByBaseId(row) end
waitFor(other, 60)
"""


def walks(game):
    def play(script):
        game.serve()
        game.play({"test": script + "\nquit(0)"})
        game.server.terminate()
        game.server.wait()

    play(ENTER)
    players = json.loads(game.saved.read_text())
    [account] = players["accounts"].values()
    account["characters"][0]["items"] = [{"id": 900 + cell, "row": row, "count": count, "place": 3, "cell": cell}
                                         for cell, (row, count) in enumerate([(1001, 1), (1201, 1), (41, 2)])]
    game.saved.write_text(json.dumps(players))
    play(USES_THE_PANELS)
    play(PICKS_UP_AND_LEAVES + HURRIES)


def cheats(game):
    """Who trades gives what he taps, though his bag changes meanwhile, and agrees only to what he sees: the other one, who
    offers jade, swaps it for a potion at the last moment."""
    jade, sword, potion, staff = 1201, 1001, 41, 1003
    strong = {"level": 20}  # no wolf comes between
    keep(game, li=character(1, "李白", [(900, potion, 1), (901, sword, 1)]) | strong,
         bai=character(2, "白居易", [(902, jade, 1), (903, potion, 1)]) | strong)
    game.serve()
    li = MEETS + """
        ask()
        waitFor("Lock") wait(0.5)
        local dialog = dialogs:GetDialogOfExsit("DialogTrade")
        local function shown(name) -- which item
            local row = dialog:GetCtrlByName(name).object:getComponentsInChildren(BagItemBox, true)[0].m_ItemBase
            return row and row.m_nItemId
        end
        hold("Cell0")
        requests.UsePackageItem(900)
        requests.SendChatCmd(emChatType.CHAT_TYPE_WORLD, "@makeitem baseid=STAFF", "", "", 0) -- takes its cell
        waitFor(function() return carried(STAFF) end) wait(0.1)
        assert(shown("Cell0") == STAFF, "the bag looks as before")
        letGo() -- on the potion that he pressed, which is gone
        tap("Cell1") waitFor(function() return shown("Own0") == SWORD end)

        tap("Lock") tap("Lock") waitFor("Agree") -- the second click of a double one doesn't unlock
        assert(shown("Other0") == JADE)
        requests.SendChatCmd(emChatType.CHAT_TYPE_WORLD, "看好了", "", "", 0)
        local ends = program_time() + 2
        repeat -- as if the tap were on its way just then
            requests.CommitTrade()
            coroutine.yield()
        until program_time() > ends
        assert(carried(SWORD) and shown("Other0") == POTION, "the sword is gone for a potion")
        tap("Lock")
        local begin = program_time()
        waitFor("Agree")
        assert(program_time() > begin + 0.9, "nobody can have looked at it")
        tap("BtnClose") wait(0.5) quit(0)"""
    bai = MEETS + """
        tap("同意") waitFor("Lock")
        requests.AddTradeItem(carried(JADE)) requests.LockTrade(true)
        waitFor(function()
            for _, chat in pairs(VyBaseData.GetData(VyChatData).chatData) do if chat.ChatMsg == "看好了" then return true end end
        end)
        requests.LockTrade(false) requests.RemoveTradeItem(902)
        requests.AddTradeItem(carried(POTION)) requests.LockTrade(true) requests.CommitTrade()
        wait(2) requests.CommitTrade()
        waitFor("对方取消了交易") quit(0)"""

    def named(script):
        for name, row in (("JADE", jade), ("SWORD", sword), ("POTION", potion), ("STAFF", staff)):
            script = script.replace(name, str(row))
        return script
    game.play({"li": named(li), "bai": named(bai)})
    game.server.terminate()
    game.server.wait()
    assert sorted(item["row"] for item in kept(game, "li")["items"]) == [sword, staff]


def asks(game):
    """Who is asked for a trade and loses the line is asked no more: a yes would go to whoever asks next. Then he gets no more
    than he sees."""
    sword = 1001
    keep(game, li=character(1, "李白"), bai=character(2, "白居易", [(900 + i, sword, 1) for i in range(12)]))
    game.serve()
    li = MEETS + """
        waitFor("白居易想和你交易")
        print("do stop")
        waitFor(function() return not VyNetworkEngine.Instance.Connected end)
        assert(not dialogs:ContainsInstance("DialogQuestion"), "the question is still there")
        print("do serve")
        waitFor("白居易想和你交易", 60)
        tap("同意") waitFor("Lock") wait(1)
        tap("Lock") tap("Agree") waitFor("交易完成") quit(0)"""
    bai = MEETS + """
        ask()
        waitFor(function() return not VyNetworkEngine.Instance.Connected end)
        waitFor("行囊", 60)
        repeat -- he may be back later
            if other() then ask() end
            wait(1)
        until program_whyUnseen("Lock") == ""
        for _, item in pairs(PackageController.Instance:GetAllPackageItemList()) do if item then requests.AddTradeItem(item) end end
        requests.LockTrade(true)
        repeat
            requests.CommitTrade()
            wait(0.1)
        until not dialogs:ContainsInstance("DialogTrade")
        quit(0)"""
    game.play({"li": li, "bai": bai}, {"stop": game.stop, "serve": game.serve})
    game.server.terminate()
    game.server.wait()
    assert len(kept(game, "li")["items"]) == 10


SCENES = [walks, cheats, asks]

if __name__ == "__main__":
    play_scenes(SCENES)
