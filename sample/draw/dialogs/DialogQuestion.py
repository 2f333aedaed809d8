"""What another player asks, below the buttons at the upper edge. Its script is DialogQuestion.lua."""
from interface import PALE, button, dialog, filling, panel, plain, text


def template():
    return dialog(panel("Question", (530, 78), filling("shade", plain("#241a1ec0"), margin=(3, 3)),
                        text("Asked", "", (230, 66), 20, PALE, hangs=(0, 0.5), at=(16, 0), tags=False),
                        button("No", "", (136, 64), "button_jade", 21, hangs=(1, 0.5), at=(-136, 0)),
                        button("Yes", "", (122, 64), font=21, hangs=(1, 0.5), at=(-8, 0)), look="glass", hangs=(0.5, 1), at=(0, -76)), behind=None)
