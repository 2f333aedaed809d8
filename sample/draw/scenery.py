"""What stands around in the sample world, and the things its people carry."""
import numpy as np
from solid import ball, box, column, cone, lumpy, rod

BARK = (0.42, 0.27, 0.2)


def leafy(light, dark, size=0.3):
    def paint(p):
        q = p * (2 * np.pi / size)
        mix = np.clip(0.5 + 0.9 * np.sin(q[0] + 2 * np.sin(q[2])) * np.sin(q[1] + q[2]), 0, 1)
        return np.reshape(light, (3, 1)) * mix + np.reshape(dark, (3, 1)) * (1 - mix)
    return paint


def blossom_tree():
    trunk = [(rod((0, 0, 0), (0.08, 0, 0.9), 0.17, 0.11), BARK), (rod((0.08, 0, 0.85), (-0.45, 0, 1.5), 0.1, 0.06), BARK),
             (rod((0.08, 0, 0.85), (0.55, 0.05, 1.6), 0.1, 0.06), BARK)]
    crown = leafy((1, 0.84, 0.89), (0.95, 0.58, 0.7))
    puffs = [(-0.55, 0, 1.65, 0.48), (0.6, 0.05, 1.75, 0.5), (0, 0.15, 2.1, 0.6), (0.05, -0.35, 1.65, 0.42),
             (-0.3, -0.1, 2.0, 0.42), (0.4, -0.25, 2.0, 0.4)]
    return trunk + [(lumpy(ball(c[:3], (c[3], c[3], c[3] * 0.82)), 0.26, 0.04), crown) for c in puffs]


def pine():
    needles = leafy((0.3, 0.6, 0.36), (0.12, 0.36, 0.27), 0.16)
    layers = [(0.8, 0.72, 0.32), (1.25, 0.58, 0.3), (1.7, 0.44, 0.27), (2.1, 0.28, 0.25)]
    return [(rod((0, 0, 0), (0, 0, 1), 0.14, 0.1), BARK)] + [
        (lumpy(cone((0, 0, z), r, r * 0.22, h, 0.05), 0.21, 0.035), needles) for z, r, h in layers]


def bamboo():
    parts = []
    for x, y, lean, height in ((-0.3, 0.1, -0.15, 2.2), (0, -0.1, 0.05, 2.5), (0.28, 0.12, 0.2, 2.0), (0.12, 0.3, 0.1, 2.3)):
        stalk = lambda p: np.array([[0.5], [0.72], [0.3]]) * np.where(np.mod(p[2], 0.3) < 0.03, 0.6, 1.0)
        parts.append((rod((x, y, 0), (x + lean, y, height), 0.05, 0.035), stalk))
        for i, z in enumerate(np.arange(0.9, height, 0.28)):
            side, at = (-1 if i % 2 else 1), x + lean * z / height
            parts.append((lumpy(ball((at + 0.17 * side, y - 0.05, z + 0.06), (0.2, 0.1, 0.07)), 0.1, 0.02),
                          leafy((0.55, 0.8, 0.35), (0.25, 0.55, 0.25), 0.1)))
    return parts


def bush():
    leaves = leafy((0.5, 0.75, 0.32), (0.2, 0.48, 0.24), 0.14)
    return [(lumpy(ball(c[:3], c[3]), 0.14, 0.035), leaves) for c in ((-0.24, 0, 0.2, 0.26), (0.22, 0.04, 0.22, 0.28),
                                                                     (0, -0.08, 0.33, 0.27))] + [
        (ball((x, -0.27, z), 0.035), (0.95, 0.3, 0.28)) for x, z in ((-0.2, 0.42), (0.1, 0.5), (0.3, 0.33), (-0.03, 0.25))]


def rock():
    def stone(p):  # with moss on top
        moss = np.clip((p[2] - 0.33 + 0.07 * np.sin(p[0] * 17)) * 12, 0, 1)
        return column(0.6, 0.6, 0.64) * (1 - moss) + column(0.42, 0.6, 0.32) * moss
    return [(lumpy(ball((-0.1, 0, 0.2), (0.42, 0.32, 0.32)), 0.6, 0.06), stone),
            (lumpy(ball((0.34, -0.1, 0.1), (0.22, 0.2, 0.2)), 0.5, 0.04), stone)]


def lantern():
    stone, light = (0.68, 0.67, 0.66), (1.0, 0.86, 0.45)
    return [(box((0, 0, 0.06), (0.24, 0.24, 0.07)), stone), (cone((0, 0, 0.4), 0.1, 0.08, 0.3), stone),
            (box((0, 0, 0.73), (0.2, 0.2, 0.05)), stone), (box((0, 0, 0.9), (0.14, 0.14, 0.14)), light),
            *[(box((x, y, 0.9), (0.03, 0.03, 0.15)), stone) for x in (-0.15, 0.15) for y in (-0.15, 0.15)],
            (cone((0, 0, 1.1), 0.33, 0.05, 0.08, 0.02), (0.4, 0.42, 0.5)), (ball((0, 0, 1.24), 0.05), stone)]


