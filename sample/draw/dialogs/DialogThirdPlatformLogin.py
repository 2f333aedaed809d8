"""The older login screen of a channel's players. It hangs on scripts: they fill its servers and open it."""
from interface import (PALE, button, close_button, dialog, filling, label, list_view, node, panel, picture, plain, sliced,
                       text, window)

WHERE = "built in"
BY_PATH = ("Textqu",)


def row(name, size, *more):
    return node(name, size, sliced("glass"), {"class": "VyUGUI.VyUGUIPanel"}, children=[
        *more, filling("Textqu", label("", 22, PALE), {"class": "VyUGUITextPro"})])


def current(name, text_name, **place):
    """A button with the chosen server's name."""
    return node(name, (440, 72), sliced("glass"), {"class": "Button"}, {"class": "VyUGUIButton", "soundID": 1}, **place, children=[
        filling(text_name, label("", 23, PALE), {"class": "VyUGUITextPro"})])


def chooser():
    light = filling("ImageHightBG", sliced("button_jade", catchesPointer=False), {"class": "VyUGUIImage"})
    return filling("ChooseServerPanel", plain("#00000088"), {"class": "VyUGUI.VyUGUIPanel"}, children=[window(
        "选择服务器", (960, 580), list_view("ServerNameList", (220, 440), row("ServerNmaePanel", (216, 64), light), hangs=(0, 1), at=(40, -70)),
        current("ButtonRecommendBtn", "RecommendText", hangs=(0, 1), at=(290, -66)),
        list_view("ServerList", (620, 350), row("ServerPanel", (300, 68)), hangs=(0, 1), at=(290, -160)), close=None)])


def template():
    small = {"size": (140, 64), "look": "button_jade", "font": 21}
    return dialog(
        node("ImageBg", (1820, 1024), plain("#ffffff"), {"class": "VyUGUIImage"}),
        node("ImageLogo", (470, 160), plain("#ffffff", catchesPointer=False), {"class": "VyUGUIImage"}, hangs=(0.5, 1), at=(0, -70)),
        button("LoginBtn", "登录", (320, 84), font=30, hangs=(0.5, 0), at=(0, 150)),
        panel("LoginPanel", (600, 260), current("CurChooseServerBtn", "CurChooseServerNameLabel", hangs=(0.5, 1)),
              button("EnterGame", "进入游戏", (320, 84), font=30, hangs=(0.5, 1), at=(0, -100)), hangs=(0.5, 0), at=(0, 60)),
        button("LogoutLoginBtn", "切换账号", hangs=(1, 1), at=(-20, -20), **small),
        node("ButtonGM", (120, 120), {"class": "EmptyCast"}, {"class": "Button"}, {"class": "VyUGUIButton"}, hangs=(0, 1)),
        text("Textbanben", "", (10, 10)),
        text("BanHaoText", "", (520, 30), 16, PALE, place={"hangs": (0, 0), "at": (16, 6)}),
        text("banhaoText", "", (620, 30), 16, PALE, "Center", place={"hangs": (0.5, 0), "at": (0, 6)}),
        chooser(),
        filling("NoticeContentPanel", plain("#00000088"), {"class": "VyUGUI.VyUGUIPanel"}, children=[window(
            "公告", (760, 480), list_view("NoticeContentListView", (680, 300), node("NoticeRow", (10, 10)), is_reused=False, hangs=(0.5, 1), at=(0, -64)),
            text("NoticeContentLabel", "", (660, 290), 22, vertical="Top", place={"hangs": (0.5, 1), "at": (0, -64)}),
            button("NoticeSubmitBtn", "知道了", (200, 68), hangs=(0.5, 0), at=(0, 30)), close="CloseNoticeBtn")]),
        behind="#00000000")
