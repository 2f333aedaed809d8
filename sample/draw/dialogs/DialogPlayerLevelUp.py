"""Over the player's head when a new level is reached, and over what tells of a finished quest."""
from interface import GOLD, dialog, filling, image, label, node


def template():
    animator = {"class": "Animator", "controller": {"$asset": "levelup"}}
    badge = node("LevelUpImage", (300, 70), image("band", catchesPointer=False), {"class": "VyUGUIImage"}, animator, pivot=(0.5, -3.75), active=False,
                 children=[filling("words", label("升级！", 40, GOLD, bold=True))])
    return dialog(badge, behind=None)
