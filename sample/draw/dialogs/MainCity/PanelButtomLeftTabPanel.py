"""What was said last, above the bar of experience. Its script is PanelButtomLeftTabPanel.lua."""
from interface import PALE, button, filling, panel, text

LINES = 4


def template():
    # Players write what they like, so tags are plain text here.
    lines = [text(f"Line{i + 1}", "", (436, 24), 18, PALE, hangs=(0, 1), at=(0, -25 * i), tags=False, wrap=False) for i in range(LINES)]
    return panel("root", (0, 0), panel("Said", (460, 112), filling("inside", {"class": "RectMask"}, margin=(12, 6), children=lines), look="glass", hangs=(0.5, 0), active=False),
                 button("Talk", "聊", (64, 64), "button_jade", 26, hangs=(0.5, 0), at=(268, 0)), hangs=(0.5, 0), at=(16, 28))
