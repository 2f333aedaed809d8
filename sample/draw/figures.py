"""The people of the sample world: walking and standing in eight directions."""
import numpy as np
from solid import ball, cone, leaning, rod, turned

SKIN = (0.98, 0.78, 0.62)
DIRECTIONS = {"down": 0, "left_down": -45, "left": -90, "left_up": -135, "up": 180, "right_up": 135, "right": 90,
              "right_down": 45}


def face(centre, radius, skin=SKIN, eyes=(0.12, 0.08, 0.1), brows=None):
    """Painted onto the front of a head."""
    def paint(p):
        q = (p - np.reshape(centre, (3, 1))) / radius - np.reshape((0, 0, 0.24), (3, 1))  # it looks up a little
        colour = np.repeat(np.reshape(skin, (3, 1)), p.shape[1], axis=1).astype(np.float32)
        front = q[1] > 0
        side = np.abs(q[0])
        blush = np.exp(-(((side - 0.55) / 0.17) ** 2 + ((q[2] + 0.32) / 0.12) ** 2)) * front * 0.55
        colour = colour * (1 - blush) + np.array([[0.98], [0.45], [0.42]]) * blush
        def spot(at_x, at_z, w, h, c):
            inside = front & (((side - at_x) / w) ** 2 + ((q[2] - at_z) / h) ** 2 < 1)
            colour[:, inside] = np.reshape(c, (3, 1))
        spot(0.36, -0.08, 0.13, 0.23, eyes)
        spot(0.32, 0.01, 0.05, 0.08, (1, 1, 1))
        if brows:
            spot(0.36, 0.25, 0.17, 0.04, brows)
        spot(0, -0.5, 0.1, 0.035, (0.75, 0.3, 0.28))
        return colour
    return paint


def banded(base, *bands):
    """A garment with stripes (from, to, colour) by height."""
    def paint(p):
        colour = np.repeat(np.reshape(base, (3, 1)), p.shape[1], axis=1).astype(np.float32)
        for low, high, stripe in bands:
            colour[:, (p[2] >= low) & (p[2] < high)] = np.reshape(stripe, (3, 1))
        return colour
    return paint


def body(phase, robe, trim, sash, boots, sleeve=0.1, hem=0.3, stride=1.0):
    """Legs, robe and arms; `phase` runs once around in two steps."""
    swing, bob = np.sin(phase) * stride, abs(np.cos(phase)) * 0.035 * stride
    parts = []
    for side in (-1, 1):
        forward = swing * side
        lift = max(0.0, np.cos(phase) * side) * 0.09 * stride
        hip, foot = (0.1 * side, 0, 0.4 + bob), (0.1 * side, forward * 0.2, 0.07 + lift)
        parts.append((rod(hip, foot, 0.085, 0.075), boots))
        parts.append((ball((foot[0], foot[1] + 0.05, foot[2]), (0.085, 0.125, 0.075)), boots))
        shoulder = (0.2 * side, 0, 0.8 + bob)
        hand = (0.33 * side, -forward * 0.2 + 0.05, 0.5 + bob + abs(forward) * 0.04)
        parts.append((rod(shoulder, hand, 0.075, sleeve), banded(robe, (0, 0.53 + bob, trim))))
        parts.append((ball((hand[0], hand[1] + 0.01, hand[2] - sleeve * 0.75), 0.06), SKIN))
    parts.append((cone((0, 0, 0.57 + bob), hem, 0.17, 0.29, 0.03),
                  banded(robe, (0, 0.33 + bob, trim), (0.57 + bob, 0.66 + bob, sash))))
    parts.append((ball((0, 0, 0.82 + bob), (0.23, 0.17, 0.12)), robe))
    return parts, bob


def swordsman(phase, stride):
    parts, bob = body(phase, (0.16, 0.32, 0.62), (0.9, 0.86, 0.72), (0.75, 0.2, 0.16), (0.2, 0.15, 0.16), stride=stride)
    head = (0, 0.02, 1.14 + bob)
    straw = lambda p: np.array([[0.9], [0.74], [0.42]]) * (0.86 + 0.14 * np.sin(np.arctan2(p[0], p[1] + 0.15) * 26))
    parts += [
        (ball(head, (0.27, 0.26, 0.25)), face(head, 0.27, brows=(0.1, 0.08, 0.1))),
        (ball((0, -0.04, 1.19 + bob), (0.285, 0.265, 0.24)), (0.13, 0.1, 0.13)),
        (leaning(cone((0, 0, 0), 0.41, 0.03, 0.11, 0.015), (0, -0.13, 1.42 + bob), 24), straw),
        (ball((0, -0.19, 1.53 + bob), 0.045), (0.75, 0.2, 0.16)),
        (rod((-0.3, -0.25, 0.42 + bob), (0.2, -0.25, 1.04 + bob), 0.04), (0.45, 0.14, 0.12)),
        (rod((0.22, -0.25, 1.07 + bob), (0.34, -0.25, 1.22 + bob), 0.032), (0.25, 0.2, 0.2)),
        (ball((0.21, -0.25, 1.055 + bob), (0.085, 0.05, 0.05)), (0.95, 0.75, 0.3)),
    ]
    return parts


