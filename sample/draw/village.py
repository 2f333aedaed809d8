"""A small village as a scene template: cells of 64 pixels, 100 pixels a unit, the origin in its middle."""
import json
import random

COLUMNS, ROWS, CELL = 40, 26, 0.64
SPRITES = "resourcesab/sprite/"


def sprite(sheet, name, layer, order, x, y):
    place = {"class": "Transform", "localPosition": {"x": round(x, 2), "y": round(y, 2)}}
    look = {"class": "SpriteRenderer", "sprite": {"$asset": sheet, "bundle": f"{SPRITES}{sheet}.package", "sprite": name},
            "sortingLayer": layer, "sortingOrder": order}
    return {"name": name, "components": [place, look]}


def covered():
    """Which corners of the cells lie under something."""
    kinds = {kind: set() for kind in ("path", "paving", "water")}
    fill = lambda kind, x0, x1, y0, y1: kinds[kind].update((x, y) for x in range(x0, x1) for y in range(y0, y1))
    fill("path", 0, COLUMNS + 1, 13, 15)
    fill("path", 19, 21, 0, ROWS + 1)
    fill("path", 9, 11, 8, 14)
    fill("path", 30, 32, 8, 14)
    fill("paving", 15, 26, 10, 18)
    fill("water", 28, 37, 18, 24)
    kinds["water"] -= {(28, 18), (36, 23), (28, 23), (35, 23), (28, 22), (36, 18)}
    return kinds


def ground():
    kinds = covered()
    for row in range(ROWS):
        for column in range(COLUMNS):
            x, y = (column - COLUMNS / 2 + 0.5) * CELL, (ROWS / 2 - row - 0.5) * CELL
            yield sprite("ground", f"grass_{column % 4 + row % 4 * 4}", "map_bg", 0, x, y)
            for order, (kind, corners) in enumerate(kinds.items()):
                around = ((column, row), (column + 1, row), (column + 1, row + 1), (column, row + 1))
                tile = sum(1 << i for i, corner in enumerate(around) if corner in corners)
                if tile:
                    yield sprite("ground", f"{kind}_{tile}", "map_mid", order, x, y)


def things():
    """What stands there; whatever is further down hides what is behind it."""
    placed = [("house", 10, 8), ("house", 31, 8), ("lantern", 15.4, 11), ("lantern", 25.2, 11), ("lantern", 15.4, 17.4),
              ("lantern", 25.2, 17.4), ("blossom_tree", 17.3, 12), ("blossom_tree", 23.4, 16.8), ("blossom_tree", 6, 10.5),
              ("blossom_tree", 35.5, 10.2), ("blossom_tree", 26.8, 20.5), ("rock", 28.6, 24.4), ("rock", 36.6, 17.7), ("bush", 13.2, 8.8),
              ("bush", 6.8, 8.7), ("bush", 27.8, 8.8), ("bush", 34.3, 8.9), ("bamboo", 38, 19), ("bamboo", 38.8, 21.4),
              ("bamboo", 37.9, 23.6)]
    dice = random.Random(5)
    for kind, x0, x1, y0, y1, count in (("pine", 0, 18, 0.5, 3.6, 13), ("pine", 22, 40, 0.5, 3.6, 13), ("pine", 0, 17, 21, 26, 15),
                                        ("bush", 1, 17, 17, 20, 5), ("rock", 1, 17, 17, 20, 3), ("bamboo", 1, 4.5, 16.5, 21, 5)):
        placed += [(kind, x0 + (i + dice.random()) * (x1 - x0) / count, dice.uniform(y0, y1)) for i in range(count)]
    for name, column, row in placed:
        yield "scenery", name, column, row
    for name, column, row in (("swordsman_stand_right_down_0", 18.6, 15), ("sorceress_stand_left_down_0", 21.8, 15.2),
                              ("panda_stand_down_0", 20.2, 13.6)):
        yield "figures", name, column, row


def template():
    standing = []
    for sheet, name, column, row in things():
        x, y = (column - COLUMNS / 2) * CELL, (ROWS / 2 - row) * CELL
        standing.append(sprite(sheet, name, "Actor", round(-y * 100), x, y))
    parts = [{"name": "ground", "children": list(ground())}, {"name": "things", "children": standing}]
    lines = []
    for part in parts:  # an object a line: readable, and a change shows where it is
        children = ",\n".join("      " + json.dumps(child) for child in part["children"])
        lines.append(f'    {{"name": "{part["name"]}", "children": [\n{children}]}}')
    return '{"name": "village", "children": [\n' + ",\n".join(lines) + "]}\n"
