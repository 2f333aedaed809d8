"""The bag, the settings, and the ways out of the world. Its script is PanelTopRightTabPanel.lua."""
from interface import button, panel


BUTTONS = {"Bag": "行囊", "Settings": "设置", "OtherRole": "换角色", "Leave": "退出"}


def template():
    buttons = [button(name, shown, (116, 64), "button" if name == "Leave" else "button_jade", 21, hangs=(0, 1), at=(124 * i, 0))
               for i, (name, shown) in enumerate(BUTTONS.items())]
    return panel("root", (488, 64), *buttons, hangs=(1, 1), at=(-12, -12))
