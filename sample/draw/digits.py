"""The digits of damage, healing and gains, and what flashes behind them."""
import math
import cairo
from controls import drawn
from marks import written

# How each kind of number is coloured, from top to bottom, and its rim.
LOST = ((1, 0.75, 0.6), (1, 0.25, 0.15), (0.8, 0.05, 0.08)), (0.3, 0.02, 0.04)
HEALED = ((0.9, 1, 0.7), (0.4, 0.95, 0.3), (0.12, 0.65, 0.2)), (0.03, 0.22, 0.06)
HIT = ((1, 1, 0.9), (1, 0.86, 0.35), (0.98, 0.6, 0.12)), (0.35, 0.14, 0.03)
STUNNED = ((1, 0.9, 1), (0.85, 0.55, 1), (0.55, 0.25, 0.85)), (0.2, 0.06, 0.32)
PETS = ((0.92, 1, 1), (0.45, 0.85, 1), (0.15, 0.5, 0.9)), (0.04, 0.14, 0.34)
HEAVY = ((1, 1, 0.75), (1, 0.6, 0.15), (0.9, 0.2, 0.05)), (0.3, 0.04, 0.02)

# The sprites' names, with a place for the digit: a "-" in a number is the digit -3.
NUMBERS = {"ui_main_add": {"hp_zijikou{}": LOST, "hp_zijihui{}": HEALED},
           "ui_mian_add": {"hp_zijikou{}": LOST, "hp_zijihui{}": HEALED, "hp_bierenkou{}": HIT, "weishe_{}": STUNNED, "chongwu_{}": PETS,
                           "ruyi_{}": HEAVY, "main_hpnumber_sub_{}_1": HEALED, "exp_{}": PETS}}
MORE = {"hp_zijihui+": ("+", HEALED), "hp_bierenkou-": ("-", HIT), "weishe_-": ("-", STUNNED), "chongwu_-": ("-", PETS), "ruyi_-": ("-", HEAVY),
        "main_hpnumber_sub_-_1": ("-", HEALED), "crit": ("暴", HEAVY), "behead": ("斩", HEAVY)}


CLOSE = HIT, STUNNED, PETS  # these stand only 15 units apart


def character(shown, look):
    colours, rim = look
    wide, size = 40 if ord(shown) > 255 else 26, 25 if look in CLOSE else 30
    return drawn(wide, 38, lambda pen: written(shown, size, *colours, rim=rim, width=5)(pen, wide, 38))


def star(pen, x, y, points, outer, inner, colour):
    for i in range(points * 2):
        r, angle = (outer, inner)[i % 2], math.pi * i / points - math.pi / 2
        pen.line_to(x + r * math.cos(angle), y + r * math.sin(angle))
    pen.close_path()
    pen.set_source_rgba(*colour)
    pen.fill()


def burst(frame):
    size, fade = (0.45, 0.8, 1, 1)[frame], (1, 0.95, 0.6, 0)[frame]

    def draw(pen):
        star(pen, 64, 64, 12, 62 * size, 30 * size, (1, 0.45, 0.1, 0.75 * fade))
        star(pen, 64, 64, 12, 48 * size, 24 * size, (1, 0.85, 0.35, 0.85 * fade))
    return drawn(128, 128, draw)


def claw(pen):
    pen.set_line_cap(cairo.LINE_CAP_ROUND)
    for colour, width in (((0.04, 0.14, 0.34), 6), ((0.6, 0.92, 1), 3)):
        pen.set_source_rgb(*colour)
        pen.set_line_width(width)
        for x in (8, 16, 24):
            pen.move_to(x + 3, 5)
            pen.curve_to(x, 12, x - 2, 20, x - 4, 27)
            pen.stroke()


def pictures(atlas):
    def draw(_):
        for name, look in NUMBERS[atlas].items():
            for digit in (*range(10), -3):
                yield name.format(digit), character("-" if digit < 0 else str(digit), look), {}
        if atlas == "ui_main_add":
            return
        for name, (shown, look) in MORE.items():
            yield name, character(shown, look), {}
        for frame in range(4):
            yield f"burst_{frame}", burst(frame), {"tile": True}
        yield "claw", drawn(32, 32, claw), {}
        yield "stars", drawn(32, 32, lambda pen: [star(pen, x, y, 5, 8, 3.5, (0.95, 0.8, 1, 1)) for x, y in ((9, 20), (22, 21), (16, 9))]), {}
    return draw
