"""What skills and states look like: light. A shape says how bright it is at each point, in pixels from its foot, at a time from
0 to 1. Most are white, and the templates tint them."""
import json
import numpy as np
from actors import written
from world_scene import thing

BUNDLE = "resourcesab/sprite/effects.package"


# ---- Shapes ----

def spot(x, y, size):
    return np.exp(-(x * x + y * y) / (size * size))


def sweep(x, y, t, turn=0):
    """A blade's trace around whoever strikes, towards the right, or turned from there."""
    y = y / 0.72
    angle = (np.degrees(np.arctan2(y, x)) - turn + 180) % 360 - 180
    tip = 80 - 165 * t ** 0.8
    behind = np.clip((angle - tip) / (80 + 80 * t), 0, 1)  # from the blade's tip to where its trace ends
    trace = (1 - behind) ** 1.3 * np.clip((angle - tip) / 7, 0, 1) * np.clip((100 - angle) / 30, 0, 1) * np.cos(t * np.pi / 2) ** 0.7
    away = 72 - np.hypot(x, y)  # from the sharp outer edge inwards
    return 1.4 * trace * np.where(away > 0, 1.5 * np.exp(-away / (3 + 17 * trace)) + 0.9 * np.exp(-away / 4), 2.4 * np.exp(-(away / 2.5) ** 2))


def bolt(x, y, t):
    """Lightning from above; another one in each picture."""
    rng = np.random.default_rng(int(t * 100) + 3)
    heights = np.linspace(0, 250, 15)
    heat = spot(x, y / 0.5, 34) * 1.3
    for bright, strays in ((1, 13), (0.5, 34)):
        bends = rng.normal(0, strays, 15) * np.minimum(heights / 60, 1)
        away = np.abs(x - np.interp(y, heights, bends))
        heat = heat + bright * (1.3 * np.exp(-(away / 3.2) ** 2) + 0.45 * np.exp(-(away / 13) ** 2)) * (y > 0)
    return heat * (1 - t) ** 0.4 * np.clip((250 - y) / 60, 0, 1)


def rising(x, y, t, number, width, height, size, stretch=1.4):
    """Sparks, or tongues of fire, that rise and shrink without an end."""
    places = np.random.default_rng(4).permutation(number) / (number - 1) * 2 - 1
    heat = 0 * x
    for i, place in enumerate(places):
        way = (t + i / number) % 1
        heat = heat + spot(x - place * width * (1 - way * 0.4), (y - way * height) / stretch, size * (1.15 - way)) * min(way * 8, 1) * (1 - way) ** 0.5
    return heat


def fire(x, y, t):
    waving = x + (3 + y / 25) * np.sin(y / 11 - 2 * np.pi * t)
    return rising(waving, y - 4, t, 24, 40, 78, 10, 1.9) * 0.5 + spot(x, y / 0.35, 42) * 0.5


def aura(x, y, t):
    """Light that streams upwards around a body."""
    streams = 0.55 + 0.45 * np.sin(x / 4.3 + 1.5 * np.sin(y / 23 - 2 * np.pi * t)) * np.sin(x / 7.1 + 2)
    column = np.exp(-((np.abs(x) - 27) / 13) ** 2) * np.clip((y + 10) / 18, 0, 1) * np.clip(1 - y / 105, 0, 1) ** 1.2
    ring = np.exp(-((np.hypot(x, y / 0.5) - 36) / 5) ** 2)
    return streams * column * 0.75 + ring * 0.55 + rising(x, y, t, 11, 38, 105, 3.6) * 1.3


def sparks(x, y, t):
    return (rising(x, y, t, 22, 36, 118, 4) * 1.7 + 0.35 * spot(x, (y - 45) / 1.5, 32)) * np.sin(np.pi * t) ** 0.5


def circle(x, y, t):
    """A ring of light at the feet that opens and lets sparks go."""
    radius = 18 + 34 * t ** 0.6
    ring = np.exp(-((np.hypot(x, y / 0.5) - radius) / 5) ** 2) + 0.5 * np.exp(-((np.hypot(x, y / 0.5) - radius * 0.6) / 3) ** 2)
    return (ring * 1.2 + rising(x, y, t, 14, 44, 90, 3.6) * 1.4) * (1 - t) ** 0.7


