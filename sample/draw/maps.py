"""The maps of the sample world, as the game reads them: cells of 64 pixels, rows growing downwards.

1001 is the village, 1002 a path through the mountains. What stands on a map is drawn below its people; the cells behind it
are half-transparent, so that whoever stands there shines through."""
import json
import random
import struct
from village import COLUMNS, ROWS, WOOD, covered, things

CELL = 64
TEXTURES = ("ground", "scenery")
# What stands there: the part of its picture that nobody walks on (left, right, height), and the part that hides people
# (left, right, from, to), in pixels from the picture's lower left corner.
SOLID = {"house": (12, 262, 115)}
HIDING = {"house": (10, 262, 115, 230), "blossom_tree": (20, 115, 60, 165), "pine": (12, 95, 45, 130), "bamboo": (15, 90, 45, 135)}


def text(value):
    encoded = value.encode("gb18030")
    return struct.pack("<i", len(encoded)) + encoded


def bound(left, right, top, bottom):
    return struct.pack("<6i", left, right, top, bottom, right - left + 1, bottom - top + 1)


class TileSet:
    """All pictures that maps are made of."""
    def __init__(self, textures):
        self.numbers, self.looks, tiles = {}, {}, b""
        for name in TEXTURES:
            sprites = json.loads((textures / f"{name}.png" / f"{name}.atlas.json").read_text())["sprites"]
            for sprite, look in sprites.items():
                _, _, width, height = look["rect"]
                self.numbers[sprite] = len(self.numbers) + 1
                self.looks[sprite] = width, height, *look.get("pivot", (0, 0))
                tiles += struct.pack("<IHH", len(self.numbers) - 1, width, height) + text(f"maptexture/{name}.png") + text(sprite)
        self.bytes = text("ground") + struct.pack("<HHi", CELL, CELL, len(self.numbers)) + tiles


