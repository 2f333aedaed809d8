"""The ground of the sample world: tiles of 64 pixels.

"grass_0" to "grass_15" make one large piece of meadow: the one for a cell is grass_(column % 4 + row % 4 * 4).
"path_n", "paving_n" and "water_n" lie above it; n says which corners they cover: 1 upper left, 2 upper right, 4 lower
right, 8 lower left. 15 is all of it."""
import cairo
import numpy as np

TILE = 64
random = np.random.default_rng(7)


def noise(size, roughness, coarsest=1):
    """From 0 to 1, and it goes on where it ends. Waves longer than size / coarsest are left out: they show repetition."""
    waves = np.fft.fft2(random.standard_normal((size, size)))
    x = np.fft.fftfreq(size) * size
    length = np.hypot(x[:, None], x[None])
    waves[length < coarsest] = 0
    field = np.fft.ifft2(waves / np.maximum(length, 1) ** roughness).real
    return np.argsort(np.argsort(field.ravel())).reshape(size, size) / size ** 2


def blend(mix, *colours):
    """A colour for each value from 0 to 1."""
    at = np.linspace(0, 1, len(colours))
    return np.stack([np.interp(mix, at, [c[i] for c in colours]) for i in range(3)], axis=-1)


def painted(image, draw):
    """Draws onto a picture that goes on where it ends."""
    size = image.shape[0]
    surface = cairo.ImageSurface(cairo.FORMAT_ARGB32, size, size)
    for dx in (-size, 0, size):
        for dy in (-size, 0, size):
            pen = cairo.Context(surface)
            pen.translate(dx, dy)
            draw(pen)
    drawn = np.ndarray((size, size, 4), np.uint8, surface.get_data())[..., [2, 1, 0, 3]] / 255
    return drawn[..., :3] + image * (1 - drawn[..., 3:])


def meadow():
    size = TILE * 4
    image = blend(0.55 * noise(size, 1.6) + 0.45 * noise(size, 0.6), (0.33, 0.53, 0.25), (0.42, 0.62, 0.29), (0.52, 0.7, 0.34))
    blades = [(*random.random(2) * size, *random.random(3)) for _ in range(2600)]
    flowers = [(*random.random(2) * size, random.integers(3)) for _ in range(16)]

    def draw(pen):
        pen.set_line_cap(cairo.LINE_CAP_ROUND)
        for x, y, lean, tall, light in blades:
            pen.set_source_rgba(0.3 + light * 0.36, 0.52 + light * 0.3, 0.22 + light * 0.16, 0.5)
            pen.set_line_width(1.3)
            pen.move_to(x, y)
            pen.curve_to(x, y - 2, x + lean * 2 - 1, y - 3, x + lean * 5 - 2.5, y - 3 - tall * 4)
            pen.stroke()
        for x, y, kind in flowers:
            for turn in range(5):
                pen.set_source_rgb(*((1, 1, 0.96), (1, 0.84, 0.4), (0.97, 0.7, 0.85))[kind])
                pen.arc(x + 2 * np.cos(turn * 1.2566), y + 1.7 * np.sin(turn * 1.2566), 1.35, 0, 7)
                pen.fill()
            pen.set_source_rgb(0.95, 0.62, 0.2)
            pen.arc(x, y, 1, 0, 7)
            pen.fill()
    return painted(image, draw)


def earth():
    image = blend(0.5 * noise(TILE, 1.3) + 0.5 * noise(TILE, 0.4), (0.66, 0.53, 0.36), (0.74, 0.61, 0.43), (0.8, 0.68, 0.5))
    pebbles = [(*random.random(2) * TILE, 0.8 + random.random() * 1.5, random.random()) for _ in range(26)]

    def draw(pen):
        for x, y, r, light in pebbles:
            for dy, shade, alpha in ((0.8, 0.35, 0.35), (0, 0.68 + light * 0.2, 0.9)):
                pen.set_source_rgba(shade, shade * 0.93, shade * 0.82, alpha)
                pen.save()
                pen.translate(x, y + dy)
                pen.scale(r * 1.3, r)
                pen.arc(0, 0, 1, 0, 7)
                pen.restore()
                pen.fill()
    return painted(image, draw)


def slabs():
    image = np.zeros((TILE, TILE, 3)) + (0.44, 0.43, 0.42)
    rough = noise(TILE, 0.9)[..., None] * 0.1
    stones = [(x, y, w, random.random()) for y, row in ((0, ((0, 38), (38, 26))), (21, ((14, 30), (44, 34))), (42, ((-6, 32), (26, 32))))
              for x, w in row]

    def draw(pen):
        for x, y, w, light in stones:
            for inset, shade in ((1, 0.57), (1.7, 0.83), (2.5, 0.7 + light * 0.07)):
                pen.set_source_rgb(shade, shade * 0.985, shade * 0.95)
                left, top, right, bottom, r = x + inset, y + inset, x + w - 1, y + 20.5, 3
                for cx, cy, start in ((right - r, top + r, -1), (right - r, bottom - r, 0), (left + r, bottom - r, 1), (left + r, top + r, 2)):
                    pen.arc(cx, cy, r, start * np.pi / 2, (start + 1) * np.pi / 2)
                pen.fill()
    return painted(image, draw) + rough - 0.05


def pond():
    ripples = noise(TILE, 2.5, 3)
    image = blend(ripples, (0.24, 0.55, 0.7), (0.27, 0.59, 0.73), (0.31, 0.63, 0.76))
    glints = np.clip(1 - np.abs(ripples - 0.5) * 14, 0, 1) * np.clip(noise(TILE, 2.5, 3) * 4 - 2, 0, 1)
    return image + glints[..., None] * 0.16


EDGE = noise(TILE, 1.5) - 0.5


def covered(corners, softness):
    """How far inside each pixel is: above 0 is covered."""
    u = (np.arange(TILE) + 0.5) / TILE
    smooth = u * u * (3 - 2 * u)
    right, low = smooth[None], smooth[:, None]
    has = [bool(corners >> i & 1) for i in range(4)]
    level = (has[0] * (1 - right) + has[1] * right) * (1 - low) + (has[3] * (1 - right) + has[2] * right) * low
    return np.full((TILE, TILE), 1.0) if corners == 15 else level - 0.5 + EDGE * softness


def layers():
    """Name and picture of every tile."""
    grass = meadow()
    for i in range(16):
        x, y = i % 4 * TILE, i // 4 * TILE
        yield f"grass_{i}", np.dstack([grass[y:y + TILE, x:x + TILE], np.ones((TILE, TILE))])
    for name, texture, softness, bank in (("path", earth(), 0.22, (0.36, 0.42, 0.2)), ("paving", slabs(), 0.03, (0.33, 0.33, 0.3)),
                                          ("water", pond(), 0.16, (0.87, 0.8, 0.58))):
        for corners in range(1, 16):
            inside = covered(corners, softness)
            alpha = np.clip(inside * 22 + 0.5, 0, 1)
            rim = np.clip(1 - np.abs(inside - 0.035) / 0.06, 0, 1)[..., None] * (0.95 if name == "water" else 0.55)
            colour = texture * (1 - rim) + np.array(bank) * rim
            if name == "water":  # it darkens towards the bank, and foams there
                foam = np.clip(1 - np.abs(inside - 0.13) / 0.022, 0, 1)[..., None] * 0.55
                colour = colour * (1 - foam) + foam
            yield f"{name}_{corners}", np.dstack([colour, alpha])
