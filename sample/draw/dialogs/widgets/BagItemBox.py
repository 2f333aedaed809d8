"""The small square that shows an item. What catches taps is its background."""
from interface import label, node, panel, picture, sliced

SIZE = (92, 92)


def mark(name, sprite, sheet, size, hangs, at=(0, 0)):
    return picture(name, sprite, size, sheet, hangs=hangs, pivot=(0.5, 0.5), at=at, active=False)


def light(name, kind):
    animated = {"class": "Animator", "controller": {"$asset": kind, "bundle": "resourcesab/sprite/slotlight.package"}}
    return node(name, SIZE, {"class": "Image", "catchesPointer": False}, animated, {"class": "VyUGUIImage"}, active=False)


def level(name, colour, y):
    return node(name, (80, 22), label("", 18, colour, "Left", bold=True), {"class": "VyUGUITextPro"}, hangs=(0, 0), at=(8, y), active=False)


def template():
    digits = [mark(f"JieNum{i + 1}Image", "tip_1", "ui_base", (12, 18), (0, 0.5), (8 + 11 * i, 0)) for i in range(2)]
    return node("slot", SIZE, children=[
        node("ImageBg", SIZE, sliced("slot"), {"class": "VyUGUIImage"}), light("EffectAnimation", "glow"),
        picture("ItemIconImage", "itemicon_bag", (60, 60), "CrystalIcon", active=False), light("EffectAnimation2", "runner"),
        node("ItemCount", (SIZE[0] - 14, 24), label("", 18, "#ffffff", "Right", bold=True, wrap=False, smallestSize=9), {"class": "VyUGUITextPro"}, hangs=(1, 0), at=(-8, 5)),
        level("qianghuaNum", "#ffd978", 5), level("zhulingNum", "#7fe0ff", 25),
        panel("ItemJieGroup", (30, 20), *digits, hangs=(0, 1), at=(5, -5), active=False),
        mark("SortFlagImage", "daoju_1", "ui_base", (26, 26), (1, 1), (-15, -15)),
        mark("BindFlagImage", "bound", "ui_base", (17, 21), (0, 0.5), (14, 6)),
        mark("StrongerEquip", "main_up_1", "ui_mian", (22, 24), (1, 0), (-16, 18)),
        mark("DisableEquip", "main_disable_1", "ui_mian", (40, 40), (0.5, 0.5))])
