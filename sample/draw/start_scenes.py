"""The engine scenes that the program begins with. Part of its own content, like the few pictures that they use."""
import json
import world_scene
from interface import GOLD, PAPER_INK, colour, label, node, pair
from ui_scene import at, canvas, filling


def sliced(sprite, **members):
    return {"class": "Image", "sprite": {"$asset": "ui", "sprite": sprite}, "type": "Sliced", **members}


def plain(tint, **members):
    return {"class": "Image", "color": colour(tint), **members}


def button(name, text, x, y=28):
    return node(name, (170, 56), sliced("button"), {"class": "Button"}, hangs=(0.5, 0), pivot=(0.5, 0), at=(x, y),
                children=[node("text", (0, 0), label(text, 22, bold=True), hangs=(0, 0), to=(1, 1), at=(0, 1))])


def box(name, text, *buttons):
    """A question in the middle of the screen, hidden at first; nothing behind it can be pressed."""
    return {"active": False} | filling(name, plain("#00000088"), children=[node("paper", (560, 270), sliced("panel"), children=[
        node("text", (-90, -130), label(text, 23, PAPER_INK), hangs=(0, 0), to=(1, 1), pivot=(0.5, 0.5), at=(0, 26)), *buttons])])


def update_screen():
    screen = "front/update/DialogNUpdate"
    boxes = {"downPanel": box("downPanel", "", button("btnDownConfirm", "下载", -110), button("btnDownCancle", "退出", 110)),
             "downPanel2": box("downPanel2", "", button("btnDownConfirm2", "继续", -110), button("btnDownCancle2", "退出", 110)),
             "downError": box("downError", "下载失败，请检查网络后重试。", button("btnErrorConfirm", "重试", -110), button("btnErrorCancle", "退出", 110)),
             "reStartPanel": box("reStartPanel", "更新完成，请重新启动游戏。", button("btnReStartGame", "重新启动", 0)),
             "quitGamePanel": box("quitGamePanel", "没有网络，请连接后再来。", button("btnQuitGame", "退出", 0))}
    progress = node("progress", (760, 26), sliced("bar_frame"), {"class": "LoadingComPosUpdate", "fill": at(f"{screen}/progress/fill", "Image")},
                    hangs=(0.5, 0), at=(0, 46), active=False, children=[
        node("fill", (-8, -8), {"class": "Image", "color": colour("#e8b04a"), "type": "Filled",
                                "fillMethod": "Horizontal", "fillOrigin": "Left", "fillAmount": 0}, hangs=(0, 0), to=(1, 1), pivot=(0.5, 0.5)),
        node("percent", (90, 26), label("", 18, horizontal="Right"), hangs=(1, 0.5), pivot=(0, 0.5), at=(4, 0))])
    waiting = node("waiting", (600, 40), label("正在准备……", 24), hangs=(0.5, 0), at=(0, 100), active=False)
    loading = node("loading", (300, 40), label("加载中……", 24, GOLD), hangs=(1, 1), at=(-20, -20), active=False)
    parts = {"labTips": ("tips", "Label"), "labPerCent": ("progress/percent", "Label"), "progressObj": ("progress", None),
             "waitingPanel": ("waiting", None), "jiazaizhong": ("loading", None),
             "labDownTip": ("downPanel/paper/text", "Label"), "labDownTip2": ("downPanel2/paper/text", "Label"),
             **{name: (name, None) for name in boxes},
             **{part["name"]: (f"{name}/paper/{part['name']}", "Button")
                for name, made in boxes.items() for part in made["children"][0]["children"][1:]}}
    dialog = {"class": "DialogNUpdate", "canvasGroup": at(screen, "CanvasGroup"),
              **{member: at(f"{screen}/{path}", klass) for member, (path, klass) in parts.items()}}
    return filling("update", children=[filling("DialogNUpdate", {"class": "CanvasGroup"}, dialog, children=[
        node("Img_Bg", (1820, 1024), plain("#ffffff")), node("tips", (900, 36), label("", 22), hangs=(0.5, 0), at=(0, 80)), progress,
        waiting, loading, *boxes.values()])])


def message_box():
    path = "front/messages"
    question = box("box", "确定要继续吗？", button("confirm", "确定", -110), button("cancel", "取消", 110))
    dialog = {"class": "VyShowMessageDialog", "target": at(f"{path}/box"), "mText": at(f"{path}/box/paper/text", "Label"),
              "confirm": at(f"{path}/box/paper/confirm", "Button"), "cancelBtn": at(f"{path}/box/paper/cancel", "Button")}
    return filling("messages", dialog, children=[question])


def welcome():
    """The gate that opens before the player chooses a character."""
    frames = [{"$asset": "door", "sprite": f"door{i}"} for i in range(8)]
    play = {"class": "UIAnimation", "lstFrames": frames, "Duration": 0.07, "Playing": False, "AutoHide": True}
    return filling("welcome", {"class": "CanvasGroup", "alpha": 0}, {"class": "WelcomeCtrl", "ui_Animat": at("front/welcome/door", "UIAnimation")},
                   children=[node("door", (1820, 1024), plain("#ffffff"), play, active=False)])


def written(name, *children):
    return json.dumps({"name": name, "children": list(children)}, ensure_ascii=False, indent=1) + "\n"


