"""What everybody should know, over the middle of the screen. Its script is DialogCenterCommon.lua."""
from interface import GOLD, filling, image, label, node, panel


def template():
    words = filling("NoticeText", label("", 22, GOLD, bold=True), {"class": "VyUGUITextPro"}, margin=(90, 0))
    return panel("root", (0, 0), node("Notice", (820, 64), image("band", catchesPointer=False), {"class": "VyUGUI.VyUGUIPanel"}, at=(0, 222),
                                      children=[words], active=False))
