"""The login screen: the server that was chosen, the way into the game, and what unfolds over it."""
from choices import grouped, tab
from interface import (GOLD, PALE, PAPER_INK, below, button, colour, dialog, filling, image, label, list_view, node, panel,
                       picture, plain, slider, sliced, text, turned, window)

WHERE = "built in"
LAMPS = {"green": ("emXinQu", "emChangTong"), "gold": ("emYoungJi",), "red": ("emFanMang",),
         "grey": ("emLiXingWeiHu", "emLinShiWeiHu", "emShuJuHuTong", "emNeiBuCeShi", "emDaiKaiFang")}


def server(name, size, look="field", color=PAPER_INK, *more, **place):
    """A button with a server's lamp and name."""
    states = [{"class": "ServerState", "serverState": state, "icon": {"$asset": "lamps", "sprite": lamp}}
              for lamp, all_states in LAMPS.items() for state in all_states]
    shows = {"class": "DialogSetServerItemCtrl", "m_ServerStates": states, "serverName": below(name + "Name", "VyUGUITextPro"),
             "icon": below(name + "Lamp", "VyUGUIImage")}
    return node(name, size, sliced(look), {"class": "Button"}, {"class": "VyUGUIButton", "soundID": 1}, shows, **place, children=[
        node(name + "Lamp", (30, 30), plain("#ffffff00", catchesPointer=False), {"class": "VyUGUIImage"}, hangs=(0, 0.5), at=(16, 0)),
        node(name + "Name", (-70, 0), label("", 22, color, "Left"), {"class": "VyUGUITextPro"}, hangs=(0, 0), to=(1, 1),
             pivot=(1, 0.5), at=(-10, 0)), *more])


def scrolled(name, content, size, **place):
    """A text that is pushed up and down."""
    view = list_view(name, size, node(name + "Row", (10, 10)), is_reused=False, **place)
    view["children"][0]["children"][0]["children"] = [
        text(content, "", (size[0] - 10, size[1]), 22, vertical="Top", hangs=(0, 1))]
    return view


def servers():
    groups = grouped(list_view("ListViewzuo", (210, 424), panel("Panelzuo", (206, 64), tab("CheckBoxzuo", (206, 64), "Imageditu/window/ListViewzuo")),
                               is_reused=False, hangs=(0, 1), at=(40, -64)))
    row = panel("Panelyou", (288, 70), server("Buttonyoucequfu", (288, 70)), picture("Imagexuanzhongkuang", "check_on", (36, 36), hangs=(1, 0.5), at=(-12, 0)))
    position = slider("liebiaoSlider", 430, value=0, hangs=(0, 1), pivot=(0.5, 0.5), at=(276, -276))
    return filling("Imageditu", plain("#00000088"), {"class": "VyUGUI.VyUGUIPanel"}, active=False, children=[window(
        "选择服务器", (960, 560), groups,
        node("Imageditu2", (10, 424), {"class": "VyUGUI.VyUGUIPanel"}, hangs=(0, 1), at=(270, -64)), turned(-90, position),
        text("recent", "最近登录", (110, 64), hangs=(0, 1), at=(316, -64)),
        server("Buttonzuijindenglu", (236, 64), hangs=(0, 1), at=(420, -64)), server("Buttonzuijindenglu2", (236, 64), hangs=(0, 1), at=(668, -64)),
        node("line", (590, 2), plain("#c79a5a90"), hangs=(0, 1), at=(314, -142)),
        list_view("ListViewyou", (590, 330), row, hangs=(0, 1), at=(314, -158)), close="Buttonguanbi3")])


