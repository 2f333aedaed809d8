"""Who belongs to the player's team, at the right edge of the world's screen. Its script is DialogTeam.lua."""
from interface import GOLD, PALE, bar, button, dialog, panel, text

MEMBERS = 5


def member(i):
    row = button(f"Member{i}", "", (230, 56), "glass", hangs=(0, 1), at=(0, -58 * i), active=False)
    row["children"] = [text(f"Name{i}", "", (166, 32), 19, PALE, hangs=(0, 1), at=(12, -1), tags=False),
                       text(f"Level{i}", "", (36, 32), 17, GOLD, "Right", hangs=(1, 1), at=(-12, -1)),
                       bar(f"Health{i}", (206, 18), hangs=(0, 0), at=(12, 8))]
    return row


def template():
    return dialog(panel("Team", (230, 288), *[member(i) for i in range(MEMBERS)], hangs=(1, 1), at=(-12, -96)), behind=None)
