"""What tells of an item on its slot, and the digits of new power."""
import json
import math
import cairo
from controls import DARK_GOLD, GOLD, PALE_GOLD, disc, drawn, fading, rounded

# How the names of such items are coloured, by the table's number.
QUALITIES = {2: (0.03, 0.86, 0.13), 3: (0.04, 0.66, 0.11), 4: (0.12, 1, 0.95), 5: (0.05, 0.78, 0.74), 6: (0.04, 0.6, 0.56), 7: (0.12, 0.64, 1)}
FRAMES, SLOT = 8, 92


def written(text, size, *colours, rim=DARK_GOLD, width=3.5):
    """Centred, with a dark rim."""
    def draw(pen, w, h):
        pen.select_font_face("Noto Sans CJK SC", cairo.FONT_SLANT_NORMAL, cairo.FONT_WEIGHT_BOLD)
        pen.set_font_size(size)
        box = pen.text_extents(text)
        pen.move_to((w - box.width) / 2 - box.x_bearing, (h - box.height) / 2 - box.y_bearing)
        pen.text_path(text)
        pen.set_line_join(cairo.LINE_JOIN_ROUND)
        pen.set_line_width(width)
        pen.set_source_rgb(*rim)
        pen.stroke_preserve()
        fading(pen, (h - box.height) / 2, (h + box.height) / 2, *colours)
    return draw


def badge(text, colour):
    def draw(pen, w, h):
        pen.move_to(w / 2, 1)
        for x, y in ((w - 1, h / 2), (w / 2, h - 1), (1, h / 2)):
            pen.line_to(x, y)
        pen.close_path()
        pen.set_source_rgb(*colour)
        pen.fill_preserve()
        pen.set_source_rgb(*PALE_GOLD)
        pen.set_line_width(1.5)
        pen.stroke()
        written(text, 13, (1, 1, 1), (1, 0.95, 0.8), rim=[c * 0.35 for c in colour], width=2)(pen, w, h)
    return draw


def better(pen, w, h):
    pen.set_line_join(cairo.LINE_JOIN_ROUND)
    for x, y in ((w / 2, 3), (w - 3, h / 2), (w * 0.68, h / 2), (w * 0.68, h - 3), (w * 0.32, h - 3), (w * 0.32, h / 2), (3, h / 2)):
        pen.line_to(x, y)
    pen.close_path()
    pen.set_source_rgb(0.05, 0.3, 0.1)
    pen.set_line_width(3.5)
    pen.stroke_preserve()
    fading(pen, 0, h, (0.75, 1, 0.5), (0.2, 0.75, 0.25))


def forbidden(pen, w, h):
    for colour, width in (((0.35, 0.03, 0.05), 7), ((0.95, 0.25, 0.2), 4)):
        pen.set_source_rgb(*colour)
        pen.set_line_width(width)
        pen.arc(w / 2, h / 2, w / 2 - 4, 0, 7)
        pen.stroke()
        pen.move_to(w * 0.24, h * 0.24)
        pen.line_to(w * 0.76, h * 0.76)
        pen.stroke()


def bound(pen, w, h):
    """A closed lock."""
    for colour, width in ((DARK_GOLD, 5), (GOLD, 2.5)):
        pen.set_source_rgb(*colour)
        pen.set_line_width(width)
        pen.arc(w / 2, h * 0.4, w * 0.22, math.pi, 0)
        pen.stroke()
    rounded(pen, 2, h * 0.4, w - 4, h * 0.56, 3)
    fading(pen, h * 0.4, h, PALE_GOLD, GOLD, (0.68, 0.46, 0.2))
    pen.arc(w / 2, h * 0.66, 2.2, 0, 7)
    pen.set_source_rgb(0.35, 0.2, 0.08)
    pen.fill()


def unknown(pen, w, h):
    rounded(pen, 2, 2, w - 4, h - 4, 8)
    pen.set_source_rgba(0.5, 0.42, 0.36, 0.35)
    pen.fill()
    written("?", 34, (0.9, 0.85, 0.75), (0.7, 0.62, 0.5), rim=(0.4, 0.33, 0.28))(pen, w, h)


def glow(colour, frame):
    """Behind an item: breathes."""
    strength = 0.75 + 0.25 * math.sin(frame / FRAMES * 2 * math.pi)

    def draw(pen, w, h):
        light = cairo.RadialGradient(w / 2, h / 2, 4, w / 2, h / 2, w * 0.49)
        for place, alpha in ((0, 0.85), (0.45, 0.5), (1, 0)):
            light.add_color_stop_rgba(place, *colour, alpha * strength)
        pen.set_source(light)
        pen.paint()
    return draw


def runner(colour, frame):
    """A light that runs around worn things' slots."""
    def draw(pen, w, h):
        side = w - 14
        pen.set_line_cap(cairo.LINE_CAP_ROUND)
        for lead in (0, 2 * side):
            for i in range(40):
                way = (frame / FRAMES * 2 * side + lead + i * side * 0.022) % (4 * side)
                edge, along = divmod(way, side)
                x, y = ((along, 0), (side, along), (side - along, side), (0, side - along))[int(edge)]
                pen.arc(7 + x, 7 + y, 0.6 + 2.8 * i / 40, 0, 7)
                pen.set_source_rgba(*[c + (1 - c) * (i / 40) ** 3 for c in colour], 0.25 + 0.75 * i / 40)
                pen.fill()
    return draw


