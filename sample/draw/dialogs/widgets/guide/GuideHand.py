"""Shows newcomers what to tap. It covers the control, and passes the tap on."""
from interface import below, image, node

aside = 40  # the words on the control stay readable


def template():
    return node("arrow", (130, 64), {"class": "EmptyCast"}, {"class": "Button"}, {"class": "VyGuidePre", "btnClick": below("", "Button")},
                {"class": "GuidanceLuvo", "panel": below("hand", "RectTransform"), "horizontal": False},
                {"class": "GuidanceSizeLuvo", "panel": below("ring", "RectTransform")}, children=[
        node("ring", (48, 48), image("ring", catchesPointer=False), at=(aside, 0)),
        node("hand", (72, 84), image("hand", catchesPointer=False), pivot=(0.46, 0.95), at=(aside, -16))])
