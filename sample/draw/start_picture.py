"""What players see before the game: mountains, in the morning while it starts, at night while it loads, the game's name,
and the lamps that say how a server is. The pictures are larger than any screen of the usual shapes: their middle counts."""
import math
import random
import cairo
from controls import drawn
from sheet import Sheet

WIDTH, HEIGHT = 1366, 768  # what the numbers below are about
LARGER = 4 / 3


def ridge(context, width, height, base, rise, seed):
    chance = random.Random(seed)
    waves = [(chance.uniform(0.6, 5), chance.uniform(0, 7), 1 / (i + 1.5)) for i in range(6)]
    context.move_to(0, height)
    for x in range(0, width + 8, 4):
        y = sum(strength * math.sin(speed * x / width * 6 + phase) for speed, phase, strength in waves)
        context.line_to(x, base - rise * (0.6 + 0.45 * y))
    context.line_to(width, height)
    context.close_path()


def gradient(height, *stops):
    pattern = cairo.LinearGradient(0, 0, 0, height)
    for place, red, green, blue, alpha in stops:
        pattern.add_color_stop_rgba(place, red, green, blue, alpha)
    return pattern


# The colours of the sky from top to bottom; place, radius and colour of the sun or moon; the colours of the farthest and
# the nearest mountain, and the chance that shapes them.
MORNING = (((0.16, 0.24, 0.36), (0.75, 0.62, 0.55), (0.98, 0.86, 0.7)), (980, 300, 30, (1, 0.93, 0.78)),
           ((0.62, 0.6, 0.62), (0.08, 0.16, 0.2), 40))
NIGHT = (((0.04, 0.07, 0.16), (0.12, 0.2, 0.34), (0.36, 0.46, 0.56)), (420, 210, 26, (0.9, 0.94, 1)),
         ((0.22, 0.3, 0.42), (0.02, 0.04, 0.09), 71))


def mountains(context, sky, light, ridges):
    context.set_source(gradient(HEIGHT, *[(i / (len(sky) - 1), *colour, 1) for i, colour in enumerate(sky)]))
    context.paint()
    x, y, radius, colour = light
    glow = cairo.RadialGradient(x, y, radius, x, y, radius * 9)
    for place, alpha in ((0, 1), (0.12, 0.95), (0.16, 0.4), (1, 0)):
        glow.add_color_stop_rgba(place, *colour, alpha)
    context.set_source(glow)
    context.paint()
    farthest, nearest, chance = ridges
    for i in range(6):
        near = i / 5
        ridge(context, WIDTH, HEIGHT, 400 + 70 * i, 170 - 14 * i, chance + i)
        shade = [far * (1 - near) + close * near for far, close in zip(farthest, nearest)]
        mist = [0.3 * low + 0.7 * colour for low, colour in zip(sky[-1], shade)]
        context.set_source(gradient(HEIGHT, (0.35 + 0.09 * i, *shade, 1), (0.62 + 0.09 * i, *mist, 1)))
        context.fill()


def title(context, x, y, size):
    context.select_font_face("Noto Serif CJK SC", cairo.FONT_SLANT_NORMAL, cairo.FONT_WEIGHT_BOLD)
    context.set_font_size(size)
    for i, character in enumerate("桃溪村"):
        for offset, colour in ((size * 0.04, (0.1, 0.12, 0.18, 0.5)), (0, (1, 0.97, 0.9, 1))):
            context.move_to(x + 1.18 * size * i + offset, y + offset)
            context.set_source_rgba(*colour)
            context.show_text(character)


def draw(path, view, is_titled=False):
    surface = cairo.ImageSurface(cairo.FORMAT_RGB24, int(WIDTH * LARGER), int(HEIGHT * LARGER))
    context = cairo.Context(surface)
    context.scale(LARGER, LARGER)
    mountains(context, *view)
    if is_titled:
        title(context, 300, 270, 93)
    surface.write_to_png(str(path))


LAMPS = {"green": (0.35, 0.8, 0.35), "gold": (1, 0.76, 0.2), "red": (0.93, 0.28, 0.2), "grey": (0.62, 0.6, 0.58)}


def lamp(colour):
    def draw_lamp(context):
        glow = cairo.RadialGradient(14, 12, 1, 16, 16, 15)
        for place, shade in ((0, [0.5 + 0.5 * c for c in colour]), (0.6, colour), (1, [0.5 * c for c in colour])):
            glow.add_color_stop_rgb(place, *shade)
        context.arc(16, 16, 13, 0, 7)
        context.set_source(glow)
        context.fill_preserve()
        context.set_source_rgb(0.3, 0.18, 0.09)
        context.set_line_width(2)
        context.stroke()
    return draw_lamp


DOOR_FRAMES = 8


def door(number):
    """The village's gate, a little further open in each picture: its leaves turn away from the player."""
    width, height = 455, 256

    def leaf(context, closed):
        context.scale(closed, 1)
        for x, y, w, h, colour in ((0, 0, width / 2, height, (0.25, 0.05, 0.06)), (2, 2, width / 2 - 4, height - 4, (0.62, 0.15, 0.12))):
            context.rectangle(x, y, w, h)
            context.set_source_rgb(*[c * (0.55 + 0.45 * closed) for c in colour])
            context.fill()
        for column in range(5):
            for row in range(6):
                context.arc(26 + 42 * column, 22 + 42 * row, 7, 0, 7)
                context.set_source_rgb(*[c * (0.6 + 0.4 * closed) for c in (0.9, 0.7, 0.32)])
                context.fill()
        context.arc(width / 2 - 16, height / 2, 11, 0, 7)
        context.set_source_rgb(0.98, 0.86, 0.5)
        context.set_line_width(5)
        context.stroke()

    def draw_door(context):
        closed = math.cos(number / DOOR_FRAMES * math.pi / 2)
        for side in (1, -1):
            context.save()
            if side < 0:
                context.translate(width, 0)
                context.scale(-1, 1)
            leaf(context, closed)
            context.restore()
    return drawn(width, height, draw_door)


def backdrop(context):
    context.scale(2 / 3, 2 / 3)
    mountains(context, *MORNING)


def draw_all(folder):
    draw(folder / "start_ui.png", MORNING, is_titled=True)
    draw(folder / "loading_ui.png", NIGHT)
    draw(folder / "login_ui.png", MORNING)
    logo = cairo.ImageSurface(cairo.FORMAT_ARGB32, 470, 160)
    title(cairo.Context(logo), 14, 118, 124)
    logo.write_to_png(str(folder / "logo.png"))
    sprites = folder / "BuiltIn" / "ResourcesAB" / "Sprite"
    lamps, behind = Sheet(160), Sheet(914)
    for shade, colour in LAMPS.items():
        lamps.add(shade, drawn(32, 32, lamp(colour)))
    lamps.save(sprites, "lamps")
    behind.add("backdrop", drawn(910, 512, backdrop), pivot=(455, 256))
    behind.save(sprites, "backdrop")
    gate = Sheet(920)
    for number in range(DOOR_FRAMES):
        gate.add(f"door{number}", door(number), border=(0, 0, 0, 0))
    gate.save(sprites, "door")
