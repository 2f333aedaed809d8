"""Everybody on the maps: what players wear, beasts, their animation machines and templates. They are drawn from five sides;
the others are the same in a mirror."""
import json
import numpy as np
from figures import FIGURES, SKIN, body, sorceress, swordsman
from heroes import BOOTS, ROBES, WIDE
from solid import ball, render, rod, turned
from world_scene import thing

# As the client counts facings, from 1: what its animations are called, its trigger, the drawn side, whether it is mirrored.
FACINGS = [("Left", "Left", "left", False), ("LeftTop", "LeftUp", "left_up", False), ("Top", "Up", "up", False),
           ("RightTop", "RightUp", "left_up", True), ("Right", "Right", "left", True),
           ("RightBttm", "RightDown", "left_down", True), ("Bttm", "Down", "down", False),
           ("LeftBttm", "LeftDown", "left_down", False)]
SIDES = {"down": 0, "left_down": -45, "left": -90, "left_up": -135, "up": 180}

# Each animation: its frames. "die" ends as it stays.
POSES = {"stand": 2, "walk": 6, "attack": 4, "beaten": 1, "die": 2}
CLOTHES = {"30006": (swordsman, ((0.16, 0.32, 0.62), (0.9, 0.86, 0.72), (0.75, 0.2, 0.16), (0.2, 0.15, 0.16)), {}),
           "31006": (sorceress, ((0.86, 0.26, 0.36), (1, 0.93, 0.88), (0.98, 0.8, 0.4), (0.95, 0.88, 0.85)), WIDE)}
for job, robe in enumerate(ROBES.values(), 1):  # what newcomers wear
    CLOTHES |= {f"3000{job}": (swordsman, (*robe, BOOTS), {}), f"3100{job}": (sorceress, (*robe, BOOTS), WIDE)}
SWORD, STAFF, WHISK = WEAPONS = "21001", "21002", "21003"
BODY, CARRIED = len(body(0, *[(0, 0, 0)] * 4)[0]), 3  # how many parts are the body, and what the figures carry with them
RIGHT_ARM = 6  # its arm and hand


def bent(parts, place, degrees):
    """The parts leaning backwards about a place."""
    a, c = np.radians(degrees), np.reshape(place, (3, 1)).astype(np.float32)
    bend = np.array([[1, 0, 0], [0, np.cos(a), -np.sin(a)], [0, np.sin(a), np.cos(a)]], np.float32).T
    around = lambda f: (lambda p: f(bend @ (p - c) + c)) if callable(f) else f
    return [(around(d), around(c_)) for d, c_ in parts]


def fallen(parts, pose, frame):
    if pose == "beaten":
        return bent(parts, (0, 0, 0), 16)
    if pose == "die":
        return bent(parts, (0, -0.1, 0.12), (42, 82)[frame])
    return parts


# ---- People ----

# Where the right hand is in each frame of an attack, and where the weapon points.
BLOWS = [((0.3, -0.08, 1.08), (0.1, -0.6, 0.75)), ((0.29, 0.2, 1.12), (0, 0.4, 0.9)),
         ((0.16, 0.44, 0.76), (-0.15, 0.97, 0.05)), ((0.02, 0.38, 0.52), (-0.6, 0.65, -0.35))]


def grip(pose, frame):
    if pose == "attack":
        return BLOWS[frame]
    phase = 2 * np.pi * frame / POSES["walk"] if pose == "walk" else 0
    swing, bob = (np.sin(phase), abs(np.cos(phase)) * 0.035) if pose == "walk" else (0, 0.035)
    return (0.33, -swing * 0.2 + 0.05, 0.47 + bob + abs(swing) * 0.04), (0.12, 0.62, 0.72)


def person(look, pose, frame):
    figure, colours, shape = CLOTHES[look]
    phase = 2 * np.pi * frame / POSES["walk"] if pose == "walk" else 0
    stride = 1.0 if pose == "walk" else 0.25 * frame if pose == "stand" else 0.0
    parts = body(phase, *colours, stride=stride, **shape)[0] + figure(phase, stride)[BODY:-CARRIED]
    if pose == "attack":
        hand, _ = BLOWS[frame]
        parts[RIGHT_ARM] = (rod((0.2, 0, 0.83), hand, 0.075, shape.get("sleeve", 0.1)), colours[0])
        parts[RIGHT_ARM + 1] = (ball(hand, 0.065), SKIN)
    return fallen(parts, pose, frame)


