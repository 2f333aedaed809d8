"""The scene objects that carry the map, and what stands on it as a sign."""
import json
import math
from controls import drawn
from ui_scene import at

LAYERS = ("bg", "mid", "obj1", "objectLayer", "midObjectLayer", "topObjectLayer")


def thing(name, *components, children=(), **members):
    return {"name": name, "components": list(components), "children": list(children), **members}


VIEW = 2.55  # what the camera has in the world, too: what stands behind everything looks the same before and after


def camera(background, *behind):
    """With a place before it for the last view, which covers the next map's loading."""
    look = {"class": "SpriteRenderer", "sortingLayer": "map_top", "sortingOrder": 1000000}
    cover = thing("capture", {"class": "Transform", "localPosition": {"x": 0, "y": 0, "z": 1}}, look)
    return thing("camera", {"class": "DontDestroyOnLoad"},
                 {"class": "Camera", "isMain": True, "background": background, "orthographicSize": VIEW},
                 {"class": "CaptureScreenShoter"}, {"class": "VyCameraCtrl"}, {"class": "BrightnessSaturationAndContrast"},
                 {"class": "VyCameraFade", "doFade": True, "doShads": True}, children=[cover, *behind])


def map_root():
    tile = lambda name: thing(name, {"class": "VyMapTile"}, active=False, children=[thing("picture", {"class": "SpriteRenderer"})])
    parts = {layer: at(f"map/layers/{layer}", "Transform") for layer in LAYERS}
    root = {"class": "VyMapRoot", "bgTile": at("map/bgTile"), "objTile": at("map/objTile"), "layerRoot": at("map/layers", "Transform"), **parts}
    ground = thing("ground", {"class": "BoxCollider", "size": {"x": 100000, "y": 100000}}, {"class": "VyClickGroundDispatcher"}, layer=8)
    return thing("map", {"class": "DontDestroyOnLoad"}, root, children=[
        thing("layers", children=[thing(layer) for layer in LAYERS]), tile("bgTile"), tile("objTile"), ground,
        thing("safe", {"class": "VyMapSafe"}), thing("sell", {"class": "VyMapSell"})])


# ---- Signs on the ground ----

def gate(pen):
    """Rings of light, seen from the side."""
    pen.translate(64, 40)
    pen.scale(1, 0.55)
    for radius, width, alpha in ((58, 4, 0.35), (50, 9, 0.75), (38, 4, 0.5), (26, 7, 0.8), (14, 4, 0.6)):
        pen.set_source_rgba(0.55, 0.86, 1, alpha)
        pen.set_line_width(width)
        pen.arc(0, 0, radius, 0, 7)
        pen.stroke()
    pen.set_source_rgba(0.9, 0.98, 1, 0.9)
    pen.arc(0, 0, 7, 0, 7)
    pen.fill()


def safe(pen):
    for y, shade in ((9, 0.35), (7, 0.93)):
        pen.set_source_rgba(shade, shade * 0.96, shade * 0.8, 0.85)
        pen.save()
        pen.translate(10, y)
        pen.scale(7, 4.5)
        pen.arc(0, 0, 1, 0, 7)
        pen.restore()
        pen.fill()


RINGS = 6


def ring(frame):
    """Where the player has tapped: a ring that grows and fades."""
    def draw(pen):
        way = frame / (RINGS - 1)
        pen.translate(36, 24)
        pen.scale(1, 0.6)
        for radius, width in ((10 + 20 * way, 5 - 3 * way), (4 + 12 * way, 3 - 2 * way)):
            pen.set_source_rgba(1, 0.93, 0.55, 0.95 * (1 - way * 0.85))
            pen.set_line_width(width)
            pen.arc(0, 0, radius, 0, 7)
            pen.stroke()
    return draw


GLINTS = 5


def glint(frame):
    """A star that flashes on what lies on the ground."""
    def draw(pen):
        size = (6, 12, 17, 11, 5)[frame]
        pen.translate(20, 20)
        pen.rotate(frame * 0.12)
        for i in range(8):
            far = size if i % 2 == 0 else size * 0.16
            pen.line_to(far * math.sin(i * math.pi / 4), -far * math.cos(i * math.pi / 4))
        pen.set_source_rgba(1, 0.98, 0.85, 0.95)
        pen.fill()
    return draw


