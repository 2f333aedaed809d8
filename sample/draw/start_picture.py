"""What players see before the game: mountains, in the morning while it starts, at night while it loads."""
import math
import random
import cairo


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


def draw(path, sky, light, ridges, title="", width=1366, height=768):
    """`sky` has the colours from top to bottom, `light` the place and colour of the sun or moon, `ridges` the colours of
    the farthest and the nearest mountain and the chance that shapes them."""
    surface = cairo.ImageSurface(cairo.FORMAT_RGB24, width, height)
    context = cairo.Context(surface)
    context.set_source(gradient(height, *[(i / (len(sky) - 1), *colour, 1) for i, colour in enumerate(sky)]))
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
        ridge(context, width, height, 400 + 70 * i, 170 - 14 * i, chance + i)
        shade = [far * (1 - near) + close * near for far, close in zip(farthest, nearest)]
        mist = [0.3 * low + 0.7 * colour for low, colour in zip(sky[-1], shade)]
        context.set_source(gradient(height, (0.35 + 0.09 * i, *shade, 1), (0.62 + 0.09 * i, *mist, 1)))
        context.fill()
    context.select_font_face("Noto Serif CJK SC", cairo.FONT_SLANT_NORMAL, cairo.FONT_WEIGHT_BOLD)
    context.set_font_size(118)
    for i, character in enumerate(title):
        for offset, colour in ((5, (0.1, 0.12, 0.18, 0.45)), (0, (1, 0.97, 0.9, 1))):
            context.move_to(150 + 140 * i + offset, 240 + offset)
            context.set_source_rgba(*colour)
            context.show_text(character)
    surface.write_to_png(str(path))


def draw_all(folder):
    draw(folder / "start_ui.png", ((0.16, 0.24, 0.36), (0.75, 0.62, 0.55), (0.98, 0.86, 0.7)), (980, 300, 30, (1, 0.93, 0.78)),
         ((0.62, 0.6, 0.62), (0.08, 0.16, 0.2), 40), "桃溪村")
    draw(folder / "loading_ui.png", ((0.04, 0.07, 0.16), (0.12, 0.2, 0.34), (0.36, 0.46, 0.56)), (330, 170, 26, (0.9, 0.94, 1)),
         ((0.22, 0.3, 0.42), (0.02, 0.04, 0.09), 71))
