"""The player's quests, at the left edge of the world's screen. Its script is DialogZuoZhuxian.lua."""
from interface import GOLD, button, hint, panel, text

ROWS = 3


def row(number):
    made = button(f"Quest{number}", "", (290, 76), "glass", hangs=(0, 1), at=(0, -82 * (number - 1)), active=False)
    made["children"] = [text(f"QuestName{number}", "", (262, 34), 21, GOLD, place={"hangs": (0, 1), "at": (14, -5)}),
                        text(f"QuestGoal{number}", "", (262, 32), 19, "#fff3d6", place={"hangs": (0, 0), "at": (14, 6)})]
    return made


def template():
    return panel("root", (290, 240), *[row(i + 1) for i in range(ROWS)], hint(230, hangs=(0, 1), pivot=(0, 0), at=(30, 0)), hangs=(0, 0.5), at=(12, 60))
