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


def template():
    tools = {"class": "VyUGUITools", "uguiRoot": at("N5_UIRoot", "VyUGUI.VyUGUIRoot"),
             "grayMa": {"class": "Material", "shader": "gray"}, "ReLineTemplate": at("N5_UIRoot/rectTopLayer/reline"),
             **{layer: at(f"N5_UIRoot/{layer}", "RectTransform") for layer in LAYERS}}
    root = {"class": "VyUGUI.VyUGUIRoot", "gmobjCanvas2D": at("N5_UIRoot"), "transHUDRoot": at("HUDRoot", "RectTransform")}
    reline = node("reline", (400, 60), label("正在重新连接……", 26, bold=True), hangs=(0.5, 0.5), active=False)
    layers = [filling(layer, {"class": "Canvas", "sortingOrder": order}, children=[reline] if layer == "rectTopLayer" else [])
              for layer, order in LAYERS.items()]
    made = {"name": "UIScene", "children": [
        {"name": "HUDRoot", "components": [{"class": "RectTransform"}, canvas(-1), {"class": "CanvasMathSize"}]},
        {"name": "N5_UIRoot", "components": [{"class": "RectTransform"}, canvas(0), {"class": "CanvasMathSize"}, root, tools],
         "children": layers}]}
    return json.dumps(made, ensure_ascii=False, indent=1) + "\n"
