"""What testers want to see all the time. Its script is DialogShowParameter.lua."""
from interface import PALE, panel, text


def template():
    return panel("root", (330, 64), text("Parameters", "", (310, 60), 19, PALE, catchesPointer=False, hangs=(0.5, 0.5)), look="glass", hangs=(0.5, 1), at=(0, -64))
