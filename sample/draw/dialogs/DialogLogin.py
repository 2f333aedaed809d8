"""An account of one's own: what is needed above, what only developers change below."""
from interface import PALE, PAPER_INK, button, dialog, input_field, label, node, sliced, text, window

WHERE = "built in"


def row(number):
    return -60 - 72 * number


def field(name, title, x, number, width=300, **members):
    return [node("title", (120, 64), label(title, 22, PAPER_INK, "Right"), hangs=(0, 1), at=(x - 134, row(number))),
            input_field(name, "", (width, 64), place={"hangs": (0, 1), "at": (x, row(number))}, **members)]


def entry(name):
    """Copied for each one in a list that unfolds."""
    return node(name, (250, 60), sliced("button_jade"), {"class": "Button"}, {"class": "VyUGUIButton"}, active=False, children=[
        node("Text", (0, 0), label("", 21, PALE, bold=True), hangs=(0, 0), to=(1, 1))])


def entries(name, number):
    return node(name, (250, 10), sliced("field"), {"class": "LineLayout", "isColumn": True, "spacing": 4}, {"class": "SizeFitter", "fitsHeight": True},
                {"class": "VyUGUI.VyUGUIPanel"}, hangs=(0, 1), at=(496, row(number + 1) + 4), active=False)


def template():
    choose = {"size": (120, 64), "look": "button_jade", "font": 21, "hangs": (0, 1)}
    return dialog(window(
        "登录", (860, 620),
        node("title", (120, 64), label("服务器", 22, PAPER_INK, "Right"), hangs=(0, 1), at=(46, row(0))),
        text("ServerNameText", "桃溪村", (300, 64), 23, place={"hangs": (0, 1), "at": (188, row(0))}),
        button("ChooseServerDropDownCtr", "选择", at=(496, row(0)), **choose),
        *field("UserNameInputCtr", "账号", 180, 1), button("IDDropDownCtr", "选择", at=(496, row(1)), **choose),
        *field("UserPassWordInputCtr", "密码", 180, 2, content="Password"),
        *field("IPInputCtr", "地址", 180, 3), *field("PortInputCtr", "端口", 600, 3, 180),
        *field("QZoneIDInputCtr", "区号", 180, 4, 120), *field("TIDInputCtr", "真实区号", 420, 4, 120),
        *field("PFInputCtr", "平台", 180, 5, 300), *field("PFKeyInputCtr", "密钥", 600, 5, 180),
        button("EnterGameBtn", "进入游戏", (280, 76), font=26, hangs=(0.5, 0), at=(0, 24)),
        entry("ServerBtn"), entry("IDBtn"), entries("ServerListPanel", 0), entries("IDListPanel", 1), close=None), behind="#00000000")