def notices():
    title = panel("Panelanniu", (196, 64), tab("CheckBoxlvsegonggao", (196, 64), "Imagegonggaokuang/window/ListViewanniu"),
                  text("Imagegonggaojiaobiao", "新", (20, 20), 16, GOLD, bold=True, shade=colour("#5a1f10"), hangs=(0, 1), at=(12, -8)))  # the newest one
    return filling("Imagegonggaokuang", plain("#00000088"), {"class": "VyUGUI.VyUGUIPanel"}, active=False, children=[window(
        "公告", (860, 500), grouped(list_view("ListViewanniu", (200, 380), title, is_reused=False, hangs=(0, 1), at=(40, -64))),
        node("line", (2, 380), plain("#c79a5a90"), hangs=(0, 1), at=(256, -64)),
        scrolled("ListViewgonggao", "Texonggaoneirou", (540, 380), hangs=(0, 1), at=(276, -64)), close="Buttonguanbi")])


def agreement():
    return filling("yonghuxieyi", plain("#00000088"), {"class": "VyUGUI.VyUGUIPanel"}, active=False, children=[window(
        "用户须知", (900, 580), scrolled("ListViewxieyi", "Textxieyi", (810, 470), hangs=(0.5, 1), at=(0, -64)), close="Buttonguanbi2")])


def link(name, shown, width, x):
    return node(name, (width, 64), {"class": "EmptyCast"}, {"class": "Button", "targetGraphic": below("label", "Label")},
                {"class": "VyUGUIButton", "soundID": 1}, hangs=(0, 0.5), at=(x, 0), children=[filling("label", label(shown, 21, GOLD))])


def accepting():
    toggle = {"class": "Toggle", "targetGraphic": below("box", "Image"), "mark": below("box/mark", "Image")}
    return node("yonghuxieyiNode", (760, 64), sliced("glass"), {"class": "VyUGUI.VyUGUIPanel"}, hangs=(0.5, 0), at=(0, 48), children=[
        node("CheckBoxxuanze", (236, 64), {"class": "EmptyCast"}, toggle, {"class": "VyUGUICheckBox"}, hangs=(0, 0.5), at=(14, 0), children=[
            node("box", (40, 40), image("check_off", catchesPointer=False), hangs=(0, 0.5), at=(4, 0), children=[
                filling("mark", image("check_on", catchesPointer=False))]),
            node("label", (-54, 0), label("我已阅读并同意", 21, PALE, "Left"), hangs=(0, 0), to=(1, 1), pivot=(1, 0.5))]),
        link("Buttonyhxy", "《用户协议》", 150, 236), link("Buttonyszc", "《隐私政策》", 150, 392), link("Buttonslts", "《适龄提示》", 150, 548)])


def template():
    bar = server("Buttonxuanzhongqufu", (460, 72), "glass", PALE, hangs=(0.5, 0), at=(-76, 238))
    small = {"size": (140, 64), "look": "button_jade", "font": 21, "hangs": (1, 1)}
    fine = {"hangs": (0, 0), "at": (16, 6)}
    return dialog(
        node("Imagebeijing", (1820, 1024), plain("#ffffff"), {"class": "VyUGUIImage"}),
        node("Imagezitou", (470, 160), plain("#ffffff"), {"class": "VyUGUIImage"}, hangs=(0.5, 1), at=(0, -70)),
        button("Buttongonggao", "公告", at=(-20, -20), **small), button("Buttonqiehuan", "切换账号", at=(-20, -94), **small),
        button("Buttonxiufu", "修复", at=(-20, -168), **small),
        bar, button("Buttonqufuxuanze", "换区", (140, 72), "button_jade", hangs=(0.5, 0), at=(232, 238)),
        button("Buttonjinruyouxi", "进入游戏", (320, 84), font=30, hangs=(0.5, 0), at=(0, 132)),
        accepting(),
        text("Textbaomingbanbenhao", "", (420, 30), 16, PALE, **fine),
        text("Textshenpiwenhao", "", (620, 30), 16, PALE, "Center", hangs=(0.5, 0), at=(0, 6)),
        text("Textziyuanbanbenhao", "", (420, 30), 16, PALE, "Right", hangs=(1, 0), at=(-16, 6)),
        servers(), notices(), agreement(), behind="#00000000")
