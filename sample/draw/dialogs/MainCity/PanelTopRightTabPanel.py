"""The ways out of the world. Its script is PanelTopRightTabPanel.lua."""
from interface import button, panel


def template():
    return panel("root", (300, 64), button("OtherRole", "换角色", (140, 64), "button_jade", 21, hangs=(1, 1), at=(-152, 0)),
                 button("Leave", "退出", (140, 64), "button", 21, hangs=(1, 1)), hangs=(1, 1), at=(-20, -20))