class Map:
    def __init__(self, tiles, columns=COLUMNS, rows=ROWS):
        self.tiles, self.columns, self.rows = tiles, columns, rows
        grid = lambda value: [[value] * columns for _ in range(rows)]
        self.walkable, self.hidden = grid(1), grid(0)
        for y in range(rows):  # nobody stands half outside
            self.walkable[y][0] = self.walkable[y][-1] = 0
        self.bgs = [[tiles.numbers[f"grass_{x % 4 + y % 4 * 4}"] for x in range(columns)] for y in range(rows)]
        self.mids, self.obj1s = grid(0), grid(0)
        self.objects, self.placed, self.safe, self.stalls = [], [], [], []

    def cover(self, kinds):
        """Each kind of ground over those corners of the cells."""
        for kind, corners in kinds.items():
            layer = self.mids if kind == "path" else self.obj1s
            for y in range(self.rows):
                for x in range(self.columns):
                    around = ((x, y), (x + 1, y), (x + 1, y + 1), (x, y + 1))
                    if tile := sum(1 << i for i, corner in enumerate(around) if corner in corners):
                        layer[y][x] = self.tiles.numbers[f"{kind}_{tile}"]
                        if kind == "water":
                            self.walkable[y][x] = 0

    def stand(self, name, column, row):
        """Puts it there, unless that would cover what is nearer: the game draws later what is further down and right."""
        width, height, foot_x, foot_y = self.tiles.looks[name]
        left, bottom = round(column * CELL) - foot_x, round(row * CELL) + foot_y
        for other_left, other_bottom, other_width, other_height, other_row in self.placed:
            overlap = (left < other_left + other_width and other_left < left + width and
                       bottom - height < other_bottom and other_bottom - other_height < bottom)
            if overlap and (left + bottom > other_left + other_bottom) != (row > other_row):
                return
        self.placed.append((left, bottom, width, height, row))
        cells = lambda x, y: (min(max(x // CELL, 0), self.columns - 1), min(max(y // CELL, 0), self.rows - 1))
        (x0, y0), (x1, y1) = cells(left, bottom - height), cells(left + width, bottom)
        self.objects.append(self.placed_object("ObjectLayer", name, left, bottom, (x0, x1, y0, y1)))
        for y in range(self.rows):
            for x in range(self.columns):
                across, up = x * CELL + CELL // 2 - left, bottom - y * CELL - CELL // 2
                if name in SOLID:
                    blocked = SOLID[name][0] <= across <= SOLID[name][1] and 0 <= up <= SOLID[name][2]
                else:
                    blocked = (x, y) == (int(column), int(row))
                if blocked:
                    self.walkable[y][x] = 0
                if name in HIDING:
                    from_x, to_x, low, high = HIDING[name]
                    if from_x <= across <= to_x and low <= up <= high:
                        self.hidden[y][x] = 1

    def placed_object(self, layer, name, left, bottom, cells):
        width, height, *_ = self.tiles.looks[name]
        return (text(layer) + struct.pack("<HHffIB", height, width, bottom, left, self.tiles.numbers[name], 0) + bound(*cells))

    def edge(self):
        """The last column and row get no tiles, though the camera sees a part of them."""
        names = {number: name for name, number in self.tiles.numbers.items()}
        for layer, grid in (("BG", self.bgs), ("MID", self.mids), ("OBJ1", self.obj1s)):
            for y in range(self.rows):
                for x in range(self.columns):
                    if grid[y][x] and (x == self.columns - 1 or y == self.rows - 1):
                        cells = min(x, self.columns - 2), x, min(y, self.rows - 2), y
                        yield self.placed_object(layer, names[grid[y][x]], x * CELL, (y + 1) * CELL, cells)

    def bytes(self):
        layer = lambda kind, grid: b"\1" + b"".join(struct.pack(f"<{self.columns}{kind}", *row) for row in grid)
        objects = self.objects + list(self.edge())
        return b"".join([struct.pack("<HHII", CELL, CELL, self.rows, self.columns), layer("B", self.walkable), layer("I", self.mids),
                         layer("I", self.bgs), layer("I", self.obj1s), layer("B", self.hidden), struct.pack("<i", 1), text("ground.tsx"),
                         struct.pack("<Ii", 1, len(objects)), *objects, struct.pack("<ff", 0, 0),
                         bytes([len(self.safe)]), *(bound(*zone) for zone in self.safe),
                         bytes([len(self.stalls)]), *(bound(*zone) for zone in self.stalls)])


def village(tiles):
    made = Map(tiles, COLUMNS + WOOD)
    for row in made.walkable:
        row[COLUMNS - 1:] = [0] * (WOOD + 1)
    made.cover(covered())
    for thing in things():
        made.stand(*thing)
    made.safe = [(15, 24, 10, 16)]
    made.stalls = [(20, 24, 14, 16)]
    return made


def mountain(tiles):
    """A path between trees, past a small lake, to a lonely house."""
    made = Map(tiles)
    dice = random.Random(11)
    middle = [13, 13, 13, 12, 11, 10, 9, 8, 8, 8, 9, 10, 12, 14, 15, 16, 17, 17, 17, 16, 15, 13, 12, 11, 10, 9, 9, 9, 10, 11, 12, 13, 13, 13, 12,
              12, 12, 12, 12, 12, 12]
    path = {(x, y) for x, row in enumerate(middle[:34]) for y in range(row, row + (3 if x > 2 else 2))}  # as wide as the gate at first
    lake = {(x, y) for x in range(5, 13) for y in range(16, 22) if (x - 8.5) ** 2 / 14 + (y - 18.5) ** 2 / 7 < 1}
    made.cover({"path": path, "paving": {(x, y) for x in range(32, 38) for y in range(10, 14)}, "water": lake})
    made.stand("house", 34.5, 9)
    made.stand("lantern", 31.5, 10.6)
    made.stand("lantern", 38.4, 10.6)
    for y in range(1, ROWS + 1):
        for x in range(COLUMNS):
            near = min(abs(y - row - 1) + abs(x - column) * 0.7 for column, row in enumerate(middle))
            wet = any((x + dx, y + dy) in lake for dx in (-1, 0, 1, 2) for dy in (-1, 0, 1, 2))
            built = 30 < x < 40 and 4 < y < 15
            if near > 3 and not wet and not built and dice.random() < 0.3:
                made.stand(dice.choice(("pine", "pine", "pine", "rock", "bush", "bamboo")), x + dice.uniform(0.3, 0.7), y + dice.uniform(-0.6, -0.2))
    return made


def save(content):
    tiles = TileSet(content / "maptexture")
    files = {"maptile/ground": tiles.bytes, "mapdata/1001": village(tiles).bytes(), "mapdata/1002": mountain(tiles).bytes()}
    for name, data in files.items():
        folder = content / f"{name}.bytes"
        folder.mkdir(parents=True, exist_ok=True)
        (folder / f"{name.split('/')[1]}.bytes").write_bytes(data)
