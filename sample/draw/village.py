"""What makes the village: its paths and waters, its houses and trees."""
import random

COLUMNS, ROWS = 40, 26
WOOD = 3  # more columns behind the east gate, only to be seen: the camera stops at the edge, where buttons would hide the hero


def covered():
    """Which corners of the cells lie under something."""
    kinds = {kind: set() for kind in ("path", "paving", "water")}
    fill = lambda kind, x0, x1, y0, y1: kinds[kind].update((x, y) for x in range(x0, x1) for y in range(y0, y1))
    fill("path", 0, COLUMNS + WOOD + 1, 13, 15)
    fill("path", 19, 21, 0, ROWS + 1)
    for house in (6, 14.5, 24.5, 33):
        fill("path", int(house), int(house) + 2, 8, 14)
    fill("paving", 15, 26, 10, 18)
    fill("water", 28, 37, 18, 24)
    kinds["water"] -= {(28, 18), (36, 23), (28, 23), (35, 23), (28, 22), (36, 18)}
    return kinds


def things():
    """What stands there; whatever is further down hides what is behind it."""
    placed = [("house", 6.5, 8), ("house", 15.1, 8.2), ("house", 24.9, 8.2), ("house", 33.5, 8), ("lantern", 15.4, 11), ("lantern", 25.2, 11), ("lantern", 15.4, 17.4),
              ("lantern", 25.2, 17.4), ("blossom_tree", 17.3, 12), ("blossom_tree", 23.4, 16.8), ("blossom_tree", 10.6, 9.6),
              ("blossom_tree", 29.5, 9.8), ("blossom_tree", 26.8, 20.5), ("rock", 28.6, 24.4), ("rock", 36.6, 17.7), ("bush", 12.2, 9.2),
              ("bush", 3.4, 8.9), ("bush", 27.8, 9), ("bush", 36.8, 8.9), ("bamboo", 38, 19), ("bamboo", 38.8, 21.4),
              ("bamboo", 37.9, 23.6)]
    dice = random.Random(5)
    for kind, x0, x1, y0, y1, count in (("pine", 0, 18, 0.5, 3.6, 13), ("pine", 22, 40, 0.5, 3.6, 13), ("pine", 0, 17, 21, 26, 15),
                                        ("bush", 1, 17, 17, 20, 5), ("rock", 1, 17, 17, 20, 3), ("bamboo", 1, 4.5, 16.5, 21, 5)):
        placed += [(kind, x0 + (i + dice.random()) * (x1 - x0) / count, dice.uniform(y0, y1)) for i in range(count)]
    placed += [("pine", x + dice.uniform(-0.3, 0.3), y + dice.uniform(-0.3, 0.3))
               for y in (*range(2, 13, 2), *range(17, ROWS + 1, 2)) for x in (COLUMNS + 0.1, COLUMNS + 1.9)]
    return placed
