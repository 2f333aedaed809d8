"""An older choice of a server: its version in the middle, the servers on the right. Only scripts open it."""
from choices import grouped
from interface import PALE, below, check_box, dialog, filling, label, list_view, node, panel, sliced, text, window

WHERE = "built in"
BY_PATH = ("tog", "Label")


def row(name, size, group=None):
    """Its box covers it."""
    toggle = {"class": "Toggle", "mark": below("chosen", "Image")}
    if group:
        toggle["group"] = {"$object": group, "class": "ToggleGroup"}
    return panel(name, size, node("tog", size, sliced("glass"), toggle, {"class": "VyUGUICheckBox"}, children=[
        filling("chosen", sliced("button_jade", catchesPointer=False))]), filling("Label", label("", 22, PALE), {"class": "VyUGUITextPro"}))


def template():
    lists = {"hangs": (0, 1)}
    return dialog(window(
        "选择服务器", (1040, 600),
        list_view("ListViewzuo", (220, 400), row("Panelzuo", (216, 64)), is_reused=False, **lists, at=(40, -70)),
        grouped(list_view("ListViewzhong", (250, 400), row("Panelzhong", (246, 64), "window/ListViewzhong"), is_reused=False, **lists, at=(280, -70))),
        list_view("ListViewyou", (460, 400), row("Panelyou", (222, 64)), **lists, at=(550, -70)),
        check_box("CheckBoxgouxuan", "我已阅读并同意用户协议和隐私政策", (440, 64), hangs=(0.5, 0), at=(0, 36)), close=None), behind="#17222ecc")
