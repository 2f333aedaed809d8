"""What was said last, above the bar of experience. Its script is PanelButtomLeftTabPanel.lua."""
from interface import PALE, button, filling, node, panel, sliced, text

LINES = 3  # with more the box would cover what the player does by itself


def template():
    # Players write what they like, so tags are plain text here.
    lines = [text(f"Line{i + 1}", "", (436, 24), 18, PALE, hangs=(0, 1), at=(0, -25 * i), tags=False, wrap=False) for i in range(LINES)]
    said = node("Said", (460, 12 + 25 * LINES), sliced("glass"), {"class": "CanvasGroup", "blocksRaycasts": False}, {"class": "VyUGUI.VyUGUIPanel"},
                hangs=(0.5, 0), active=False, children=[filling("inside", {"class": "RectMask"}, margin=(12, 6), children=lines)])
    return panel("root", (0, 0), said,
                 button("Talk", "聊", (64, 64), "button_jade", 26, hangs=(0.5, 0), at=(268, 0)), hangs=(0.5, 0), at=(16, 28))
