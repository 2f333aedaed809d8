"""The canvases and layers that every dialog stands on. Part of the program's own content; it has no pictures."""
import json
from interface import filling, label, node, pair

SCREEN = pair(1366, 768)
# From back to front; those in between stand directly on the canvas, at 0.
LAYERS = {"rectMain": -2, "tempLayerRoot": -1, "rectDialog": 1, "webViewLayer": 2, "rectTipsParent": 3, "rectTopLayer": 4}


def canvas(order):
    return {"class": "Canvas", "referenceSize": SCREEN, "sortingOrder": order}


def at(path, klass=None):
    return {"$object": path, **({"class": klass} if klass else {})}


def picture(sprite, **members):
    return {"class": "Image", "sprite": {"$asset": "ui", "sprite": sprite}, **members}


def joystick(name, kind, at_corner, hangs=(0, 0)):
    """Two of them are always seen, one to walk and one to run; the other one comes under the finger."""
    path = f"N5_UIRoot/sticks/{name}"
    stick = {"class": "ETCJoystick", "thumb": at(path + "/thumb", "RectTransform"), "joystickType": "Dynamic" if kind == "Dynamic" else "Static",
             "touchArea": at("N5_UIRoot/sticks/JoystickDragArea", "RectTransform"), "rangeMovement": 0.36}
    return node(name, (190, 190), picture("stick_base"), stick, {"class": "VyCustomJoyStickCtrl", "controlType": kind}, hangs=hangs,
                pivot=(0.5, 0.5), at=at_corner, active=False, children=[node("thumb", (84, 84), picture("stick_knob", catchesPointer=False))])


STICKS = {"MainJoyStick": joystick("main", "Dynamic", (190, 170)), "MultiJoyStickWalk": joystick("walk", "Walk", (150, 150)),
          "MultiJoyStickRun": joystick("run", "Run", (370, 150))}


def template():
    tools = {"class": "VyUGUITools", "uguiRoot": at("N5_UIRoot", "VyUGUI.VyUGUIRoot"),
             "grayMa": {"class": "Material", "shader": "gray"}, "ReLineTemplate": at("N5_UIRoot/rectTopLayer/reline"),
             "ETCJoyStick": at("N5_UIRoot/sticks/main", "ETCJoystick"),
             **{layer: at(f"N5_UIRoot/{layer}", "RectTransform") for layer in LAYERS},
             **{member: at(f"N5_UIRoot/sticks/{stick['name']}", "VyCustomJoyStickCtrl") for member, stick in STICKS.items()}}
    root = {"class": "VyUGUI.VyUGUIRoot", "gmobjCanvas2D": at("N5_UIRoot"), "transHUDRoot": at("HUDRoot", "RectTransform")}
    reline = node("reline", (400, 60), label("正在重新连接……", 26, bold=True), hangs=(0.5, 0.75), active=False)
    layers = [filling(layer, {"class": "Canvas", "sortingOrder": order}, children=[reline] if layer == "rectTopLayer" else [])
              for layer, order in LAYERS.items()]
    area = node("JoystickDragArea", (0, 0), hangs=(0, 0), to=(0.42, 0.7), pivot=(0, 0))
    layers.insert(0, filling("sticks", children=[area, *STICKS.values()]))
    made = {"name": "UIScene", "children": [
        {"name": "HUDRoot", "components": [{"class": "RectTransform"}, canvas(-1), {"class": "CanvasMathSize"}]},
        {"name": "N5_UIRoot", "components": [{"class": "RectTransform"}, canvas(0), {"class": "CanvasMathSize"}, root, tools],
         "children": layers}]}
    return json.dumps(made, ensure_ascii=False, indent=1) + "\n"
