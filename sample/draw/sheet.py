"""Puts pictures together into an atlas: one PNG file and the list of what is where in it."""
import json
import struct
import zlib
import numpy as np


def write_png(path, image):
    """image: [height, width, 4] from 0 to 1."""
    height, width, _ = image.shape
    pixels = (np.clip(image, 0, 1) * 255 + 0.5).astype(np.uint8)
    left, above = np.zeros_like(pixels), np.zeros_like(pixels)
    left[:, 1:], above[1:] = pixels[:, :-1], pixels[:-1]
    ways = np.stack([pixels, pixels - left, pixels - above]).reshape(3, height, -1)  # PNG's filters 0 to 2
    best = np.abs(ways.view(np.int8).astype(int)).sum(axis=2).argmin(axis=0)
    rows = b"".join(bytes([best[y]]) + ways[best[y], y].tobytes() for y in range(height))
    with open(path, "wb") as file:
        file.write(b"\x89PNG\r\n\x1a\n")
        for kind, data in ((b"IHDR", struct.pack(">IIBBBBB", width, height, 8, 6, 0, 0, 0)),
                           (b"IDAT", zlib.compress(rows, 9)), (b"IEND", b"")):
            file.write(struct.pack(">I", len(data)) + kind + data + struct.pack(">I", zlib.crc32(kind + data)))


def read_png(path):
    """One that write_png has written."""
    data = path.read_bytes()
    width, height = struct.unpack_from(">II", data, 16)
    rows = np.frombuffer(zlib.decompress(data[41:-16]), np.uint8).reshape(height, 1 + 4 * width)
    pixels = np.zeros((height + 1, width, 4), np.uint8)
    for y, row in enumerate(rows):
        line = row[1:].reshape(width, 4)
        pixels[y] = line if row[0] == 0 else np.cumsum(line, axis=0, dtype=np.uint8) if row[0] == 1 else line + pixels[y - 1]
    return pixels[:-1].astype(np.float32) / 255


def spread_colours(image):
    """Gives invisible pixels the colour of their neighbours: a stretched sprite blends them in."""
    image = image.copy()
    for _ in range(2):
        weight = (image[..., 3:] > 0) | (image[..., :3].sum(axis=2, keepdims=True) > 0)
        total, count = np.zeros_like(image[..., :3]), np.zeros_like(image[..., :1])
        for axis, step in ((0, 1), (0, -1), (1, 1), (1, -1)):
            total += np.roll(image[..., :3] * weight, step, axis)
            count += np.roll(weight, step, axis)
        image[..., :3] = np.where(weight, image[..., :3], total / np.maximum(count, 1))
    return image


class Sheet:
    def __init__(self, width):
        self.width, self.sprites = width, {}

    def add(self, name, image, pivot=None, border=None, tile=False):
        """pivot: from the lower left corner; border: left, bottom, right, top. A tile's edge is repeated around it, so
        that no neighbour shines through."""
        if not tile and not border:  # without what is empty around it
            rows, columns = np.where(image[..., 3].max(axis=1) > 0.01)[0], np.where(image[..., 3].max(axis=0) > 0.01)[0]
            top, bottom, left, right = rows[0], rows[-1] + 1, columns[0], columns[-1] + 1
            if pivot:
                pivot = (pivot[0] - left, pivot[1] - (image.shape[0] - bottom))
            image = image[top:bottom, left:right]
        self.sprites[name] = np.pad(image, ((2, 2), (2, 2), (0, 0)), "edge" if tile else "constant"), pivot, border

    def load(self, folder, name):
        """What was saved there. Who adds a sprite of the same name takes its place."""
        image = read_png(folder / f"{name}.png")
        image[image[..., 3] == 0] = 0  # colours that were spread
        for sprite, entry in json.loads((folder / f"{name}.atlas.json").read_text())["sprites"].items():
            x, y, width, height = entry["rect"]
            self.sprites[sprite] = image[y - 2:y + height + 2, x - 2:x + width + 2], entry.get("pivot"), entry.get("border")

    def save(self, folder, name):
        places, x, y, row = {}, 0, 0, 0
        for sprite in sorted(self.sprites, key=lambda name: -self.sprites[name][0].shape[0]):
            height, width, _ = self.sprites[sprite][0].shape
            if x + width > self.width:
                x, y, row = 0, y + row, 0
            places[sprite] = (x, y)
            x, row = x + width, max(row, height)
        image, lines = np.zeros((y + row, self.width, 4), np.float32), []
        for sprite, (picture, pivot, border) in self.sprites.items():
            (x, y), (height, width, _) = places[sprite], picture.shape
            image[y:y + height, x:x + width] = picture
            entry = {"rect": [x + 2, y + 2, width - 4, height - 4]}
            if pivot:
                entry["pivot"] = [int(pivot[0]), int(pivot[1])]
            if border:
                entry["border"] = list(border)
            lines.append(f"    {json.dumps(sprite)}: {json.dumps(entry)}")
        folder.mkdir(parents=True, exist_ok=True)
        write_png(folder / f"{name}.png", spread_colours(image))
        text = ",\n".join(lines)
        (folder / f"{name}.atlas.json").write_text(f'{{"picture": "{name}.png", "sprites": {{\n{text}\n}}}}\n')
