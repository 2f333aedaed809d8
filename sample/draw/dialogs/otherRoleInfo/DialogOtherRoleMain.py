"""What another player wears. Its script is DialogOtherRoleMain.lua."""
from interface import dialog, item_cell, text, window

WORN = ("头盔", "项链", "衣服", "武器", "手镯", "手镯", "戒指", "戒指", "鞋子", "腰带")


def template():
    worn = [item_cell(f"Worn{i}", hint, hangs=(0, 1), at=(40 + 84 * (i % 5), -104 - 84 * (i // 5))) for i, hint in enumerate(WORN)]
    who = text("Who", "", (412, 44), 22, hangs=(0, 1), at=(42, -50), bold=True, tags=False)
    return dialog(window("装备", (492, 300), who, *worn), sound=2)
