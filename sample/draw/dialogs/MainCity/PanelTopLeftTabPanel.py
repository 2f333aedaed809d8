"""Who the player is, and how well. Its script is PanelTopLeftTabPanel.lua."""
from interface import GOLD, PALE, bar, filling, node, panel, picture, sliced, text


def measured(name, look, y):
    made = bar(name, (216, 28), look, hangs=(0, 1), at=(22, y))
    made["children"].append(text(f"{name}Text", "", (200, 24), 17, PALE, "Center", hangs=(0.5, 0.5), bold=True))
    return made


def template():
    plate = node("plate", (254, 108), sliced("glass"), hangs=(0, 1), at=(92, 0), children=[
        text("Name", "", (220, 34), 21, PALE, hangs=(0, 1), at=(24, -5), bold=True, tags=False), measured("Health", "bar_red", -42),
        measured("Mana", "bar_blue", -73)])
    face = node("frame", (108, 108), sliced("slot"), hangs=(0, 1), children=[picture("Face", "face_nanzhan", (92, 92), "FaceHead", keepsAspect=True)])
    level = node("badge", (40, 40), sliced("bar_frame", catchesPointer=False), hangs=(0, 1), at=(-4, -72), children=[
        filling("Level", *text("Level", "", (0, 0), 18, GOLD, "Center", bold=True)["components"][1:])])
    return panel("root", (344, 108), plate, face, level, hangs=(0, 1), at=(12, -12))
