"""The account's characters, and places for new ones."""
from interface import GOLD, PALE, PAPER_INK, button, dialog, filling, image, label, node, panel, plain, sliced

BY_PATH = ("SelectPlayer", "Img_BaseSelectJobs", "Img_IconSelectJobs", "Lab_SelectRoleName", "Lab_SelectRoleLevel",
           "Lab_SelectJobsName", "Btn_CreateJobs", "BtnClick")


def part(name, size, klass, *components, **place):
    """Found by its path: there are four of each."""
    return node(name, size, *components, {"class": klass}, **place)


def place(number):
    inside = [
        part("Img_BaseSelectJobs", (-8, -8), "VyUGUIImage", sliced("slot_chosen", catchesPointer=False), hangs=(0, 0), to=(1, 1), pivot=(0.5, 0.5)),
        node("frame", (88, 88), sliced("slot", catchesPointer=False), hangs=(0, 0.5), at=(18, 0)),
        part("Img_IconSelectJobs", (74, 74), "VyUGUIImage", plain("#ffffff", keepsAspect=True, catchesPointer=False), hangs=(0, 0.5), at=(25, 0)),
        part("Lab_SelectRoleName", (270, 40), "VyUGUITextPro", label("", 25, PALE, "Left", bold=True, tags=False), hangs=(0, 1), at=(124, -18)),
        part("Lab_SelectRoleLevel", (90, 36), "VyUGUITextPro", label("", 21, GOLD, "Left"), hangs=(0, 0), at=(124, 18)),
        part("Lab_SelectJobsName", (120, 36), "VyUGUITextPro", label("", 21, PALE, "Left"), hangs=(0, 0), at=(220, 18))]
    select = part("SelectPlayer", (0, 0), "VyUGUIButton", sliced("glass"), {"class": "Button"}, hangs=(0, 0), to=(1, 1), pivot=(0.5, 0.5),
                  children=inside)
    cross = part("Btn_CreateJobs", (64, 64), "VyUGUIButton", image("slot"), {"class": "Button"}, hangs=(0, 0.5), at=(30, 0),
                 children=[filling("plus", label("+", 42, GOLD, bold=True))])
    new = node("CreatePlayer", (0, 0), sliced("glass"), hangs=(0, 0), to=(1, 1), pivot=(0.5, 0.5), children=[
        part("BtnClick", (0, 0), "VyUGUIButton", {"class": "EmptyCast"}, {"class": "Button"}, hangs=(0, 0), to=(1, 1), pivot=(0.5, 0.5)),
        cross, node("text", (240, 50), label("创建新角色", 23, PALE, "Left"), hangs=(0, 0.5), at=(124, 0))])
    return panel("BtnCreateOrSelectPanel" + (str(number) if number else ""), (430, 118), select, new, hangs=(0.5, 1), at=(0, -70 - 130 * number))


def template():
    ribbon = node("ribbon", (300, 60), sliced("title", catchesPointer=False), hangs=(0.5, 1), pivot=(0.5, 0.5), at=(0, -8),
                  children=[node("title", (0, 0), label("选择角色", 26, bold=True), hangs=(0, 0), to=(1, 1), at=(0, 3))])
    paper = node("paper", (500, 620), sliced("panel"), at=(-250, 0), children=[ribbon, *[place(i) for i in range(4)]])
    hero = node("Hero", (330, 440), image("nanzhan", "heroes", keepsAspect=True, catchesPointer=False), {"class": "VyUGUIImage"}, at=(300, 50))
    moving = panel("MoveAnimationRectTransform", (1366, 768), paper, hero,
                   button("Btn_LoadGame", "进入游戏", (320, 84), font=30, hangs=(0.5, 0), at=(300, 90)))
    return dialog(moving, button("Btn_Back", "返回", (140, 64), "button_jade", hangs=(0, 1), at=(24, -24)), behind="#00000000")