def weapon(look, pose, frame):
    hand, way = grip(pose, frame)
    at = lambda far: tuple(h + w * far / np.linalg.norm(way) for h, w in zip(hand, way))
    gold, red, wood, hair = (0.95, 0.75, 0.3), (0.45, 0.14, 0.12), (0.62, 0.36, 0.2), (0.96, 0.95, 0.9)
    if look == SWORD:
        parts = [(rod(at(0.12), at(0.78), 0.04, 0.018), (0.86, 0.91, 0.98)), (ball(at(0.1), 0.07), gold), (rod(at(-0.1), at(0.08), 0.03), red)]
    elif look == STAFF:
        parts = [(rod(at(-0.42), at(0.5), 0.03, 0.04), wood), (ball(at(0.5), 0.07), gold), (ball(at(0.64), 0.115), (1, 0.45, 0.55))]
    else:  # its hair hangs down
        tip, (x, y, z) = at(0.38), at(0.58)
        parts = [(rod(at(-0.12), tip, 0.03), red), (ball(tip, 0.055), gold), (rod(tip, (x, y, z), 0.05, 0.09), hair),
                 (rod((x, y, z), (x, y + 0.06, z - 0.42), 0.09, 0.025), hair)]
    return fallen(parts, pose, frame)


# ---- Beasts ----

BEASTS = {  # fur, belly, nose, size, tusks, round ears
    "5001": ((0.42, 0.3, 0.24), (0.55, 0.42, 0.34), (0.75, 0.5, 0.45), 0.8, True, False),
    "5002": ((0.5, 0.53, 0.58), (0.82, 0.83, 0.84), (0.15, 0.14, 0.16), 0.85, False, False),
    "5003": ((0.3, 0.28, 0.4), (0.7, 0.68, 0.78), (0.15, 0.12, 0.16), 1.2, False, False),
    "5004": ((0.2, 0.17, 0.17), (0.5, 0.36, 0.25), (0.1, 0.09, 0.1), 1.45, False, True)}
FOX = ((0.95, 0.55, 0.22), (1, 0.95, 0.88), (0.2, 0.15, 0.15), 0.55, False, False)


def beast(look, pose, frame):
    fur, belly, nose, size, tusks, round_ears = BEASTS.get(look, FOX)
    phase = 2 * np.pi * frame / POSES["walk"] if pose == "walk" else 0
    swing = np.sin(phase) if pose == "walk" else 0
    bob = 0.02 * frame if pose == "stand" else abs(np.cos(phase)) * 0.03
    leap = (-0.08, 0.1, 0.26, 0.1)[frame] if pose == "attack" else 0
    thick = 1.25 if round_ears else 1
    head = np.array((0, 0.46 + leap, 0.62 + bob + (0.06 if pose == "attack" and frame == 1 else 0)))
    near = lambda x, y, z: tuple(head + (x, y, z))
    coat = lambda p: np.where(p[2] < 0.4 + bob, np.reshape(belly, (3, 1)), np.reshape(fur, (3, 1)))
    parts = [(ball((0, -0.04 + leap * 0.6, 0.49 + bob), (0.23 * thick, 0.43, 0.23 * thick)), coat),
             (ball(tuple(head), 0.2 * thick), fur),
             (rod(near(0, 0.12, -0.04), near(0, 0.27, -0.08), 0.1 * thick, 0.075 * thick), belly),
             (ball(near(0, 0.34, -0.05), 0.05 * thick), nose),
             (rod((0, -0.4 + leap * 0.5, 0.56 + bob), (0, -0.62 + leap * 0.5, 0.72 if not tusks else 0.5), 0.06, 0.03), fur)]
    for side in (-1, 1):
        parts.append((ball(near(0.1 * side * thick, 0.16, 0.07), 0.034), (0.08, 0.07, 0.08)))
        ear = ball(near(0.15 * side, -0.02, 0.19), 0.085) if round_ears else \
            rod(near(0.11 * side, -0.02, 0.13), near(0.15 * side, -0.05, 0.3), 0.065, 0.012)
        parts.append((ear, fur))
        if tusks:
            parts.append((rod(near(0.07 * side, 0.24, -0.12), near(0.12 * side, 0.32, 0.0), 0.025, 0.012), (0.97, 0.94, 0.85)))
        for front in (-1, 1):
            step = swing * side * front
            foot = (0.14 * side * thick, 0.27 * front + step * 0.13 + (leap if front > 0 else 0), 0.06 + max(0, -step) * 0.07)
            parts.append((rod((0.13 * side * thick, 0.25 * front + leap * 0.5, 0.4 + bob), foot, 0.085 * thick, 0.065 * thick), fur))
    if pose == "die":  # on its side
        a = np.radians((35, 80)[frame])
        roll = np.array([[np.cos(a), 0, np.sin(a)], [0, 1, 0], [-np.sin(a), 0, np.cos(a)]], np.float32)
        around = lambda f: (lambda p: f(roll @ (p - np.array([[0], [0], [0.1]], np.float32)))) if callable(f) else f
        return [(around(d), around(c)) for d, c in parts]
    return fallen(parts, pose, frame)


