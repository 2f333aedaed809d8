"""What the player has gained, beside the figure. It rises and fades. Its script is DialogAbilityChange.lua."""
from interface import label, node, panel

LINES, STEP = 6, 34


def template():
    lines = [node(f"Gain{i + 1}", (320, STEP), label("", 25, "#8ff0a0", "Left", bold=True, shade={"r": 0, "g": 0, "b": 0, "a": 0.8}), {"class": "VyUGUITextPro"},
                  hangs=(0, 1), at=(0, -STEP * i)) for i in range(LINES)]
    gains = panel("Gains", (320, STEP * LINES), *lines)
    gains["components"].append({"class": "CanvasGroup", "blocksRaycasts": False})
    return panel("root", (320, STEP * LINES), gains, at=(330, -25))
