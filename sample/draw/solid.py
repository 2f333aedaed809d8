"""Small solid models, drawn as the world's camera sees them: from the south, looking down at 35 degrees.

A model is a list of parts (distance, colour): functions of points p[3, n] with x to the right, y forward and z up.
The distance is that to the part's surface, negative inside; the colour may also be a plain (r, g, b)."""
import numpy as np

TILT = np.radians(35)
LOOK = np.array([0, np.cos(TILT), -np.sin(TILT)])
UP = np.array([0, np.sin(TILT), np.cos(TILT)])
SUN = np.array([-0.55, -0.55, 0.9]) / np.linalg.norm([-0.55, -0.55, 0.9])


def column(*v):
    return np.array(v, dtype=np.float32).reshape(3, 1)


def length(p):
    return np.sqrt((p * p).sum(axis=0))


def ball(centre, radius):
    """radius: a number, or three for an egg."""
    c, r = column(*centre), np.broadcast_to(np.asarray(radius, np.float32), 3).reshape(3, 1)
    least = float(r.min())
    return lambda p: (length((p - c) / r) - 1) * least


def rod(a, b, ra, rb=None):
    """A round rod from a to b, perhaps thicker at one end."""
    a, b, rb = column(*a), column(*b), ra if rb is None else rb
    along = b - a
    square = float((along * along).sum())

    def distance(p):
        h = np.clip(((p - a) * along).sum(axis=0) / square, 0, 1)
        return (length(p - a - along * h) - (ra + (rb - ra) * h)) * 0.9
    return distance


def box(centre, half, rounding=0.02):
    c, h = column(*centre), column(*half) - rounding

    def distance(p):
        q = np.abs(p - c) - h
        return length(np.maximum(q, 0)) + np.minimum(q.max(axis=0), 0) - rounding
    return distance


def cone(centre, low, high, half_height, rounding=0.01):
    """A standing one, cut off: with these radii at its ends."""
    c = column(*centre)

    def distance(p):
        q = p - c
        z = np.clip(q[2] / half_height, -1, 1)
        side = np.hypot(q[0], q[1]) - (low + (high - low) * (z + 1) / 2)
        slope = half_height * 2 / np.hypot(half_height * 2, low - high)
        ends = np.abs(q[2]) - half_height
        return np.maximum(side * slope, ends) * 0.9 - rounding
    return distance


def leaning(distance, place, degrees):
    """Moved there and bent backwards."""
    a, c = np.radians(degrees), column(*place)
    bend = np.array([[1, 0, 0], [0, np.cos(a), -np.sin(a)], [0, np.sin(a), np.cos(a)]], np.float32).T
    return lambda p: distance(bend @ (p - c))


def lumpy(distance, size, depth):
    """Leaves or rough stone."""
    def lumps(p):
        q = p * (2 * np.pi / size)
        noise = np.sin(q[0] + 1.3 * np.sin(q[1])) * np.sin(q[1] + 1.1 * np.sin(q[2])) * np.sin(q[2] + 1.7 * np.sin(q[0]))
        return (distance(p) - noise * depth) * 0.6
    return lumps


def turned(parts, degrees):
    """The parts turned about the vertical axis."""
    a = np.radians(degrees)
    turn = np.array([[np.cos(a), np.sin(a), 0], [-np.sin(a), np.cos(a), 0], [0, 0, 1]], np.float32)
    around = lambda f: (lambda p: f(turn @ p)) if callable(f) else f
    return [(around(d), around(c)) for d, c in parts]


def nearest(parts, p):
    best = parts[0][0](p)
    for distance, _ in parts[1:]:
        best = np.minimum(best, distance(p))
    return best


def colours(parts, p):
    which = np.argmin([distance(p) for distance, _ in parts], axis=0)
    result = np.zeros_like(p)
    for i, (_, colour) in enumerate(parts):
        mine = which == i
        if mine.any():
            result[:, mine] = colour(p[:, mine]) if callable(colour) else column(*colour)
    return result


