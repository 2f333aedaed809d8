"""A journey is prepared: every control once, as a pattern for new dialogs. Its script is DialogSample.lua."""
from interface import (bar, button, check_box, dialog, drop_down, image, input_field, label, list_view, node, panel, picture, sliced,
                       slider, text, window)

LEFT = {"hangs": (0, 1)}


def caption(shown, y):
    return node("caption", (90, 64), label(shown, 22, "#4a3226", "Left"), hangs=(0, 1), at=(50, y))


def slot(number, *item):
    column, row = (number - 1) % 3, (number - 1) // 3
    return node(f"Slot{number}", (96, 96), sliced("slot"), {"class": "DropItem"}, {"class": "VyUGUI.VyUGUIPanel"}, hangs=(0, 1),
                at=(690 + 108 * column, -70 - 108 * row), children=item)


def item(name, sprite):
    return node(name, (72, 72), image(sprite, "items", keepsAspect=True), {"class": "DragItem"}, {"class": "VyUGUIImage"})


def template():
    ways = panel("Ways", (560, 64), *[
        check_box(name, shown, (150, 64), on=name == "OnFoot", group="window/Ways", hangs=(0, 0.5), at=(160 * i, 0))
        for i, (name, shown) in enumerate({"OnFoot": "步行", "OnHorse": "骑马", "ByBoat": "乘船"}.items())], hangs=(0, 1), at=(146, -310))
    ways["components"].append({"class": "ToggleGroup"})
    day = panel("Day", (324, 64), text("DayText", "", (300, 60), 20, hangs=(0, 0.5), at=(14, 0)), look="field")
    return dialog(window(
        "出门远行", (1080, 660),
        caption("姓名", -70), input_field("Name", "你叫什么？", characterLimit=6, **LEFT, at=(146, -70)),
        caption("去处", -150), drop_down("Place", ["桃溪村", "后山", "渡口", "县城"], **LEFT, at=(146, -150)),
        caption("行李", -230), check_box("Food", "干粮", (150, 64), on=True, **LEFT, at=(146, -230)),
        check_box("Umbrella", "雨伞", (150, 64), **LEFT, at=(306, -230)),
        caption("走法", -310), ways,
        caption("银两", -390), slider("Silver", 300, value=20, maximum=100, whole=True, **LEFT, at=(146, -390)),
        text("SilverText", "20 两", (120, 64), **LEFT, at=(462, -390)),
        caption("体力", -470), bar("Strength", (300, 30), **LEFT, at=(146, -487)),
        picture("Portrait", "portrait_swordsman", (120, 120), "items", **LEFT, at=(500, -62), keepsAspect=True),
        text("Advice", "“早去早回。”", (170, 40), 20, horizontal="Center", **LEFT, at=(475, -184)),
        slot(1, item("Sword", "sword")), slot(2, item("Peach", "peach")), slot(3), slot(4), slot(5), slot(6),
        list_view("Days", (324, 210), day, **LEFT, at=(690, -296)),
        button("BtnGo", "出发", (220, 72), hangs=(0.5, 0), at=(0, 34)),
    ), sound=2)
