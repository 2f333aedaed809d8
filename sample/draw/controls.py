"""Panels, buttons and the like: red lacquer, gold and paper."""
import cairo
import numpy as np

GOLD, PALE_GOLD, DARK_GOLD = (0.87, 0.68, 0.33), (1, 0.92, 0.65), (0.5, 0.32, 0.13)
LACQUER, DARK_LACQUER = (0.68, 0.17, 0.14), (0.4, 0.08, 0.09)
PAPER, INK = (0.97, 0.93, 0.82), (0.2, 0.14, 0.13)


def drawn(width, height, draw):
    surface = cairo.ImageSurface(cairo.FORMAT_ARGB32, width, height)
    draw(cairo.Context(surface))
    surface.flush()
    rows = np.ndarray((height, surface.get_stride() // 4, 4), np.uint8, surface.get_data())[:, :width, [2, 1, 0, 3]] / 255
    rows[..., :3] /= np.maximum(rows[..., 3:], 1e-4)
    return rows


def rounded(pen, x, y, w, h, r):
    pen.new_sub_path()
    for cx, cy, quarter in ((x + w - r, y + r, -1), (x + w - r, y + h - r, 0), (x + r, y + h - r, 1), (x + r, y + r, 2)):
        pen.arc(cx, cy, r, quarter * np.pi / 2, (quarter + 1) * np.pi / 2)
    pen.close_path()


def fading(pen, top, bottom, *colours):
    """Fills with colours from top to bottom; a fourth number is the opacity."""
    fade = cairo.LinearGradient(0, top, 0, bottom)
    for i, colour in enumerate(colours):
        fade.add_color_stop_rgba(i / (len(colours) - 1), *colour, *([1] if len(colour) == 3 else []))
    pen.set_source(fade)
    pen.fill()


def framed(pen, w, h, r, *inside, rim=3):
    """A dark line, a golden rim, and the inside."""
    rounded(pen, 0.5, 0.5, w - 1, h - 1, r)
    fading(pen, 0, h, DARK_GOLD, (0.3, 0.18, 0.09))
    rounded(pen, 1.5, 1.5, w - 3, h - 3, r - 1)
    fading(pen, 0, h, PALE_GOLD, GOLD, (0.68, 0.46, 0.2))
    rounded(pen, 1.5 + rim, 1.5 + rim, w - 3 - rim * 2, h - 3 - rim * 2, max(r - 1 - rim, 1))
    pen.save()
    fading(pen, rim, h - rim, *inside)
    pen.restore()


def panel(pen):
    framed(pen, 96, 96, 10, PAPER, PAPER, rim=4)
    for i in range(7):  # a shade along the rim
        rounded(pen, 6 + i, 6 + i, 84 - 2 * i, 84 - 2 * i, 5)
        pen.set_source_rgba(0.55, 0.38, 0.2, 0.13 * (1 - i / 7))
        pen.set_line_width(1.4)
        pen.stroke()
    for x, y, sx, sy in ((0, 0, 1, 1), (96, 0, -1, 1), (0, 96, 1, -1), (96, 96, -1, -1)):  # clouds in the corners
        pen.save()
        pen.translate(x, y)
        pen.scale(sx, sy)
        for colour, width in ((DARK_GOLD, 4.2), (GOLD, 2.2)):
            pen.set_source_rgb(*colour)
            pen.set_line_width(width)
            pen.set_line_cap(cairo.LINE_CAP_ROUND)
            pen.move_to(10, 29)
            pen.line_to(10, 15)
            pen.curve_to(10, 12, 12, 10, 15, 10)
            pen.line_to(29, 10)
            pen.stroke()
            pen.move_to(10, 22)
            pen.curve_to(17, 23, 23, 17, 22, 10)
            pen.stroke()
            pen.arc(15.5, 15.5, 1.6, 0, 7)
            pen.stroke()
        pen.restore()


def glass(pen):
    rounded(pen, 1, 1, 46, 46, 9)
    fading(pen, 0, 48, (0.1, 0.08, 0.12, 0.72), (0.05, 0.04, 0.07, 0.8))
    rounded(pen, 1.5, 1.5, 45, 45, 8.5)
    pen.set_source_rgba(*GOLD, 0.75)
    pen.set_line_width(1.2)
    pen.stroke()


def button(light, colour, dark, sunk=False):
    def draw(pen):
        framed(pen, 96, 48, 12, *((dark, colour) if sunk else (light, colour, dark)))
        if not sunk:
            rounded(pen, 8, 6, 80, 15, 7)
            fading(pen, 6, 21, (1, 1, 1, 0.34), (1, 1, 1, 0.04))
        else:
            rounded(pen, 5, 5, 86, 38, 8)
            pen.set_source_rgba(0, 0, 0, 0.3)
            pen.set_line_width(2)
            pen.stroke()
    return draw


def title(pen):
    for side in (0, 1):  # the ribbon's ends
        pen.save()
        if side:
            pen.translate(224, 0)
            pen.scale(-1, 1)
        pen.move_to(2, 14)
        pen.line_to(40, 14)
        pen.line_to(40, 50)
        pen.line_to(2, 50)
        pen.line_to(13, 32)
        fading(pen, 14, 50, DARK_LACQUER, (0.27, 0.05, 0.07))
        pen.restore()
    pen.save()
    pen.translate(20, 2)
    framed(pen, 184, 44, 9, (0.83, 0.27, 0.2), LACQUER, DARK_LACQUER)
    pen.restore()


def slot(colour, glow):
    def draw(pen):
        framed(pen, 72, 72, 9, (0.28, 0.22, 0.22), (0.4, 0.33, 0.3), rim=2.5)
        rounded(pen, 5.5, 5.5, 61, 61, 5)
        pen.set_source_rgba(*colour, 0.95 if glow else 0.35)
        pen.set_line_width(3 if glow else 1.5)
        pen.stroke()
    return draw


def bar(*colours):
    def draw(pen):
        rounded(pen, 0, 0, 32, 16, 7)
        fading(pen, 0, 16, *colours)
        rounded(pen, 3, 2, 26, 5, 2.5)
        pen.set_source_rgba(1, 1, 1, 0.38)
        pen.fill()
    return draw


def bar_frame(pen):
    framed(pen, 40, 24, 11, (0.08, 0.06, 0.08), (0.2, 0.16, 0.17), rim=2.5)


def life(*colours):
    """Over figures' heads."""
    def draw(pen):
        rounded(pen, 0, 0, 72, 8, 3)
        fading(pen, 0, 8, *colours)
    return draw


def disc(radius, *colours, rim=3):
    def draw(pen):
        for r, fill in ((radius, (DARK_GOLD, (0.3, 0.18, 0.09))), (radius - 1, (PALE_GOLD, GOLD, (0.62, 0.4, 0.17))), (radius - 1 - rim, colours)):
            pen.arc(radius, radius, r, 0, 7)
            fading(pen, radius - r, radius + r, *fill)
    return draw


def close(pen):
    disc(22, (0.86, 0.3, 0.22), LACQUER, DARK_LACQUER)(pen)
    pen.set_line_cap(cairo.LINE_CAP_ROUND)
    for colour, width in ((DARK_LACQUER, 7), (PALE_GOLD, 4)):
        pen.set_source_rgb(*colour)
        pen.set_line_width(width)
        for x in (15, 29):
            pen.move_to(x, 15)
            pen.line_to(44 - x, 29)
            pen.stroke()


def check(on):
    def draw(pen):
        framed(pen, 36, 36, 8, (0.86, 0.79, 0.65), PAPER, rim=2.5)
        if on:
            pen.set_line_cap(cairo.LINE_CAP_ROUND)
            pen.set_line_join(cairo.LINE_JOIN_ROUND)
            for colour, width in ((DARK_LACQUER, 7), ((0.85, 0.25, 0.2), 4.5)):
                pen.set_source_rgb(*colour)
                pen.set_line_width(width)
                pen.move_to(10, 18)
                pen.line_to(16, 24.5)
                pen.line_to(27, 11)
                pen.stroke()
    return draw


def field(pen):
    framed(pen, 48, 44, 8, (0.88, 0.82, 0.69), (0.98, 0.95, 0.87), (1, 0.98, 0.92), rim=2)


def rail(pen):
    rounded(pen, 0.5, 0.5, 23, 11, 5.5)
    fading(pen, 0, 12, (0.32, 0.2, 0.13), (0.55, 0.4, 0.26))


def handle(pen):
    framed(pen, 16, 48, 7.5, (0.83, 0.27, 0.2), LACQUER, DARK_LACQUER, rim=2)


def arrow(pen):
    pen.set_line_join(cairo.LINE_JOIN_ROUND)
    for colour, width in ((DARK_GOLD, 5), (GOLD, 1.5)):
        pen.move_to(9, 6)
        pen.line_to(25, 16)
        pen.line_to(9, 26)
        pen.close_path()
        pen.set_source_rgb(*colour)
        pen.set_line_width(width)
        pen.stroke_preserve()
        pen.fill()


def stick_base(pen):
    pen.arc(80, 80, 78, 0, 7)
    fading(pen, 0, 160, (0.1, 0.08, 0.12, 0.4), (0.1, 0.08, 0.12, 0.55))
    for r, width, alpha in ((77, 2, 0.85), (62, 1, 0.4)):
        pen.arc(80, 80, r, 0, 7)
        pen.set_source_rgba(*GOLD, alpha)
        pen.set_line_width(width)
        pen.stroke()
    for turn in range(4):
        pen.save()
        pen.translate(80, 80)
        pen.rotate(turn * np.pi / 2)
        pen.move_to(-7, -65)
        pen.line_to(0, -73)
        pen.line_to(7, -65)
        pen.set_source_rgba(*PALE_GOLD, 0.9)
        pen.fill()
        pen.restore()


def bubble(pen):
    for grow, colour in ((0, DARK_GOLD), (1.6, (1, 0.99, 0.94))):
        rounded(pen, 1 + grow, 1 + grow, 62 - grow * 2, 40 - grow * 2, 10 - grow)
        pen.set_source_rgb(*colour)
        pen.fill()
        pen.move_to(25 + grow * 1.4, 40 - grow)
        pen.line_to(32, 51 - grow * 2)
        pen.line_to(39 - grow * 1.4, 40 - grow)
        pen.fill()


def hand(pen):
    """Its forefinger points up."""
    def shape(grow):
        for x, y, w, h, r in ((26, 4, 15, 46, 7.5), (40, 26, 13, 26, 6.5), (52, 29, 12, 24, 6), (26, 36, 38, 30, 12)):
            rounded(pen, x - grow, y - grow, w + 2 * grow, h + 2 * grow, r + grow)
        pen.fill()
        pen.move_to(32, 58)  # the thumb
        pen.line_to(17, 44)
        pen.set_line_cap(cairo.LINE_CAP_ROUND)
        pen.set_line_width(13 + 2 * grow)
        pen.stroke()
    for grow, colour in ((3, DARK_GOLD), (0, (1, 0.9, 0.78))):
        pen.set_source_rgb(*colour)
        shape(grow)
    pen.set_source_rgba(*DARK_GOLD, 0.55)
    pen.set_line_width(1.6)
    for x, top in ((40.5, 32), (52.5, 34)):  # between the fingers
        pen.move_to(x, top)
        pen.line_to(x, 50)
        pen.stroke()
    pen.save()
    pen.translate(24, 62)
    framed(pen, 42, 20, 6, (0.83, 0.27, 0.2), LACQUER, DARK_LACQUER, rim=2)
    pen.restore()


def ring(pen):
    for r, width, colour in ((36, 8, (*PALE_GOLD, 0.3)), (36, 4, (*GOLD, 0.95)), (36, 1.5, (1, 1, 0.9, 1))):
        pen.arc(42, 42, r, 0, 7)
        pen.set_source_rgba(*colour)
        pen.set_line_width(width)
        pen.stroke()


def band(pen):
    """Lies behind a line of text and fades to both sides."""
    for height, colour in ((64, (0.09, 0.06, 0.08, 0.82)), (1.5, (*GOLD, 0.9))):
        for y in ((0,) if height == 64 else (1, 61.5)):
            fade = cairo.LinearGradient(0, 0, 450, 0)
            for place, alpha in ((0, 0), (0.28, 1), (0.72, 1), (1, 0)):
                fade.add_color_stop_rgba(place, *colour[:3], colour[3] * alpha)
            pen.rectangle(0, y, 450, height)
            pen.set_source(fade)
            pen.fill()


# Name: how it's drawn, width, height, and the borders that keep their size: left, bottom, right, top.
CONTROLS = {
    "panel": (panel, 96, 96, (34, 34, 34, 34)), "glass": (glass, 48, 48, (12, 12, 12, 12)), "title": (title, 224, 52, (60, 10, 60, 10)),
    "button": (button((0.86, 0.32, 0.23), LACQUER, DARK_LACQUER), 96, 48, (20, 20, 20, 20)),
    "button_pressed": (button((0.86, 0.32, 0.23), (0.55, 0.13, 0.12), DARK_LACQUER, True), 96, 48, (20, 20, 20, 20)),
    "button_disabled": (button((0.66, 0.64, 0.62), (0.52, 0.5, 0.49), (0.4, 0.38, 0.38)), 96, 48, (20, 20, 20, 20)),
    "button_jade": (button((0.45, 0.75, 0.6), (0.22, 0.54, 0.42), (0.11, 0.34, 0.29)), 96, 48, (20, 20, 20, 20)),
    "close": (close, 44, 44, None), "slot": (slot(GOLD, False), 72, 72, (12, 12, 12, 12)), "slot_chosen": (slot((1, 0.85, 0.4), True), 72, 72, (12, 12, 12, 12)),
    "bar_frame": (bar_frame, 40, 24, (12, 11, 12, 11)), "bar_red": (bar((1, 0.45, 0.36), (0.85, 0.16, 0.16), (0.58, 0.06, 0.1)), 32, 16, (8, 7, 8, 7)),
    "bar_blue": (bar((0.5, 0.76, 1), (0.2, 0.46, 0.88), (0.1, 0.25, 0.6)), 32, 16, (8, 7, 8, 7)),
    "bar_gold": (bar((1, 0.93, 0.6), (0.95, 0.74, 0.25), (0.72, 0.47, 0.1)), 32, 16, (8, 7, 8, 7)),
    "life_frame": (life((0.06, 0.05, 0.07, 0.85), (0.16, 0.12, 0.13, 0.85)), 72, 8, (4, 3, 4, 3)),
    "life_red": (life((1, 0.52, 0.42), (0.9, 0.18, 0.16), (0.66, 0.07, 0.1)), 72, 8, (4, 3, 4, 3)),
    "life_green": (life((0.72, 1, 0.5), (0.3, 0.8, 0.26), (0.14, 0.52, 0.17)), 72, 8, (4, 3, 4, 3)),
    "life_blue": (life((0.62, 0.9, 1), (0.24, 0.62, 0.92), (0.1, 0.36, 0.66)), 72, 8, (4, 3, 4, 3)),
    "check_off": (check(False), 36, 36, None), "check_on": (check(True), 36, 36, None), "field": (field, 48, 44, (12, 12, 12, 12)),
    "rail": (rail, 24, 12, (7, 5, 7, 5)), "handle": (handle, 16, 48, (7, 12, 7, 12)), "knob": (disc(16, (0.86, 0.3, 0.22), LACQUER, DARK_LACQUER), 32, 32, None),
    "arrow": (arrow, 32, 32, None), "band": (band, 450, 64, None), "bubble": (bubble, 64, 52, (14, 14, 14, 14)),
    "hand": (hand, 72, 84, None), "ring": (ring, 84, 84, None),
    "stick_base": (stick_base, 160, 160, None), "stick_knob": (disc(36, (0.95, 0.9, 0.78), (0.8, 0.7, 0.52), rim=4), 72, 72, None),
}
