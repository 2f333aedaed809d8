"""Boxes of which one is always chosen."""
from interface import PALE, PAPER_INK, below, filling, label, sliced, node


def tab(name, size, group, shown="", on=False, **place):
    """`group`: the path of the object with the ToggleGroup, from the template's root."""
    toggle = {"class": "Toggle", "mark": below("chosen", "Image"), "isOn": on, "group": {"$object": group, "class": "ToggleGroup"}}
    box = {"class": "VyUGUICheckBox", "isTextCheck": True, "label1": below(name + "On", "VyUGUITextPro"),
           "label2": below(name + "Off", "VyUGUITextPro")}
    return node(name, size, sliced("field"), toggle, box, **place, children=[
        filling("chosen", sliced("button", catchesPointer=False)),
        filling(name + "On", label(shown, 22, PALE, bold=True), {"class": "VyUGUITextPro"}, active=on),
        filling(name + "Off", label(shown, 22, PAPER_INK), {"class": "VyUGUITextPro"}, active=not on)])


def grouped(made):
    made["components"].append({"class": "ToggleGroup"})
    return made