def bubble(x, y, t):
    """Around a whole body, with a gleam that runs over it."""
    far = np.hypot(x / 40, (y - 46) / 58)
    rim = np.where(far < 1, 0.12 + 0.75 * far ** 7, np.exp(-((far - 1) / 0.035) ** 2) * 0.87)
    gleam = spot(x - 50 * np.sin(2 * np.pi * t), y - 46 - 42 * np.cos(2 * np.pi * t), 27) * (far < 1) * 0.5
    return rim + gleam


def burst(x, y, t):
    angle, far = np.arctan2(y, x), np.hypot(x, y)
    rays = 0.45 + 0.55 * np.cos(angle * 7 + np.sin(angle * 3) * 2) ** 4
    return (1.5 * spot(x, y, 20 * (1 - t) + 4) + 0.9 * rays * np.exp(-((far - 62 * t ** 0.5) / 11) ** 2)) * (1 - t) ** 0.6


def cloud(x, y, t):
    """Puffs that swell, with bubbles in them."""
    rng = np.random.default_rng(2)
    heat = 0 * x
    for i in range(22):
        a, far, size = i * 2.4, 40 * (i / 22) ** 0.5, rng.uniform(9, 15) * (0.7 + 0.5 * t)
        away = np.hypot(x - np.cos(a + t) * far * (0.6 + 0.6 * t), y - 26 - np.sin(a + t) * far * 0.6 - 22 * t) / size
        heat = np.maximum(heat, np.clip(1.25 - away, 0, 1) ** 0.7 * (0.45 + 0.35 * (i % 3 == 0)))
        heat = heat + 0.5 * np.exp(-((away - 0.4) / 0.08) ** 2) * (i % 4 == 0)
    return heat * np.sin(np.pi * t) ** 0.5


def ice(x, y, t):
    """Splinters that stand around the feet, the nearest in front."""
    heat = spot(x, y / 0.45, 46) * 0.5
    for i, (place, foot, tall) in enumerate(((-14, 13, 52), (18, 12, 64), (-40, 4, 44), (42, 3, 52), (-28, -8, 70), (30, -9, 58), (-6, -14, 40), (12, -13, 30))):
        side, up = x - place - (y - foot) * place * 0.005, y - foot
        inside = np.clip(1 - up / tall, 0, 1) * 10 - np.abs(side)
        splinter = np.clip(inside / 2, 0, 1) * np.clip((up + 5 - side * side * 0.04) / 2, 0, 1)
        heat = heat * (1 - splinter) + splinter * (0.5 + 0.42 * (side > 1) + 0.3 * np.exp(-(side / 1.2) ** 2) + 0.1 * np.sin(2 * np.pi * (t + i / 6)))
    return heat


def charm(x, y, t):
    """A strip of paper that glows, upright."""
    paper = (np.abs(x) < 7) & (np.abs(y) < 15)
    sign = (np.abs(x) < 1.2) & (np.abs(y) < 10) | (np.abs(np.abs(y) - 5) < 1.2) & (np.abs(x) < 4)
    return np.where(paper, np.where(sign, 0.75, 1.7), 0.8 * spot(x, y / 1.5, 13) + 0.5 * spot(x, (y + 24) / 2, 8))


# Each shape: how it's drawn, its size, where its foot is in there, how many pictures.
SIDES = {"Right": 0, "RightUp": 45, "Up": 90, "LeftUp": 135, "Left": 180, "LeftDown": 225, "Down": 270, "RightDown": 315}
SHAPES = {**{f"sweep{side}": (lambda x, y, t, turn=turn: sweep(x, y, t, turn), (236, 176), (118, 88), 5) for side, turn in SIDES.items()},
          "bolt": (bolt, (150, 290), (75, 30), 5), "fire": (fire, (150, 130), (75, 24), 8), "aura": (aura, (120, 166), (60, 27), 8),
          "sparks": (sparks, (110, 150), (55, 12), 8), "circle": (circle, (130, 140), (65, 36), 7), "bubble": (bubble, (96, 136), (48, 22), 8),
          "burst": (burst, (150, 150), (75, 75), 6), "cloud": (cloud, (140, 140), (70, 24), 8), "ice": (ice, (130, 130), (65, 24), 4),
          "charm": (charm, (40, 80), (20, 50), 1)}


