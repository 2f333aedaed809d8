"""The bag, and the ways out of the world. Its script is PanelTopRightTabPanel.lua."""
from interface import button, panel


def template():
    return panel("root", (410, 64), button("Bag", "行囊", (130, 64), "button_jade", 21, hangs=(1, 1), at=(-280, 0)),
                 button("OtherRole", "换角色", (130, 64), "button_jade", 21, hangs=(1, 1), at=(-140, 0)),
                 button("Leave", "退出", (130, 64), "button", 21, hangs=(1, 1)), hangs=(1, 1), at=(-12, -12))