def house():
    wall, wood, paper = (0.93, 0.88, 0.78), (0.55, 0.2, 0.16), (1, 0.93, 0.72)

    def tiles(p):
        return column(0.3, 0.36, 0.47) * (0.82 + 0.18 * np.sin(p[0] * 42))

    def roof(p):  # its eaves turn up
        q = np.abs(p - column(0, 0, 1.72))
        sweep = 0.62 - q[1] * 0.62 + 0.2 * np.clip(q[1] / 1.05, 0, 1) ** 3 + 0.16 * np.clip(q[0] / 1.5, 0, 1) ** 4
        height = np.abs(p[2] - 1.42 - sweep) - 0.07
        return np.maximum(np.maximum(height, q[0] - 1.5), q[1] - 1.05) * 0.6
    return [(box((0, 0, 0.08), (1.4, 0.95, 0.1)), (0.66, 0.65, 0.64)), (box((0, 0, 0.85), (1.15, 0.7, 0.75)), wall),
            *[(rod((x, -0.74, 0.1), (x, -0.74, 1.6), 0.07), wood) for x in (-1.15, -0.42, 0.42, 1.15)],
            (box((0, -0.72, 0.68), (0.34, 0.03, 0.55)), wood), (box((-0.15, -0.745, 0.75), (0.12, 0.02, 0.4)), paper),
            (box((0.15, -0.745, 0.75), (0.12, 0.02, 0.4)), paper),
            *[(box((x, -0.72, 0.95), (0.24, 0.03, 0.26)), paper) for x in (-0.79, 0.79)],
            *[(box((x, -0.75, 0.95), (0.02, 0.03, 0.28)), wood) for x in (-0.95, -0.79, -0.63, 0.63, 0.79, 0.95)],
            (roof, tiles), (rod((-1.4, 0, 2.1), (1.4, 0, 2.1), 0.085), (0.25, 0.3, 0.4)),
            *[(ball((x, -0.85, 1.28), (0.1, 0.1, 0.13)), (0.95, 0.25, 0.18)) for x in (-0.42, 0.42)]]


# Name: model, width, height, the foot from the lower left corner, the radius of its shadow, and pixels a unit.
SCENERY = {
    "blossom_tree": (blossom_tree, 192, 224, (90, 48), 0.95, 60), "pine": (pine, 144, 208, (70, 40), 0.75, 60),
    "bamboo": (bamboo, 128, 208, (60, 36), 0.65, 60), "bush": (bush, 104, 80, (50, 32), 0.6, 60),
    "rock": (rock, 112, 80, (52, 32), 0.62, 60), "lantern": (lantern, 80, 112, (38, 26), 0.42, 60),
    "house": (house, 384, 360, (192, 108), 0, 90),
}


def potion(liquid):
    def bottle(p):
        return np.where(p[2] < 0.42 + 0.02 * np.sin(p[0] * 9), np.reshape(liquid, (3, 1)), column(0.85, 0.93, 0.98))
    return lambda: [(ball((0, 0, 0.34), 0.33), bottle), (rod((0, 0, 0.6), (0, 0, 0.8), 0.11), (0.85, 0.93, 0.98)),
                    (ball((0, 0, 0.8), (0.15, 0.15, 0.05)), (0.85, 0.93, 0.98)),
                    (rod((0, 0, 0.84), (0, 0, 0.93), 0.095), (0.68, 0.45, 0.27)),
                    (ball((-0.13, -0.24, 0.47), (0.06, 0.05, 0.08)), (1, 1, 1))]


def sword():
    gold = (0.96, 0.76, 0.32)
    return [(rod((-0.12, 0, 0.42), (0.4, 0, 1.0), 0.065, 0.02), (0.86, 0.9, 0.97)), (rod((-0.3, 0, 0.22), (-0.16, 0, 0.37), 0.05), (0.5, 0.16, 0.14)),
            (rod((-0.27, 0, 0.5), (-0.02, 0, 0.28), 0.05), gold), (ball((-0.33, 0, 0.19), 0.07), gold)]


def staff():
    wood = (0.62, 0.36, 0.2)
    return [(rod((-0.34, 0, 0.14), (0.2, 0, 0.76), 0.04, 0.06), wood), (ball((0.27, 0, 0.85), 0.14), (1, 0.55, 0.62)),
            (ball((0.16, 0, 0.72), 0.09), (0.96, 0.76, 0.32))]


