"""A new character: its calling, whether it is a man or a woman, and its name. Its script is DialogCreateHero.lua."""
from choices import grouped, tab
from interface import PAPER_INK, button, dialog, image, input_field, label, node, panel, sliced, text


def choice(name, y, width, **boxes):
    """Boxes in a row; the first one is on."""
    step = width // len(boxes)
    return grouped(panel(name, (width, 64), *[
        tab(box, (step - 12, 64), f"paper/{name}", shown, on=i == 0, hangs=(0, 0.5), at=(step * i, 0))
        for i, (box, shown) in enumerate(boxes.items())], hangs=(0, 1), at=(130, y)))


def caption(shown, y):
    return node("caption", (90, 64), label(shown, 23, PAPER_INK, "Left", bold=True), hangs=(0, 1), at=(44, y))


def template():
    hero = node("Hero", (330, 440), image("nanzhan", "heroes", keepsAspect=True, catchesPointer=False), {"class": "VyUGUIImage"},
                at=(-330, 16))
    ribbon = node("ribbon", (300, 60), sliced("title", catchesPointer=False), hangs=(0.5, 1), pivot=(0.5, 0.5), at=(0, -8),
                  children=[node("title", (0, 0), label("创建角色", 26, bold=True), hangs=(0, 0), to=(1, 1), at=(0, 3))])
    paper = node("paper", (560, 580), sliced("panel"), at=(270, 0), children=[
        ribbon, caption("职业", -68), choice("Jobs", -68, 396, Warrior="战士", Mage="法师", Monk="道士"),
        text("About", "", (470, 84), 21, vertical="Top", hangs=(0, 1), at=(46, -150)),
        caption("性别", -250), choice("Sexes", -250, 264, Man="男", Woman="女"),
        caption("名字", -336), input_field("Name", "最多八个字", (264, 64), characterLimit=8, hangs=(0, 1), at=(130, -336)),
        button("Random", "随机", (120, 64), "button_jade", hangs=(0, 1), at=(400, -336)),
        button("Create", "进入江湖", (300, 80), font=28, hangs=(0.5, 0), at=(0, 40))])
    return dialog(hero, paper, button("Back", "返回", (140, 64), "button_jade", hangs=(0, 1), at=(24, -24)), behind="#00000000")