# From dark to bright. Tinted light has no colour of its own.
GLOWS = {"bolt": [(0.25, 0.45, 1), (0.6, 0.85, 1), (1, 1, 1)], "fire": [(0.75, 0.1, 0.02), (1, 0.45, 0.05), (1, 0.8, 0.25), (1, 0.97, 0.75)],
         "cloud": [(0.05, 0.25, 0.12), (0.2, 0.6, 0.15), (0.7, 1, 0.25), (0.95, 1, 0.7)], "charm": [(1, 0.5, 0.1), (0.8, 0.15, 0.1), (1, 0.9, 0.5), (1, 0.95, 0.65)],
         "ice": [(0.3, 0.6, 0.9), (0.6, 0.88, 1), (1, 1, 1)]}
SOLID = {"fire", "cloud", "ice"}  # these cover what is behind them, others shine over it


def sprites(_):
    for name, (shape, (width, height), (left, below), frames) in SHAPES.items():
        y, x = np.mgrid[height - below:-below:-1, -left:width - left].astype(np.float32)
        for frame in range(frames):
            heat = shape(x, y, (frame + 0.5) / frames)
            glow = np.array(GLOWS.get(name, [(1, 1, 1)] * 2))
            colours = [np.interp(heat, np.linspace(0.1, 1.1, len(glow)), channel) for channel in glow.T]
            image = np.dstack([*colours, np.where(heat < 0.02, 0, np.clip(heat / (1 if name in SOLID else 1.4), 0, 1))]).astype(np.float32)
            yield f"{name}_{frame}", image, {"pivot": (left, below)}


# ---- Animations ----

def shown(name, seconds, then=None, sound=0):
    frames = [{"$asset": "effects", "sprite": f"{name}_{i}"} for i in range(SHAPES[name][3])]
    return {"length": seconds, **({"next": then} if then else {}), "behaviours": {
        "SpriteFrames": {"sprites": frames}, **({"VyEffectAnimationState": {"nBundSoundID": sound}} if sound else {})}}


NOTHING = {"behaviours": {"SpriteFrames": {"sprites": []}}}


def machines():
    """What is over once, what goes on, and what depends on the side or ends with a burst."""
    for number in CASTS:
        yield f"cast{number}", written({"start": shown("circle", 0.7, "gone", number), "gone": NOTHING}, [], "start")
    yield "flash", written({"rest": NOTHING, "start": shown("bubble", 0.8, "rest")}, [], "rest")  # only when it's played
    for name, seconds in {"bolt": 0.45, "burst": 0.5, "cloud": 1.1, "sparks": 1.2}.items():
        yield f"{name}_once", written({"start": shown(name, seconds, "gone"), "gone": NOTHING}, [], "start")
    for name, seconds in {"fire": 0.8, "aura": 1.2, "bubble": 1.6, "ice": 1.2}.items():
        yield f"{name}_on", written({"start": shown(name, seconds)}, [], "start")
    sides = ["Left", "LeftUp", "Up", "RightUp", "Right", "RightDown", "Down", "LeftDown"]  # by "magicindex", from 1
    for name, sound in {"sweep": 0, "sweep_heard": 20019}.items():
        yield name, written({"start": NOTHING, **{side: shown(f"sweep{side}", 0.35, "gone", sound) for side in sides}, "gone": NOTHING},
                            [{"from": "start", "to": side, "when": {"magicindex": i}} for i, side in enumerate(sides, 1)], "start")
    yield "flight", written({"start": shown("charm", 1), "burst": shown("burst", 0.5, "gone"), "gone": NOTHING},
                            [{"to": "burst", "when": {"bombstart": True}}], "start")


# ---- Templates ----

