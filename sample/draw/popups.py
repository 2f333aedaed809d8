"""Numbers that pop up over the figures, what the player gains, and what else hangs on their layer."""
import json
from pathlib import Path
import templates
from displays import SHADE, words
from interface import GOLD, below, image, label, node, pair, plain, sliced

NUMBERS = "ui_mian_add"  # the atlas of the digits


def number(sprite, **members):
    return image(sprite, NUMBERS, catchesPointer=False, **members)


def curve(*points):
    return {"keys": [{"time": time, "value": value} for time, value in points]}


def away(seconds, ratio):
    """Upwards, and to the side that the blow went to."""
    sides = {"Left": -1, "LeftUp": -0.7, "LeftDown": -0.7, "Right": 1, "RightUp": 0.7, "RightDown": 0.7, "Up": 0.6, "Down": -0.6, "None": 0}
    return {"class": "VyActorStruckCurveMoveHUDBase", "f_Duration": seconds, "f_MoveRatio": ratio, "rt": [below("part", "RectTransform")],
            "canvas": [below("part", "CanvasGroup")], "fadeCurve": curve((0, 1), (0.6, 1), (1, 0)),
            "m_Dir": [{"dir": [{"dir": side, "flipX": flip} for side, flip in sides.items()],
                       "moveCurve_X": curve((0, 0), (0.35, 42), (1, 66)), "moveCurve_Y": curve((0, 0), (0.25, 52), (0.5, 68), (1, 84))}]}


def pop_up(klass, *children, seconds=0.9, ratio=1, **members):
    return node("popup", (0, 0), {"class": "CanvasGroup", "blocksRaycasts": False},
                {"class": klass, "canvasGroup": below("part", "CanvasGroup"), "m_CurveMoveCtrls": [below("", "VyActorStruckCurveMoveHUDBase")], **members},
                away(seconds, ratio), hangs=(0, 0), pivot=(0.5, 0.5), children=[node("part", (0, 0), {"class": "CanvasGroup"}, children=children)])


def beside(sprite, **members):
    """Stands before the digits, in one line with them."""
    return {"children": [node("sign", (24, 34), number(sprite, keepsAspect=True))], "trmReduce": below("part/sign", "RectTransform"), **members}


def apart(sprite, **members):
    return {"children": [node("sign", (16, 30), number(sprite, keepsAspect=True), at=(-16, 0))], "jianhao": below("part/sign", "Image"), **members}


def burst(made):
    """Flashes behind the digits."""
    flash = node("flash", (150, 150), number("burst_0"), {"class": "Animator", "controller": {"$asset": "bursts", "bundle": f"resourcesab/sprite/{NUMBERS}.package"}},
                 active=False)
    return {**made, "children": [flash, *made["children"]], "animator": below("part/flash", "Animator")}


def claw(made, other=None):
    """A pet's hits show a claw, others what else there is."""
    children = [*made["children"], node("claw", (30, 30), number("claw"), at=(-42, 0), active=False)]
    if other:
        children.append(node("other", (30, 30), number(other), at=(-42, 0)))
    return {**made, "children": children, "zhuazi": below("part/claw", "Image"), **({"m_MabiGroup": below("part/other")} if other else {})}


LOST, HEALED, HIT = "hp_zijikou-3", "hp_zijihui+", "hp_bierenkou-"
KINDS = {
    "HealthChangeHUDCtrl": beside(HEALED), "PlayerDamageHUDCtrl": beside(LOST), "PlayerCritDamageHUDCtrl": burst(beside("crit", ratio=1.2)),
    "PlayerFrightenDamageHUDCtrl": {"children": []}, "PlayerMabiDamageHUDCtrl": apart("weishe_-"),
    "PlayerRecoverHUDCtrl": beside(HEALED, imgReduce=below("part/sign", "Image")), "MabiDamageHUDCtrl": claw(apart("weishe_-"), "stars"),
    "PetDamageHUDCtrl": beside("chongwu_-", SpriteName="chongwu_", atlasPath=f"resourcesab/sprite/{NUMBERS}.package", atlasName=NUMBERS),
    "MonsterDamageHUDCtr": claw(apart(HIT)), "MonsterCritDamageHUDCtr": burst(beside("crit", ratio=1.2)),
    "MonsterBeheadingDamageHUDCtrl": burst(beside("behead", ratio=1.2)), "MonsterRuyiyDamageHUDCtrl": beside("ruyi_-"),
    "MonsterRecoverHUDCtrl": beside("main_hpnumber_sub_-_1", imgReduce=below("part/sign", "Image"))}


def gain(klass, *children, behind=0, **members):
    """`behind` so many layers: one of them hangs in the one in front of all dialogs."""
    layer = [{"class": "Canvas", "sortingOrder": -behind}] if behind else []
    return node("gain", (0, 0), *layer, {"class": klass, "canvas": below("part", "CanvasGroup"), **members},
                children=[node("part", (0, 0), {"class": "CanvasGroup", "blocksRaycasts": False}, children=children)])


def others():
    digit = node("digit", (24, 34), number("exp_0"))
    yield "numberImagTemplate", node("number", (0, 0), {"class": "VyNumberImageCtrl", "imageTemplate": below("digit", "Image")}, children=[digit])
    text = node("text", (300, 40), label("", 30, GOLD, bold=True, shade=SHADE, wrap=False), {"class": "VyUGUIText"})
    yield "playerExpHUDCtrl", gain("VyActorExpHUDCtrl", text, behind=4, ExpText=below("part/text", "VyUGUIText"))
    yield "playerPowerExpHUDCtrl", gain("VyActorNeiGongExpHUDCtrl", node("icon", (70, 30), label("内功+", 22, "#a8e4ff", bold=True, shade=SHADE, wrap=False), at=(-48, 0)))
    fill = node("fill", (192, 12), image("life_green", type="Filled", fillMethod="Horizontal", fillOrigin="Left", fillAmount=0, catchesPointer=False), {"class": "VyUGUIImage"})
    yield "autoColletTemplate", node("gathering", (0, 0), {"class": "VyCaiJiHUDCtrl"}, children=[
        node("bar", (200, 18), sliced("life_frame", catchesPointer=False), at=(0, -150), children=[fill]),
        node("text", (200, 26), words(18, bold=True) | {"text": "采集中……"}, at=(0, -124))])
    bubble = node("bubble", (100, 50), sliced("bubble", catchesPointer=False), pivot=(0.5, 0), children=[
        node("text", (-16, -18), label("", 18, "#4a3226"), hangs=(0, 0), to=(1, 1), pivot=(0.5, 0.5), at=(0, 5))])
    yield "Monstertalk", node("talk", (0, 0), {"class": "VyMonsterTalkCtrl", "talkTxt": below("bubble/text", "Label"), "bgImage": below("bubble", "Image")},
                              children=[bubble])


def save():
    for name, made in KINDS.items():
        templates.save(name, pop_up("Vy" + name, *made["children"], **{k: v for k, v in made.items() if k != "children"}), Path("UITemplate"))
    for name, made in others():
        templates.save(name, made, Path("UITemplate"))


def controller():
    """The flashes behind heavy blows."""
    frames = [{"$asset": NUMBERS, "sprite": f"burst_{i}"} for i in range(4)]
    return json.dumps({"start": "rest", "states": {"rest": {"behaviours": {"SpriteFrames": {"sprites": [frames[3]]}}}, **{
        f"Base Layer.{name}": {"length": 0.4, "next": "rest", "behaviours": {"SpriteFrames": {"sprites": frames}}}
        for name in ("Effect_Crit", "Effect_Beheading")}}}, indent=1) + "\n"
