"""What players see while the game starts: mountains in the morning mist."""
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


def draw(path, width=1366, height=768):
    surface = cairo.ImageSurface(cairo.FORMAT_RGB24, width, height)
    context = cairo.Context(surface)
    context.set_source(gradient(height, (0, 0.16, 0.24, 0.36, 1), (0.5, 0.75, 0.62, 0.55, 1), (1, 0.98, 0.86, 0.7, 1)))
    context.paint()
    sun = cairo.RadialGradient(980, 300, 30, 980, 300, 260)
    for place, alpha in ((0, 1), (0.12, 0.95), (0.16, 0.4), (1, 0)):
        sun.add_color_stop_rgba(place, 1, 0.93, 0.78, alpha)
    context.set_source(sun)
    context.paint()
    for i in range(6):
        near = i / 5
        ridge(context, width, height, 400 + 70 * i, 170 - 14 * i, 40 + i)
        shade = [far * (1 - near) + close * near for far, close in ((0.62, 0.08), (0.6, 0.16), (0.62, 0.2))]
        context.set_source(gradient(height, (0.35 + 0.09 * i, *shade, 1), (0.62 + 0.09 * i, *[0.3 + 0.68 * c for c in shade], 1)))
        context.fill()
    context.select_font_face("Noto Serif CJK SC", cairo.FONT_SLANT_NORMAL, cairo.FONT_WEIGHT_BOLD)
    context.set_font_size(118)
    for i, character in enumerate("桃溪村"):
        for offset, colour in ((5, (0.1, 0.12, 0.18, 0.45)), (0, (1, 0.97, 0.9, 1))):
            context.move_to(150 + 140 * i + offset, 240 + offset)
            context.set_source_rgba(*colour)
            context.show_text(character)
    surface.write_to_png(str(path))
