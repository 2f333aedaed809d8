"""A bubble with an explanation. A tap anywhere closes it."""
from interface import dialog, node, sliced, text


def template():
    words = text("explainText", "", (340, 60), 22, vertical="Middle")
    return dialog(node("explainFrame", (380, 110), sliced("field", catchesPointer=False), {"class": "VyUGUIImage"}, children=[words]), behind="#00000000")
