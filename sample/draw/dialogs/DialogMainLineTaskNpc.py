"""What an NPC says, its quests with their rewards, and what else it does. Its script is DialogMainLineTaskNpc.lua."""
from interface import GOLD, button, dialog, text, window

ENTRIES = 5


def entry(number):
    made = button(f"Entry{number}", "", (600, 72), "button_jade", hangs=(0.5, 1), at=(0, -190 - 82 * (number - 1)), active=False)
    made["children"] = [text(f"EntryName{number}", "", (300, 64), 24, "#fff3d6", place={"hangs": (0, 0.5), "at": (24, 0)}),
                        text(f"EntryGain{number}", "", (260, 64), 19, GOLD, "Right", place={"hangs": (1, 0.5), "at": (-24, 0)})]
    return made


def template():
    return dialog(window("对话", (700, 640), text("Who", "", (600, 40), 26, place={"hangs": (0.5, 1), "at": (0, -50)}),
                         text("Says", "", (600, 90), 22, vertical="Top", place={"hangs": (0.5, 1), "at": (0, -94)}),
                         *[entry(i + 1) for i in range(ENTRIES)]), behind="#00000044", sound=2)