def signs(_):
    yield "gate", drawn(128, 80, gate), {"pivot": (64, 40)}
    yield "safe", drawn(20, 16, safe), {"pivot": (10, 8)}
    for frame in range(RINGS):
        yield f"ring_{frame}", drawn(72, 48, ring(frame)), {"pivot": (36, 24)}
    for frame in range(GLINTS):
        yield f"glint_{frame}", drawn(40, 40, glint(frame)), {"pivot": (20, 20)}


def save(content):
    """The templates of signs that maps put up."""
    for name, layer in (("MapTrans", "map_obj1"), ("safe", "map_obj")):  # a tap on them is one on the ground
        sprite = {"$asset": "signs", "bundle": "resourcesab/sprite/signs.package", "sprite": "gate" if name == "MapTrans" else name}
        folder = content / "templates" / "scenetemplate" / "maptemplate" / f"{name.lower()}.template"
        folder.mkdir(parents=True, exist_ok=True)
        made = thing(name, {"class": "SpriteRenderer", "sprite": sprite, "sortingLayer": layer, "sortingOrder": 100000})
        (folder / f"{name}.template.json").write_text(json.dumps(made, indent=1) + "\n")
    def machine(name, seconds, sprites):
        """Shows them once."""
        frames = {"SpriteFrames": {"sprites": [{"$asset": "signs", "sprite": sprite} for sprite in sprites]}}
        states = {"start": {"length": seconds, "next": "gone", "behaviours": frames}, "gone": {"behaviours": {"SpriteFrames": {"sprites": []}}}}
        (content / "sprite" / "signs.package" / f"{name}.controller.json").write_text(json.dumps({"start": "start", "states": states}, indent=1) + "\n")
        return {"class": "Animator", "controller": {"$asset": name, "bundle": "resourcesab/sprite/signs.package"}}

    def template(folder, made):
        folder = content / "templates" / "scenetemplate" / folder / f"{made['name'].lower()}.template"
        folder.mkdir(parents=True, exist_ok=True)
        (folder / f"{made['name']}.template.json").write_text(json.dumps(made, indent=1) + "\n")

    tap = machine("tap", 0.4, [f"ring_{frame}" for frame in range(RINGS)])
    template("maptemplate", thing("ClickEffect", {"class": "SpriteRenderer", "sortingLayer": "map_obj1", "sortingOrder": 200000}, tap))
    flash = machine("glint", 0.5, [f"glint_{frame}" for frame in range(GLINTS)])
    template("dropitemtemplate", drop("DropItemTemplate", flash, "VyMapDropItemCtrl", {"class": "VyDropItemFlyCtrl"},
                                      {"class": "VyClickDropItemDispatcher"}, {"class": "BoxCollider", "size": {"x": 0.6, "y": 0.5}}))
    template("dropitemtemplate", drop("DropItemMianBaoTemplate", flash, "VyMapDropItemMianBaoCtrl"))


def drop(name, flash, control, *more):
    """What lies on the ground: its icon, a flash now and then, its name."""
    part = lambda path, klass: {"$object": path, "class": klass}
    place = lambda y, scale=1: {"class": "Transform", "localPosition": {"x": 0, "y": y, "z": 0}, "localScale": {"x": scale, "y": scale, "z": 1}}
    words = {"class": "TextRenderer", "sortingLayer": "map_top", "fontSize": 15, "shade": {"r": 0.08, "g": 0.06, "b": 0.1, "a": 0.9}}
    return thing(name, {"class": control, "icon": part("icon", "SpriteRenderer"), "t_Name": part("name", "TextRenderer"), "ctrl": part("glint", "Animator")},
                 *more, children=[thing("icon", place(0, 0.6), {"class": "SpriteRenderer"}),
                                  thing("glint", place(0.1), {"class": "SpriteRenderer", "sortingOrder": 1}, flash), thing("name", place(0.3), words)])
