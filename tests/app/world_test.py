#!/usr/bin/env python3
"""Plays in the sample's world with the real program and the stand-in server:
tests/app/world_test.py FOLDER-OF-THE-PROGRAMS"""
import json
import sys
import tempfile
from pathlib import Path
from installation import Installation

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
tap("Bag") waitFor("青锋剑")
tap("Cell1") waitFor("平安玉") tap("使用")
seen("PanelTopLeftTabPanel", "HealthText", "120/150")
wait(0.6) tap("卸下") -- in haste it would be a second tap on "使用"
seen("PanelTopLeftTabPanel", "HealthText", "120/120")
tap("Cell2") waitFor("回春丹") tap("使用")
seen("PanelButtomRightTabPanel", "PotionCount", "1")
tap("BtnClose") wait(0.2) tap("Potion")
seen("PanelButtomRightTabPanel", "PotionCount", "0")
tap("Talk") waitFor("Message") tap("Message") write("1<2 <size=90>大家好") press("Enter")
seen("PanelButtomLeftTabPanel", "Line1", "[世界] " .. UserInfo.Instance.m_strName .. "：1<2 大家好")
"""
# Back and forth, faster than the maps load: in the end everybody is there.
HURRIES = """
local function jump(map)
    local way = map .. "~20~9"
    ClientQuestCmdScript.Instance:SendQuestClientData("xfxmove@" .. CommonFunc.GetMD5Key(way) .. "," .. way)
end
for _, map in ipairs{1001, 1002, 1001, 1002, 1001} do jump(map) wait(0.05) end
wait(3)
waitFor(function() return VyActorCreaterManager.Instance:GetCreateCretListByType(emMapObjType.CRET_NPC).Count > 0 end)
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


def main(game):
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


if __name__ == "__main__":
    with tempfile.TemporaryDirectory() as made, Installation(Path(sys.argv[1]).resolve(), Path(made)) as game:
        main(game)
