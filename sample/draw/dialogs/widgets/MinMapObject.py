"""A mark on the small map."""
from interface import image, node


def template():
    return node("mark", (8, 8), image("stick_knob", catchesPointer=False), {"class": "MinMapObject"})
