"""Where the player is. Its script is PanelTopTabPanel.lua."""
from interface import GOLD, PALE, panel, text


def template():
    return panel("root", (250, 44), text("Map", "", (130, 40), 22, GOLD, "Right", hangs=(0, 0.5), at=(8, 0), bold=True),
                 text("Cell", "", (90, 40), 20, PALE, hangs=(1, 0.5), at=(-10, 0)), look="glass", hangs=(0.5, 1), at=(0, -12))