def update_scene():
    managers = ("DontDestroyOnLoad", "ResourceLoader", "AssetBundleMgr", "DownloadMgr", "UpdateMgr", "CodeUpdateMgr",
                "ResourceOrCodeUpdateUIMgr")
    front = {"name": "front", "components": [{"class": "RectTransform"}, canvas(10), {"class": "CanvasMathSize"}, {"class": "DontDestroyOnLoad"}],
             "children": [update_screen(), welcome(), message_box()]}
    return written("UpdateScene", {"name": "managers", "components": [{"class": name} for name in managers]}, front)


def game_main():
    managers = ("DontDestroyOnLoad", "VyGameMain", "SoundMgrLoader", "VyQualitySetting")
    return written("GameMain", {"name": "game", "components": [{"class": name} for name in managers]},
                   world_scene.camera(colour("#1d2a38"), backdrop()), world_scene.map_root())


def backdrop():
    """Behind everything, so that nobody looks at a plain colour between two screens."""
    mountains = {"class": "SpriteRenderer", "sprite": {"$asset": "backdrop", "sprite": "backdrop"}, "sortingLayer": "map_bg",
                 "sortingOrder": -1000000}
    return {"name": "backdrop", "components": [
        {"class": "Transform", "localPosition": {"x": 0, "y": 0, "z": 900}, "localScale": {"x": 2.6, "y": 2.6, "z": 1}}, mountains]}


def init_scene():
    return written("InitScene", {"name": "login", "components": [{"class": "FuncEvent"}]})


def loading_dialog():
    """Covers a change of the stage."""
    text, picture = {"class": "VyUGUITextPro"}, {"class": "VyUGUIImage"}
    bar = node("bar", (900, 26), sliced("bar_frame"), hangs=(0.5, 0), at=(0, 60), children=[
        node("Fill", (-8, -8), {"class": "Image", "color": colour("#e8b04a"), "type": "Filled",
                                "fillMethod": "Horizontal", "fillOrigin": "Left"}, picture, hangs=(0, 0), to=(1, 1), pivot=(0.5, 0.5))])
    made = filling("DialogNLoading", plain("#00000000"), {"class": "VyUGUI.VyUGUIPanel"}, children=[
        node("Img_Bg", (1820, 1024), plain("#ffffff"), picture), bar,
        node("Lab_LoadNum", (120, 30), label("0%", 20, bold=True), text, hangs=(0.5, 0), at=(0, 90)),
        node("Lab_LoadTips", (900, 34), label("山高水长，慢慢走。", 20), text, hangs=(0.5, 0), at=(0, 20))])
    return json.dumps(made, ensure_ascii=False, indent=1) + "\n"


def login_dialog():
    """An account of one's own: what is needed above, what only developers change below."""
    root = "paper"
    text = {"class": "VyUGUITextPro"}

    def field(name, title, x, y, width=300, **members):
        path = f"{root}/{name}"
        return node(name, (width, 46), sliced("glass"), {"class": "InputField", "label": at(f"{path}/text", "Label"), **members},
                    {"class": "VyUGUIInputField"}, hangs=(0, 1), at=(x, y), children=[
            node("title", (130, 40), label(title, 20, PAPER_INK, horizontal="Right"), hangs=(0, 0.5), pivot=(1, 0.5), at=(-12, 0)),
            node("text", (-20, 0), label("", 21, horizontal="Left"), hangs=(0, 0), to=(1, 1), pivot=(0.5, 0.5))])

    def press(name, shown, size, x, y, look="button", active=True):
        return node(name, size, sliced(look), {"class": "Button"}, {"class": "VyUGUIButton"}, hangs=(0, 1), at=(x, y), active=active,
                    children=[node("Text", (0, 0), label(shown, 20, bold=True), hangs=(0, 0), to=(1, 1), at=(0, 1))])

    def entries(name, x, y):
        return node(name, (260, 10), sliced("panel"), {"class": "LineLayout", "isColumn": True, "spacing": 4},
                    {"class": "SizeFitter", "fitsHeight": True}, {"class": "VyUGUI.VyUGUIPanel"}, hangs=(0, 1), at=(x, y), active=False)

    choice = press("ChooseServerDropDownCtr", "选择", (90, 46), 480, -130)
    paper = node(root, (760, 560), sliced("panel"), children=[
        node("heading", (400, 50), label("登录", 30, PAPER_INK, bold=True), hangs=(0.5, 1), at=(0, -18)),
        node("ServerNameText", (300, 46), label("桃溪村", 22, PAPER_INK, horizontal="Left"), text, hangs=(0, 1), at=(160, -130)), choice,
        field("UserNameInputCtr", "账号", 160, -190), press("IDDropDownCtr", "选择", (90, 46), 480, -190),
        field("UserPassWordInputCtr", "密码", 160, -250, content="Password"),
        field("IPInputCtr", "地址", 160, -320), field("PortInputCtr", "端口", 600, -320, 130),
        field("QZoneIDInputCtr", "区号", 160, -376, 130), field("TIDInputCtr", "真实区号", 440, -376, 130),
        field("PFInputCtr", "平台", 160, -432, 130), field("PFKeyInputCtr", "密钥", 440, -432, 130),
        press("EnterGameBtn", "进入游戏", (220, 60), 270, -488),
        press("ServerBtn", "", (250, 46), 0, 0, active=False), press("IDBtn", "", (250, 46), 0, 0, active=False),
        entries("ServerListPanel", 480, -180), entries("IDListPanel", 480, -240)])
    return json.dumps(filling("DialogLogin", plain("#17222e55"), {"class": "VyUGUI.VyUGUIPanel"}, children=[paper]),
                      ensure_ascii=False, indent=1) + "\n"
