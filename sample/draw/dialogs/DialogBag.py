"""What the player wears and carries. Its script is DialogBag.lua."""
from interface import GOLD, PALE, PAPER_INK, button, dialog, item_cell, node, panel, text, window

COLUMNS, ROWS, STEP, TOP = 8, 5, 80, -62
WORN = ("头盔", "项链", "衣服", "武器", "手镯", "手镯", "戒指", "戒指", "鞋子", "腰带")


def cell(name, column, row, left, hint=""):
    return item_cell(name, hint, hangs=(0, 1), at=(left + STEP * column, TOP - STEP * row))


def template():
    worn = [cell(f"Worn{i}", i % 2, i // 2, 34, hint) for i, hint in enumerate(WORN)]
    carried = [cell(f"Cell{i}", i % COLUMNS, i // COLUMNS, 218) for i in range(COLUMNS * ROWS)]
    about = panel("About", (300, 484), node("place", (92, 92), {"class": "VyUGUI.VyUGUIPanel"}, hangs=(0, 1), at=(16, -16)),
                  text("Name", "", (170, 60), 22, PALE, hangs=(0, 1), at=(120, -16), bold=True),
                  text("Needs", "", (170, 30), 18, GOLD, hangs=(0, 1), at=(120, -76)),
                  text("Words", "", (268, 278), 19, PALE, vertical="Top", hangs=(0, 1), at=(16, -124)),
                  button("Use", "使用", (130, 64), "button_jade", hangs=(0, 0), at=(14, 14)),
                  button("Drop", "丢弃", (130, 64), hangs=(1, 0), at=(-14, 14)), look="glass", hangs=(0, 1), at=(878, TOP))
    return dialog(window("行囊", (1212, 566), *worn, *carried, about,
                         text("Money", "", (300, 64), 22, PAPER_INK, hangs=(0, 0), at=(38, 20), bold=True),
                         text("Count", "", (160, 64), 22, PAPER_INK, "Right", hangs=(0, 0), at=(540, 20)),
                         button("Sort", "整理", (140, 64), "button_jade", hangs=(0, 0), at=(714, 20))), sound=2)
