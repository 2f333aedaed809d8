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
    boxes = {"downPanel": box("downPanel", "", button("btnDownConfirm", "下载", 110), button("btnDownCancle", "退出", -110)),
             "downPanel2": box("downPanel2", "", button("btnDownConfirm2", "继续", 110), button("btnDownCancle2", "退出", -110)),
             "downError": box("downError", "下载失败，请检查网络后重试。", button("btnErrorConfirm", "重试", 110), button("btnErrorCancle", "退出", -110)),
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
    question = box("box", "确定要继续吗？", button("confirm", "确定", 110), button("cancel", "取消", -110))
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
        {"class": "Transform", "localPosition": {"x": 0, "y": 0, "z": 900}, "localScale": {"x": 1.33, "y": 1.33, "z": 1}}, mountains]}


def init_scene():
    return written("InitScene", {"name": "login", "components": [{"class": "FuncEvent"}]})
