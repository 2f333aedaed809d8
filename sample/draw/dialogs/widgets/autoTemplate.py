"""What the client does by itself, below the middle of the screen. Where it leads the player, a button flies there at once."""
from interface import GOLD, below, button, filling, image, label, node

STATES = {"yabiao": "护送中", "battle": "自动战斗中", "nav": "自动寻路中"}


def template():
    words = {name: node(name, (300, 44), image("band", catchesPointer=False), at=(0, -235), active=False, children=[
        filling("words", label(shown, 22, GOLD, bold=True))]) for name, shown in STATES.items()}
    words["nav"]["children"].append(button("Fly", "飞", (72, 64), hangs=(1, 0.5), pivot=(0, 0.5), at=(6, 0)))
    words["nav"]["components"].append({"class": "VyAutoNavgationCtrl", "goTrm": below("Fly", "VyUGUIButton")})
    done = node("aniTask", (200, 56), image("quest_done", "ui_mian", catchesPointer=False),
                {"class": "Animator", "controller": {"$asset": "questdone"}}, at=(0, 150), active=False)
    state = {"class": "VyAutoStateUICtrl", **{name: below(name) for name in STATES}, "aniTask": below("aniTask", "Animator"),
             "m_NavCtrl": below("nav", "VyAutoNavgationCtrl")}
    return node("state", (0, 0), state, children=[*words.values(), done])