# ---- Pictures ----

MODELS = {"players": {**dict.fromkeys(CLOTHES, person), **dict.fromkeys(WEAPONS, weapon)}, "beasts": {look: beast for look in BEASTS}}
FOOT = {"players": (96, 52), "beasts": (112, 60)}


def poses(sheet):
    for look in MODELS[sheet]:
        for pose, frames in POSES.items():
            for side in SIDES:
                for frame in range(frames):
                    yield sheet, look, pose, side, frame


def picture(which):
    sheet, look, pose, side, frame = which
    size = BEASTS[look][3] if sheet == "beasts" else 1
    model = turned(MODELS[sheet][look](look, pose, frame), SIDES[side] + 180)
    return render(model, 2 * FOOT[sheet][0], 160, 60 * size, FOOT[sheet], 0.45 if sheet == "beasts" else 0)


def sprites(sheet):
    def draw(painters):
        for name, image in painters.draw(picture, {"{1}_{2}_{3}_{4}".format(*pose): pose for pose in poses(sheet)}):
            yield name, image, {"pivot": FOOT[sheet]}
    return draw


def companion(which):
    """A little fox that goes with players."""
    pose, degrees, frame = which
    return render(turned(beast("fox", pose, frame), degrees + 180), 112, 80, 34, (56, 30), 0.45)


def companions(painters):
    poses = {f"{pose}_{side}000{frame + 1}": (pose, degrees, frame % POSES[pose])
             for pose in ("stand", "walk", "attack") for side, degrees in enumerate((180, 135, 90, 45, 0)) for frame in range(6)}
    for name, image in painters.draw(companion, poses):
        yield name, image, {"pivot": (56, 30)}


def shades(_):
    """Who hasn't come yet is seen as a shade."""
    models = {"default_man_1": ("players", "30006"), "default_wom_1": ("players", "31006"), "default_npc_1": ("players", "31006"),
              "default_mot_1": ("beasts", "5002")}
    for name, (sheet, look) in models.items():
        image = picture((sheet, look, "stand", "down", 0))
        image[..., :3] = image[..., :3].mean(axis=2, keepdims=True) * 0.35 + np.array((0.25, 0.32, 0.4))
        image[..., 3] *= 0.55
        yield name, image, {"pivot": FOOT[sheet]}


# ---- Which pictures belong to a look ----

ANIMATIONS = {"stand": "stand", "walk": "walk", "run": "walk", "dash": "walk", "attack": "attack", "beaten": "beaten", "die": "die"}