def whisk():
    hair = (0.96, 0.95, 0.9)
    return [(rod((-0.36, 0, 0.2), (0.04, 0, 0.84), 0.045), (0.5, 0.16, 0.14)), (ball((0.05, 0, 0.86), 0.075), (0.96, 0.76, 0.32)),
            (rod((0.1, 0, 0.9), (0.27, 0, 0.74), 0.05, 0.11), hair), (rod((0.27, 0, 0.74), (0.33, 0, 0.24), 0.11, 0.03), hair)]


def coin():
    gold = (1, 0.8, 0.3)

    def disc(p):
        round_ = np.maximum(np.hypot(p[0], p[2] - 0.5) - 0.4, np.abs(p[1]) - 0.06)
        hole = np.maximum(np.abs(p[0]), np.abs(p[2] - 0.5)) - 0.12
        return np.maximum(round_, -hole) - 0.02
    ring = lambda p: np.where(np.abs(np.hypot(p[0], p[2] - 0.5) - 0.31) < 0.03, column(0.8, 0.52, 0.15), np.reshape(gold, (3, 1)))
    return [(disc, ring)]


def scroll():
    wood = (0.6, 0.2, 0.16)
    return [(box((0, 0, 0.5), (0.32, 0.03, 0.3)), lambda p: np.where((np.mod(p[2], 0.11) < 0.03) & (np.abs(p[0]) < 0.22), column(0.4, 0.33, 0.3), column(1, 0.94, 0.78))),
            *[(rod((-0.4, 0, z), (0.4, 0, z), 0.07), (0.97, 0.88, 0.68)) for z in (0.22, 0.78)],
            *[(rod((x, 0, z), (x * 1.12, 0, z), 0.085), wood) for x in (-0.41, 0.41) for z in (0.22, 0.78)]]


def bag():
    return [(ball((0, 0, 0.36), (0.37, 0.3, 0.34)), (0.72, 0.48, 0.28)), (cone((0, 0, 0.78), 0.1, 0.2, 0.1, 0.02), (0.72, 0.48, 0.28)),
            (ball((0, 0, 0.68), (0.15, 0.15, 0.05)), (0.9, 0.25, 0.2)), (ball((0, -0.28, 0.38), (0.11, 0.06, 0.11)), (1, 0.8, 0.3))]


def peach():
    fruit = lambda p: column(1, 0.86, 0.62) + (column(0.98, 0.42, 0.45) - column(1, 0.86, 0.62)) * np.clip(p[2] * 1.6 - 0.25, 0, 1)
    return [(ball((-0.06, 0, 0.4), (0.32, 0.32, 0.36)), fruit), (ball((0.09, 0, 0.4), (0.3, 0.32, 0.36)), fruit),
            (ball((0.28, -0.05, 0.76), (0.22, 0.05, 0.09)), (0.4, 0.7, 0.3)), (rod((0, 0, 0.7), (0.05, 0, 0.9), 0.03), BARK)]


def jade():
    green = lambda p: np.where(np.abs(np.hypot(p[0], p[2] - 0.48) - 0.25) < 0.025, column(0.3, 0.65, 0.48), column(0.55, 0.9, 0.7))
    ring = lambda p: np.maximum(np.abs(np.hypot(p[0], p[2] - 0.48) - 0.24) - 0.13, np.abs(p[1]) - 0.05) - 0.02
    return [(ring, green), (rod((0, 0, 0.84), (0, 0, 1.0), 0.025), (0.9, 0.25, 0.2)),
            (rod((0, 0, 0.1), (0, 0, -0.06), 0.05, 0.07), (0.9, 0.25, 0.2))]


def robe(colour, width):
    blue, pale = colour, (0.93, 0.88, 0.76)
    return lambda: [(box((0, 0, 0.62), (0.2, 0.11, 0.26), 0.08), lambda p: np.where(np.abs(np.abs(p[0]) - 0.5 * (p[2] - 0.55)) < 0.035, column(*pale), column(*blue))),
            (cone((0, 0, 0.2), width, 0.2, 0.2, 0.03), lambda p: np.where(p[2] < 0.07, column(*pale), column(*blue))),
            *[(rod((0.16 * side, 0, 0.78), (0.38 * side, 0, 0.42), 0.09, 0.13), lambda p: np.where(np.abs(p[0]) * 0.5 - p[2] > -0.2, column(*pale), column(*blue)))
              for side in (-1, 1)],
            (box((0, 0, 0.42), (0.215, 0.125, 0.05), 0.02), (0.75, 0.2, 0.18))]


ITEMS = {"potion_red": potion((0.93, 0.2, 0.25)), "potion_blue": potion((0.25, 0.45, 0.95)), "sword": sword, "coin": coin,
         "scroll": scroll, "bag": bag, "peach": peach, "jade": jade, "cloth": robe((0.36, 0.5, 0.75), 0.3),
         "gown": robe((0.85, 0.45, 0.55), 0.42), "staff": staff, "whisk": whisk}
