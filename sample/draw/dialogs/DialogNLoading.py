"""Covers a change of the stage."""
from interface import PALE, colour, dialog, node, plain, sliced, text

WHERE = "built in"


def template():
    low = {"hangs": (0.5, 0)}
    filled = {"class": "Image", "color": colour("#e8b04a"), "type": "Filled", "fillMethod": "Horizontal", "fillOrigin": "Left"}
    return dialog(
        node("Img_Bg", (1820, 1024), plain("#ffffff"), {"class": "VyUGUIImage"}),
        node("bar", (900, 26), sliced("bar_frame"), **low, at=(0, 60), children=[
            node("Fill", (-8, -8), filled, {"class": "VyUGUIImage"}, hangs=(0, 0), to=(1, 1), pivot=(0.5, 0.5))]),
        text("Lab_LoadNum", "0%", (120, 30), 20, PALE, "Center", place={**low, "at": (0, 90)}, bold=True),
        text("Lab_LoadTips", "山高水长，慢慢走。", (900, 34), 20, PALE, "Center", place={**low, "at": (0, 20)}), behind="#00000000")