def frames(sheet, looks, before):
    """For each look and animation: its pictures. Looks that were there before stay, for some are painted."""
    def one(look, pose, side, mirrored):
        return {"atlas": [f"resourcesab/sprite/{sheet}.package+{sheet}"], "flipX": mirrored, "layer": "",
                "frames": [f"{look}_{pose}_{side}_{i}" for i in range(POSES[pose])]}
    drawn = {look: {f"{animation}_{facing}": one(look, pose, side, mirrored) for animation, pose in ANIMATIONS.items()
                    for facing, _, side, mirrored in FACINGS} for look in looks}
    lines = [f'  "{look}": {{\n' + ",\n".join(f'    "{name}": {json.dumps(pictures)}' for name, pictures in animations.items()) + "}"
             for look, animations in (json.loads(before) | drawn).items()]
    return "{\n" + ",\n".join(lines) + "\n}\n"


# ---- Animation machines ----

def machine(walks_by_facing):
    """Of players, who turn by a trigger for each facing, or of monsters, who walk by `moveTrigger` and `runstate`. The first
    transition that fits is taken."""
    states, transitions = {}, []

    def state(name, kind, facing, pictures, seconds, rate, mode="LOOP", then=None, **members):
        told = {"data": {"class": "BindData", "stateType": kind, "playMode": mode, "frameDuration": rate,
                         "strAnimationClothName": f"{pictures}_{facing}"}, **members}
        states[name] = {"length": seconds, **({"next": then} if then else {}), "behaviours": {"AnimatorState": told}}

    def go(to, when, *sources):
        transitions.extend({**({"from": source} if source else {}), "to": to, "when": when} for source in sources or [None] if source != to)

    names = [facing for facing, *_ in FACINGS]
    for facing in names:
        stand = f"stand_{facing}"
        state(stand, "emIdle", facing, "stand", 1.6, 1.25)
        state(f"walk_{facing}", "emMove", facing, "walk", 0.75, 8)
        state(f"run_{facing}", "emMove", facing, "run", 0.5, 12)
        state(f"attack_{facing}", "emAttack", facing, "attack", 1, 4, "NORMAL", f"keep_{facing}")
        state(f"skill_{facing}", "emAttack", facing, "attack", 1, 4, "NORMAL", f"keep_{facing}")
        state(f"keep_{facing}", "emAttackKeep", facing, "stand", 1, 1, then=stand)
        state(f"beaten_{facing}", "emBeaten", facing, "beaten", 0.3, 4, "NORMAL", stand)
        state(f"dash_{facing}", "emDash", facing, "dash", 0.6, 12, then=stand)
        state(f"fall_{facing}", "emDeath", facing, "die", 0.6, 4, "NORMAL")
        state(f"die_{facing}", "emDeath", facing, "die", 1, 4, "LASTLOOP", bIsSubState=True)
    for number, facing in enumerate(names, 1):
        go(f"fall_{facing}", {"deadthstate": True, "deadthindex": number})
    for number, facing in enumerate(names, 1):
        go(f"attack_{facing}", {"skillstate": True, "skillIndex": number, "skillID": 1000})
        go(f"skill_{facing}", {"skillstate": True, "skillIndex": number})
        go(f"dash_{facing}", {"dashTrigger": True, "dashindex": number})
        go(f"beaten_{facing}", {"beatenstate": True, "beatenindex": number})
        go(f"stand_{facing}", {"idleTrigger": True, "idlestate": number})
    moving = [f"{pose}_{facing}" for pose in ("walk", "run") for facing in names]
    still = [f"{pose}_{facing}" for pose in ("stand", "keep") for facing in names]
    for number, (facing, trigger, *_) in enumerate(FACINGS, 1):
        if walks_by_facing:
            go(f"run_{facing}", {trigger: True, "speed": ">1"})
            go(f"walk_{facing}", {trigger: True})
        else:
            go(f"walk_{facing}", {"moveTrigger": True, "runstate": number})
    for number, facing in enumerate(names, 1):
        go(f"stand_{facing}", {"speed": "<0", "idlestate": number}, *moving, *(still[:8]))
        if walks_by_facing:
            go(f"run_{facing}", {"speed": ">1"}, f"walk_{facing}")
            go(f"walk_{facing}", {"speed": "<1"}, f"run_{facing}")
        else:
            go(f"walk_{facing}", {"speed": ">0", "runstate": number}, *moving[:8], *still)
    return written(states, transitions, "stand_Bttm")