GOLD, SKY, FLAME, LEAF, BLOOD, VIOLET, SNOW = (1, 0.9, 0.55), (0.55, 0.85, 1), (1, 0.6, 0.25), (0.5, 1, 0.45), (1, 0.3, 0.25), (0.8, 0.5, 1), (1, 1, 1)

CASTS = {10020: GOLD, 20020: SKY, 20040: SKY, 20070: FLAME, 30010: LEAF, 30030: GOLD, 30040: LEAF}  # their sounds have the same numbers


def picture(machine, tint, layer="Actor"):
    light = {} if machine.split("_")[0] in SOLID else {"material": {"class": "Material", "shader": "light"}}
    return thing("picture", {"class": "SpriteRenderer", "sortingLayer": layer, "color": dict(zip("rgba", (*tint, 1))), **light},
                 {"class": "Animator", "controller": {"$asset": machine, "bundle": BUNDLE}})


def part(machine, tint, kind="VyNormalEffect", layer="Actor", **members):
    """A part of a skill's effect; it says itself where it is seen."""
    return lambda name: thing(name, {"class": kind, "animator": {"$object": f"{name}/picture", "class": "Animator"}, **members},
                              children=[picture(machine, tint, layer)])


def effect(*parts, seconds=1.5):
    return thing("", {"class": "VyEffectComponent", "m_fEffectSafeTime": seconds},
                 children=[one(f"part{i}") for i, one in enumerate(parts)])


def called(number, tint):
    """At the feet of whoever casts."""
    return effect(part(f"cast{number}", tint, m_OffsetStart={"x": 0, "y": -0.46, "z": 0}, layerOffset=-100))


def struck(machine, tint, **members):
    """At whoever is aimed at."""
    return part(machine, tint, referMode="Master", **members)


FEET = {"IsBttomTrmBind": True, "bFllowTarget": True}


def stroke(tint, machine="sweep"):
    return effect(part(machine, tint, bNeedEightDir=True))


SKILLS = {  # by the effect's number: ten times the skill's for what is at its caster
    # The player's own, when they go with the common attack: only then no other sound tells of the blow.
    1001: stroke(SKY, "sweep_heard"), 1003: stroke(FLAME, "sweep_heard"),
    10000: stroke(SNOW), 10010: stroke(SKY), 10030: stroke(FLAME),
    **{number: called(number, tint) for number, tint in CASTS.items()},
    2002: effect(struck("bolt_once", SNOW, **FEET)),
    2007: effect(struck("fire_on", SNOW, layer=""), seconds=600),  # until the server ends it
    3001: effect(struck("cloud_once", SNOW, **FEET)),
    3003: effect(part("flight", GOLD, "VyTrackingFlyEffect", m_fFlySpeed=9), seconds=2.5),
    3004: effect(struck("sparks_once", LEAF, **FEET))}


def state(*children):
    """What shows a state of an actor: it stands at its feet."""
    return thing("", children=list(children))


STATES = {"2004": ("bubble_on", SKY), "1010": ("flash", GOLD), "break": ("burst_once", BLOOD), "block": ("burst_once", SKY),
          "6065": ("burst_once", GOLD), "6066": ("burst_once", VIOLET), "6067": ("ice_on", SNOW), "6068": ("bubble_on", VIOLET),
          "6069": ("aura_on", BLOOD), "6070": ("aura_on", VIOLET), "6071": ("aura_on", FLAME), "6072": ("aura_on", GOLD),
          "6074": ("bubble_on", GOLD), "100": ("sparks_once", GOLD)}  # the last one are footprints


def save(content):
    for name, machine in machines():
        (content / "sprite" / "effects.package" / f"{name}.controller.json").write_text(machine)
    trees = {**{f"magic/animationtemplate/{number}": tree for number, tree in SKILLS.items()},
             **{f"buff/{name}": state(picture(*look)) for name, look in STATES.items()}}
    for path, tree in trees.items():
        folder, name = content / "templates" / f"{path}.template", path.split("/")[-1]
        folder.mkdir(parents=True, exist_ok=True)
        (folder / f"{name}.template.json").write_text(json.dumps({**tree, "name": name}, indent=1) + "\n")
