"""Skills, a potion and automatic fighting, around the right thumb. Its script is PanelButtomRightTabPanel.lua."""
import math
from interface import GOLD, TAP, hint, image, node, panel, picture, sliced, text

CORNER, AROUND = (-84, 92), 158  # the large button's middle, and how far from it the others are
SKILLS = 7  # as many as the script knows


def medal(name, sprite, size, at, *children, sheet="ui_mian"):
    return node(name, (size, size), image(sprite, sheet), {"class": "Button"}, {"class": "VyUGUIButton", "soundID": TAP}, hangs=(1, 0),
                pivot=(0.5, 0.5), at=at, children=children)


def skill(number):
    angle, away = (190 - 35 * (number - 1), AROUND) if number <= 4 else (172 - 25 * (number - 5), AROUND + 96)
    angle = math.radians(angle)
    cooldown = picture(f"Cooldown{number}", "main_skillC_1000_1", (86, 86), "ui_mian", type="Filled", fillAmount=0, clockwise=False,
                       color={"r": 0, "g": 0, "b": 0, "a": 0.7})
    made = medal(f"Buttonjineng{number}", "main_skillC_1000_1", 86, (CORNER[0] + away * math.cos(angle), CORNER[1] + away * math.sin(angle)), cooldown)
    return {**made, "active": False}


def template():
    potion = medal("Potion", "stick_knob", 76, (CORNER[0] + 8, CORNER[1] + 252), picture("PotionIcon", "itemicon_potion_red", (54, 54), "CrystalIcon", keepsAspect=True, at=(0, 3)),
                   node("badge", (44, 26), sliced("bar_frame", catchesPointer=False), hangs=(0.5, 0), at=(0, -8), children=[
                       text("PotionCount", "", (44, 26), 16, GOLD, "Center", hangs=(0.5, 0.5), bold=True)]), sheet="ui")
    # The main screen hangs this corner 40 lower.
    return panel("root", (0, 0), medal("Auto", "main_auto_1", 104, CORNER), *[skill(i + 1) for i in range(SKILLS)], potion,
                 hint(164, hangs=(1, 0), pivot=(0.5, 0), at=(CORNER[0], CORNER[1] + 46)), hangs=(1, 0), at=(0, 40))