def written(states, transitions, start):
    lines = lambda things: ",\n".join("  " + thing for thing in things)
    return '{"start": "%s", "states": {\n%s},\n "transitions": [\n%s]}\n' % (
        start, lines(f'"{name}": {json.dumps(state)}' for name, state in states.items()), lines(map(json.dumps, transitions)))


def talker(figure):
    """Somebody who stands there and looks to one of eight sides."""
    sides = ["left", "left_up", "up", "right_up", "right", "right_down", "down", "left_down"]
    states = {f"stand_{facing}": {"length": 1.6, "behaviours": {"SpriteFrames": {"sprites": [
        {"$asset": "figures", "sprite": f"{figure}_stand_{side}_{i}"} for i in range(2)]}}} for (facing, *_), side in zip(FACINGS, sides)}
    return written(states, [{"to": f"stand_{facing}", "when": {"idleTrigger": True, "idlestate": number}}
                            for number, (facing, *_) in enumerate(FACINGS, 1)], "stand_Bttm")


# ---- Templates ----

ACTOR, NPC = 10, 9  # object layers


def root(klass, path=""):
    return {"$object": path, "class": klass}


def spot(name, height):
    return thing(name, {"class": "Transform", "localPosition": {"x": 0, "y": height, "z": 0}})


def places(height):
    """What is fastened to a body: marks, effects, names."""
    binds = {"m_HudBindTrm": "hud", "m_EffectBindTrm": "middle", "m_AttackTrm": "middle", "m_AttackBttomTrm": "feet",
             "m_GuangQuanBindTrm": "feet", "m_ShadowTrm": "feet", "m_MonsterSpeakBindTrm": "hud"}
    return ({"class": "VyActorTrmBindData", **{member: root("Transform", name) for member, name in binds.items()}},
            [spot("hud", height), spot("middle", height / 2), spot("feet", 0)])


def drawn_by(renderer, control):
    return [{"class": control, "_renderer": root(renderer)},
            {"class": "VyActorLayerSubscribe", "sr": root(renderer), "mSMCtrl": root(control)},
            {"class": "VyGetAnimator", "animator": root("Animator")}]


def animator(name, bundle):
    return {"class": "Animator", "controller": {"$asset": name, "bundle": f"resourcesab/sprite/{bundle}.package"}}


def collider(width, height):
    return {"class": "BoxCollider", "size": {"x": width, "y": height}, "offset": {"x": 0, "y": height / 2}}


def aims(reach=7):
    """What the player sees while aiming."""
    mark = lambda name, **more: thing(name, {"class": "SpriteRenderer", "sortingLayer": "map_obj1", "sortingOrder": 200001, **more})
    marks = [mark(f"mark{i}") for i in range(2 * reach - 1)]
    line = {"class": "SkillIndicateCtrl", "srArray": [root("SpriteRenderer", f"aims/line/{one['name']}") for one in marks]}
    hearth = mark("hearth", sprite={"$asset": "ui_mian-0", "bundle": "resourcesab/sprite/ui_mian.package", "sprite": "hearth"})
    return thing("aims", {"class": "VyActorCastSkillIndicate", "ctrl": root("SkillIndicateCtrl", "aims/line"),
                          "srMagicHuoQiang": root("SpriteRenderer", "aims/hearth")}, children=[thing("line", line, children=marks), hearth])


