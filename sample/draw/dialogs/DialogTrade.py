"""Two players exchange things: what each of them gives, and the own bag. Its script is DialogTrade.lua."""
from interface import FAINT, button, dialog, input_field, item_cell, text, window

GIVES, COLUMNS, CELLS, STEP = 10, 8, 40, 79


def side(name, title, top, *more):
    cells = [item_cell(f"{name}{i}", hangs=(0, 1), at=(34 + STEP * (i % 5), top - 40 - STEP * (i // 5))) for i in range(GIVES)]
    return [text(f"{name}Name", title, (250, 36), 22, hangs=(0, 1), at=(36, top), bold=True, tags=False),
            text(f"{name}State", "", (140, 36), 20, FAINT, "Right", hangs=(0, 1), at=(286, top)), *cells, *more]


def template():
    corner = {"hangs": (0, 1)}
    own = side("Own", "我给出", -52, text("OwnMoneyName", "铜钱", (60, 64), 21, at=(36, -252), **corner),
               input_field("OwnMoney", "0", (190, 64), at=(100, -252), content="Integer", characterLimit=9, **corner),
               button("Offer", "放入", (126, 64), "button_jade", 21, at=(300, -252), **corner))
    other = side("Other", "对方给出", -326, text("OtherMoney", "铜钱 0", (300, 40), 21, at=(36, -526), **corner))
    bag = [item_cell(f"Cell{i}", hangs=(0, 1), at=(462 + STEP * (i % COLUMNS), -62 - STEP * (i // COLUMNS))) for i in range(CELLS)]
    return dialog(window("交易", (1126, 580), *own, *other, *bag, text("Hint", "", (330, 64), 19, at=(464, -478), **corner),
                         button("Lock", "锁定", (140, 64), "button_jade", 22, at=(800, -478), **corner),
                         button("Agree", "交换", (140, 64), font=22, at=(950, -478), **corner)))
