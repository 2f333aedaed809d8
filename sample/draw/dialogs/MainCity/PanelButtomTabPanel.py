"""How far the next level is, as wide as the screen. Its script is PanelButtomTabPanel.lua."""
from interface import PALE, below, node, plain, sliced, text


def template():
    track = node("track", (-8, 12), hangs=(0, 0.5), to=(1, 0.5), pivot=(0.5, 0.5), children=[
        node("fill", (0, 12), sliced("bar_gold", catchesPointer=False), hangs=(0, 0.5), to=(1, 0.5), pivot=(0.5, 0.5))])
    # Scripts ask where its fill ends, so it is a slider, though nobody can move it.
    slider = {"class": "Slider", "fill": below("track/fill", "RectTransform"), "interactable": False}
    experience = node("Experience", (0, 20), plain("#1a1216d0", catchesPointer=False), slider, {"class": "VyUGUISlider"}, hangs=(0, 0),
                      to=(1, 0), pivot=(0.5, 0), children=[
        track, node("shade", (190, 20), plain("#1a121690", catchesPointer=False), children=[
            text("ExperienceText", "", (190, 20), 15, PALE, "Center", hangs=(0.5, 0.5), bold=True, smallestSize=10)])])
    return node("root", (0, 20), {"class": "VyUGUI.VyUGUIPanel"}, hangs=(0, 0), to=(1, 0), pivot=(0.5, 0), children=[experience])