def player(name):
    binds, spots = places(0.92)
    shadow = {"_Shadow": 1, "_ShadowAlpha": 0.3, "_ShadowScaleY": 0.45, "_SkewX": 0.5}
    look = drawn_by("LayeredRenderer", "VyOneDrawCallMatCtrl")
    look[0] |= {"mat": {"class": "Material", "shader": "layered", "numbers": shadow}, "matNoShadow": {"class": "Material", "shader": "layered"}}
    picture = {"class": "LayeredRenderer", "sortingLayer": "Actor"}
    own, parts = [], []
    if name == "PlayerBase":  # leaves copies of its body behind when it charges
        own = [{"class": "VyPlayerGhostShadow", "body": {"$object": "body"}, "matCtrl": root("VyOneDrawCallMatCtrl")}]
        low = thing("picture", {"class": "Transform", "localPosition": {"x": 0, "y": -0.3, "z": 0}}, picture, layer=ACTOR)
        parts = [aims(), thing("body", active=False, children=[low])]  # copies stand 0.3 higher than the player
    return thing(name, picture | {"material": look[0]["mat"]}, *look, binds, *own, animator("player_moves", "players"),
                 collider(0.6, 1.3), children=spots + parts, layer=ACTOR)


def monster_body(name):
    size = BEASTS[name][3]
    binds, spots = places(0.62 * size)
    picture = {"class": "SpriteRenderer", "sortingLayer": "Actor", "material": {"class": "Material", "shader": "tinted"}}
    return thing(name, picture, *drawn_by("SpriteRenderer", "VySpriteMatCtrl"), binds, animator("beast_moves", "beasts"), children=spots)


def npc_body(name, figure):
    binds, spots = places(0.92)
    return thing(name, {"class": "SpriteRenderer", "sortingLayer": "Actor"}, *drawn_by("SpriteRenderer", "VySpriteMatCtrl"), binds,
                 animator(figure + "_talks", "figures"), children=spots)


def shade(name, sprite):
    picture = {"$asset": "default0", "bundle": "resourcesab/default/default0.png", "sprite": sprite}
    return thing(name, {"class": "SpriteRenderer", "sortingLayer": "Actor", "sprite": picture})


def templates():
    """By folder."""
    bases, monsters = "templates/scenetemplate/actorbasetemplate", "android/monster/templates"
    for name in ("PlayerBase", "NetWorkPlayerBase", "ZhanShenBase"):
        yield bases, player(name)
    yield bases, thing("MonsterBase")
    for name, shades in (("MonsterBaseNew", ("default", "base")), ("PetBase", ("default",))):
        yield bases, thing(name, collider(0.8, 0.9), children=[shade(child, "default_mot_1") for child in shades], layer=ACTOR)
    yield bases, thing("NPCBase", collider(0.7, 1.3), children=[shade("default", "default_npc_1")], layer=NPC)
    for name in BEASTS:
        yield monsters, monster_body(name)
    for name, figure in (("1", "swordsman"), ("2", "panda"), ("3", "sorceress"), ("4", "sorceress")):
        yield "android/npc", npc_body(name, figure)


def save(content):
    def write(text, *path):
        file = content.joinpath(*path)
        file.parent.mkdir(parents=True, exist_ok=True)
        file.write_text(text)
    for folder, tree in templates():
        write(json.dumps(tree, indent=1) + "\n", folder, tree["name"].lower() + ".template", tree["name"] + ".template.json")
    fox = thing("PlayerSpirit", {"class": "SpriteRenderer", "sortingLayer": "Actor"}, {"class": "PlayerSpirit", "spriteRenderer": root("SpriteRenderer")})
    write(json.dumps(fox, indent=1) + "\n", "templates/scenetemplate/playerspirit/playerspirit.template/PlayerSpirit.template.json")
    write(machine(True), "sprite/players.package/player_moves.controller.json")
    write(machine(False), "sprite/beasts.package/beast_moves.controller.json")
    for figure in FIGURES:
        write(talker(figure), f"sprite/figures.package/{figure}_talks.controller.json")
    looks = {"bodymale": [look for look in CLOTHES if look < "31"], "bodyfemale": [look for look in CLOTHES if look > "31"],
             "weaponmale": WEAPONS, "weaponfemale": WEAPONS, "monsterbody": BEASTS}
    for name, those in looks.items():
        sheet, owner = ("beasts", "monster") if those is BEASTS else ("players", "player")
        file = content / "android" / owner / "featurejson" / f"{name}.bytes" / f"{name}.json"
        file.write_text(frames(sheet, those, file.read_text()))
