"""What lies over the sample village, as a scene template: measured on a screen 720 units high."""
import json
from interface import GOLD, PALE, PAPER_INK, colour, image, label, node, pair, sliced


def button(name, text, size, look="button", **place):
    return node(name, size, sliced(look), {"class": "Button"}, **place, children=[
        node("text", (0, 0), label(text, 21, bold=True), hangs=(0, 0), to=(1, 1), at=(0, 1))])


def bar(name, look, share, text, at):
    """Full at a share of 1."""
    return node(name, (188, 22), sliced("bar_frame"), hangs=(0, 1), at=at, children=[
        node("filled", (180 * share, 14), sliced(look), hangs=(0, 0.5), at=(4, 0)),
        node("text", (0, 0), label(text, 13), hangs=(0, 0), to=(1, 1))])


def status():
    return node("status", (292, 92), hangs=(0, 1), at=(20, -16), children=[
        node("back", (226, 84), sliced("glass"), hangs=(0, 0.5), at=(66, 0)),
        node("portrait", (88, 88), sliced("slot"), hangs=(0, 0.5), children=[
            node("face", (74, 74), image("portrait_swordsman", "items", keepsAspect=True))]),
        node("name", (130, 26), label("叶轻舟", 19, bold=True, horizontal="Left"), hangs=(0, 1), at=(97, -7)),
        node("level", (70, 26), label("12 级", 16, GOLD, horizontal="Right"), hangs=(1, 1), at=(-10, -7)),
        bar("health", "bar_red", 0.86, "1290 / 1500", (95, -34)), bar("magic", "bar_blue", 0.64, "512 / 800", (95, -59))])


def bag():
    row = node("row", (278, 62), {"class": "Image", "color": colour("#ffffff00")}, {"class": "Button"}, hangs=(0, 1), active=False, children=[
        node("slot", (54, 54), sliced("slot", catchesPointer=False), hangs=(0, 0.5), at=(4, 0), children=[
            node("icon", (40, 40), {"class": "Image", "keepsAspect": True, "catchesPointer": False})]),
        node("name", (140, 30), label("", 20, PAPER_INK, horizontal="Left", bold=True), hangs=(0, 0.5), at=(70, 0)),
        node("count", (70, 30), label("", 18, "#8a5a30", horizontal="Right"), hangs=(1, 0.5), at=(-12, 0))])
    rows = node("rows", (0, 0), {"class": "LineLayout", "isColumn": True, "spacing": 4}, {"class": "SizeFitter", "fitsHeight": True},
                hangs=(0, 1), to=(1, 1), pivot=(0, 1), children=[row])
    shown = node("list", (278, 300), {"class": "RectMask"}, {"class": "Image", "color": colour("#ffffff00")},
                 {"class": "ScrollArea", "horizontal": False, "content": {"$object": "bag/list/rows", "class": "RectTransform"},
                  "verticalBar": {"$object": "bag/bar", "class": "ScrollBar"}}, hangs=(0, 1), at=(20, -44), children=[rows])
    slider = node("bar", (12, 296), sliced("glass", color=colour("#b08050a0")),
                  {"class": "ScrollBar", "direction": "BottomToTop", "knob": {"$object": "bag/bar/knob", "class": "RectTransform"},
                   "targetGraphic": {"$object": "bag/bar/knob", "class": "Image"}}, hangs=(1, 1), at=(-16, -46),
                  children=[node("knob", (0, 0), sliced("handle"), hangs=(0, 0), to=(1, 1))])
    return node("bag", (334, 500), sliced("panel"), hangs=(1, 0), at=(-24, 92), active=False, children=[
        node("title", (224, 52), sliced("title"), hangs=(0.5, 1), pivot=(0.5, 0.5), at=(0, -6), children=[
            node("text", (0, 0), label("行囊", 23, PALE, bold=True), hangs=(0, 0), to=(1, 1), at=(0, 3))]),
        node("close", (44, 44), image("close"), {"class": "Button"}, hangs=(1, 1), pivot=(0.5, 0.5), at=(-8, -8)),
        shown, slider,
        node("line", (290, 2), {"class": "Image", "color": colour("#c79a5a90")}, hangs=(0.5, 1), at=(0, -352)),
        node("about", (286, 66), label("", 17, PAPER_INK, "Left", "Top"), hangs=(0, 0), at=(24, 76)),
        button("use", "使用", (130, 46), "button_jade", hangs=(0.5, 0), at=(0, 20))])


def template():
    canvas = {"class": "Canvas", "referenceSize": pair(1280, 720), "matchWidthOrHeight": 1}
    stick = node("stick", (150, 150), image("stick_base"), {"class": "Joystick", "reach": 0.36, "thumb": {"$object": "stick/thumb", "class": "RectTransform"}},
                 hangs=(0, 0), at=(36, 32), children=[node("thumb", (66, 66), image("stick_knob", catchesPointer=False))])
    chat = node("chat", (500, 116), sliced("glass", catchesPointer=False), hangs=(0, 0), at=(222, 20), children=[
        node("text", (-28, -16), label("", 17, PALE, "Left", "Bottom"), hangs=(0, 0), to=(1, 1), pivot=(0.5, 0.5))])
    place = node("place", (224, 52), sliced("title", catchesPointer=False), hangs=(0.5, 1), at=(0, -12), children=[
        node("text", (0, 0), label("桃溪村", 22, bold=True), hangs=(0, 0), to=(1, 1), at=(0, 3))])
    parts = [status(), place, chat, stick, bag(), button("open", "行囊", (120, 52), hangs=(1, 0), at=(-20, 22)),
             button("bell", "敲钟", (120, 52), "button_jade", hangs=(1, 0), at=(-152, 22))]
    lines = ",\n".join("    " + json.dumps(p, ensure_ascii=False) for p in parts)
    return f'{{"name": "interface", "components": [{json.dumps(canvas)}], "children": [\n{lines}]}}\n'
