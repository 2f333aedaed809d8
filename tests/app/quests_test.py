#!/usr/bin/env python3
"""A player who touches nothing is led through the gate, fights, comes back and hands the quest in:
tests/app/quests_test.py FOLDER-OF-THE-PROGRAMS"""
import sys
import tempfile
from pathlib import Path
from connection_test import ENTER, character, keep, kept
from installation import Installation

WATCHES = ENTER + """
waitFor(function() return VyMapManager.Instance.CurMapID == 1002 end, 60)
waitFor(function() return VyAutoBattleManager.Instance.IsAutoBattleState end, 30)
waitFor(function() return VyMapManager.Instance.CurMapID == 1001 end, 60)
waitFor(function() return #VyTaskMain.Instance.Data:GetTaskList() == 0 end, 30)
quit(0)
"""


def main(game):
    player = character(1, "李白", [(900, 1001, 1)])
    keep(game, li=player | {"level": 4, "map": 1001, "x": 35, "quests": [{"id": 1002, "done": 9}], "finishedQuests": [1000, 1001]})
    game.serve()
    game.play({"li": WATCHES})
    game.server.terminate()
    game.server.wait()
    player = kept(game, "li")
    assert player["finishedQuests"] == [1000, 1001, 1002] and player["money"] >= 600, player


if __name__ == "__main__":
    with tempfile.TemporaryDirectory() as made, Installation(Path(sys.argv[1]).resolve(), Path(made)) as game:
        main(game)