def sorceress(phase, stride):
    parts, bob = body(phase, (0.86, 0.26, 0.36), (1, 0.93, 0.88), (0.98, 0.8, 0.4), (0.95, 0.88, 0.85), sleeve=0.125,
                      hem=0.36, stride=stride * 0.75)
    head, hair = (0, 0.02, 1.13 + bob), (0.2, 0.12, 0.17)
    sway = np.sin(phase) * 0.03 * stride
    parts += [
        (ball(head, (0.27, 0.26, 0.25)), face(head, 0.27, eyes=(0.3, 0.1, 0.2))),
        (ball((0, -0.055, 1.19 + bob), (0.29, 0.265, 0.25)), hair),
        (rod((0, -0.2, 1.12 + bob), (sway, -0.27, 0.62 + bob), 0.17, 0.09), hair),
        (ball((-0.235, -0.04, 1.4 + bob), 0.105), hair), (ball((0.235, -0.04, 1.4 + bob), 0.105), hair),
        (ball((-0.19, 0.02, 1.34 + bob), 0.055), (0.98, 0.8, 0.4)), (ball((0.19, 0.02, 1.34 + bob), 0.055), (0.98, 0.8, 0.4)),
        (rod((0.4, 0.14, 0.12 + bob), (0.4, 0.14, 1.25 + bob), 0.026), (0.5, 0.3, 0.2)),
        (ball((0.4, 0.14, 1.36 + bob), 0.095), (0.45, 0.95, 0.95)),
        (ball((0.4, 0.14, 1.265 + bob), (0.07, 0.07, 0.04)), (0.98, 0.8, 0.4)),
    ]
    return parts


def panda(phase, stride):
    swing, bob = np.sin(phase) * stride, abs(np.cos(phase)) * 0.04 * stride
    black, white = (0.14, 0.13, 0.17), (0.97, 0.95, 0.92)
    parts = [(ball((0, 0, 0.55 + bob), (0.33, 0.29, 0.35)),
              banded(white, (0.48 + bob, 0.59 + bob, (0.2, 0.55, 0.35)), (0.74 + bob, 2, black)))]
    for side in (-1, 1):
        forward, lift = swing * side, max(0.0, np.cos(phase) * side) * 0.09 * stride
        foot = (0.15 * side, forward * 0.17, 0.09 + lift)
        parts.append((rod((0.14 * side, 0, 0.34 + bob), foot, 0.12, 0.11), black))
        parts.append((ball((foot[0], foot[1] + 0.05, foot[2]), (0.11, 0.15, 0.09)), black))
        parts.append((rod((0.25 * side, 0, 0.78 + bob), (0.4 * side, 0.07 - forward * 0.18, 0.5 + bob), 0.105, 0.1), black))
        parts.append((ball((0.22 * side, -0.02, 1.38 + bob), 0.095), black))
    head = np.reshape((0, 0.03, 1.12 + bob), (3, 1))

    def fur(p):
        q = (p - head) / 0.31 - np.reshape((0, 0, 0.22), (3, 1))
        colour = np.repeat(np.reshape(white, (3, 1)), p.shape[1], axis=1).astype(np.float32)
        side, front = np.abs(q[0]), q[1] > 0
        patch = front & (((side - 0.37 - q[2] * -0.25) / 0.2) ** 2 + ((q[2] + 0.0) / 0.26) ** 2 < 1)
        colour[:, patch] = np.reshape(black, (3, 1))
        shine = front & (((side - 0.34) / 0.065) ** 2 + ((q[2] - 0.05) / 0.08) ** 2 < 1)
        colour[:, shine] = 1
        return colour
    parts += [(ball(head.ravel(), (0.32, 0.29, 0.28)), fur),
              (ball((0, 0.29, 1.08 + bob), (0.1, 0.07, 0.07)), white), (ball((0, 0.35, 1.12 + bob), (0.05, 0.03, 0.035)), black),
              (rod((-0.36, -0.27, 0.35 + bob), (0.32, -0.27, 1.25 + bob), 0.04), (0.55, 0.72, 0.3)),
              (ball((-0.02, -0.27, 0.8 + bob), 0.05), (0.42, 0.58, 0.22))]
    return parts


FIGURES = {"swordsman": swordsman, "sorceress": sorceress, "panda": panda}
WALK_FRAMES, STAND_FRAMES = 8, 2


def poses():
    """Every picture: its name and the model in that pose."""
    for name, figure in FIGURES.items():
        for direction, degrees in DIRECTIONS.items():
            for i in range(WALK_FRAMES):
                yield f"{name}_walk_{direction}_{i}", turned(figure(2 * np.pi * i / WALK_FRAMES, 1.0), degrees + 180)
            for i in range(STAND_FRAMES):
                yield f"{name}_stand_{direction}_{i}", turned(figure(0.0, 0.0 if i == 0 else 0.25), degrees + 180)