def render(parts, width, height, scale, foot, shadow=0.0, finer=2):
    """Pixels [height, width, 4] from 0 to 1. `scale`: pixels a unit; `foot`: where the model's origin is, from the lower
    left corner; `shadow`: the radius of the one on the ground."""
    w, h, s = width * finer, height * finer, scale * finer
    x = (np.arange(w) + 0.5 - foot[0] * finer) / s
    y = (h - np.arange(h) - 0.5 - foot[1] * finer) / s
    px, py = np.meshgrid(x, y)
    start = (column(1, 0, 0) * px.ravel() + UP.reshape(3, 1) * py.ravel() - LOOK.reshape(3, 1) * 6).astype(np.float32)
    look = LOOK.reshape(3, 1).astype(np.float32)

    depth = np.zeros(w * h, np.float32)
    alive = np.arange(w * h)
    hit = np.zeros(w * h, bool)
    for _ in range(90):
        d = nearest(parts, start[:, alive] + look * depth[alive])
        depth[alive] += d
        hit[alive[d < 0.002]] = True
        alive = alive[(d >= 0.002) & (depth[alive] < 12)]
        if not alive.size:
            break

    image = np.zeros((w * h, 4), np.float32)
    if shadow:  # where each ray meets the ground
        t = start[2] / np.sin(TILT)
        ground = start + look * t
        spot = np.clip(1.25 - np.hypot(ground[0] - 0.06, ground[1] * 1.1) / shadow, 0, 1) ** 0.8
        image[:, 3] = np.clip(spot, 0, 1) * 0.42
        image[:, :3] = (0.05, 0.07, 0.12)

    p = start[:, hit] + look * depth[hit]
    e = 0.004
    corners = [column(1, -1, -1), column(-1, -1, 1), column(-1, 1, -1), column(1, 1, 1)]
    normal = sum(k * nearest(parts, p + k * e) for k in corners)
    normal /= np.maximum(length(normal), 1e-6)
    sun = SUN.reshape(3, 1).astype(np.float32)
    lit = np.clip((normal * sun).sum(axis=0) * 0.65 + 0.35, 0, 1)
    t, open_sky = np.full(p.shape[1], 0.03, np.float32), np.ones(p.shape[1], np.float32)
    for _ in range(14):  # whether something stands before the sun
        d = nearest(parts, p + normal * 0.01 + sun * t)
        open_sky = np.minimum(open_sky, np.clip(d * 9 / t, 0, 1))
        t += np.clip(d, 0.02, 0.15)
    lit *= 0.45 + 0.55 * open_sky
    corner = np.clip(nearest(parts, p + normal * 0.09) / 0.09, 0, 1) * 0.45 + 0.55
    sky = normal[2] * 0.5 + 0.5
    light = column(1.05, 0.98, 0.86) * lit + (column(0.34, 0.38, 0.5) * sky + column(0.2, 0.16, 0.15) * (1 - sky)) * corner
    rim = np.clip(1 + (normal * look).sum(axis=0), 0, 1) ** 3 * 0.25
    colour = colours(parts, p) * light + rim * column(0.8, 0.85, 1)
    image[hit, :3] = np.clip(colour, 0, 1).T
    image[hit, 3] = 1

    # A dark line where one thing ends before another.
    image, far = image.reshape(h, w, 4), np.where(hit, depth, 9).reshape(h, w)
    solid = hit.reshape(h, w)
    edge = np.zeros((h, w), np.float32)
    for axis, step in ((0, 1), (0, -1), (1, 1), (1, -1)):
        edge = np.maximum(edge, np.clip((np.roll(far, step, axis) - far - 0.07) * 9, 0, 1))
    image[..., :3] *= 1 - (edge * solid * 0.62)[..., None] * np.array([0.9, 1, 0.92])

    alpha = image[..., 3:]
    small = np.concatenate([image[..., :3] * alpha, alpha], axis=2).reshape(height, finer, width, finer, 4).mean(axis=(1, 3))
    small[..., :3] /= np.maximum(small[..., 3:], 1e-4)
    return small