RED, BLUE, VIOLET, GREEN = (((0.95, 0.5, 0.35), (0.72, 0.2, 0.15), (0.4, 0.08, 0.09)), ((0.5, 0.75, 0.95), (0.2, 0.42, 0.75), (0.1, 0.2, 0.42)),
                            ((0.75, 0.6, 0.95), (0.45, 0.28, 0.7), (0.24, 0.12, 0.4)), ((0.6, 0.85, 0.6), (0.22, 0.54, 0.36), (0.1, 0.3, 0.22)))
# By the number of their picture: the sign that stands for them, and their colour.
SKILLS = {1000: ("斩", RED), 1001: ("刺", BLUE), 1002: ("撞", GREEN), 1003: ("焰", RED), 2002: ("雷", VIOLET), 2004: ("盾", BLUE),
          2007: ("火", RED), 3001: ("毒", GREEN), 3003: ("符", VIOLET), 3004: ("愈", BLUE)}


def medal(text, colours):
    def draw(pen, w, h):
        disc(w / 2, *colours, rim=4)(pen)
        written(text, w * (0.47 if len(text) == 1 else 0.32), (1, 1, 0.95), (1, 0.9, 0.7), rim=colours[2], width=5)(pen, w, h)
    return draw


def reach(colour, step):
    """A piece of the line that shows how far a skill reaches; the last one is its tip."""
    def draw(pen, w, h):
        if step == 5:
            for i, (x, y) in enumerate(((3, 2), (w - 2, h / 2), (3, h - 2), (10, h / 2))):
                (pen.line_to if i else pen.move_to)(x, y)
            pen.close_path()
        else:
            rounded(pen, 2, h / 2 - 4, w - 4, 8, 4)
        pen.set_source_rgba(*colour, 0.55 + 0.09 * step)
        pen.fill_preserve()
        pen.set_source_rgba(*[c * 0.4 for c in colour], 0.6)
        pen.set_line_width(1.5)
        pen.stroke()
    return draw


def hearth(pen, w, h):
    """Where fire will burn."""
    pen.translate(w / 2, h / 2)
    pen.scale(1, h / w)
    for radius, width, alpha in ((0.44, 5, 0.9), (0.3, 3, 0.6)):
        pen.arc(0, 0, w * radius, 0, 7)
        pen.set_source_rgba(1, 0.45, 0.12, alpha)
        pen.set_line_width(width)
        pen.stroke()


# By atlas: name, how it's drawn, width, height.
MARKS = {
    "ui_base": [*[(f"tip_{digit}", written(str(digit), 17, (1, 1, 1), PALE_GOLD, width=3), 14, 20) for digit in range(10)],
                *[(f"daoju_{i + 1}", badge(text, colour), 28, 28) for i, (text, colour) in enumerate(zip(
                    "凡良精珍神", ((0.45, 0.45, 0.47), (0.2, 0.55, 0.25), (0.2, 0.4, 0.8), (0.55, 0.25, 0.75), (0.85, 0.45, 0.1))))],
                ("bound", bound, 20, 24)],
    "ui_mian": [("main_up_1", better, 26, 28), ("main_disable_1", forbidden, 40, 40),
                *[(f"gongji_{digit}", written(str(digit), 36, (1, 1, 0.8), (1, 0.72, 0.2), (0.95, 0.42, 0.1), width=5), 28, 38) for digit in range(10)],
                ("power", written("战力提升", 32, (1, 1, 0.85), (1, 0.75, 0.3), width=5), 148, 42),
                ("quest_done", written("任务完成", 40, (1, 1, 0.85), (1, 0.75, 0.3), width=6), 200, 56),
                *[(f"main_skillC_{icon}_1", medal(*look), 92, 92) for icon, look in SKILLS.items()],
                ("main_auto_1", medal("自动", GREEN), 108, 108), ("main_auto_2", medal("停止", RED), 108, 108)],
    "ui_mian-0": [*[(f"skill_{name}{step}", reach(colour, step), 28, 24) for name, colour in (("lv", (0.35, 0.95, 0.4)), ("hong", (1, 0.3, 0.25)))
                    for step in range(1, 6)], ("hearth", hearth, 64, 44)],
    "slotlight": [(f"{kind}_{quality}_{frame}", draw(colour, frame), SLOT, SLOT) for kind, draw in (("glow", glow), ("runner", runner))
                  for quality, colour in QUALITIES.items() for frame in range(FRAMES)],
}


def pictures(atlas):
    for name, draw, width, height in MARKS[atlas]:
        yield name, drawn(width, height, lambda pen: draw(pen, width, height))


def controller(kind):
    """An animation for each quality; `EffectId` says which."""
    frames = {quality: [{"$asset": "slotlight", "sprite": f"{kind}_{quality}_{frame}"} for frame in range(FRAMES)] for quality in QUALITIES}
    return json.dumps({
        "start": "none", "states": {"none": {"behaviours": {"SpriteFrames": {"sprites": []}}}, **{f"quality{quality}": {"length": 1.2, "behaviours": {"SpriteFrames": {"sprites": sprites}}}
                                                   for quality, sprites in frames.items()}},
        "transitions": [{"to": f"quality{quality}", "when": {"EffectId": quality}} for quality in QUALITIES]}, indent=1) + "\n"
