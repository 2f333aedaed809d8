"""The game masters' panel: each row has its fields and the button that sends them."""
from interface import button, check_box, dialog, input_field, text, window

LEFT, RIGHT = 34, 690
ROWS = [  # column, row, what it is, its fields, its buttons
    (LEFT, 0, "物品", (("UserNameInputField", "编号"), ("UserNameInputField1", "名字"), ("UserNameInputField2", "数量")), (("Button1", "给我"),)),
    (LEFT, 1, "怪物", (("UserNameInputField3", "编号"), ("UserNameInputField4", "名字"), ("UserNameInputField5", "数量")), (("Button2", "召唤"),)),
    (LEFT, 2, "地图", (("UserNameInputField7", "编号"), ("UserNameInputField8", "X"), ("UserNameInputField9", "Y")), (("Button3", "前往"),)),
    (LEFT, 3, "等级", (("UserNameInputField6", "等级"),), (("Button4", "设置"),)),
    (LEFT, 4, "货币", (("UserNameInputField10", "数额"),), (("Button5", "给我"),)),
    (RIGHT, 0, "秒杀", (("UserNameInputField11", "几率"),), (("Button11", "设置"),)),
    (RIGHT, 1, "任务", (("UserNameInputField13", "编号"),), (("Button20", "接取"), ("Button19", "清空"))),
    (RIGHT, 2, "属性", (("UserNameInputField14", "类型"), ("UserNameInputField115", "数值")), (("Button23", "增加"),)),
    (RIGHT, 3, "测试", (("UserNameInputField12", "参数"),), (("Button10", "调用"),)),
    (RIGHT, 4, "界面", (("UserNameInputField16", "名字"), ("UserNameInputField17", "目录")), (("Button26", "打开"),))]
TOOLS = (("Button16", "无敌"), ("Button15", "清包"), ("Button18", "套装"), ("Button25", "技能"), ("VIP", "VIP"), ("Button24", "停任务"), ("Button17", "帧率"))
MONEY = (("CheckBox1", "金币"), ("CheckBox2", "绑金"), ("CheckBox3", "元宝"), ("CheckBox4", "绑元"))
CORNER = {"hangs": (0, 1), "pivot": (0, 1)}


def template():
    parts = []
    for x, row, title, fields, buttons in ROWS:
        y = -50 - 76 * row
        parts.append(text(f"Text{x}_{row}", title, (60, 64), 22, at=(x, y), **CORNER))
        x += 62
        for name, hint in fields:
            parts.append(input_field(name, hint, (130, 64), at=(x, y), **CORNER))
            x += 136
        for name, shown in buttons:
            parts.append(button(name, shown, (110, 64), "button_jade", 20, at=(x, y), **CORNER))
            x += 116
    parts += [check_box(name, shown, (150, 60), at=(LEFT + 155 * i, -432), **CORNER) for i, (name, shown) in enumerate(MONEY)]
    parts += [button(name, shown, (160, 64), font=20, at=(LEFT + 172 * i, -506), **CORNER) for i, (name, shown) in enumerate(TOOLS)]
    return dialog(window("GM", (1290, 600), *parts, close="CloseBtn"))
