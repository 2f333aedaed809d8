"""The player's quests, at the left edge of the world's screen. Its script is DialogZuoZhuxian.lua."""
from interface import GOLD, PAPER_INK, button, node, panel, sliced, text

ROWS = 3


def row(number):
    made = button(f"Quest{number}", "", (290, 76), "glass", hangs=(0, 1), at=(0, -82 * (number - 1)), active=False)
    made["children"] = [text(f"QuestName{number}", "", (262, 34), 21, GOLD, place={"hangs": (0, 1), "at": (14, -5)}),
                        text(f"QuestGoal{number}", "", (262, 32), 19, "#fff3d6", place={"hangs": (0, 0), "at": (14, 6)})]
    return made


def template():
    hint = node("Hint", (230, 56), sliced("bubble", catchesPointer=False), {"class": "VyUGUI.VyUGUIPanel"}, hangs=(0, 1), pivot=(0, 0), at=(30, 0), active=False,
                children=[text("HintText", "", (210, 40), 20, PAPER_INK, "Center", place={"hangs": (0.5, 0.5), "at": (0, 5)})])
    return panel("root", (290, 240), *[row(i + 1) for i in range(ROWS)], hint, hangs=(0, 0.5), at=(12, 60))
